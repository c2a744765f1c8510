using System.Collections;

namespace Orvel;

/// <summary>One skill slot: the skills that one press after the other performs, and when the next may follow.</summary>
public sealed partial class PlayerSkillChain
{
    public enum eChainStatus
    {
        idle,
        active = 2,
        lasting,
        cd,
        inactive,
    }

    const int Idle = (int)eChainStatus.idle;
    const int Active = (int)eChainStatus.active;
    const int Lasting = (int)eChainStatus.lasting;
    const int Cooling = (int)eChainStatus.cd;
    const int Inactive = (int)eChainStatus.inactive;

    public PlayerBattleSkillMgr? mOwner;

    /// <summary>The slot, one of ePlayerSkillChain.</summary>
    public int mChainType;
    public readonly List<SkillItem?> lstSkills = [];

    /// <summary>-1 before the first stage.</summary>
    public int mCurStage = -1;

    /// <summary>Which start of a chain this one belongs to.</summary>
    public int nStartIdGen;

    /// <summary>One of eChainStatus.</summary>
    public int mStatus { get; set; }

    /// <summary>Seconds since the current stage began.</summary>
    public float fTimeEllaps { get; set; }

    /// <summary>The slot whose skill keeps this one from starting, for how long still, and for how long at first.</summary>
    public int nMuteFrom { get; set; }
    public float fMuteRemain { get; set; }
    public float fLastMuteMax { get; set; }
    public float fCoolDownRemain { get; set; }
    public float fCoolDownTotal { get; set; }
    public bool bInputSucc;
    public int nRemainCastTimes = int.MaxValue;

    public SkillItem? CurSkill => GetSkillByOrder(mCurStage);

    /// <summary>-1 when there is none; after the last stage comes the first.</summary>
    public int NextSkillStage =>
        IsEmpty ? -1
        : mCurStage < 0 || IsLastSkillOfChain ? 0
        : mCurStage + 1;
    public SkillItem? FirstSkill => GetSkillByOrder(0);
    public SkillItem? NextSkill => GetSkillByOrder(NextSkillStage);
    public bool IsLastSkillOfChain => mCurStage >= lstSkills.Count - 1;
    public bool IsEmpty => lstSkills.Count == 0;
    public int ChainLength => lstSkills.Count;

    /// <summary>Of the last stage.</summary>
    public int RemainCastTimes
    {
        get => nRemainCastTimes;
        set => nRemainCastTimes = value;
    }

    public void Init(PlayerBattleSkillMgr owner, IList skills, int nChainIndex)
    {
        mOwner = owner;
        lstSkills.Clear();
        foreach (var skill in skills)
            lstSkills.Add(skill as SkillItem);
        mChainType = nChainIndex;
        mCurStage = -1;
        fTimeEllaps = 999;
        bInputSucc = false;
        fCoolDownRemain = 0;
        ClearMute();
        mStatus = IsEmpty ? Inactive : Idle;
    }

    public SkillItem? GetSkillByOrder(int od) => (uint)od < (uint)lstSkills.Count ? lstSkills[od] : null;

    /// <summary>An empty stage ends the search.</summary>
    public SkillItem? GetSkill(int idx)
    {
        for (int i = 0; i < lstSkills.Count && lstSkills[i] is { } skill; i++)
            if (skill.idx == idx)
                return skill;
        return null;
    }

    public void SetTempSkill(int index, SkillItem skit)
    {
        if ((uint)index < (uint)lstSkills.Count)
            lstSkills[index] = skit;
        else
            lstSkills.Add(skit);
    }

    /// <summary>Seconds until the next stage may begin.</summary>
    public float GetSkillStageFixDurRemain() =>
        CurSkill?.skdetail is { } skill ? MathF.Max(skill.fixdur - fTimeEllaps, 0) : 0;

    public void RevertTimeEllapsBy(float v) => fTimeEllaps = MathF.Max(fTimeEllaps - v, 0);

    public void AdvanceTimeEllapsToFixDur()
    {
        if (CurSkill?.skdetail is { } skill)
            fTimeEllaps = skill.fixdur;
    }

    public void SetMute(int nMuteFrom, float fMute)
    {
        this.nMuteFrom = nMuteFrom;
        fMuteRemain = fMute;
        fLastMuteMax = fMute;
    }

    public void ClearMute() => SetMute(0, 0);

    public UIBattleSkillBtn? GetUIBattleSkillBtn() => Battle.UI?.mUISkill?.GetSkillBtnByIndex(mChainType);

    /// <summary>Takes over how the chain stands elsewhere; nobody is told.</summary>
    public void SyncFromRemote(Battlesync.BState.Types.Player.Types.Skc? skc)
    {
        if (skc == null || !float.IsFinite(skc.Cd + skc.Mute + skc.Ellaps))
            return;

        mCurStage = skc.Idx;
        mStatus = skc.St;
        fTimeEllaps = skc.Ellaps;
        fCoolDownRemain = fCoolDownTotal = skc.Cd;
        fMuteRemain = fLastMuteMax = skc.Mute;
    }

    public override string ToString() => $"skc:{mChainType},{mStatus},{fTimeEllaps}";

    void Log(string what)
    {
        if (BattleLog.bEnableSyncLog)
            BattleLog.LogSkillChain(what, this);
    }
}
