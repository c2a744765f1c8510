namespace Orvel;

/// <summary>The attacker takes a fraction of the damage of each hit on the character, too.</summary>
public sealed class UstateLogic_DamRebound : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDamRebound += mValue;
}
