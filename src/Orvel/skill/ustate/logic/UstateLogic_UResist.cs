namespace Orvel;

/// <summary>Ustates with some tags cannot be added, and those that the character has are removed.</summary>
public sealed class UstateLogic_UResist : UstateLogic_TagResist
{
    protected override void Change(ref PlayerUstateResistance resist) => resist.bResistAdd = true;
}
