namespace Vorn;

/// <summary>Transforms bounding boxes, and finds out whether a camera sees them.</summary>
static class Bounding
{
    /// <summary>The axis-aligned box around the transformed box.</summary>
    public static Box Move(in Box box, in Matrix4x4 by)
    {
        var center = Vector3.Transform(box.Center, by);
        var half = box.Size * 0.5f;
        var reach =
            Vector3.Abs(new Vector3(by.M11, by.M12, by.M13)) * half.X
            + Vector3.Abs(new Vector3(by.M21, by.M22, by.M23)) * half.Y
            + Vector3.Abs(new Vector3(by.M31, by.M32, by.M33)) * half.Z;
        return new Box(center - reach, center + reach);
    }

    /// <summary>
    /// Fills in the six planes that enclose what a camera sees. The matrix is its view times its projection; the
    /// normals point inwards.
    /// </summary>
    public static void Sides(in Matrix4x4 m, Span<Plane> sides)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        sides[0] = new Plane(w + x);
        sides[1] = new Plane(w - x);
        sides[2] = new Plane(w + y);
        sides[3] = new Plane(w - y);
        sides[4] = new Plane(z);
        sides[5] = new Plane(w - z);
    }

    public static bool Sees(ReadOnlySpan<Plane> sides, in Box box)
    {
        var center = box.Center;
        var half = box.Size * 0.5f;
        foreach (ref readonly var side in sides)
            if (Plane.DotCoordinate(side, center) + Vector3.Dot(Vector3.Abs(side.Normal), half) < 0)
                return false;
        return true;
    }
}
