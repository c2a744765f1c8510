namespace Orvel;

/// <summary>All acts except hurt ones run faster by this fraction.</summary>
public sealed class UstateLogic_ActiveActSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fActiveActTimeRatio += mValue;
}
