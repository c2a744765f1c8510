namespace Orvel;

/// <summary>Adds metres to the radius within which a hero attacks while an AI plays him.</summary>
public sealed class UstateLogic_AttackRangeAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAttackRangeAdd += mValue;
}
