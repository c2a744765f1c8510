namespace Orvel;

/// <summary>Marks the character as carried. Without such a ustate, its carrier puts it down.</summary>
public sealed class UstateLogic_Grab : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bBeGrabbed = true;
}
