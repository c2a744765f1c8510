namespace Orvel;

/// <summary>The player's combo does not run out.</summary>
public sealed class UstateLogic_WaitCombo : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bWaitCombo = true;
}
