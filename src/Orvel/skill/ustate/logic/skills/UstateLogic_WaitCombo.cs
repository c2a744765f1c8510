namespace Orvel;

/// <summary>The combo does not run out.</summary>
public sealed class UstateLogic_WaitCombo : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bWaitCombo = true;
}
