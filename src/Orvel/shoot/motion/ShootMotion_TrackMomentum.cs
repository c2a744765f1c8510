/*
 * Init sets a velocity that GetDeltaMove then steers and applies in each step, so every step
 * builds on the one before.
 */
namespace Orvel;

/// <summary>Accelerates toward the target but keeps its momentum, so that it can fly past and swing round.</summary>
public sealed class ShootMotion_TrackMomentum : ShootMotionOf<ShootMotion_TrackMomentum, ShootMotionConf_TrackMomentum>
{
    Vector3 _vCurVel;

    public override void Init(ShootMotionConf_TrackMomentum conf, ShootObj owner)
    {
        base.Init(conf, owner);
        _vCurVel =
            (conf.bStartAim ? Num.Unit(ToTarget) : owner.TransformDirByStartRotation(Vector3.UnitZ)) * conf.fInitSpeed;
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= mConf.fFrame)
            return false;

        var way = ToTarget;
        // Arrival is tested before the move, so a long step can jump past the target unnoticed.
        if (way.LengthSquared() <= mConf.fArriveDist * mConf.fArriveDist)
            return false;

        float dt = Seconds(fFrameStart, fFrameEnd);
        // Subtracting the predicted travel brakes in time: with the target 10 ahead, velocity 4
        // and bias 3, 10 - 12 = -2 accelerates backward.
        _vCurVel += Num.Unit(way - _vCurVel * mConf.fAimVolBias) * (dt * mConf.fAccelerate);
        vDeltaMove = _vCurVel * dt;
        return true;
    }
}
