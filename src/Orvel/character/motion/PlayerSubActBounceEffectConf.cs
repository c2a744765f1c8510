using System.Xml;

namespace Orvel;

/// <summary>An effect of a bounce, shown only when the fall was slower than its limit.</summary>
public sealed class PlayerSubActBounceEffectConf : PlayerActSceneEffectConf
{
    public float fFallSpeedLimit;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFallSpeedLimit = el.Float("FallSpeedLimit");
    }
}
