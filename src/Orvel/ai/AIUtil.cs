using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Tests and random choices for AIs. The random numbers come from <see cref="Rng"/>, not from the battle's repeatable
/// stream.
/// </summary>
public static class AIUtil
{
    /// <summary>For <see cref="ClampMoveDestToRegion"/>, when the section of the start is unknown.</summary>
    public const int NoSectionHint = -1;

    const float SectionMargin = 1;

    public static bool IsNear(PlayerObj? plSelf, PlayerObj? plTarget, float x, float z)
    {
        if (!plTarget.IsAlive())
            return false;

        var to = plTarget.GetPos();
        return IsNearPoint(plSelf, to.X, to.Z, x, z);
    }

    public static bool IsNearPoint(PlayerObj? plSelf, float x, float z, float distx, float distz)
    {
        if (!plSelf.IsAlive())
            return false;

        var at = plSelf.GetPos();
        return MathF.Abs(at.X - x) < distx && MathF.Abs(at.Z - z) < distz;
    }

    /// <summary>Whether the distance, height included, is above the minimum and at most the maximum.</summary>
    public static bool PlayerInAttackRange(PlayerObj? pl, PlayerObj? plTarget, float fMinRange, float fMaxRange)
    {
        if (!pl.IsAlive() || !plTarget.IsAlive())
            return false;

        float squared = Vector3.DistanceSquared(pl.GetPos(), plTarget.GetPos());
        return squared > fMinRange * fMinRange && squared <= fMaxRange * fMaxRange;
    }

    public static bool Probability(float fProb) => Rng.Value < fProb;

    public static float RandomBetween(float a, float b) => Rng.Range(a, b);

    /// <summary>
    /// Picks an index at random. Each value is the probability of its index. If the values add up to less than 1, the
    /// last index takes the rest; if to more, what goes beyond 1 is cut off.
    /// </summary>
    [NotForScripts]
    public static int MultiProbability(ReadOnlySpan<float> v)
    {
        float drawn = Rng.Value;
        float sum = 0;
        for (int i = 0; i < v.Length; i++)
        {
            sum += v[i];
            if (drawn < sum)
                return i;
        }
        return v.Length - 1;
    }

    /// <summary>
    /// Picks an index at random, with the probabilities in a Lua table. The returned index counts from 0, not from 1 as
    /// in the table.
    /// </summary>
    public static int MultiProbability(LuaTable v)
    {
        float[] weights = new float[v.Length];
        for (int i = 0; i < weights.Length; i++)
            weights[i] = Convert.ToSingle(v.Get(i + 1));
        return MultiProbability(weights.AsSpan());
    }

    /// <summary>Brings a destination into the walkable section that holds the start, a little off its edges.</summary>
    public static Vector2 ClampMoveDestToRegion(Vector2 vStart, Vector2 vDest, int nLastRegionHint)
    {
        if (Battle.Cur?.mGameScene?.mSections is not { } sections || !sections.IsAlive())
            return vDest;

        int index = sections.FindSectionByPosRadius(vStart.X, vStart.Y, 0, nLastRegionHint);
        if (sections.At(index) is not { } section)
            return vDest;

        section.ClampPosInside(vStart.X, vStart.Y, vDest.X, vDest.Y, SectionMargin, out float x, out float z);
        return new(x, z);
    }

    public static bool CanHitBySkill(PlayerObj? pl, PlayerObj? plTarget, SkillItem? skit)
    {
        if (!pl.IsAlive() || !plTarget.IsAlive() || skit == null)
            return false;

        StateInfluenceQuery.Instance.CalcResultForSkill(plTarget.GetPos() - pl.GetPos(), pl, skit, true, out var reach);
        return reach.fDanger > 0;
    }

    /// <summary>How far the skill's act reaches, ahead and to each side.</summary>
    public static Vector2 GetSkillBounds(SkillItem? skit)
    {
        if (skit?.skdetail is not { } detail)
            return default;

        var reach = PlayerStateRangeMgr.Instance.GetRangeForPlayer(detail.rolecls, detail.act_id);
        return new(reach.fRx, reach.fRz);
    }
}
