using System.Xml;

namespace Orvel;

/// <summary>All but the character are not seen for a while, on its player's own screen.</summary>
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
