namespace Orvel;

/// <summary>More life at most.</summary>
public sealed class UstateLogic_HPMaxChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fMaxHP += mValue;
}
