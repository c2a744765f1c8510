namespace Orvel;

/// <summary>
/// Follows the keys of its record. Each step moves the projectile by as much as the curve has changed, so a first key
/// away from the origin makes no jump.
/// </summary>
public abstract class ShootMotion_Fixed<T> : ShootMotionOf<T, ShootMotionConf_LineCurve>
    where T : ShootMotion_Fixed<T>, new()
{
    protected float fTotalFrame;
    Vector3 vLastPos;
    float fLastFrame;

    public override void Init(ShootMotionConf_LineCurve conf, ShootObj owner)
    {
        base.Init(conf, owner);
        fTotalFrame = conf.mCurve.MaxTime;
        fLastFrame = -1;
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        fFrameEnd = MathF.Min(fFrameEnd, fTotalFrame);
        if (fFrameStart != fLastFrame)
            vLastPos = _GetV3AtFrame(fFrameStart);
        var now = _GetV3AtFrame(fFrameEnd);
        vDeltaMove = mOwner.TransformDirByStartRotation(now - vLastPos);
        vLastPos = now;
        fLastFrame = fFrameEnd;
        return fFrameEnd < fTotalFrame;
    }

    protected abstract Vector3 _GetV3AtFrame(float f);
}
