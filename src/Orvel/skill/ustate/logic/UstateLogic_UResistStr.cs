namespace Orvel;

/// <summary>Ustates with some tags are weaker.</summary>
public sealed class UstateLogic_UResistStr : UstateLogic_TagResist
{
    protected override void Change(ref PlayerUstateResistance resist) => resist.fResistStr *= mValue;
}
