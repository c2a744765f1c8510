namespace Orvel;

/// <summary>Slows a mode down for a moment, in steps that last real seconds.</summary>
public sealed class CamSlowMotionMgr
{
    const int FadeSteps = 5;
    readonly CamSlowMotionParam simple = new();

    /// <summary>A speed, 1 for the normal one, and how many seconds it lasts.</summary>
    public record struct CamSlowMotionNode(float fDuration, float fSlowRate);

    public sealed class CamSlowMotionParam
    {
        public readonly List<CamSlowMotionNode> lstParam = [];
    }

    public GameMode? mMode;

    /// <summary>The steps in progress; null while there is no slow motion.</summary>
    public CamSlowMotionParam? mParam;
    public float fLastStartEllaps;

    public bool IsActive() => mParam != null;

    /// <summary>
    /// Slows the mode down for some real seconds. With <paramref name="bSmoothFade"/>, the speed returns to normal in
    /// five even steps.
    /// </summary>
    public void SetSlowMotionSimple(float fDurationSec, float fSlowRate, bool bSmoothFade)
    {
        simple.lstParam.Clear();
        if (!bSmoothFade)
            simple.lstParam.Add(new(fDurationSec, fSlowRate));
        else
            for (int n = FadeSteps; n > 0; n--)
                simple.lstParam.Add(new(fDurationSec / FadeSteps, 1 - (1 - fSlowRate) * n / FadeSteps));
        SetSlowMotion(simple);
    }

    public void SetSlowMotion(CamSlowMotionParam? p)
    {
        mParam = p;
        fLastStartEllaps = 0;
    }

    public void Update(float ftime)
    {
        if (mParam == null)
            return;

        fLastStartEllaps += ftime;
        float end = 0;
        foreach (var step in mParam.lstParam)
        {
            end += step.fDuration;
            if (fLastStartEllaps >= end)
                continue;

            _SetTimeScale(step.fSlowRate);
            return;
        }
        Reset();
    }

    public void Reset()
    {
        SetSlowMotion(null);
        _SetTimeScale(1);
    }

    public void _SetTimeScale(float ts)
    {
        if (mMode != null)
            mMode.mModeTiming.fOverallTimeScale = ts;
    }
}
