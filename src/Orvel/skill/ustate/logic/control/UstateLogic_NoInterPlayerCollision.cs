namespace Orvel;

/// <summary>Walks through others.</summary>
public sealed class UstateLogic_NoInterPlayerCollision : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.bNoInterPlayerCollision = true;
}
