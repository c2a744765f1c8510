namespace Vorn;

/// <summary>
/// Functions for numbers, vectors and angles. Coordinates are left-handed with y up; an angle of 0 faces along +z, 90
/// along +x.
/// </summary>
public static class Num
{
    public const float DegToRad = MathF.PI / 180f;
    public const float RadToDeg = 180f / MathF.PI;
    const float Tiny = 1e-5f;

    public static float Lerp(float a, float b, float t) => LerpFree(a, b, Math.Clamp(t, 0f, 1f));

    public static float LerpFree(float a, float b, float t) => a + (b - a) * t;

    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0f, 1f);

    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Math.Clamp(t, 0f, 1f);

    /// <summary>Nearest whole number, halves to even; beyond the range of int the nearest int, 0 for NaN.</summary>
    public static int Round(float v) => (int)MathF.Round(v);

    /// <summary>
    /// Whether two numbers differ by less than a millionth of the larger one. In practice, only 0 itself is near 0.
    /// </summary>
    public static bool Near(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    /// <summary>Brings an angle into [-180, 180).</summary>
    public static float WrapAngle(float degrees) => Turn(degrees + 180f) - 180f;

    public static float Toward(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.Sign(to - from) * step;

    public static Vector3 Toward(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        float length = way.Length();
        return length <= step || length == 0 ? to : from + way * (step / length);
    }

    /// <summary>Length 1, or zero for a vector shorter than 1e-5.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        float length = v.Length();
        return length < Tiny ? default : v / length;
    }

    public static Vector2 Unit(Vector2 v)
    {
        float length = v.Length();
        return length < Tiny ? default : v / length;
    }

    /// <summary>Roll (z), then pitch (x), then yaw (y); positive pitch looks down.</summary>
    public static Quaternion Euler(Vector3 degrees)
    {
        // .NET's own function would stall for milliseconds at one of its calls, since its vector code cannot be
        // precompiled.
        var (pitch, pitchCos) = MathF.SinCos(degrees.X * DegToRad / 2);
        var (yaw, yawCos) = MathF.SinCos(degrees.Y * DegToRad / 2);
        var (roll, rollCos) = MathF.SinCos(degrees.Z * DegToRad / 2);
        return new(
            yawCos * pitch * rollCos + yaw * pitchCos * roll,
            yaw * pitchCos * rollCos - yawCos * pitch * roll,
            yawCos * pitchCos * roll - yaw * pitch * rollCos,
            yawCos * pitchCos * rollCos + yaw * pitch * roll
        );
    }

    public static Quaternion Euler(float x, float y, float z) => Euler(new Vector3(x, y, z));

    /// <summary>The three angles, each in [0, 360).</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, q);
        float level = MathF.Sqrt(forward.X * forward.X + forward.Z * forward.Z);
        float pitch = MathF.Atan2(-forward.Y, level);
        if (level < 1e-4f)
        {
            // Straight up or down yaw and roll turn about the same axis: all of it is called yaw.
            var right = Vector3.Transform(Vector3.UnitX, q);
            return new(Turn(pitch * RadToDeg), Turn(MathF.Atan2(-right.Z, right.X) * RadToDeg), 0);
        }
        float yaw = MathF.Atan2(forward.X, forward.Z);
        float roll = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new(Turn(pitch * RadToDeg), Turn(yaw * RadToDeg), Turn(roll * RadToDeg));
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    /// <summary>
    /// Turns +z to the direction, with +y as near to "up" as it can be; no turn for a direction of zero.
    /// </summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = Unit(forward);
        if (z == default)
            return Quaternion.Identity;

        var x = Unit(Vector3.Cross(up, z));
        if (x == default)
            return FromTo(Vector3.UnitZ, z);

        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(
            new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)
        );
    }

    /// <summary>The shortest turn from one direction to the other.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var a = Unit(from);
        var b = Unit(to);
        if (a == default || b == default)
            return Quaternion.Identity;

        float dot = Vector3.Dot(a, b);
        if (dot > -0.999999f)
            return Quaternion.Normalize(new(Vector3.Cross(a, b), 1 + dot));

        // Half a turn: any axis across the direction will do.
        var axis = Vector3.Cross(MathF.Abs(a.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, a);
        return new(Vector3.Normalize(axis), 0);
    }

    /// <summary>Degrees from 0 to 180; 0 when one of them is zero.</summary>
    public static float AngleBetween(Vector3 a, Vector3 b)
    {
        a = Unit(a);
        b = Unit(b);
        return MathF.Atan2(Vector3.Cross(a, b).Length(), Vector3.Dot(a, b)) * RadToDeg;
    }

    public static Vector3 Reflect(Vector3 dir, Vector3 normal) => dir - normal * (2 * Vector3.Dot(dir, normal));

    /// <summary>Brings an angle into [0, 360).</summary>
    static float Turn(float degrees)
    {
        float t = degrees - MathF.Floor(degrees / 360f) * 360f;
        return t is >= 360f or < 0f ? 0f : t; // rounding may give a full turn, which is 0
    }
}
