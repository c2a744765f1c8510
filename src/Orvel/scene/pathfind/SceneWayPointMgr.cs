namespace Orvel;

/// <summary>The way through a stage.</summary>
public sealed class SceneWayPointMgr
{
    /// <summary>A squared distance. Way points that are as far away, or farther, are never found.</summary>
    const float FarthestSquared = 999999;

    public readonly List<SceneWayPoint> lstWayPoint = [];

    public int Count => lstWayPoint.Count;

    public SceneWayPoint? At(int i) => (uint)i < (uint)lstWayPoint.Count ? lstWayPoint[i] : null;

    /// <summary>Numbers the points in their order, and marks all as not reached yet.</summary>
    public void Init(IEnumerable<SceneWayPoint> wps)
    {
        lstWayPoint.Clear();
        foreach (var point in wps)
        {
            point.nIndex = lstWayPoint.Count;
            point.bClosed = false;
            lstWayPoint.Add(point);
        }
    }

    public void CloseWayPoint(int nIndex)
    {
        if (At(nIndex) is { } point)
            point.bClosed = true;
    }

    public SceneWayPoint? FindNearestWayPoint(float px, float pz, bool bCheckClosed)
    {
        SceneWayPoint? nearest = null;
        float best = FarthestSquared;
        for (int i = 0; i < lstWayPoint.Count; i++)
        {
            if (bCheckClosed && lstWayPoint[i].bClosed)
                continue;

            var at = lstWayPoint[i].GetPos();
            float distance = (px - at.X) * (px - at.X) + (pz - at.Z) * (pz - at.Z);
            if (distance >= best)
                continue;

            best = distance;
            nearest = lstWayPoint[i];
        }
        return nearest;
    }
}
