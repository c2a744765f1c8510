namespace Orvel;

/// <summary>Can neither move nor act.</summary>
public sealed class UstateLogic_Stun : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bStun = true;
}
