namespace Orvel;

/// <summary>A way through the stage: a few points to steer to, one after the other.</summary>
public sealed class GameScenePathFinderResult
{
    public bool bSucc;

    /// <summary>On the ground: x and z.</summary>
    public List<Vector2> lstPos = [];

    public int Count => lstPos.Count;

    public Vector2 At(int i) => Count == 0 ? default : lstPos[Math.Clamp(i, 0, Count - 1)];

    /// <summary>Begin with -1, then pass on the index that came back.</summary>
    public Vector2 GetNextPathPoint(Vector2 vCurPoint, int nStartIndex, out int nStartIndex_New)
    {
        nStartIndex_New = nStartIndex;
        if (nStartIndex < 0)
        {
            nStartIndex_New = _NearestPointIndex(vCurPoint, 0);
            return nStartIndex_New < 0 ? default : lstPos[nStartIndex_New];
        }
        if (
            nStartIndex < Count - 1
            && Vector2.DistanceSquared(At(nStartIndex + 1), vCurPoint)
                <= Vector2.DistanceSquared(At(nStartIndex), vCurPoint)
        )
            nStartIndex_New++;
        return At(nStartIndex_New);
    }

    public int _NearestPointIndex(Vector2 vCurPoint, int nStartIndex)
    {
        int nearest = -1;
        for (int i = nStartIndex; i < Count; i++)
            if (
                nearest < 0
                || Vector2.DistanceSquared(lstPos[i], vCurPoint) < Vector2.DistanceSquared(lstPos[nearest], vCurPoint)
            )
                nearest = i;
        return nearest;
    }

    /// <summary>Keeps the corners, and of straight stretches every so many points.</summary>
    internal void Simplify(int longestRun)
    {
        if (!bSucc || Count < 3)
            return;

        const float straight = 3;
        var kept = new List<Vector2> { lstPos[0] };
        float face = Face(0);
        int run = 0;
        for (int i = 1; i < Count - 1; i++)
        {
            bool turns = PlayerDef.DeltaFaceAbs(face, Face(i)) > straight;
            run++;
            if (!turns && run < longestRun)
                continue;

            kept.Add(lstPos[i]);
            face = Face(i);
            run = 0;
        }
        kept.Add(lstPos[^1]);
        lstPos = kept;
    }

    float Face(int i) => PlayerDef.Dir2Face(lstPos[i + 1].X - lstPos[i].X, lstPos[i + 1].Y - lstPos[i].Y);
}
