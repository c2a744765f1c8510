/*
 * Keeps a frame span and a flag for the effects; IsDue passes the span to CurInClosed, which
 * decides for each step.
 */
using System.Xml;

namespace Orvel;

/// <summary>For these frames the character is not seen.</summary>
public sealed class PlayerActHideBody : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bHideEffect;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        bHideEffect = el.On("HideEffect");
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
