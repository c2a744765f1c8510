using System.Xml;

namespace Orvel;

/// <summary>A ustate that the character gives itself, from the list in the row of its latest skill.</summary>
public sealed class PlayerActSkillUstate : IActEvent
{
    public float fFrame;
    public int nIndex;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        nIndex = el.Int("id");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(fFrame);
}
