namespace Vorn;

/// <summary>Marks a class or struct whose values can stand in object trees, written by its public fields.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RecordAttribute : Attribute;
