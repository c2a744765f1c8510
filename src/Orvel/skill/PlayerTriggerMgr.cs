/*
 * Accepts a character's hit, skill, kill, focus and death events, but the methods here store
 * nothing and pass nothing on, so their order has no effect.
 */
namespace Orvel;

public partial class PlayerTriggerMgr(PlayerObj player)
{
    public PlayerObj mPlayer = player;

    public void DoUpdate(float dt) { }
    public void ClearTriggerList() { }
    public void NotifyHit_1(PlayerHitResult result) { }
    public void NotifyHit_2(PlayerHitResult result) { }
    public void NotifyHit_3(PlayerHitResult result) { }
    public void NotifyBeHit_1(PlayerHitResult result) { }
    public void NotifyBeHit_2(PlayerHitResult result) { }
    public void NotifyBeHit_3(PlayerHitResult result) { }
    public void NotifySkillStart(SkillItem skit) { }
    public void NotifySkillChainStart(PlayerSkillChain chain) { }
    public void NotifySkillChainComplete(PlayerSkillChain chain) { }
    public void NotifyKill(PlayerObj plTarg) { }
    public void NotifyFocusIn(PlayerObj? plOther) { }
    public void NotifyFocusOut(PlayerObj? plOther) { }
    public void NotifySelfDie() { }
    public void NotifyEvent(int nEvent, int nParam) { }
    public bool TriggerAct(int nActParam) => false;
    /// <summary>
    /// Answers false for every act and sets the out value to 0, not to the act passed in: 5 gives
    /// 0. On false, a caller has to keep its own act.
    /// </summary>
    public bool CheckTriggerChangeAct(int nActParam, out int nActParam_out) { nActParam_out = 0; return false; }
}
