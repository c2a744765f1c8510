namespace Vorn.Lua;

/// <summary>Gives a class another name in scripts than it has in C#.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum)]
public sealed class ScriptAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
