namespace Orvel;

/// <summary>Hits do nothing.</summary>
public sealed class UstateLogic_Invincipal : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bInvincipal = true;
}
