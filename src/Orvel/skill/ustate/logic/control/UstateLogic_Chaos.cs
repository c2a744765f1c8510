namespace Orvel;

/// <summary>Walks the wrong way.</summary>
public sealed class UstateLogic_Chaos : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bInputChaos = true;
}
