namespace Orvel;

/// <summary>
/// Walks as an NPC does: it freezes while a ustate keeps it from moving, and does not begin to fall when the ground is
/// gone.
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
