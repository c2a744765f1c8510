using System.Xml;

namespace Orvel;

/// <summary>Frames in which to check for other characters in the way. Read, but nothing makes that check.</summary>
public sealed class PlayerActCheckPlayerCollide : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public float fWidth;
    public float fMargin;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        fWidth = el.Float("Width", ClientSettings.fActCollideWidth);
        fMargin = el.Float("Margin", ClientSettings.fActCollideMargin);
    }

    bool IActEvent.Counts(XmlElement el) => el.HasSpan();

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
