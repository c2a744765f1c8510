namespace Orvel;

/// <summary>While the hero whom the player steers has the ustate, the combo does not run out.</summary>
public sealed class UstateLogic_WaitCombo : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bWaitCombo = true;
}
