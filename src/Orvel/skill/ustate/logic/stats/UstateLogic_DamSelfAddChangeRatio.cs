namespace Orvel;

/// <summary>The character takes more damage.</summary>
public sealed class UstateLogic_DamSelfAddChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDamSelfRatioAdd += mValue;
}
