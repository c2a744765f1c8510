/*
 * Carries the file, layer and audience of a screen effect from an XML element, with parsing that
 * subclasses can extend.
 */
using System.Xml;

namespace Orvel;

/// <summary>An effect on the screen of a battle.</summary>
public class PlayerUIEffectConf
{
    public string sBundle = "";
    public string sFile = "";
    public string sLayer = "";
    public int nHideFromOther;
    /// <summary>
    /// ParseXml does not set this, so it stays 0 until other code does.
    /// </summary>
    public float fOverrideDuration;

    public virtual void ParseXml(XmlElement el)
    {
        sBundle = el.GetAttribute("Bundle");
        sFile = el.GetAttribute("Effect");
        sLayer = el.GetAttribute("Layer");
        nHideFromOther = el.Int("hidefromother");
    }
}
