namespace Orvel;

/// <summary>Hits on the character do nothing.</summary>
public sealed class UstateLogic_Invincipal : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bInvincipal = true;
}
