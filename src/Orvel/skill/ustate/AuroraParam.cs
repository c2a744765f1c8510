using System.Xml;

namespace Orvel;

/// <summary>A ustate for the characters around a point. <see cref="eTarg"/> selects which of them get it.</summary>
public class AuroraParam
{
    public int nUstate;
    public float fUstateStr;
    public float fUstateDur;
    public float fRadius;
    public int nOverlap = 1;
    public UstateAuroraTarget eTarg;

    /// <summary>
    /// Gives the ustate to the targets within the radius around the position. The factor multiplies the strength of the
    /// ustate. Does nothing if the caster is null or destroyed.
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
