using System.Xml;

namespace Orvel;

/// <summary>The state of the character's wings for these frames. Read, but without effect.</summary>
public sealed class PlayerActWingConf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public int state;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.LongSpan();
        state = el.Int("State");
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
