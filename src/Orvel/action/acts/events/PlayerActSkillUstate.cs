using System.Xml;

namespace Orvel;

/// <summary>One of the ustates that the skill being used lists for its act.</summary>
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
