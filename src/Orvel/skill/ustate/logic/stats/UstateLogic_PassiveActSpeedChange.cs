namespace Orvel;

/// <summary>Hurt acts run faster by this fraction.</summary>
public sealed class UstateLogic_PassiveActSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fPassiveActTimeRatio += mValue;
}
