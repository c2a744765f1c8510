namespace Orvel;

/// <summary>Ustates with some tags last longer or shorter.</summary>
public sealed class UstateLogic_UResistTime : UstateLogic_TagResist
{
    protected override void Change(ref PlayerUstateResistance resist) => resist.fResistTime *= mValue;
}
