namespace Vorn;

/// <summary>A range of values. If both ends are equal, the value is constant.</summary>
public record struct FloatRange
{
    public float Low;
    public float High;

    public FloatRange(float low, float high)
    {
        Low = low;
        High = high;
    }

    public static implicit operator FloatRange(float v) => new(v, v);

    public readonly float At(float t) => Low + (High - Low) * t;
}
