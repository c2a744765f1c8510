namespace Orvel;

/// <summary>The body is hidden, with its weapons and its shadow.</summary>
public sealed class UstateLogic_HideBody : UstateLogic_Hide
{
    protected override void Hide(PlayerUstateAttr sum) => sum.bHideBody = true;
}
