using System.Xml;

namespace Orvel;

/// <summary>The same way in every frame.</summary>
public sealed class PlayerStateActMotion_Linear : PlayerStateActMotion
{
    public Vector3 v3DestDelta;
    public float fTotalFrame;

    public PlayerStateActMotion_Linear() => eMotionType = MotionType.eLinear;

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

        vDeltaMove = v3DestDelta * ((MathF.Min(fEndFrame, fTotalFrame) - fStartFrame) / fTotalFrame);
        return true;
    }

    public override bool IsMoving(float fFrame) => fFrame < fTotalFrame;
}
