namespace Orvel;

/// <summary>The character can neither move nor act.</summary>
public sealed class UstateLogic_Stun : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bStun = true;
}
