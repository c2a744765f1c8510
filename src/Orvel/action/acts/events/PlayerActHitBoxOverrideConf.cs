using System.Xml;

namespace Orvel;

/// <summary>Where the character can be hit for a while.</summary>
public sealed class PlayerActHitBoxOverrideConf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public AttackBoxConf mBox = new();

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        mBox.ParseXml(el);
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
