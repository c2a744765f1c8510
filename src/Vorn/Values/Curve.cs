namespace Vorn;

public struct CurveKey
{
    public float Time, Value, In, Out;
}

/// <summary>A cubic curve through keys; its ends are held.</summary>
public sealed class Curve
{
    public int Count => 0;
    public CurveKey Key(int i) => default;
    public int Add(CurveKey k) => 0;
    public int Add(float t, float v) => 0;
    public void RemoveAt(int i) { }
    public void Smooth(int i) { }
    public float At(float t) => 0;
}

/// <summary>Colours over time, linear, ends held.</summary>
public sealed class Gradient
{
    public void SetKeys((float, Color)[] colors, (float, float)[] alphas) { }
    public Color At(float t) => Color.White;
}
