/*
 * Init has the script function named in the record fill the spline, and GetDeltaMove returns the
 * change between two of its points. The spline stays with the pooled instance and is filled anew
 * at each start.
 */
namespace Orvel;

/// <summary>Moves along a curve that a script writes when the state begins, in the axes of the scene.</summary>
public sealed class ShootMotion_GenCurve : ShootMotionOf<ShootMotion_GenCurve, ShootMotionConf_GenCurve>
{
    readonly SplineV3t mSpline = new();
    Vector3 vLastPos;
    float fLastFrame;
    float fTotalFrame;

    public override void Init(ShootMotionConf_GenCurve conf, ShootObj owner)
    {
        base.Init(conf, owner);
        // Removes the keys of the previous use, which would otherwise mix with the new ones.
        mSpline.Clear();
        if (conf.sFunc != "")
            ScriptMgr.Instance.ScriptStaticCall(conf.sFunc, ScriptUtils.GetParams2(owner, mSpline));
        fTotalFrame = mSpline.MaxTime;
        fLastFrame = 0;
        // Makes the first key the baseline, so the first step adds only the change from it.
        if (mSpline.Count > 0)
            vLastPos = mSpline.lstPos[0].AsVector3();
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= fTotalFrame)
            return false;

        // Samples the start again if this step does not begin where the last one ended.
        if (fFrameStart != fLastFrame)
            vLastPos = mSpline.GetPoint(fFrameStart);
        var now = mSpline.GetPoint(fFrameEnd);
        vDeltaMove = now - vLastPos;
        vLastPos = now;
        fLastFrame = fFrameEnd;
        return true;
    }
}
