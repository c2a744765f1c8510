namespace Orvel;

/// <summary>Moves a slider from one value to another.</summary>
public sealed class UIProgressAnimate : Component
{
    public Slider? m_ProgressBar;
    public float fStart, fEnd, fDuration = 1, fTime;

    public void Animate(float fs, float fe, float dur) => (fStart, fEnd, fDuration, fTime) = (fs, fe, dur, 0);

    protected override void OnStep()
    {
        if (!m_ProgressBar.IsAlive() || fTime > fDuration) return;
        m_ProgressBar.Value = Num.Lerp(fStart, fEnd, fDuration > 0 ? fTime / fDuration : 1);
        fTime += Clock.Delta;
    }
}
