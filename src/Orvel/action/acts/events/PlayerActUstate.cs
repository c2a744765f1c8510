/*
 * Holds one ustate entry of an act; ParseXml must run first, because IsDue tests the step against
 * fFrame alone.
 */
using System.Xml;

namespace Orvel;

/// <summary>A ustate that the character gives itself.</summary>
public sealed class PlayerActUstate : IActEvent
{
    public float fFrame;
    public int nID;
    public float fDuration;
    public float fStrength = 1;
    public int nOverlap = 1;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        nID = el.Int("id");
        fDuration = el.Float("Duration");
        // Strength and overlap fall back to 1, matching the field initializers.
        fStrength = el.Float("Strength", 1);
        nOverlap = el.Int("Overlap", 1);
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);
}
