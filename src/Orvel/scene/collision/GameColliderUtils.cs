/*
 * Compares two boxes by their node positions first, and builds ground corners only for pairs that
 * pass. The two static polygons are refilled for each such pair, so calls must not overlap on
 * several threads.
 */
namespace Orvel;

/// <summary>
/// Tests whether two boxes overlap, the cheapest check first: heights, circles on the ground, rotated rectangles.
/// </summary>
public static class GameColliderUtils
{
    static readonly Polygon2D poCorner1 = Rectangle();
    static readonly Polygon2D poCorner2 = Rectangle();

    static Polygon2D Rectangle() => new() { lstVtx = [default, default, default, default] };

    /// <summary>Whether two boxes overlap or touch.</summary>
    public static bool CheckCollideWithOther(GameColliderBox box1, GameColliderBox box2)
    {
        Vector3 at1 = box1.GetOriginPos();
        Vector3 at2 = box2.GetOriginPos();
        // Strict comparisons let boxes that only touch go on: a top at 2 and a bottom at 2 still
        // count.
        if (at1.Y + box1._vMin.Y > at2.Y + box2._vMax.Y || at1.Y + box1._vMax.Y < at2.Y + box2._vMin.Y)
            return false;

        float x = at2.X - at1.X;
        float z = at2.Z - at1.Z;
        // Squares avoid a root. Radii 1 and 2 at distance 3 give 9 > 9, which is false, so the
        // exact test decides.
        float reach = box1.fRadius2DCached + box2.fRadius2DCached;
        if (x * x + z * z > reach * reach)
            return false;

        SetCorners(poCorner1, box1);
        SetCorners(poCorner2, box2);
        return Polygon2D.CheckConvex2ConvexIntersect(poCorner1, poCorner2);
    }

    static void SetCorners(Polygon2D into, GameColliderBox box)
    {
        Vector3 min = box._vMin;
        Vector3 max = box._vMax;
        var place = box.Node.ToWorld;
        // The corners go round the rectangle in order; swapping two would make its edges cross.
        into.lstVtx[0] = OnGround(min.X, min.Z, place);
        into.lstVtx[1] = OnGround(min.X, max.Z, place);
        into.lstVtx[2] = OnGround(max.X, max.Z, place);
        into.lstVtx[3] = OnGround(max.X, min.Z, place);
    }

    internal static Vector2 OnGround(float x, float z, in Matrix4x4 place)
    {
        var point = Vector3.Transform(new Vector3(x, 0, z), place);
        return new(point.X, point.Z);
    }
}
