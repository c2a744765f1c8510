using System.Xml;

namespace Orvel;

/// <summary>A ustate given once to all around the character.</summary>
public sealed class PlayerActAurora : AuroraParam, IActEvent
{
    public float fFrame;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(fFrame);
}
