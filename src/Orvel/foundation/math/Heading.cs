using Vorn.Lua;

namespace Orvel;

/// <summary>Directions on a plane as angles: a character's face, an arrow on the screen.</summary>
[NotForScripts]
public static class Heading
{
    const float DegreesPerRadian = 57.29578f;

    /// <summary>The direction of (x, y) in degrees from the +y axis towards +x, in (-180, 180].</summary>
    public static float Of(float x, float y)
    {
        if (MathF.Abs(y) < 0.0001f)
            return x > 0 ? 90 : -90;

        float angle = MathF.Atan(x / y) * DegreesPerRadian;
        if (y >= 0)
            return angle;

        angle += 180;
        return angle > 180 ? angle - 360 : angle;
    }
}
