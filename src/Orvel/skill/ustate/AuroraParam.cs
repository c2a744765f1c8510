using System.Xml;

namespace Orvel;

/// <summary>A unit state for all around a character whom its target rule names.</summary>
public class AuroraParam
{
    public int nUstate;
    public float fUstateStr;
    public float fUstateDur;
    public float fRadius;
    public int nOverlap = 1;
    public UstateAuroraTarget eTarg;

    public virtual void ParseXml(XmlElement el)
    {
        nUstate = XmlUtils.XmlGetAttr_Int(el, "Ustate");
        fUstateStr = XmlUtils.XmlGetAttr_Float(el, "Str");
        fUstateDur = XmlUtils.XmlGetAttr_Float(el, "Dur");
        fRadius = XmlUtils.XmlGetAttr_Float(el, "Radius");
        nOverlap = XmlUtils.XmlGetAttr_Int(el, "Overlap", 1);
        eTarg = (UstateAuroraTarget)
            PlayerDef.String2AuroraTargetType(el.GetAttribute("Target"), (int)UstateAuroraTarget.ally);
    }
}
