namespace Orvel;

/// <summary>Is not pushed back.</summary>
public sealed class UstateLogic_NoHitBack : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bNoHitBack = true;
}
