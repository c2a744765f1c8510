namespace Orvel;

/// <summary>Walks as an NPC does: it freezes while it may not move, and does not mind the ground.</summary>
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
