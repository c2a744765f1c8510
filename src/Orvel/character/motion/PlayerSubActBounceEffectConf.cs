using System.Xml;

namespace Orvel;

/// <summary>An effect of a bounce, shown only after a fall slower than <see cref="fFallSpeedLimit"/>.</summary>
public sealed class PlayerSubActBounceEffectConf : PlayerActSceneEffectConf
{
    public float fFallSpeedLimit;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFallSpeedLimit = el.Float("FallSpeedLimit");
    }
}
