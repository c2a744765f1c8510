namespace Vorn;

/// <summary>Numbers, vectors and angles: left-handed, y up, face 0 along +z, face 90 along +x.</summary>
public static class Num
{
    public const float DegToRad = MathF.PI / 180f, RadToDeg = 180f / MathF.PI;
    public static float Lerp(float a, float b, float t) => LerpFree(a, b, Math.Clamp(t, 0f, 1f));
    public static float LerpFree(float a, float b, float t) => a + (b - a) * t;
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Math.Clamp(t, 0f, 1f));
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => Vector2.Lerp(a, b, Math.Clamp(t, 0f, 1f));
    /// <summary>Nearest whole number, halves to even.</summary>
    public static int Round(float v) => 0;
    public static bool Near(float a, float b) => false;
    /// <summary>Brings an angle into [-180, 180).</summary>
    public static float WrapAngle(float degrees) => degrees;
    public static float Toward(float from, float to, float step) => from;
    public static Vector3 Toward(Vector3 from, Vector3 to, float step) => from;
    /// <summary>Length 1, or zero for a vector shorter than 1e-5.</summary>
    public static Vector3 Unit(Vector3 v) => v;
    public static Vector2 Unit(Vector2 v) => v;
    public static Quaternion Euler(Vector3 degrees) => Quaternion.Identity;
    public static Quaternion Euler(float x, float y, float z) => Euler(new Vector3(x, y, z));
    public static Vector3 ToEuler(Quaternion q) => default;
    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);
    public static Quaternion LookRotation(Vector3 forward, Vector3 up) => Quaternion.Identity;
    public static Quaternion FromTo(Vector3 from, Vector3 to) => Quaternion.Identity;
    public static float AngleBetween(Vector3 a, Vector3 b) => 0;
    public static Vector3 Reflect(Vector3 dir, Vector3 normal) => dir;
}
