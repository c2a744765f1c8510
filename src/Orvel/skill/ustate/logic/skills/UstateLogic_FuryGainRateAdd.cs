namespace Orvel;

/// <summary>Multiplies the fury that the character gains from being hit.</summary>
public sealed class UstateLogic_FuryGainRateAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fFuryGainRateMul *= mValue;
}
