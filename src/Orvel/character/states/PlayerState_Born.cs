namespace Orvel;

/// <summary>Comes into the scene. A character without an act for it stands at once.</summary>
public sealed class PlayerState_Born(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.born)
{
    public override bool StateEnter(PlayerStateStartParam pssp) => StartOrStand(pssp);

    public override void OnTimelineEnd() => Stand();
}
