namespace Orvel;

/// <summary>Acts run faster by this fraction, unless the character is hurt, lying, getting up or dead.</summary>
public sealed class UstateLogic_ActiveActSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fActiveActTimeRatio += mValue;
}
