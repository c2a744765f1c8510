/*
 * Keeps a frame span with a level, and is due while CurInClosed accepts the step for that span.
 */
using System.Xml;

namespace Orvel;

/// <summary>For these frames the character has super armour.</summary>
public sealed class PlayerActBati : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public float fLevel = 1;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        // An element without a Level gets 1.
        fLevel = el.Float("Level", 1);
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
