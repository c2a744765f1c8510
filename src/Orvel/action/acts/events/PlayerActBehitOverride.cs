using System.Xml;

namespace Orvel;

/// <summary>For these frames a script decides what a hit does to the character.</summary>
public sealed class PlayerActBehitOverride : PlayerActScriptCallConf, IActEvent
{
    public float fStartFrame;
    public float fEndFrame;

    public override void ParseXml(XmlElement el)
    {
        ParseCall(el);
        (fStartFrame, fEndFrame) = el.Span();
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInOrOver(fStartFrame, fEndFrame);
}
