namespace Orvel;

/// <summary>What befalls the character goes faster.</summary>
public sealed class UstateLogic_PassiveActSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fPassiveActTimeRatio += mValue;
}
