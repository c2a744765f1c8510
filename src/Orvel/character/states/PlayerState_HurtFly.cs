namespace Orvel;

/// <summary>Flies after a hit, then lies on the ground or dies.</summary>
public class PlayerState_HurtFly(PlayerStateMgr owner, ePlayerState state = ePlayerState.hurtfly)
    : PlayerState(owner, state)
{
    public override void OnTimelineEnd()
    {
        if (mPlayer.IsHPZero)
            mOwner.SetStateByParam(ActIds.DieInPlace);
        else if (!GoTo(ePlayerState.groundlie) && !GoTo(ePlayerState.standup))
            Stand();
    }
}
