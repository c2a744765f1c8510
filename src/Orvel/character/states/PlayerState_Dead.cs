namespace Orvel;

/// <summary>Plays the dying act. <see cref="ePlayerState.deadlie"/> follows.</summary>
public sealed class PlayerState_Dead(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.dead)
{
    public override void OnTimelineEnd() => GoTo(ePlayerState.deadlie);
}
