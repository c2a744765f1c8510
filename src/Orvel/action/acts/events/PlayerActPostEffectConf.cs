using System.Xml;

namespace Orvel;

/// <summary>An effect of the whole picture; nothing plays it yet.</summary>
public sealed class PlayerActPostEffectConf : IActEvent
{
    public float fFrame;
    public BattlePostEffectConf conf = new();

    public void ParseXml(XmlElement el)
    {
        fFrame = el.Float("frame");
        conf.ParseXml(el);
    }

    bool IActEvent.IsDue(FrameStep step) => false;
}
