using System.Collections;

namespace Orvel;

/// <summary>
/// One skill slot: the skills that it performs one press after the other, and the waits between them.
/// </summary>
public sealed partial class PlayerSkillChain
{
    public enum eChainStatus
    {
        /// <summary>Ready.</summary>
        idle,

        /// <summary>A stage has begun, and the next may follow until the time-out.</summary>
        active = 2,

        /// <summary>A held skill runs.</summary>
        lasting,

        /// <summary>Cooling down.</summary>
        cd,

        /// <summary>Without skills, or without casts left.</summary>
        inactive,
    }

    public PlayerBattleSkillMgr? mOwner;

    /// <summary>The slot, one of <see cref="ePlayerSkillChain"/>.</summary>
    public int mChainType;
    public readonly List<SkillItem?> lstSkills = [];

    /// <summary>-1 before the first stage.</summary>
    public int mCurStage = -1;

    /// <summary>
    /// The number of the latest start of stage 0, from the manager's count. The hits of that stage and of those that
    /// follow it share this number.
    /// </summary>
    public int nStartIdGen;

    public eChainStatus Status { get; set; }

    /// <summary><see cref="Status"/> as a number, for scripts and snapshots.</summary>
    public int mStatus
    {
        get => (int)Status;
        set => Status = (eChainStatus)value;
    }

    /// <summary>The clock of the current stage, in seconds.</summary>
    public float fTimeEllaps { get; set; }

    /// <summary>While the chain is muted: the slot whose skill has muted it; 0 if no skill has.</summary>
    public int nMuteFrom { get; set; }

    /// <summary>Seconds for which the chain is still muted.</summary>
    public float fMuteRemain { get; set; }

    /// <summary>The full length of the latest mute in seconds, for the HUD.</summary>
    public float fLastMuteMax { get; set; }

    /// <summary>Seconds of cool-down left.</summary>
    public float fCoolDownRemain { get; set; }

    /// <summary>The full length of the latest cool-down in seconds, for the HUD.</summary>
    public float fCoolDownTotal { get; set; }

    /// <summary>Whether an early press waits for the next stage; see <see cref="TakePress"/>.</summary>
    public bool bInputSucc;

    /// <summary>
    /// Whether the button's press has already begun a stage or led to another act. The next call of
    /// <see cref="TakePress"/> then ignores it, and resets this.
    /// </summary>
    bool isPressAnswered;

    /// <summary>
    /// The act to which a press has led without starting a skill of this slot; 0 for none. While that act plays,
    /// holding the button down does not ask for the next stage: only a new press does.
    /// </summary>
    int answeringAct;

    public int nRemainCastTimes = int.MaxValue;

    public SkillItem? CurSkill => GetSkillByOrder(mCurStage);

    /// <summary>
    /// The stage after the current one. After the last stage comes the first. -1 for a slot without skills.
    /// </summary>
    public int NextSkillStage =>
        IsEmpty ? -1
        : mCurStage < 0 || IsLastSkillOfChain ? 0
        : mCurStage + 1;
    public SkillItem? FirstSkill => GetSkillByOrder(0);
    public SkillItem? NextSkill => GetSkillByOrder(NextSkillStage);
    public bool IsLastSkillOfChain => mCurStage >= lstSkills.Count - 1;
    public bool IsEmpty => lstSkills.Count == 0;
    public int ChainLength => lstSkills.Count;

    /// <summary>How often the last stage can still be cast.</summary>
    public int RemainCastTimes
    {
        get => nRemainCastTimes;
        set => nRemainCastTimes = value;
    }

    public void Init(PlayerBattleSkillMgr owner, IList skills, int nChainIndex)
    {
        mOwner = owner;
        lstSkills.Clear();
        foreach (object? skill in skills)
            lstSkills.Add(skill as SkillItem);
        mChainType = nChainIndex;
        mCurStage = -1;
        fTimeEllaps = 999;
        bInputSucc = false;
        fCoolDownRemain = 0;
        ClearMute();
        Status = IsEmpty ? eChainStatus.inactive : eChainStatus.idle;
    }

    public SkillItem? GetSkillByOrder(int od) => (uint)od < (uint)lstSkills.Count ? lstSkills[od] : null;

    /// <summary>Finds a skill by its index. The search stops at an empty stage.</summary>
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

    /// <summary>Seconds left of the current stage's <see cref="SkillDetailConf.fixdur"/>.</summary>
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

    /// <summary>Takes over the chain's state from a snapshot, without notifying listeners.</summary>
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
