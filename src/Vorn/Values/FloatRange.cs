namespace Vorn;

/// <summary>A value between two borders; equal borders make it constant.</summary>
public struct FloatRange(float low, float high)
{
    public float Low = low;
    public float High = high;

    public static implicit operator FloatRange(float v) => new(v, v);

    public readonly float At(float t) => Low + (High - Low) * t;
}
