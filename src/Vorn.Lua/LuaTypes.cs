using System.Reflection;

namespace Vorn.Lua;

/// <summary>Makes a class reachable for scripts, below its own or the given name.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum)]
public sealed class ScriptAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}

/// <summary>Keeps a member out of the scripts' reach.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class NotForScriptsAttribute : Attribute;

/// <summary>The classes that scripts know; nothing else exists for them.</summary>
public static class LuaTypes
{
    public static void Add(Type type, string? name = null) { }
    public static void AddMarked(Assembly a) { }
    /// <summary>Adds a way to make a T out of a Lua value.</summary>
    public static void Convert<T>(Func<object, T?> from) { }
    /// <summary>Binds all members of these classes ahead of their first use.</summary>
    public static void Prepare(params Type[] types) { }
    public static Type? Find(string name) => null;
}
