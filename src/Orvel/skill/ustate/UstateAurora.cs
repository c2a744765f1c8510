using System.Xml;

namespace Orvel;

/// <summary>The aura that a ustate sends out again and again.</summary>
public sealed class UstateAurora : AuroraParam
{
    public float fAuroraInterval;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fAuroraInterval = el.Float("Interval", ClientSettings.fUstateAuroraInterval);
    }
}
