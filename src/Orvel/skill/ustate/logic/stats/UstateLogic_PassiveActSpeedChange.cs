namespace Orvel;

/// <summary>Acts run faster by this fraction while the character is hurt, lying, getting up or dead.</summary>
public sealed class UstateLogic_PassiveActSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fPassiveActTimeRatio += mValue;
}
