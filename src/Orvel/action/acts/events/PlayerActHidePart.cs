using System.Xml;

namespace Orvel;

/// <summary>For these frames a part of the model is not seen. An act can hide at most two at a time.</summary>
public sealed class PlayerActHidePart : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public string sPart = "";

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        sPart = el.GetAttribute("part");
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInHalfOpen(fStartFrame, fEndFrame);
}
