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
