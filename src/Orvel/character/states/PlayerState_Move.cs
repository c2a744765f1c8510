/*
 * Moves the character by input each frame at Speed, and leaves for fall when the ground is gone or
 * for standing when the move fails. Subclasses vary the pace through Speed and GoOn.
 */
namespace Orvel;

/// <summary>Walks where the input points.</summary>
public class PlayerState_Move(PlayerStateMgr owner, ePlayerState state = ePlayerState.move) : PlayerState(owner, state)
{
    protected virtual float Speed => mPlayer.mAttr?.MoveSpeed ?? 0;

    protected virtual bool GoOn() => Walk();

    public override void UpdateFrame(float fDeltaTime, float fActDeltaTime)
    {
        if (IsInAir)
        {
            GoTo(ePlayerState.fall);
            return;
        }
        // While blocked, the move is not even tried, so the state stays and the update below still
        // runs.
        if (!IsBlocked && !mOwner.DoMoveByInput(0, Speed, Speed, fActDeltaTime, false))
        {
            Stand();
            return;
        }
        mPlayer.SetFaceDirToInput(0);
        base.UpdateFrame(fDeltaTime, fActDeltaTime);
    }

    public override void OnTimelineEnd()
    {
        if (!mPlayer.IsAlive())
            return;

        if (IsBlocked || !HasDirInput)
            Stand();
        else
            GoOn();
    }
}
