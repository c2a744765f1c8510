namespace Vorn;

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
