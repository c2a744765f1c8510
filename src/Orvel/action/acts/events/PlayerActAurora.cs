using System.Xml;

namespace Orvel;

/// <summary>
/// At one frame of the act, gives a ustate to characters around the one that plays the act.
/// <see cref="AuroraParam.eTarg"/> selects which of them get it.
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
