using System.Reflection;
using System.Text;

namespace Vorn.Lua;

/// <summary>The C# classes that scripts can use.</summary>
public static class LuaTypes
{
    static readonly Dictionary<string, Type> byName = [];
    static readonly Dictionary<Type, string> names = [];
    static readonly Dictionary<Type, Func<object, object?>> converters = [];
    static readonly List<LuaHost> hosts = [];

    static LuaTypes()
    {
        Type[] further =
        [
            typeof(Clock),
            typeof(Rng),
            typeof(Settings),
            typeof(Num),
            typeof(Calls),
            typeof(Routine),
            typeof(PointerEvent),
            typeof(Curve),
            typeof(CurveKey),
            typeof(Gradient),
            typeof(FloatRange),
            typeof(Box),
            typeof(Ray),
            typeof(Particle),
            typeof(PropertyBlock),
            typeof(PropertyValue),
            typeof(ShaderPass),
            typeof(BlitList),
            typeof(RayHit),
            typeof(MoveHit),
            typeof(AnimatorState),
            typeof(ClipState),
            typeof(ParticleBurst),
            typeof(AuthoredCall),
            typeof(LoadHandle),
            typeof(JsonValue),
        ];
        foreach (var type in typeof(Engine).Assembly.GetExportedTypes())
            if (typeof(EngineObject).IsAssignableFrom(type) || type.IsEnum || further.Contains(type))
                Add(type);
        foreach (var plain in PlainValue.All)
            Add(plain.Type);
        Type[] foreign =
        [
            typeof(DateTime),
            typeof(TimeSpan),
            typeof(StringBuilder),
            typeof(ValueTuple<,>),
            typeof(Matrix4x4),
        ];
        foreach (var type in foreign)
            Add(type);
    }

    /// <summary>
    /// Makes a class known to scripts. If <paramref name="name"/> is null, the name comes from its
    /// <see cref="ScriptAttribute"/>, from the schema of a protobuf message, or else from the class itself, with dots
    /// for nested classes.
    /// </summary>
    public static void Add(Type type, string? name = null)
    {
        name ??= OwnName(type);
        if (!names.TryAdd(type, name))
            return;

        ScriptClass.ForgetUnknown();
        if (type.IsGenericTypeDefinition)
            return; // scripts only meet this class with its type arguments filled in

        byName[name] = type;
        foreach (var host in hosts)
            host.Define(type, name);
    }

    /// <summary>
    /// Adds all public classes of a game, except those marked [NotForScripts] and what is nested in or derived from
    /// them.
    /// </summary>
    public static void AddPublic(Assembly a)
    {
        foreach (var type in a.GetExportedTypes())
            if (!type.IsInterface && !IsHidden(type))
                Add(type);
    }

    static bool IsHidden(Type? type) =>
        type != null
        && (
            type.IsDefined(typeof(NotForScriptsAttribute), false)
            || IsHidden(type.DeclaringType)
            || IsHidden(type.BaseType)
        );

    /// <summary>
    /// Lets scripts pass other values, such as a text, where C# expects a T, which must be a class.
    /// <paramref name="from"/> makes a T of such a value, or throws if it cannot. It gets numbers as long or double.
    /// </summary>
    public static void Convert<T>(Func<object, T?> from) => converters[typeof(T)] = value => from(value);

    /// <summary>
    /// Binds members before their first use, if scripts mention them: those of these classes, then those of the classes
    /// that these members return, and so on. The work is done while the result is enumerated, one class at each step,
    /// so that frames can be drawn in between.
    /// </summary>
    public static IEnumerable<Type> Prepare(params Type[] types)
    {
        var open = new Queue<Type>(types);
        var done = new HashSet<Type>();
        while (open.TryDequeue(out var type))
        {
            if (!done.Add(type) || !ScriptClass.IsOpen(type))
                continue;

            foreach (var next in ScriptClass.Of(type).Prepare())
                open.Enqueue(next);
            yield return type;
        }
    }

    /// <summary>All classes that have a global table.</summary>
    public static IEnumerable<Type> All => byName.Values;

    /// <summary>The fields, properties, methods and constructors that scripts see of a class.</summary>
    public static IEnumerable<MemberInfo> MembersOf(Type type) =>
        ScriptClass.Of(type).Members.SelectMany(member => member.Declarations);

    public static Type? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>The name under which scripts know a class, or null.</summary>
    public static string? NameOf(Type type) =>
        names.GetValueOrDefault(type.IsConstructedGenericType ? type.GetGenericTypeDefinition() : type);

    internal static Func<object, object?>? Converter(Type type) => converters.GetValueOrDefault(type);

    internal static void Attach(LuaHost host)
    {
        hosts.Add(host);
        foreach (var (name, type) in byName)
            host.Define(type, name);
    }

    internal static void Detach(LuaHost host) => hosts.Remove(host);

    static string OwnName(Type type)
    {
        if (type.GetCustomAttribute<ScriptAttribute>(inherit: false) is { Name: var given })
            return given;
        if (MessageMembers.DescriptorOf(type) is { FullName: var schemaName })
            return schemaName;

        string own = ScriptClass.PlainName(type);
        return type.DeclaringType is { } outer ? $"{OwnName(outer)}.{own}" : own;
    }
}
