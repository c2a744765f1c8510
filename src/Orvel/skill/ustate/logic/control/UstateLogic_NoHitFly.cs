namespace Orvel;

/// <summary>Hits do not launch the character.</summary>
public sealed class UstateLogic_NoHitFly : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bNoHitFly = true;
}
