namespace Orvel;

/// <summary>Is not thrown up.</summary>
public sealed class UstateLogic_NoHitFly : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bNoHitFly = true;
}
