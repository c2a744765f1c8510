namespace Orvel;

/// <summary>The character can neither walk nor start a skill.</summary>
public sealed class UstateLogic_Stun : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bStun = true;
}
