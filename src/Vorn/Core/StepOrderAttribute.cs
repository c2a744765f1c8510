namespace Vorn;

/// <summary>
/// Makes the components of a class step before or after those without this attribute. <see cref="Step"/> is for the
/// steps, <see cref="Late"/> for the late steps. Only the signs of the numbers count: components with equal signs keep
/// the order in which they became live.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StepOrderAttribute(int step, int late) : Attribute
{
    public const int First = -1;
    public const int Normal = 0;
    public const int Last = 1;
    public int Step { get; } = step;
    public int Late { get; } = late;
}
