namespace Orvel;

/// <summary>The character deals more damage.</summary>
public sealed class UstateLogic_DamAddChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDamRatioAdd += mValue;
}
