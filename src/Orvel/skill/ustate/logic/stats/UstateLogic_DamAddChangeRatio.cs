namespace Orvel;

/// <summary>More damage dealt.</summary>
public sealed class UstateLogic_DamAddChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDamRatioAdd += mValue;
}
