namespace Orvel;

/// <summary>Is carried by its holder.</summary>
public sealed class UstateLogic_Grab : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bBeGrabbed = true;
}
