namespace Orvel;

/// <summary>All of the character is hidden.</summary>
public sealed class UstateLogic_HideAll : UstateLogic_Hide
{
    protected override void Hide(PlayerUstateAttr sum) => sum.bHideAll = true;
}
