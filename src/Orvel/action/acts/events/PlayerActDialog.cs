using System.Xml;

namespace Orvel;

/// <summary>Has the character say a line from the dialogue group <see cref="idx"/>.</summary>
public sealed class PlayerActDialog : IActEvent
{
    public float frame;
    public int idx;

    /// <summary>
    /// Who says it. 1: only the hero whom the player steers; 2: only other characters; otherwise anybody.
    /// </summary>
    public int type;

    public void ParseXml(XmlElement el)
    {
        frame = el.Frame();
        idx = el.Int("idx");
        type = el.Int("type");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(frame);
}
