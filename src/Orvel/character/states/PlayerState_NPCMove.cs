namespace Orvel;

/// <summary>
/// The walk of an <see cref="NPCObj"/>: it freezes while a ustate keeps it from moving, and does not begin to fall when
/// the ground is gone.
/// </summary>
public sealed class PlayerState_NPCMove(PlayerStateMgr owner) : PlayerState_Move(owner)
{
    public override void UpdateFrame(float fDeltaTime, float fActDeltaTime)
    {
        if (IsBlocked)
            return;

        if (!mOwner.DoMoveByInput(0, Speed, Speed, fActDeltaTime, false))
        {
            Stand();
            return;
        }
        mPlayer.SetFaceDirToInput(0);
        mTimeLine.UpdateFrame(fActDeltaTime);
    }
}
