namespace Orvel;

/// <summary>Dies.</summary>
public sealed class PlayerState_Dead(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.dead)
{
    public override void OnTimelineEnd() => GoTo(ePlayerState.deadlie);
}
