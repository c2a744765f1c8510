namespace Orvel;

/// <summary>Hits give more fury: a factor.</summary>
public sealed class UstateLogic_FuryGainRateAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fFuryGainRateMul *= mValue;
}
