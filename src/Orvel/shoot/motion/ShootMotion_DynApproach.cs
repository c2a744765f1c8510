namespace Orvel;

/// <summary>
/// Approaches a point more and more slowly: each step covers a fraction of the remaining distance. Started by a script.
/// </summary>
public sealed class ShootMotion_DynApproach : ShootMotionPooled<ShootMotion_DynApproach>
{
    const float LongestStep = 0.2f;

    Vector3 vTo;
    float fFactor;
    float fTotalFrame;

    public void Init(Vector3 to, ShootObj owner, float factor, float totalframe)
    {
        vTo = to;
        mOwner = owner;
        fFactor = factor;
        fTotalFrame = totalframe;
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = (vTo - mOwner.GetPos()) * (MathF.Min(Seconds(fFrameStart, fFrameEnd), LongestStep) * fFactor);
        return fFrameEnd < fTotalFrame;
    }
}
