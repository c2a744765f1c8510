using System.Xml;

namespace Orvel;

/// <summary>Words over the character.</summary>
public sealed class PlayerActDialog : IActEvent
{
    public float frame;
    public int idx;

    /// <summary>1: only over the player's own character, 2: only over others.</summary>
    public int type;

    public void ParseXml(XmlElement el)
    {
        frame = el.Frame();
        idx = el.Int("idx");
        type = el.Int("type");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(frame);
}
