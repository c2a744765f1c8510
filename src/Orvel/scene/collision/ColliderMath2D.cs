namespace Orvel;

/// <summary>Vectors and lines on the ground plane: x and z of the world.</summary>
public static class ColliderMath2D
{
    public static float Vec2Cross(float dx1, float dy1, float dx2, float dy2) => dx1 * dy2 - dy1 * dx2;

    public static float Vec2Dot(float dx1, float dy1, float dx2, float dy2) => dx1 * dx2 + dy1 * dy2;

    public static float Distance(float dx, float dy) => MathF.Sqrt(dx * dx + dy * dy);

    /// <summary>
    /// The distance of <paramref name="vPt"/> from the line through <paramref name="p1"/> and <paramref name="p2"/>. It
    /// is positive to the right of the direction from the first to the second, and negative to the left.
    /// </summary>
    public static float Point2LineDistance(Vector2 p1, Vector2 p2, Vector2 vPt)
    {
        var way = Num.Unit(p2 - p1);
        return (vPt.X - p1.X) * way.Y - (vPt.Y - p1.Y) * way.X;
    }

    /// <summary>
    /// Finds the point of the segment from A to B that is nearest to <paramref name="pointDest"/>, and its distance.
    /// <paramref name="bInsideSegment"/> is true when the perpendicular from <paramref name="pointDest"/> meets the
    /// segment.
    /// </summary>
    public static void Point2LineSegmentDistance(
        Vector2 pointA,
        Vector2 pointB,
        Vector2 pointDest,
        out Vector2 vNearest,
        out float fDist,
        out bool bInsideSegment
    )
    {
        var way = pointB - pointA;
        float length2 = way.LengthSquared();
        float share = length2 > 0 ? Vector2.Dot(pointDest - pointA, way) / length2 : 0;
        bInsideSegment = length2 > 0 && share is >= 0 and <= 1;
        vNearest = pointA + way * Math.Clamp(share, 0, 1);
        fDist = Vector2.Distance(vNearest, pointDest);
    }

    /// <summary>Whether the segments p1 to p2 and p3 to p4 cross or touch; false for parallel ones.</summary>
    public static bool CheckLineSegment2DIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) =>
        Meet(p1, p2, p3, p4, out _);

    public static bool CalcLineSegment2DIntersection(
        Vector2 p1,
        Vector2 p2,
        Vector2 p3,
        Vector2 p4,
        out Vector2 intersection
    )
    {
        bool meet = Meet(p1, p2, p3, p4, out float share);
        intersection = meet ? p1 + (p2 - p1) * share : default;
        return meet;
    }

    static bool Meet(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, out float share)
    {
        share = 0;
        if (Apart(p1.X, p2.X, p3.X, p4.X) || Apart(p1.Y, p2.Y, p3.Y, p4.Y))
            return false;

        Vector2 a = p2 - p1;
        Vector2 b = p3 - p4;
        Vector2 c = p1 - p3;
        float f = a.Y * b.X - a.X * b.Y;
        float alpha = b.Y * c.X - b.X * c.Y;
        float beta = a.X * c.Y - a.Y * c.X;
        if (f == 0 || !Within(alpha, f) || !Within(beta, f))
            return false;

        share = alpha / f;
        return true;
    }

    static bool Apart(float a1, float a2, float b1, float b2) =>
        MathF.Max(a1, a2) < MathF.Min(b1, b2) || MathF.Max(b1, b2) < MathF.Min(a1, a2);

    static bool Within(float v, float end) => end > 0 ? v >= 0 && v <= end : v <= 0 && v >= end;
}
