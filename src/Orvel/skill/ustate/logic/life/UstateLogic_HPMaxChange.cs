namespace Orvel;

/// <summary>Adds to the maximum HP.</summary>
public sealed class UstateLogic_HPMaxChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fMaxHP += mValue;
}
