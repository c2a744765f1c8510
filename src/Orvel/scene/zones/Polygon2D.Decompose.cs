namespace Orvel;

// Cuts an outline into convex pieces, each of them clockwise.
public sealed partial class Polygon2D
{
    public bool IsConvex()
    {
        if (Count < 4)
            return true;

        int turns = 0;
        int straight = 0;
        for (int i = 0; i < Count; i++)
        {
            float turn = Turn(i);
            if (turn == 0)
                straight++;
            else
                turns += turn > 0 ? 1 : -1;
        }
        return Math.Abs(turns) + straight == Count;
    }

    public void MakeConvexClockwise()
    {
        if (Count > 2 && IsConvex() && Area() > 0)
            _Flip();
    }

    /// <summary>Twice the area, negative for a clockwise outline.</summary>
    float Area()
    {
        float sum = 0;
        for (int i = 1; i < Count - 1; i++)
            sum += Cross(At(0), At(i), At(i + 1));
        return sum;
    }

    /// <summary>Reverses the order of the corners; each edge keeps its flag in <see cref="lstEdgeInternal"/>.</summary>
    public void _Flip()
    {
        lstVtx.Reverse();
        if (lstEdgeInternal.Count == Count && Count > 0)
            lstEdgeInternal.Reverse(0, Count - 1);
    }

    public List<Polygon2D> DecomposeConclaveToConvex()
    {
        if (Area() > 0)
            _Flip();
        if (IsConvex())
            return [this];

        int corner = _FindCWConclavePoint();
        var halves = SplitPolygons(corner, _FindCWConclaveCutPoint(corner));
        if (corner < 0 || halves.Exists(half => half.Count >= Count))
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"The outline from {At(0)} crosses itself: it cannot be cut up");
            return [this];
        }
        return [.. halves.SelectMany(static half => half.DecomposeConclaveToConvex())];
    }

    /// <summary>A corner that points inward; -1 when there is none.</summary>
    public int _FindCWConclavePoint()
    {
        for (int i = 0; Count > 3 && i < Count; i++)
            if (Turn(i) > 0)
                return (i + 1) % Count;
        return -1;
    }

    /// <summary>
    /// Finds the corner at which a cut from <paramref name="nCClaveStart"/> ends. That is the farthest one that keeps
    /// the piece convex. If the cut to it would leave the outline, the next corner with a cut inside the outline is
    /// taken.
    /// </summary>
    public int _FindCWConclaveCutPoint(int nCClaveStart)
    {
        int cut = FarthestConvex(nCClaveStart);
        for (int tried = 0; tried < Count && !IsInside(nCClaveStart, cut); tried++)
            cut = (cut + 1) % Count;
        return cut;
    }

    int FarthestConvex(int start)
    {
        if (Count <= 4)
            return (start + 2) % Count;

        var fan = new Polygon2D { lstVtx = [At(start), At(start + 1), At(start + 2)] };
        for (int i = 3; i < Count - 1; i++)
        {
            fan.lstVtx.Add(At(start + i));
            if (!fan.IsConvex())
                return (start + i - 1) % Count;
        }
        return (start + Count - 2) % Count;
    }

    /// <summary>
    /// Whether the line between two corners of a clockwise outline crosses no edge and starts inward.
    /// </summary>
    bool IsInside(int from, int to)
    {
        Vector2 a = At(from);
        Vector2 b = At(to);
        Vector2 next = At(from + 1);
        Vector2 last = At(from + Count - 1);
        int apart = Math.Abs(from - to);
        if (apart < 2 || apart == Count - 1)
            return false;

        bool rightOfNext = Cross(a, next, b) < 0;
        bool rightOfLast = Cross(last, a, b) < 0;
        bool cornerPointsInward = Cross(last, a, next) > 0;
        bool startsInward = cornerPointsInward ? rightOfNext || rightOfLast : rightOfNext && rightOfLast;
        if (!startsInward)
            return false;

        for (int i = 0; i < Count; i++)
        {
            int end = (i + 1) % Count;
            bool sharesCorner = i == from || i == to || end == from || end == to;
            if (!sharesCorner && ColliderMath2D.CheckLineSegment2DIntersection(a, b, At(i), At(end)))
                return false;
        }
        return true;
    }

    /// <summary>
    /// Cuts the outline in two along the line between two corners. In both pieces, the cut is marked as an internal
    /// edge.
    /// </summary>
    public List<Polygon2D> SplitPolygons(int vtx1, int vtx2)
    {
        int lo = Math.Min(vtx1, vtx2);
        int hi = Math.Max(vtx1, vtx2);
        if (Count < 4 || hi - lo <= 1)
            return [this];

        Polygon2D around = new();
        Polygon2D between = new();
        for (int i = 0; i < Count; i++)
        {
            if (i <= lo || i >= hi)
                around.Add(lstVtx[i], i == lo || IsEdgeInternal(i));
            if (i >= lo && i <= hi)
                between.Add(lstVtx[i], i == hi || IsEdgeInternal(i));
        }
        around.MakeConvexClockwise();
        between.MakeConvexClockwise();
        return [around, between];
    }

    void Add(Vector2 vertex, bool isInternal)
    {
        lstVtx.Add(vertex);
        lstEdgeInternal.Add(isInternal);
    }
}
