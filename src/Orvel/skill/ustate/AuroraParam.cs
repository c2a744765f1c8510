using System.Xml;

namespace Orvel;

/// <summary>A ustate for all around a character whom its target rule names.</summary>
public class AuroraParam
{
    public int nUstate;
    public float fUstateStr;
    public float fUstateDur;
    public float fRadius;
    public int nOverlap = 1;
    public UstateAuroraTarget eTarg;

    /// <summary>
    /// Gives the ustate to all in reach of that place; the factor is on its strength. The caster may have left the
    /// battle.
    /// </summary>
    internal void Emit(Battle? battle, PlayerObj? caster, Vector3 at, float factor = 1) =>
        battle?.EmitAurora(caster, at, (int)eTarg, nUstate, fUstateDur, fUstateStr * factor, fRadius, nOverlap);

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
