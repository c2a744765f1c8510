namespace Vorn;

/// <summary>One point of a curve, with the slopes on both sides of it.</summary>
public struct CurveKey(float time, float value, float slopeIn = 0, float slopeOut = 0)
{
    public float Time = time;
    public float Value = value;
    public float In = slopeIn;
    public float Out = slopeOut;
}
