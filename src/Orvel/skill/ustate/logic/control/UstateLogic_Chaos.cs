namespace Orvel;

/// <summary>The character walks against the direction of its input.</summary>
public sealed class UstateLogic_Chaos : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bInputChaos = true;
}
