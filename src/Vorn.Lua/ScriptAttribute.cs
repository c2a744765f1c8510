namespace Vorn.Lua;

/// <summary>Marks a class as made for scripts, and gives it another name there when it has one.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum)]
public sealed class ScriptAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
