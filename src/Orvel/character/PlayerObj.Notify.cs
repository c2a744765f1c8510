namespace Orvel;

/// <summary>What the fight tells a character, and who has to hear of it.</summary>
public partial class PlayerObj
{
    public virtual void NotifyBornOK() { }
    public virtual void NotifyHitOther(PlayerHitResult hit_result) { }
    public void BattleDamage_HitProcStage(PlayerHitResult hit_result, int nStage) { }
    public void BattleDamage_BeHitProcStage(PlayerHitResult hit_result, int nStage) { }
    public virtual void NotifyBeHit(PlayerHitResult hit_result) { }
    public void NotifyHitSceneObj(SceneObj so, PlayerHitResult hit_res) { }
    public virtual void NotifyKill(PlayerObj? plTarget) { }
    public void NotifyUstateChanged() { }
    public void NotifyShieldBreak() { }
    public virtual void NotifyBattleStart() { }
    public virtual void NotifyWallRebound(in MoveHit hit) { }
    public void OnHPZero(bool bNotify) { }
    public virtual void _ProcOnHPZero(bool bNotify) { }
    public virtual void OnDeadOver() { }
    public virtual void ReliveByBattle() => bAlreadyNotifyDead = false;
    public virtual void OnPlayerStateChange(PlayerStateStartParam stold, PlayerStateStartParam stnew) { }
    public virtual void OnCtrlFocusChange(bool bFocused, PlayerObj? plOther) { }
    public virtual void OnBehitProtectTrigger() { }
    public virtual void OnUstateAdded(Ustate us, bool bFreshAdd) { }
}
