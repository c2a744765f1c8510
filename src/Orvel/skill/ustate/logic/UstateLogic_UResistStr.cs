namespace Orvel;

/// <summary>Multiplies the strength of ustates with some tags.</summary>
public sealed class UstateLogic_UResistStr : UstateLogic_TagResist
{
    protected override void Change(ref PlayerUstateResistance resist) => resist.fResistStr *= mValue;
}
