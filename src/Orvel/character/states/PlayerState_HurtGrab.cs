namespace Orvel;

/// <summary>Is held by another character.</summary>
public sealed class PlayerState_HurtGrab(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.hurtgrab)
{
    public override void OnTimelineEnd()
    {
        if (!GoTo(ePlayerState.groundlie))
            Stand();
    }
}
