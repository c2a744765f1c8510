namespace Orvel;

/// <summary>
/// Covers the line from its start to the target in a set time; the curve is added in the axes of that line.
/// </summary>
public sealed class ShootMotion_TrackCurve : ShootMotionOf<ShootMotion_TrackCurve, ShootMotionConf_TrackCurve>
{
    Vector3 vStart;
    Vector3 vCurTarget;
    float fTotalFrame;

    public override void Init(ShootMotionConf_TrackCurve conf, ShootObj owner) =>
        Init(conf, owner, owner.mTarget.GetTargetPos());

    public void Init(ShootMotionConf_TrackCurve conf, ShootObj owner, Vector3 target)
    {
        base.Init(conf, owner);
        vStart = owner.GetPos();
        vCurTarget = target;
        fTotalFrame = conf.bFixedTime
            ? conf.fFixedFrame
            : Vector3.Distance(target, vStart) / conf.fSpeed * PlayerDef.PLAYER_ANM_FPS;
        if (!float.IsFinite(fTotalFrame))
            fTotalFrame = 0; // without a speed it would never arrive
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= fTotalFrame)
            return false;

        if (!mConf.bTrackOnce)
            vCurTarget = mOwner.mTarget.GetTargetPos();
        float part = fFrameEnd / fTotalFrame;
        var line = vCurTarget - vStart;
        vDeltaMove =
            vStart
            + line * part
            + Vector3.Transform(mConf.mCurve.GetPoint(part), Num.LookRotation(line))
            - mOwner.GetPos();
        return true;
    }
}
