namespace Vorn;

/// <summary>
/// Marks a class or struct that can be a value in object trees. Its public fields are written like those of a
/// component.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RecordAttribute : Attribute;
