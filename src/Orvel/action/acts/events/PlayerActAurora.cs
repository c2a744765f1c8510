using System.Xml;

namespace Orvel;

/// <summary>A ustate given once to the characters around this one that <see cref="AuroraParam.eTarg"/> names.</summary>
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
