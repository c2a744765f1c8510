namespace Vorn;

/// <summary>A box along the axes.</summary>
public struct Box(Vector3 min, Vector3 max)
{
    public Vector3 Min = min;
    public Vector3 Max = max;
    public readonly Vector3 Center => (Min + Max) * 0.5f;
    public readonly Vector3 Size => Max - Min;

    public readonly bool Contains(Vector3 p) =>
        p.X >= Min.X && p.Y >= Min.Y && p.Z >= Min.Z && p.X <= Max.X && p.Y <= Max.Y && p.Z <= Max.Z;

    /// <summary>The smallest box around this one after it was moved, turned and scaled.</summary>
    public readonly Box Through(in Matrix4x4 m)
    {
        var half = Size * 0.5f;
        var center = Vector3.Transform(Center, m);
        var reach =
            Vector3.Abs(new Vector3(m.M11, m.M12, m.M13)) * half.X
            + Vector3.Abs(new Vector3(m.M21, m.M22, m.M23)) * half.Y
            + Vector3.Abs(new Vector3(m.M31, m.M32, m.M33)) * half.Z;
        return new(center - reach, center + reach);
    }
}
