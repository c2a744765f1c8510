namespace Orvel;

/// <summary>Base of the parts of an effect that run on its clock.</summary>
public class EfSubTimingBase : Component
{
    [NotData]
    public float fTime;

    protected override void OnRenewed() => fTime = 0;

    public virtual void TimeForward(float fDeltaTime) { }

    public virtual void TimeAssign(float fCurTime) { }
}
