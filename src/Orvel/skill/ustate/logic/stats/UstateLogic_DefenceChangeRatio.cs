namespace Orvel;

/// <summary>Raises the defence by a share of itself.</summary>
public sealed class UstateLogic_DefenceChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDefenceRatio += mValue;
}
