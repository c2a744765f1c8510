namespace Orvel;

/// <summary>Lies dead. On entering, notifies the battle that the dying act is over.</summary>
public sealed class PlayerState_DeadLie(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.deadlie)
{
    public override bool StateEnter(PlayerStateStartParam pssp)
    {
        bool found = base.StateEnter(pssp);
        mPlayer.OnDeadOver();
        return found;
    }
}
