namespace Vorn;

/// <summary>Keeps a public field out of object trees and copies.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotDataAttribute : Attribute;

/// <summary>Makes a property of an engine component part of object trees and copies.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataAttribute : Attribute;

/// <summary>A class or struct whose public fields may stand in an object tree.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RecordAttribute : Attribute;

/// <summary>Places a component before or behind all others in the steps and late steps.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StepOrderAttribute(int step, int late) : Attribute
{
    public const int First = -1;
    public const int Normal = 0;
    public const int Last = 1;
    public int Step { get; } = step;
    public int Late { get; } = late;
}
