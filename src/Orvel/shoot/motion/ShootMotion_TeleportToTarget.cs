/*
 * Init moves the projectile to its destination at once, so GetDeltaMove reports no movement and
 * only measures the wait.
 */
namespace Orvel;

/// <summary>Jumps to the target when the state begins, and waits there.</summary>
public sealed class ShootMotion_TeleportToTarget
    : ShootMotionOf<ShootMotion_TeleportToTarget, ShootMotionConf_TeleportToTarget>
{
    public override void Init(ShootMotionConf_TeleportToTarget conf, ShootObj owner)
    {
        base.Init(conf, owner);
        owner.SetPos(
            owner.mTarget.IsAlive ? owner.mTarget.GetTargetPos() : owner.TransformPoint(new(0, 0, conf.fNoTargetZ))
        );
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        // A step that ends exactly on fFrame already returns false.
        return fFrameEnd < mConf.fFrame;
    }
}
