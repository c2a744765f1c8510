using System.Xml;

namespace Orvel;

/// <summary>The moment at which a pet would join in; nothing plays it yet.</summary>
public sealed class PlayerActPetSkillConf : IActEvent
{
    public float fFrame;

    public void ParseXml(XmlElement el) => fFrame = el.Float("frame");

    bool IActEvent.IsDue(FrameStep step) => false;
}
