namespace Orvel;

/// <summary>Is held or carried by another character. Lies on the ground when the act ends.</summary>
public sealed class PlayerState_HurtGrab(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.hurtgrab)
{
    public override void OnTimelineEnd()
    {
        if (!GoTo(ePlayerState.groundlie))
            Stand();
    }
}
