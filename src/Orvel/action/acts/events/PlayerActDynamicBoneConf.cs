using System.Xml;

namespace Orvel;

/// <summary>For these frames hair and cloth swing or stand still.</summary>
public sealed class PlayerActDynamicBoneConf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bEnableSimulation = true;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        bEnableSimulation = el.NotOff("EnableSimulation");
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);
}
