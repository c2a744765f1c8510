namespace Orvel;

/// <summary>Adds metres to the radius within which the character attacks by itself.</summary>
public sealed class UstateLogic_AttackRangeAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAttackRangeAdd += mValue;
}
