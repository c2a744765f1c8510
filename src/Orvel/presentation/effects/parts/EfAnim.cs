namespace Orvel;

/// <summary>Moves its object along curves over the time of the effect.</summary>
public sealed class EfAnim : EfSubTimingBase
{
    public Curve cvX = new(), cvY = new(), cvZ = new(), cvRX = new(), cvRY = new(), cvRZ = new(), cvScale = new();
    [NotData] public Vector3 vOriPos, vOriScale;

    protected override void OnEnabled() => TimeAssign(0);

    protected override void OnFirstStep()
    {
        (vOriPos, vOriScale) = (Node.LocalPosition, Node.LocalScale);
        fTime = 0;
    }

    public override void TimeForward(float fDeltaTime) => TimeAssign(fTime + fDeltaTime);

    public override void TimeAssign(float fCurTime)
    {
        fTime = fCurTime;
        Node.LocalPosition = new(cvX.At(fTime), cvY.At(fTime), cvZ.At(fTime));
        Node.LocalEuler = new(cvRX.At(fTime), cvRY.At(fTime), cvRZ.At(fTime));
        Node.LocalScale = new(cvScale.At(fTime));
    }
}
