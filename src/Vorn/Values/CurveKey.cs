namespace Vorn;

/// <summary>One point of a curve, with the slopes on both sides of it.</summary>
public record struct CurveKey
{
    public float Time;
    public float Value;
    public float In;
    public float Out;

    public CurveKey(float time, float value, float slopeIn = 0, float slopeOut = 0)
    {
        Time = time;
        Value = value;
        In = slopeIn;
        Out = slopeOut;
    }
}
