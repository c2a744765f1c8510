namespace Orvel;

/// <summary>
/// Approaches its target in steps of 25 ms, at least one with each update. Each step covers the same fraction of the
/// remaining distance, and the last one all of it.
/// </summary>
public sealed class EaseOutFloat
{
    const float StepSeconds = 0.025f;

    public float fCur;
    public float fDest;
    public int nCurFrame = 999;
    public int nSmoothDurationFrame = 10;
    public float fApproachFactor = 0.3f;

    /// <summary>The number of steps in dt seconds, at least one.</summary>
    internal static int StepCount(float dt) => Math.Max(1, Num.Round(dt / StepSeconds));

    public void StartFresh(float v)
    {
        fCur = fDest = v;
        nCurFrame = 999;
    }

    public void Animate(float v, int nFrames)
    {
        if (Num.Near(v, fCur) && Num.Near(v, fDest))
            return;

        fDest = v;
        nCurFrame = 0;
        nSmoothDurationFrame = Math.Max(1, nFrames); // 0 steps: the value arrives with the next update
    }

    public void SetApproachFactor(float f)
    {
        fApproachFactor = f;
        nSmoothDurationFrame = f > 0 ? Math.Max(1, Num.Round(2 / f)) : 1;
    }

    /// <summary>True when the value moved.</summary>
    public bool DoUpdate(float dt)
    {
        if (nCurFrame >= nSmoothDurationFrame)
            return false;

        if (fCur == fDest)
        {
            nCurFrame = nSmoothDurationFrame;
            return false;
        }
        int steps = StepCount(dt);
        nCurFrame += steps;
        if (nCurFrame >= nSmoothDurationFrame)
            fCur = fDest;
        else
            for (int i = 0; i < steps; i++)
                fCur = Num.Lerp(fCur, fDest, fApproachFactor);
        return true;
    }
}
