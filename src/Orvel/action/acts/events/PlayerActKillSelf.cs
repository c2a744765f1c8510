using System.Xml;

namespace Orvel;

/// <summary>Takes the character out of the battle, as a death or without counting it as one.</summary>
public sealed class PlayerActKillSelf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bNotifyNPCKill;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        bNotifyNPCKill = el.On("NotifyNPCKill");
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInOrOver(fStartFrame, fEndFrame);
}
