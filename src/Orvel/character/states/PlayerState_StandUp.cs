namespace Orvel;

/// <summary>Gets up from the ground, then stands.</summary>
public sealed class PlayerState_StandUp(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.standup)
{
    public override void OnTimelineEnd() => Stand();
}
