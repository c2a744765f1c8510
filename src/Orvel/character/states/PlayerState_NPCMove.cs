namespace Orvel;

/// <summary>
/// The walk of an <see cref="NPCObj"/>. It freezes while a ustate keeps it from moving. An NPC that loses the ground
/// walks on instead of changing to the state <see cref="ePlayerState.fall"/>.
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
