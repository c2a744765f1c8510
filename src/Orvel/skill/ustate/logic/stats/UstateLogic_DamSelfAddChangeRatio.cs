namespace Orvel;

/// <summary>More damage taken.</summary>
public sealed class UstateLogic_DamSelfAddChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDamSelfRatioAdd += mValue;
}
