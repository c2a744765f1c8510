namespace Orvel;

/// <summary>A larger share of the attack.</summary>
public sealed class UstateLogic_AttackChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAttackRatio += mValue;
}
