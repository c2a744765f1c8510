namespace Orvel;

/// <summary>Counts as reaching further.</summary>
public sealed class UstateLogic_AttackRangeAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAttackRangeAdd += mValue;
}
