namespace Orvel;

/// <summary>The clocks of ustates go faster.</summary>
public sealed class UstateLogic_UstateSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fUstateTimeRatio += mValue;
}
