namespace Orvel;

/// <summary>Ustates with some tags cannot come, and those that are there go.</summary>
public sealed class UstateLogic_UResist : UstateLogic_TagResist
{
    protected override void Change(ref PlayerUstateResistance resist) => resist.bResistAdd = true;
}
