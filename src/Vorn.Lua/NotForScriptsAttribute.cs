namespace Vorn.Lua;

/// <summary>Keeps a class or a member out of the scripts' reach.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class NotForScriptsAttribute : Attribute;
