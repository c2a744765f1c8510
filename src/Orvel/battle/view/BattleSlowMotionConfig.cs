using System.Xml;

namespace Orvel;

/// <summary>The settings of a slow motion, read from XML.</summary>
public sealed class BattleSlowMotionConfig
{
    public float fDurationSec;
    public float fSlowRate;
    public bool bSmoothFade;

    public void ParseXml(XmlElement el)
    {
        fDurationSec = el.Float("Duration");
        fSlowRate = el.Float("SlowRate");
        bSmoothFade = el.Int("Smooth") != 0;
    }
}
