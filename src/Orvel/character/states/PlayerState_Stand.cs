/*
 * Checks for a lost ground before it looks at input, so a character in the air falls even while a
 * direction is held.
 */
namespace Orvel;

/// <summary>Stands until there is input or the ground is gone.</summary>
public class PlayerState_Stand(PlayerStateMgr owner, ePlayerState state = ePlayerState.stand)
    : PlayerState(owner, state)
{
    public override void UpdateFrame(float fDeltaTime, float fActDeltaTime)
    {
        if (IsInAir)
        {
            GoTo(ePlayerState.fall);
            return;
        }
        // A blocked character neither walks nor turns, yet still reaches the base update.
        if (!IsBlocked)
        {
            if (HasDirInput)
            {
                Walk();
                return;
            }
            if (mOwner.bAutoTurnToAITarget)
                mPlayer.SetFaceDirToAITarget();
        }
        base.UpdateFrame(fDeltaTime, fActDeltaTime);
    }

    public override void OnTimelineEnd() => Stand();
}
