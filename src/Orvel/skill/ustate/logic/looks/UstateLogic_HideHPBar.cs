namespace Orvel;

/// <summary>The bar over the head is hidden.</summary>
public sealed class UstateLogic_HideHPBar : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bHideHPBar = true;
}
