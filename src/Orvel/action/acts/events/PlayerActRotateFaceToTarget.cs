using System.Xml;

namespace Orvel;

/// <summary>For these frames the character turns towards its target.</summary>
public sealed class PlayerActRotateFaceToTarget : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>In degrees a second.</summary>
    public float fTurnSpeed;

    /// <summary>Degrees that are added to the direction of the target.</summary>
    public float fDelta;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        fTurnSpeed = el.Float("speed");
        fDelta = el.Float("deltaface");
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInOrOver(fStartFrame, fEndFrame);
}
