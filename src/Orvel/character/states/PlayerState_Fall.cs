namespace Orvel;

/// <summary>Falls after losing the ground, then stands.</summary>
public sealed class PlayerState_Fall(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.fall)
{
    public override void OnTimelineEnd() => Stand();
}
