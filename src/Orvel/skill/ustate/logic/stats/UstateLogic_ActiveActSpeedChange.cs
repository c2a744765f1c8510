namespace Orvel;

/// <summary>All acts but hurt ones run faster by this share.</summary>
public sealed class UstateLogic_ActiveActSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fActiveActTimeRatio += mValue;
}
