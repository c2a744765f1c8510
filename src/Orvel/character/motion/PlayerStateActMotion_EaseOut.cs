using System.Xml;

namespace Orvel;

/// <summary>Fast at first, slow in the end.</summary>
public sealed class PlayerStateActMotion_EaseOut : PlayerStateActMotion
{
    public Vector3 v3DestDelta;
    public float fTotalFrame;

    public PlayerStateActMotion_EaseOut() => eMotionType = MotionType.eEaseOut;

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

        vDeltaMove = v3DestDelta * (Way(MathF.Min(fEndFrame, fTotalFrame)) - Way(fStartFrame));
        return true;
    }

    public override bool IsMoving(float fFrame) => fFrame < fTotalFrame;

    /// <summary>The part of the way that is done at a frame.</summary>
    float Way(float frame)
    {
        float rest = 1 - frame / fTotalFrame;
        return 1 - rest * rest;
    }
}
