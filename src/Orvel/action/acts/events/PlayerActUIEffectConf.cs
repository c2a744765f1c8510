using System.Xml;

namespace Orvel;

/// <summary>An effect on the screen of the battle.</summary>
public sealed class PlayerActUIEffectConf : PlayerUIEffectConf
{
    public float fFrame;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Frame();
    }
}
