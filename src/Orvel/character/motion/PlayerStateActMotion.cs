using System.Xml;

namespace Orvel;

/// <summary>
/// A displacement over some act frames. The motion of a sub-act is in the character's own space, that of a script in
/// world space.
/// </summary>
public abstract class PlayerStateActMotion
{
    public enum MotionType
    {
        eTeleport,
        eCurve,
        eLinear,
        eEaseOut,
        eShake,
    }

    public MotionType eMotionType;

    /// <summary>
    /// The displacement between two act frames, which count from the start of the motion. False if the motion gives
    /// none for this step.
    /// </summary>
    public abstract bool calcDeltaMove(float fStartFrame, float fEndFrame, out Vector3 vDeltaMove);
    public abstract void Parse(XmlElement el);
    public abstract bool IsMoving(float fFrame);
}
