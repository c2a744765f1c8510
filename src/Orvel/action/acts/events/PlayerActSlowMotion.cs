/*
 * Pairs a frame with slow motion settings from the same element; HasAfterLast decides in which
 * step it is due.
 */
using System.Xml;

namespace Orvel;

/// <summary>Slow motion of the whole battle.</summary>
public sealed class PlayerActSlowMotion : IActEvent
{
    public float fFrame;
    public BattleSlowMotionConfig conf = new();

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        conf.ParseXml(el);
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(fFrame);
}
