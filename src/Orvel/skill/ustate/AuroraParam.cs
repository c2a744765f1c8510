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
        nUstate = el.Int("Ustate");
        fUstateStr = el.Float("Str");
        fUstateDur = el.Float("Dur");
        fRadius = el.Float("Radius");
        nOverlap = el.Int("Overlap", 1);
        eTarg = (UstateAuroraTarget)
            PlayerDef.String2AuroraTargetType(el.GetAttribute("Target"), (int)UstateAuroraTarget.ally);
    }
}
