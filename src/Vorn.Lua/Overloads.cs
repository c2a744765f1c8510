using System.Collections;
using System.Reflection;
using Google.Protobuf;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// Of several methods with the same name, chooses the one that fits the arguments best. Remembers the choice for
/// arguments of the same kinds, unless there are too many of them.
/// </summary>
sealed class Overloads
{
    // How well a value suits a type. The lowest sum over all arguments wins; on a tie, the first candidate.

    const int Same = 0;

    /// <summary>
    /// The type suits this kind of value, but another suits it better. For an integer, int is narrow and long is not.
    /// </summary>
    const int Narrow = 1;

    /// <summary>The value arrives whole, but as another type: a derived object, or an integer for a double.</summary>
    const int Lossless = 2;

    /// <summary>The parameter takes any object.</summary>
    const int AnyObject = 4;

    /// <summary>
    /// The argument is missing and the parameter has a default, or the parameter takes all further arguments.
    /// </summary>
    const int Defaulted = 5;

    /// <summary>The value loses its fraction, is copied, or is converted to something else.</summary>
    const int Converted = 8;

    /// <summary>The argument is missing, and the parameter gets null.</summary>
    const int LeftOut = 100;
    public const int Unfit = 1000;

    // The kinds of a call's arguments are packed into one number. A kind is a LuaKind, or one of the finer ones below.
    const int MostRemembered = 4;
    const int KindBits = 15;
    const int IntegerKind = 15;
    const int FirstPlainKind = 16;
    const int FirstClassKind = 32;

    readonly Candidate[] candidates;
    readonly Dictionary<long, Candidate> chosen = [];

    public readonly BoundCall Call;

    public Overloads(string name, List<MethodBase> methods)
    {
        // Scripts pass nothing for an out parameter, so overloads that differ only in these tie. The one with the most
        // of them comes first, and wins.
        candidates = methods.OrderByDescending(CountOut).Select(method => new Candidate(method, name)).ToArray();
        Call = new BoundCall(name, BoundCall.Several, methods[0] is MethodInfo { IsStatic: false }, Run);
    }

    static int CountOut(MethodBase method) => method.GetParameters().Count(parameter => parameter.IsOut);

    int Run(LuaHost host, nint l)
    {
        int count = lua_gettop(l);
        long kinds = Kinds(host, l, count);
        if (kinds == 0)
            return Choose(host, l, count).Call.Run(host, l);

        if (!chosen.TryGetValue(kinds, out var candidate))
        {
            candidate = Choose(host, l, count);
            chosen[kinds] = candidate;
        }
        return candidate.Call.Run(host, l);
    }

    /// <summary>The kinds of all arguments in one number; 0 when they don't fit into it.</summary>
    static long Kinds(LuaHost host, nint l, int count)
    {
        if (count > MostRemembered)
            return 0;

        long kinds = 1;
        for (int i = 1; i <= count; i++)
        {
            var kind = lua_type(l, i);
            int one = kind switch
            {
                LuaKind.Number when lua_isinteger(l, i) != 0 => IntegerKind,
                LuaKind.Userdata => FirstClassKind + LuaHost.ClassOf(l, i),
                LuaKind.Table when PlainValue.At(host, l, i) is { } plain => FirstPlainKind + plain.Number,
                _ => (int)kind,
            };
            if (one >= 1 << KindBits)
                return 0;

            kinds = (kinds << KindBits) | (uint)one;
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

    /// <summary>
    /// The cost of passing the value at this index of the Lua stack for a parameter of that type:
    /// <see cref="Same"/>, or a sum of the constants after it.
    /// </summary>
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
                return type == typeof(bool) ? Same : ConversionCost(type);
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
                return type == typeof(string) ? Converted + Lossless : ConversionCost(type);
            case LuaKind.String:
                if (type == typeof(string))
                    return Same;
                if (type == typeof(char))
                    return Narrow;
                return type == typeof(byte[]) || type == typeof(ByteString) ? Lossless : ConversionCost(type);
            case LuaKind.Table:
                if (type == typeof(LuaTable))
                    return Narrow;
                if (PlainValue.For(type) is { } plain)
                {
                    if (PlainValue.At(host, l, i) is not { } own)
                        return Lossless;
                    return own == plain ? Same : Unfit;
                }
                if (ListKind.For(type) != null || MapKind.For(type) != null)
                    return ListKind.IsAt(host, l, i) ? Converted : Unfit;
                return type == typeof(Type) && host.ClassAt(l, i) != null ? Same : ConversionCost(type);
            case LuaKind.Function:
                if (type == typeof(LuaFunction))
                    return Same;
                return type.IsSubclassOf(typeof(Delegate)) ? Lossless : ConversionCost(type);
            case LuaKind.Userdata:
                object? value = host.ObjectAt(l, i);
                if (value?.GetType() == type)
                    return Same;
                if (type.IsInstanceOfType(value))
                    return Lossless;
                return StandsFor(value, type) ? Converted : ConversionCost(type);
            default:
                return Unfit;
        }
    }

    /// <summary>
    /// Whether the object can be converted to that type: a node to a component, a component to its node, or a list to
    /// another type of list.
    /// </summary>
    static bool StandsFor(object? value, Type type) =>
        value switch
        {
            Node => typeof(Component).IsAssignableFrom(type),
            Component => type == typeof(Node),
            IList => ListKind.For(type) != null,
            _ => false,
        };

    static int ConversionCost(Type type) => LuaTypes.Converter(type) != null ? Converted : Unfit;
}
