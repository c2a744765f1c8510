using System.Xml;

namespace Orvel;

/// <summary>A motion that jumps to the other side with every frame.</summary>
public sealed class PlayerStateActMotion_Shake : PlayerStateActMotion
{
    public Vector3 v3Shake;
    public float fTotalFrame;

    public PlayerStateActMotion_Shake() => eMotionType = MotionType.eShake;

    public override void Parse(XmlElement el)
    {
        v3Shake = el.Vec3("Move");
        fTotalFrame = el.Float("Duration");
    }

    /// <summary>
    /// Returns false for the step that ends the shake. The character then stays where the shake has put it.
    /// </summary>
    public override bool calcDeltaMove(float fStartFrame, float fEndFrame, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fStartFrame < 0 || fEndFrame >= fTotalFrame)
            return false;

        vDeltaMove = Place(fEndFrame) - Place(fStartFrame);
        return true;
    }

    public override bool IsMoving(float fFrame) => fFrame < fTotalFrame;

    Vector3 Place(float frame)
    {
        int whole = (int)frame;
        if (whole <= 0 || whole >= fTotalFrame)
            return default;

        return whole % 2 == 0 ? v3Shake : -v3Shake;
    }
}
