using System.Xml;

namespace Orvel;

/// <summary>The base class of motions along a straight line. They differ in their speed over time.</summary>
public abstract class PlayerStateActMotion_Straight : PlayerStateActMotion
{
    public Vector3 v3DestDelta;
    public float fTotalFrame;

    public override void Parse(XmlElement el)
    {
        v3DestDelta = el.Vec3("Move");
        fTotalFrame = el.Float("Duration");
    }

    public override bool calcDeltaMove(float fStartFrame, float fEndFrame, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fStartFrame < 0 || fStartFrame >= fTotalFrame)
            return false;

        float endFrame = MathF.Min(fEndFrame, fTotalFrame);
        vDeltaMove = v3DestDelta * (Way(endFrame / fTotalFrame) - Way(fStartFrame / fTotalFrame));
        return true;
    }

    public override bool IsMoving(float fFrame) => fFrame < fTotalFrame;

    /// <summary>The fraction of the distance that is covered after this fraction of the time.</summary>
    protected abstract float Way(float time);
}
