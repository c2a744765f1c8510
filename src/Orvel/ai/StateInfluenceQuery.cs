namespace Orvel;

/// <summary>How dangerous the skills of a character make a position, now and in a moment.</summary>
public sealed class StateInfluenceQuery : Singleton<StateInfluenceQuery>
{
    /// <summary>The danger of one skill; 0 out of its reach.</summary>
    public struct ResultForSkill
    {
        public SkillItem? skit;
        public PlayerStateRange? psr;
        public float fDanger;
    }

    /// <summary>The answer of <see cref="QueryInfluence"/>. The caller makes it once and reuses it.</summary>
    public sealed class Result
    {
        /// <summary>The danger of the skill that is being performed.</summary>
        public float fDangerNow;

        /// <summary><see cref="fDangerNow"/> plus the danger of the skills that could start now.</summary>
        public float fDanger;
        public readonly List<ResultForSkill> lstDangerRanges = [];
    }

    static readonly int[] arValidAISkills =
    [
        (int)ePlayerSkillChain.attack,
        (int)ePlayerSkillChain.combo1,
        (int)ePlayerSkillChain.combo2,
        (int)ePlayerSkillChain.combo3,
        (int)ePlayerSkillChain.techball,
        (int)ePlayerSkillChain.ultra,
    ];

    /// <summary>
    /// Rates the danger of one skill at an offset from its character. Height and facing are ignored: the skill reaches
    /// equally far in both directions along x. False if the skill has no row or the character no states.
    /// </summary>
    public bool CalcResultForSkill(
        Vector3 delta,
        PlayerObj pl,
        SkillItem skit,
        bool bBothSize,
        out ResultForSkill result
    )
    {
        result = default;
        if (skit.skdetail == null || pl.mStateMgr == null)
            return false;

        var reach = PlayerStateRangeMgr.Instance.GetRangeForPlayer(pl.mStateMgr.ActType, skit.skdetail.act_id);
        result.skit = skit;
        result.psr = reach;
        float ahead = MathF.Abs(delta.X);
        if (MathF.Abs(delta.Z) < reach.fRz && ahead < reach.fRx)
            result.fDanger = ahead < reach.fInnerX ? reach.fWeight * 2 : reach.fWeight;
        return true;
    }

    public void QueryInfluence(Vector3 vPos, PlayerObj? pl, Result? res)
    {
        if (res == null || !pl.IsAlive() || pl.mBattleSkills is not { } skills)
            return;

        res.fDangerNow = 0;
        res.fDanger = 0;
        res.lstDangerRanges.Clear();
        var delta = vPos - pl.GetPos();
        if (skills.mLastSkill is { skdetail: { } detail } last && detail.act_id == pl.mStateMgr?.GetCurActParam())
            res.fDangerNow = Add(res, delta, pl, last);
        foreach (int slot in arValidAISkills)
        {
            PlayerSkillChain? chain = skills.GetChainByIndex(slot);
            if (chain?.NextSkill is { } next && skills.CheckCanStartSkill(chain, true, true))
                Add(res, delta, pl, next);
        }
    }

    float Add(Result res, Vector3 delta, PlayerObj pl, SkillItem skill)
    {
        if (!CalcResultForSkill(delta, pl, skill, true, out var one) || one.fDanger <= 0)
            return 0;

        res.fDanger += one.fDanger;
        res.lstDangerRanges.Add(one);
        return one.fDanger;
    }
}
