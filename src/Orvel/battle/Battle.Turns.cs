namespace Orvel;

/// <summary>The turns of a fight: its start, pauses, and how it ends.</summary>
public partial class Battle
{
    public virtual void SetPlayerSelf(PlayerObj? plo) { }
    public virtual void BattleStart() { }
    public void SetPauseAll(bool bPause) { }
    public void SetHoldLogicForPlayers(bool bHold, object? oFps = null) { }
    public virtual void TriggerLevelPass() { }
    public void SetLevelFail() { }
    public virtual void _CreateUIBattle() { }

    // Goals that scripts set.

    public void SetCountDownKillEvent(int durationMS, int nKillCount, int nFinishEvent, int nFailEvent, string sDisplay) { }
    public void SetCountDownEvent(int durationMS, int nFinishEvent) { }
    public void SetKillGroupCountEvent(int nCount, int nFinishEvent, string sDisplay) { }
}
