/*
 * Sets the node's whole local transform from the curves at fTime; enabling, stepping and jumping
 * all go through TimeAssign, so the pose depends on the time alone.
 */
namespace Orvel;

/// <summary>Moves, turns and scales its object by curves over the time of the effect.</summary>
public sealed class EfAnim : EfSubTimingBase
{
    public Curve cvX = new();
    public Curve cvY = new();
    public Curve cvZ = new();
    public Curve cvRX = new();
    public Curve cvRY = new();
    public Curve cvRZ = new();
    public Curve cvScale = new();

    [NotData]
    public Vector3 vOriPos;

    [NotData]
    public Vector3 vOriScale;

    protected override void OnEnabled() => TimeAssign(0);

    protected override void OnFirstStep()
    {
        vOriPos = Node.LocalPosition;
        vOriScale = Node.LocalScale;
    }

    public override void TimeForward(float fDeltaTime) => TimeAssign(fTime + fDeltaTime);

    public override void TimeAssign(float fCurTime)
    {
        fTime = fCurTime;
        // Curve values replace the local position instead of adding to it, so a constant offset
        // has to be in the curves or on a parent node.
        Node.LocalPosition = new(cvX.At(fTime), cvY.At(fTime), cvZ.At(fTime));
        Node.LocalEuler = new(cvRX.At(fTime), cvRY.At(fTime), cvRZ.At(fTime));
        Node.LocalScale = new(cvScale.At(fTime));
    }
}
