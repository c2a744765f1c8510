namespace Vorn;

/// <summary>
/// glTF is right-handed and looks along z, as we do; so the way between the two is a mirror across x. It is the same in
/// both directions.
/// </summary>
internal static class GltfSpace
{
    /// <summary>An extra of a part that is the <see cref="Mesh.LowDetail"/> of the part before it.</summary>
    internal const string FarError = "farError";

    static readonly Matrix4x4 Across = Matrix4x4.CreateScale(-1, 1, 1);

    internal static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    internal static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    internal static Matrix4x4 Mirror(Matrix4x4 m) => Across * m * Across;

    /// <summary>Their pictures begin with the upper row, ours with the lowest.</summary>
    internal static Vector2 Flip(Vector2 uv) => uv with { Y = 1 - uv.Y };
}
