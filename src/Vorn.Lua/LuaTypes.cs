using System.Reflection;

namespace Vorn.Lua;

/// <summary>The classes that scripts know; nothing else exists for them.</summary>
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
            typeof(Clock), typeof(Rng), typeof(Settings), typeof(Num), typeof(Calls), typeof(Routine), typeof(PointerEvent),
            typeof(Curve), typeof(CurveKey), typeof(Gradient), typeof(FloatRange), typeof(Box), typeof(Ray),
        ];
        foreach (var type in typeof(Engine).Assembly.GetExportedTypes())
            if (typeof(EngineObject).IsAssignableFrom(type) || type.IsEnum || further.Contains(type)) Add(type);
        foreach (var plain in PlainValue.All) Add(plain.Type);
    }

    /// <summary>Makes a class reachable; without a name below its own, with dots for nested classes and its schema's name for a message.</summary>
    public static void Add(Type type, string? name = null)
    {
        name ??= type.GetCustomAttribute<ScriptAttribute>()?.Name ?? MessageMembers.DescriptorOf(type)?.FullName ?? OwnName(type);
        if (!names.TryAdd(type, name)) return;
        byName[name] = type;
        ScriptClass.ForgetUnknown();
        foreach (var host in hosts) host.Define(type, name);
    }

    /// <summary>Adds the classes marked [Script].</summary>
    public static void AddMarked(Assembly a)
    {
        foreach (var type in a.GetTypes())
            if (type.IsDefined(typeof(ScriptAttribute), false)) Add(type);
    }

    /// <summary>Adds a way to make a T out of a Lua value, as it arrives where any object fits.</summary>
    public static void Convert<T>(Func<object, T?> from) => converters[typeof(T)] = value => from(value);

    /// <summary>Binds all members of these classes ahead of their first use.</summary>
    public static void Prepare(params Type[] types)
    {
        foreach (var type in types) ScriptClass.Of(type).Prepare();
    }

    public static Type? Find(string name) => byName.GetValueOrDefault(name);

    internal static string? NameOf(Type type) => names.GetValueOrDefault(type);

    internal static Func<object, object?>? Converter(Type type) => converters.GetValueOrDefault(type);

    internal static void Attach(LuaHost host)
    {
        hosts.Add(host);
        foreach (var (type, name) in names) host.Define(type, name);
    }

    internal static void Detach(LuaHost host) => hosts.Remove(host);

    static string OwnName(Type type) => type.DeclaringType is { } outer ? OwnName(outer) + "." + type.Name : type.Name;
}
