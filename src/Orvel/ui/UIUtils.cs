namespace Orvel;

/// <summary>Small tools for screens.</summary>
public static partial class UIUtils
{
    /// <summary>The direction of (x, y) from the +y axis towards +x, in (-180, 180].</summary>
    public static float DeltaPos2Angle(float x, float y)
    {
        if (MathF.Abs(y) < 0.0001f) return x > 0 ? 90 : -90;
        float angle = MathF.Atan(x / y) * 57.29578f;
        if (y >= 0) return angle;
        angle += 180;
        return angle > 180 ? angle - 360 : angle;
    }

    public enum eUINumberType
    {
        standard = 0,
        KMB = 1,
    }
}
