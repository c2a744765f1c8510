namespace Orvel;

/// <summary>Stays at the target, at the offset that the curve has at each moment.</summary>
public sealed class ShootMotion_FollowAndCurve
    : ShootMotionOf<ShootMotion_FollowAndCurve, ShootMotionConf_FollowAndCurve>
{
    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= (mConf.fFrame > 0 ? mConf.fFrame : mConf.mCurve.MaxTime) || !mOwner.mTarget.IsAlive)
            return false;

        vDeltaMove = mOwner.mTarget.GetTargetPos() + mConf.mCurve.GetPoint(fFrameEnd) - mOwner.GetPos();
        return true;
    }
}
