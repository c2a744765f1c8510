namespace Orvel;

/// <summary>A share of the damage dealt heals.</summary>
public sealed class UstateLogic_HPSteal : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fHPSteal += mValue;
}
