namespace Orvel;

/// <summary>A share of the damage taken goes back.</summary>
public sealed class UstateLogic_DamRebound : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDamRebound += mValue;
}
