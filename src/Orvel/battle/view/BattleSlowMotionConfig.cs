using System.Xml;

namespace Orvel;

/// <summary>Slow motion, as configurations name it.</summary>
public sealed class BattleSlowMotionConfig
{
    public float fDurationSec;
    public float fSlowRate;
    public bool bSmoothFade;

    public void ParseXml(XmlElement el)
    {
        fDurationSec = XmlUtils.XmlGetAttr_Float(el, "Duration");
        fSlowRate = XmlUtils.XmlGetAttr_Float(el, "SlowRate");
        bSmoothFade = XmlUtils.XmlGetAttr_Int(el, "Smooth") != 0;
    }
}
