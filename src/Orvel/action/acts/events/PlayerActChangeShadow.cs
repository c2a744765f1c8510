/*
 * Reads a span and a show flag; elements for which HasSpan is false are skipped through Counts.
 */
using System.Xml;

namespace Orvel;

/// <summary>Shows or hides the character's shadow for these frames.</summary>
public sealed class PlayerActChangeShadow : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bShow = true;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        // Only 1 shows the shadow: a missing attribute counts as 1, while 0 or 2 hides it.
        bShow = el.Int("Show", 1) == 1;
    }

    bool IActEvent.Counts(XmlElement el) => el.HasSpan();

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
