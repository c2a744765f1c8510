using System.Xml;

namespace Orvel;

/// <summary>
/// Gives a ustate once to the characters around this one, as far as <see cref="AuroraParam.eTarg"/> includes them.
/// </summary>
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
