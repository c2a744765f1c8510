using System.Xml;

namespace Orvel;

/// <summary>Hides the other characters for a while, if the player steers this one.</summary>
public sealed class PlayerActHideOthers : IActEvent
{
    public float fFrame;
    public float fDuration;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Float("frame");
        fDuration = el.Float("Duration");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);
}
