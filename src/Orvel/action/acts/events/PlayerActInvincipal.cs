/*
 * Consists of a frame span alone; Counts makes the act skip an element for which HasSpan is false.
 */
using System.Xml;

namespace Orvel;

/// <summary>For these frames the character is invincible.</summary>
public sealed class PlayerActInvincipal : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;

    public void ParseXml(XmlElement el) => (fStartFrame, fEndFrame) = el.Span();

    bool IActEvent.Counts(XmlElement el) => el.HasSpan();

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
