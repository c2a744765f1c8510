namespace Orvel;

/// <summary>Who dies, who falls, and how far the hero has come.</summary>
public partial class Battle
{
    public virtual void PostProcPlayerDead(PlayerObj? plo) { }
    public virtual void DeactivatePlayerAndWaitRelease(PlayerObj? plo) { }
    public virtual void NotifyPlayerDeadOver(Player pl) { }
    public virtual void NotifyPlayerFall(PlayerObj plo, int nFallProc) { }
    public virtual void _OnNPCGroupCleared(int group, PlayerObj? plLastDead) { }
    public void PlayerSelfArriveAtWayPt(int index) { }
}
