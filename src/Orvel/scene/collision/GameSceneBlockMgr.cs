namespace Orvel;

/// <summary>The obstacles of a mode's stage.</summary>
public sealed class GameSceneBlockMgr
{
    public readonly List<GameSceneBlocker> lstBlocker = [];

    public void Reg(GameSceneBlocker bl)
    {
        if (!lstBlocker.Contains(bl))
            lstBlocker.Add(bl);
    }

    public void UnReg(GameSceneBlocker bl) => lstBlocker.Remove(bl);

    public bool CalcBlockerCollide(Vector2 vpos, float rad)
    {
        bool hit = false;
        for (int i = 0; i < lstBlocker.Count; i++)
            hit |= lstBlocker[i].CheckCollideWithPt(vpos, rad);
        return hit;
    }

    /// <summary>
    /// Whether any obstacle pushes the circle. If several do, <paramref name="vpush"/> is the push of the last one.
    /// </summary>
    public bool CalcBlockerCollideAndPush(Vector2 vpos, Vector2 vpos_last, float rad, out Vector2 vpush)
    {
        vpush = default;
        bool hit = false;
        for (int i = 0; i < lstBlocker.Count; i++)
        {
            if (!lstBlocker[i].PushCalc(vpos, vpos_last, rad, out var to))
                continue;

            vpush = to - vpos;
            hit = true;
        }
        return hit;
    }
}
