using Vorn.Lua;

namespace Orvel;

/// <summary>One skill slot: the skills that one press after the other performs, and when the next may follow.</summary>
[Script]
public sealed partial class PlayerSkillChain
{
    public enum eChainStatus { idle, active = 2, lasting, cd, inactive }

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
    /// <summary>The slot whose skill keeps this one from starting, for how long, and for how long at first.</summary>
    public int nMuteFrom { get; set; }
    public float fMuteRemain { get; set; }
    public float fLastMuteMax { get; set; }
    public float fCoolDownRemain { get; set; }
    public float fCoolDownTotal { get; set; }
    public bool bInputSucc;
    public int nRemainCastTimes = int.MaxValue;

    public SkillItem? CurSkill => null;
    public int NextSkillStage => -1;
    public SkillItem? FirstSkill => null;
    public SkillItem? NextSkill => null;
    public bool IsLastSkillOfChain => mCurStage >= lstSkills.Count - 1;
    public bool IsEmpty => lstSkills.Count == 0;
    public int ChainLength => lstSkills.Count;
    public int RemainCastTimes { get => nRemainCastTimes; set => nRemainCastTimes = value; }

    public void Init(PlayerBattleSkillMgr owner, System.Collections.IList skills, int nChainIndex) { }
    public void SetChainCoolDown(float f) { }
    public void SetStatus(int st) => mStatus = st;
    public void ChangeChainCoolDownBy(float f) { }
    public void Update(float fDeltaTime) { }
    public void ResetSkillChain() { }
    public void ForceLastingSkillCoolDown() { }
    public void ForceLastingSkillCoolDownWithParams(float cd, bool bNotify) { }
    public void ForceResetSkillActiveCoolDown() { }
    public bool CheckInputSucc(PlayerObj pl) => false;
    public float GetSkillStageFixDurRemain() => 0;
    public bool InputTrigger() => false;
    public void SetMute(int nMuteFrom, float fMute) { }
    public void ClearMute() { }
    public SkillItem? GetSkill(int idx) => null;
    public SkillItem? GetSkillByOrder(int od) => null;
    public UIBattleSkillBtn? GetUIBattleSkillBtn() => null;
    public void RevertTimeEllapsBy(float v) { }
    public void AdvanceTimeEllapsToFixDur() { }
    public void SetTempSkill(int index, SkillItem skit) { }
}
