/*
 * Interpolates a slider over time: Animate only stores the range and restarts the clock, and
 * OnStep writes the value until fTime exceeds fDuration.
 */
namespace Orvel;

/// <summary>Moves a slider from one value to another.</summary>
public sealed class UIProgressAnimate : Component
{
    public Slider? m_ProgressBar;
    public float fStart;
    public float fEnd;
    public float fDuration = 1;
    public float fTime;

    public void Animate(float fs, float fe, float dur)
    {
        fStart = fs;
        fEnd = fe;
        fDuration = dur;
        fTime = 0;
    }

    protected override void OnStep()
    {
        if (!m_ProgressBar.IsAlive() || fTime > fDuration)
            return;

        float share = fDuration > 0 ? fTime / fDuration : 1;
        fTime += Clock.Delta;
        // The step that passes the duration writes fEnd itself, so the bar stops exactly there.
        bool isLast = fTime > fDuration;
        m_ProgressBar.Value = isLast ? fEnd : Num.Lerp(fStart, fEnd, share);
    }
}
