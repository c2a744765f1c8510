namespace Orvel;

/// <summary>
/// An effect of a hit. Its life span is counted in the time of the battle, but its particles and animators stay on the
/// engine's clock. Its <see cref="EfSubTimingBase"/> parts and the default clips of its <see cref="ClipPlayer"/>s do
/// not run: they stay at their beginning.
/// </summary>
public class EfHitBase : EfObj
{
    [NotData]
    public HitEffStartParam? mStartParam;

    /// <summary>
    /// From this time on, in seconds since the start, the effect may be ended to make room for a new one.
    /// </summary>
    public float fReducableTime = 999;

    /// <summary>Lets the next late step place the effect, even if it is not bound to its target.</summary>
    [NotData]
    public bool bFirstUpdate = true;

    protected override void OnRenewed()
    {
        base.OnRenewed();
        mStartParam = null;
        bFirstUpdate = true;
    }

    public virtual void Init(HitEffStartParam hesp)
    {
        mStartParam = hesp;
        EffectStart();
        bFirstUpdate = true;
    }

    public override void _EffectUpdate(float fDeltaRealTime, float fTimeScale)
    {
        fTimeEllaps += fDeltaRealTime * fTimeScale;
        if (IsEnded())
            Node.Active = false;
    }

    /// <summary>Whether the effect is to be placed in this late step.</summary>
    protected bool Follows(HitEffStartParam start) => bFirstUpdate || start.IsBound;
}
