namespace Vorn;

/// <summary>A class or struct whose public fields may stand in an object tree.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RecordAttribute : Attribute;
