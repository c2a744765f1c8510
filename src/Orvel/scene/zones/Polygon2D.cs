namespace Orvel;

/// <summary>
/// An outline on the ground. It should be convex and clockwise when it is tested for overlap, or for what lies inside.
/// </summary>
[Record]
public sealed partial class Polygon2D
{
    public List<Vector2> lstVtx = [];

    /// <summary>
    /// For each edge, whether it is a cut through a larger outline. The list is ignored unless it has as many entries
    /// as there are corners.
    /// </summary>
    public List<bool> lstEdgeInternal = [];

    public int Count => lstVtx.Count;

    public Vector2 At(int i) => i < 0 || lstVtx.Count == 0 ? default : lstVtx[i % lstVtx.Count];

    public bool IsEdgeInternal(int i) =>
        i >= 0
        && lstEdgeInternal.Count > 0
        && lstEdgeInternal.Count == lstVtx.Count
        && lstEdgeInternal[i % lstVtx.Count];

    public void Clear() => lstVtx.Clear();

    public void InsertVertex(int nIndex, Vector2 pos) => lstVtx.Insert(nIndex, pos);

    public void RemoveVertex(int nIndex) => lstVtx.RemoveAt(nIndex);

    /// <summary>Positive when the outline turns left at the corner after vertex i.</summary>
    float Turn(int i) => Cross(At(i), At(i + 1), At(i + 2));

    static float Cross(Vector2 from, Vector2 to, Vector2 point) => GameUtils.Vector2Cross(to - from, point - from);

    /// <summary>Whether the point lies inside; one on the border does not.</summary>
    public bool CheckPointInsideConvex(Vector2 pt)
    {
        int sides = 0;
        for (int i = 0; i < Count; i++)
        {
            float side = Cross(At(i), At(i + 1), pt);
            if (side == 0)
                return false;

            sides += side < 0 ? -1 : 1;
        }
        return Math.Abs(sides) == Count;
    }

    /// <summary>
    /// Whether the whole circle lies inside. With <paramref name="bConsiderInsideEdges"/>, the circle may reach over
    /// internal edges as long as its centre does not.
    /// </summary>
    public bool CheckCircleInsideConvex(Vector2 pt, float fRadius, bool bConsiderInsideEdges)
    {
        for (int i = 0; i < Count; i++)
            if (Distance(i, pt) < (bConsiderInsideEdges && IsEdgeInternal(i) ? 0 : fRadius))
                return false;
        return true;
    }

    /// <summary>The distance of a point from the line of an edge, positive inside.</summary>
    float Distance(int edge, Vector2 pt) => ColliderMath2D.Point2LineDistance(At(edge), At(edge + 1), pt);

    /// <summary>
    /// Moves the circle inward from the edges that it crosses, in up to 20 passes. With
    /// <paramref name="bConsiderInsideEdges"/>, it may cross internal edges. Always returns true.
    /// </summary>
    public bool ConvexClampCircleInside(
        Vector2 vObjPos,
        float fObjRadius,
        bool bConsiderInsideEdges,
        out Vector2 vPushDestPos
    )
    {
        const int maxPasses = 20;
        const float margin = 0.05f;
        vPushDestPos = vObjPos;
        bool moved = Count > 0;
        for (int pass = 0; moved; pass++)
        {
            if (pass == maxPasses)
            {
                LogMgr.LogWarning(LogMgr.LOG_FUNCTION, "Polygon posclamp iter exceeds limit! plz check polygon data");
                break;
            }
            moved = false;
            for (int i = 0; i < Count; i++)
            {
                if (bConsiderInsideEdges && IsEdgeInternal(i))
                    continue;

                float room = Distance(i, vPushDestPos) - fObjRadius;
                if (room >= 0)
                    continue;

                var way = Num.Unit(At(i + 1) - At(i));
                vPushDestPos += new Vector2(way.Y, -way.X) * (margin - room);
                moved = true;
            }
        }
        return true;
    }

    /// <summary>
    /// Pushes a circle that was wholly inside at its old position towards the edge that was farthest away from there,
    /// until it touches that edge from within. Returns false if the circle was not inside, or already reaches over that
    /// edge. Needs an anticlockwise outline.
    /// </summary>
    public bool ConvexPushCircleObject(
        Vector2 vObjPos,
        Vector2 vObjPos_Old,
        float fObjRadius,
        bool bConsiderInsideEdges,
        out Vector2 vPushDestPos
    )
    {
        vPushDestPos = vObjPos;
        int edge = -1;
        float least = 0;
        for (int i = 0; i < Count; i++)
        {
            float value = Distance(i, vObjPos_Old) + (bConsiderInsideEdges && IsEdgeInternal(i) ? 0 : fObjRadius);
            if (value > 0)
                return false;
            if (edge >= 0 && value >= least)
                continue;

            edge = i;
            least = value;
        }
        if (edge < 0)
            return false;

        float over = Distance(edge, vObjPos) + fObjRadius;
        if (over > 0)
            return false;

        var way = Num.Unit(At(edge + 1) - At(edge));
        vPushDestPos = vObjPos + new Vector2(-way.Y, way.X) * over;
        return true;
    }

    /// <summary>Converts the outline from the local x and z of a node to those of the world.</summary>
    public Polygon2D TransformToGlobal(Node tr)
    {
        var place = tr.ToWorld;
        return new()
        {
            lstVtx = lstVtx.ConvertAll(v => GameColliderUtils.OnGround(v.X, v.Y, place)),
            lstEdgeInternal = [.. lstEdgeInternal],
        };
    }

    /// <summary>Whether two convex outlines overlap or touch.</summary>
    public static bool CheckConvex2ConvexIntersect(Polygon2D convex1, Polygon2D convex2) =>
        !HasEdgeBetween(convex1, convex2) && !HasEdgeBetween(convex2, convex1);

    /// <summary>
    /// Whether <paramref name="other"/> lies wholly outside of one edge of <paramref name="convex"/>.
    /// </summary>
    static bool HasEdgeBetween(Polygon2D convex, Polygon2D other)
    {
        for (int i = 0; i < convex.Count; i++)
        {
            Vector2 from = convex.At(i);
            Vector2 to = convex.At(i + 1);
            int outside = 0;
            while (outside < other.Count && Cross(from, to, other.lstVtx[outside]) > 0)
                outside++;
            if (outside == other.Count)
                return true;
        }
        return false;
    }
}
