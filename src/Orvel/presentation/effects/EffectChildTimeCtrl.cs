namespace Orvel;

/// <summary>Shows an object between two times of the effect.</summary>
public sealed class EffectChildTimeCtrl : EfSubTimingBase
{
    public Node? goTarget;
    public float fEnableTime;
    public float fDisableTime;

    public override void TimeForward(float fDeltaTime) => TimeAssign(fTime + fDeltaTime);

    public override void TimeAssign(float fCurTime)
    {
        fTime = fCurTime;
        Show();
    }

    protected override void OnEnabled() => Show();

    // Exactly at either of the two times the target keeps the state that it has.
    void Show()
    {
        if (!goTarget.IsAlive())
            return;

        if (goTarget.Active && (fTime > fDisableTime || fTime < fEnableTime))
            goTarget.Active = false;
        else if (!goTarget.Active && fEnableTime < fTime && fTime < fDisableTime)
            goTarget.Active = true;
    }
}
