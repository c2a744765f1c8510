namespace Vorn;

/// <summary>
/// glTF is right-handed, the engine left-handed, and in both +y is up and +z is forward. So a mirror across x turns one
/// into the other, in either direction.
/// </summary>
internal static class GltfSpace
{
    /// <summary>
    /// Name of the extra that makes a part the <see cref="Mesh.LowDetail"/> of the part before it; its value is the
    /// <see cref="Mesh.LowDetailError"/>.
    /// </summary>
    internal const string FarError = "farError";

    static readonly Matrix4x4 Across = Matrix4x4.CreateScale(-1, 1, 1);

    internal static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    internal static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    internal static Matrix4x4 Mirror(Matrix4x4 m) => Across * m * Across;

    /// <summary>glTF counts the rows of a texture from the top, the engine from the bottom.</summary>
    internal static Vector2 Flip(Vector2 uv) => uv with { Y = 1 - uv.Y };

    /// <summary>
    /// Converts a colour from the file's amounts of light to sRGB, which the engine calculates with. Alpha stays.
    /// </summary>
    internal static Color ToSrgb(Vector4 c) => new(ToSrgb(c.X), ToSrgb(c.Y), ToSrgb(c.Z), c.W);

    /// <summary>The reverse of <see cref="ToSrgb(Vector4)"/>.</summary>
    internal static Vector4 ToLight(Color c) => new(ToLight(c.R), ToLight(c.G), ToLight(c.B), c.A);

    static float ToSrgb(float light) =>
        light <= 0.0031308f ? light * 12.92f : (float)(1.055 * Math.Pow(light, 1 / 2.4) - 0.055);

    static float ToLight(float srgb) => srgb <= 0.04045f ? srgb / 12.92f : (float)Math.Pow((srgb + 0.055) / 1.055, 2.4);
}
