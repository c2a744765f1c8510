namespace Orvel;

/// <summary>The character may leave the walkable ground.</summary>
public sealed class UstateLogic_NoBounds : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bNoBounds = true;
}
