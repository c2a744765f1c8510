namespace Orvel;

/// <summary>Raises the attack by a fraction of itself.</summary>
public sealed class UstateLogic_AttackChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAttackRatio += mValue;
}
