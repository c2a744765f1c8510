namespace Orvel;

/// <summary>The body is hidden.</summary>
public sealed class UstateLogic_HideBody : UstateLogic_Hide
{
    protected override void Hide(PlayerUstateAttr sum) => sum.bHideBody = true;
}
