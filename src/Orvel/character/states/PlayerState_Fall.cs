namespace Orvel;

/// <summary>Has lost the ground and comes down again.</summary>
public sealed class PlayerState_Fall(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.fall)
{
    public override void OnTimelineEnd() => Stand();
}
