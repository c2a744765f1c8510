namespace Orvel;

/// <summary>Lies on the ground, then gets up.</summary>
public sealed class PlayerState_GroundLie(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.groundlie)
{
    public override void OnTimelineEnd()
    {
        if (!GoTo(ePlayerState.standup))
            Stand();
    }
}
