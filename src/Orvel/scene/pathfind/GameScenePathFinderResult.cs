namespace Orvel;

/// <summary>A way through the stage: a few points to steer to, one after the other.</summary>
public sealed class GameScenePathFinderResult
{
    public bool bSucc;

    /// <summary>The points of the path, as x and z of the world.</summary>
    public List<Vector2> lstPos = [];

    public int Count => lstPos.Count;

    public Vector2 At(int i) => Count == 0 ? default : lstPos[Math.Clamp(i, 0, Count - 1)];

    /// <summary>
    /// The point to steer to. Pass -1 as the index at first, which takes the nearest point, and afterwards the index
    /// that came back.
    /// </summary>
    public Vector2 GetNextPathPoint(Vector2 vCurPoint, int nStartIndex, out int nStartIndex_New)
    {
        nStartIndex_New = nStartIndex;
        if (nStartIndex < 0)
        {
            nStartIndex_New = _NearestPointIndex(vCurPoint, 0);
            return nStartIndex_New < 0 ? default : lstPos[nStartIndex_New];
        }
        bool hasNext = nStartIndex < Count - 1;
        if (hasNext && SquaredDistance(nStartIndex + 1, vCurPoint) <= SquaredDistance(nStartIndex, vCurPoint))
            nStartIndex_New++;
        return At(nStartIndex_New);
    }

    public int _NearestPointIndex(Vector2 vCurPoint, int nStartIndex)
    {
        int nearest = -1;
        for (int i = nStartIndex; i < Count; i++)
        {
            if (nearest < 0 || SquaredDistance(i, vCurPoint) < SquaredDistance(nearest, vCurPoint))
                nearest = i;
        }
        return nearest;
    }

    /// <summary>
    /// Thins out the points of straight stretches: only one in <paramref name="longestRun"/> stays. Corners stay, too.
    /// </summary>
    internal void Simplify(int longestRun)
    {
        if (!bSucc || Count < 3)
            return;

        const float straightDegrees = 3;
        int kept = 1;
        float face = Face(0);
        int run = 0;
        for (int i = 1; i < Count - 1; i++)
        {
            float next = Face(i);
            bool turns = PlayerDef.DeltaFaceAbs(face, next) > straightDegrees;
            run++;
            if (!turns && run < longestRun)
                continue;

            lstPos[kept] = lstPos[i];
            kept++;
            face = next;
            run = 0;
        }
        lstPos.RemoveRange(kept, Count - 1 - kept); // the last one stays
    }

    float SquaredDistance(int i, Vector2 point) => Vector2.DistanceSquared(At(i), point);

    float Face(int i) => PlayerDef.Dir2Face(lstPos[i + 1].X - lstPos[i].X, lstPos[i + 1].Y - lstPos[i].Y);
}
