namespace Orvel;

/// <summary>A larger share of the defence.</summary>
public sealed class UstateLogic_DefenceChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDefenceRatio += mValue;
}
