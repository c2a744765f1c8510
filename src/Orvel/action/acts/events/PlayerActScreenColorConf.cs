/*
 * Holds a start frame, a duration and two colours. IsDue tests only the start frame, so the
 * duration plays no part in when the event is due.
 */
using System.Xml;

namespace Orvel;

/// <summary>Tints the whole picture for a while, from one colour to another.</summary>
public sealed class PlayerActScreenColorConf : IActEvent
{
    public int nType;
    public float frame;
    public float duration;
    public Color clStart;
    public Color clEnd;
    public int nHideFromOther;

    public void ParseXml(XmlElement el)
    {
        nType = el.Int("Type");
        frame = el.Frame();
        duration = el.Float("Duration");
        clStart = el.Argb("ColorStart");
        clEnd = el.Argb("ColorEnd");
        // A missing attribute reads as 0.
        nHideFromOther = el.Int("HideFromOther");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasBeforeCur(frame);
}
