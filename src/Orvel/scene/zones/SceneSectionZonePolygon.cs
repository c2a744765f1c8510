namespace Orvel;

/// <summary>
/// A section with an outline of any shape. After it was moved, <see cref="SetDirtyAndRefresh"/> has to be called.
/// </summary>
public sealed class SceneSectionZonePolygon : SceneSectionZone
{
    /// <summary>The outline in the node's own x and z.</summary>
    public Polygon2D polyZone = new();
    public Polygon2D polyGlobal { get; private set; } = new();

    /// <summary>The convex pieces of the outline in the world.</summary>
    public List<Polygon2D> lstConvexG { get; private set; } = [];

    protected override void OnEnabled() => _RebuildConvex();

    public void SetDirtyAndRefresh() => _RebuildConvex();

    public void _RebuildConvex()
    {
        polyGlobal = polyZone.TransformToGlobal(Node);
        lstConvexG = polyGlobal.DecomposeConclaveToConvex();
    }

    /// <summary>Whether the point lies within the outline, at any height.</summary>
    public override bool CheckPointInZone2D(Vector3 pos)
    {
        for (int i = 0; i < lstConvexG.Count; i++)
            if (lstConvexG[i].CheckPointInsideConvex(new(pos.X, pos.Z)))
                return true;
        return false;
    }

    public override bool CheckCircleInZone2D(float x, float z, float radius)
    {
        for (int i = 0; i < lstConvexG.Count; i++)
            if (lstConvexG[i].CheckCircleInsideConvex(new(x, z), radius, true))
                return true;
        return false;
    }

    /// <summary>
    /// Brings the circle back into the convex piece that holds the old position; returns whether that was needed. If no
    /// piece holds the old position, or that piece has only internal edges, the circle stays where it is.
    /// </summary>
    public override bool ClampPosInside(
        float xold,
        float zold,
        float x,
        float z,
        float radius,
        out float xnew,
        out float znew
    )
    {
        var to = new Vector2(x, z);
        for (int i = 0; i < lstConvexG.Count; i++)
            if (HasBorder(lstConvexG[i]) && lstConvexG[i].CheckPointInsideConvex(new(xold, zold)))
                lstConvexG[i].ConvexClampCircleInside(new(x, z), radius, false, out to);
        xnew = to.X;
        znew = to.Y;
        return xnew != x || znew != z;
    }

    public override Vector3 NearestPointInside(Vector3 pos)
    {
        var nearest = pos;
        float nearestDistance = float.MaxValue;
        foreach (var piece in lstConvexG)
        {
            piece.ConvexClampCircleInside(new(pos.X, pos.Z), 0, false, out var inside);
            var candidate = new Vector3(inside.X, pos.Y, inside.Y);
            float distance = Vector3.Distance(candidate, pos);
            if (distance < nearestDistance)
            {
                nearestDistance = distance;
                nearest = candidate;
            }
        }
        return nearest;
    }

    static bool HasBorder(Polygon2D piece)
    {
        for (int i = 0; i < piece.Count; i++)
            if (!piece.IsEdgeInternal(i))
                return true;
        return false;
    }
}
