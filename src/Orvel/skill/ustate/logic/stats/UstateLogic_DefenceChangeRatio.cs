namespace Orvel;

/// <summary>Raises the defence by a fraction of itself.</summary>
public sealed class UstateLogic_DefenceChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDefenceRatio += mValue;
}
