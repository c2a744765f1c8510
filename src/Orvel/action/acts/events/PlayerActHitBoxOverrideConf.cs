/*
 * Keeps a frame span and the box that applies during it.
 */
using System.Xml;

namespace Orvel;

/// <summary>Replaces the character's hit box during these frames.</summary>
public sealed class PlayerActHitBoxOverrideConf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public AttackBoxConf mBox = new();

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        // The box's attributes sit on the event's own element, not on a Box child as in
        // PlayerActAttackBoxConf.
        mBox.ParseXml(el);
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
