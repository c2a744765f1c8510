using System.Xml;

namespace Orvel;

/// <summary>A motion that jumps to its destination in the step that begins at frame 0.</summary>
public sealed class PlayerStateActMotion_Teleport : PlayerStateActMotion
{
    public Vector3 v3DestDelta;

    public PlayerStateActMotion_Teleport() => eMotionType = MotionType.eTeleport;

    public override void Parse(XmlElement el) => v3DestDelta = el.Vec3("Move");

    public override bool calcDeltaMove(float fStartFrame, float fEndFrame, out Vector3 vDeltaMove)
    {
        bool now = fStartFrame == 0;
        vDeltaMove = now ? v3DestDelta : default;
        return now;
    }

    public override bool IsMoving(float fFrame) => false;
}
