using System.Xml;

namespace Orvel;

/// <summary>An event for the objects of the scene that listen to <see cref="EffectEventBroadcastMgr"/>.</summary>
public sealed class PlayerActEffEventBroadcastConf : IActEvent
{
    public float fFrame;
    public string sEvent = "";
    public Vector3 vOffset;
    public string sParam = "";
    public int nHideFromOther;

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Frame();
        sEvent = el.GetAttribute("Event");
        vOffset = el.Vec3("Offset");
        sParam = el.GetAttribute("Param");
        nHideFromOther = el.Int("hidefromother");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(fFrame);
}
