using System.Collections;
using System.Reflection;
using Google.Protobuf;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// Chooses among methods of one name: by number of arguments, then by fit. The choice is kept for each row of argument
/// kinds.
/// </summary>
sealed class Overloads
{
    // How well a value suits a type. The lowest sum over all arguments wins, the first declared on a tie.
    const int Same = 0;
    const int Narrow = 1;
    const int Lossless = 2;
    const int AnyObject = 4;
    const int Defaulted = 5;
    const int Converted = 8;
    const int LeftOut = 100;
    public const int Unfit = 1000;

    readonly Candidate[] candidates;
    readonly Dictionary<long, Candidate> chosen = [];

    public readonly BoundCall Call;

    public Overloads(string name, List<MethodBase> methods)
    {
        candidates = methods.Select(method => new Candidate(method, name)).ToArray();
        Call = new BoundCall(name, BoundCall.Several, methods[0] is MethodInfo { IsStatic: false }, Run);
    }

    int Run(LuaHost host, nint l)
    {
        int count = lua_gettop(l);
        long kinds = Kinds(host, l, count);
        if (kinds == 0)
            return Choose(host, l, count).Call.Run(host, l);

        if (!chosen.TryGetValue(kinds, out var candidate))
            chosen[kinds] = candidate = Choose(host, l, count);
        return candidate.Call.Run(host, l);
    }

    /// <summary>The kinds of up to four arguments in one number; 0 when there are more.</summary>
    static long Kinds(LuaHost host, nint l, int count)
    {
        if (count > 4)
            return 0;

        long kinds = 1;
        for (int i = 1; i <= count; i++)
        {
            var kind = lua_type(l, i);
            int one = kind switch
            {
                LuaKind.Number when lua_isinteger(l, i) != 0 => 15,
                LuaKind.Userdata => 32 + LuaHost.ClassOf(l, i),
                LuaKind.Table when PlainValue.At(host, l, i) is { } plain => 16 + plain.Number,
                _ => (int)kind,
            };
            if (one >= 1 << 15)
                return 0;

            kinds = kinds << 15 | (uint)one;
        }
        return kinds;
    }

    Candidate Choose(LuaHost host, nint l, int count)
    {
        Candidate? best = null;
        int lowest = Unfit;
        foreach (var candidate in candidates)
        {
            int cost = candidate.Cost(host, l, count);
            if (cost < lowest)
            {
                best = candidate;
                lowest = cost;
            }
        }
        if (best != null)
            return best;

        var given = Enumerable.Range(1, count).Select(i => Values.Describe(host, l, i));
        throw new ScriptFault($"no form takes ({string.Join(", ", given)})");
    }

    sealed class Candidate(MethodBase method, string name)
    {
        readonly ParameterInfo[] parameters = method.GetParameters().Where(p => !p.IsOut).ToArray();
        readonly bool onObject = !method.IsStatic && !method.IsConstructor;
        BoundCall? call;

        public BoundCall Call => call ??= MemberBinder.Method(method, name);

        public int Cost(LuaHost host, nint l, int count)
        {
            int first = onObject ? 2 : 1;
            int given = count - first + 1;
            int cost = 0;
            bool rest = parameters.Length > 0 && MemberBinder.IsRest(parameters[^1]);
            int named = rest ? parameters.Length - 1 : parameters.Length;
            if (given > named && !rest)
                return Unfit;

            for (int i = 0; i < named; i++)
            {
                var type = MemberBinder.GivenAs(parameters[i]);
                if (i < given)
                    cost += Fit(host, l, first + i, type);
                else if (parameters[i].HasDefaultValue)
                    cost += Defaulted;
                else if (!type.IsValueType)
                    cost += LeftOut;
                else
                    return Unfit;
            }
            if (rest)
            {
                cost += Defaulted;
                var element = parameters[^1].ParameterType.GetElementType()!;
                for (int i = named; i < given; i++)
                    cost += Fit(host, l, first + i, element);
            }
            return cost;
        }
    }

    public static int Fit(LuaHost host, nint l, int i, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(object))
            return AnyObject;

        switch (lua_type(l, i))
        {
            case LuaKind.None or LuaKind.Nil:
                return type.IsValueType ? Unfit : Same;
            case LuaKind.Boolean:
                return type == typeof(bool) ? Same : Convertible(type);
            case LuaKind.Number:
                bool whole = lua_isinteger(l, i) != 0;
                if (type == typeof(double))
                    return whole ? Lossless : Same;
                if (type == typeof(float))
                    return whole ? Lossless + Narrow : Narrow;
                if (type == typeof(long))
                    return whole ? Same : Converted;
                if (type.IsEnum || (type.IsPrimitive && type != typeof(bool) && type != typeof(char)))
                    return whole ? Narrow : Converted + Narrow;
                return type == typeof(string) ? Converted + Lossless : Convertible(type);
            case LuaKind.String:
                if (type == typeof(string))
                    return Same;
                if (type == typeof(char))
                    return Narrow;
                return type == typeof(byte[]) || type == typeof(ByteString) ? Lossless : Convertible(type);
            case LuaKind.Table:
                if (type == typeof(LuaTable))
                    return Narrow;
                if (PlainValue.For(type) is { } plain)
                    return PlainValue.At(host, l, i) is { } own
                        ? own == plain
                            ? Same
                            : Unfit
                        : Lossless;
                if (ListKind.For(type) != null || MapKind.For(type) != null)
                    return ListKind.IsAt(host, l, i) ? Converted : Unfit;
                return type == typeof(Type) && host.ClassAt(l, i) != null ? Same : Convertible(type);
            case LuaKind.Function:
                if (type == typeof(LuaFunction))
                    return Same;
                return type.IsSubclassOf(typeof(Delegate)) ? Lossless : Convertible(type);
            case LuaKind.Userdata:
                var value = host.ObjectAt(l, i);
                if (value?.GetType() == type)
                    return Same;
                if (type.IsInstanceOfType(value))
                    return Lossless;
                return StandsFor(value, type) ? Converted : Convertible(type);
            default:
                return Unfit;
        }
    }

    static bool StandsFor(object? value, Type type) =>
        value switch
        {
            Node => typeof(Component).IsAssignableFrom(type),
            Component => type == typeof(Node),
            IList => ListKind.For(type) != null,
            _ => false,
        };

    static int Convertible(Type type) => LuaTypes.Converter(type) != null ? Converted : Unfit;
}
