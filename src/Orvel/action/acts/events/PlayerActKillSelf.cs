using System.Xml;

namespace Orvel;

/// <summary>
/// Takes the character out of the battle. <see cref="bNotifyNPCKill"/> says whether that counts as its death.
/// </summary>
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
