namespace Orvel;

/// <summary>The weapon is hidden.</summary>
public sealed class UstateLogic_HideWeapon : UstateLogic_Hide
{
    protected override void Hide(PlayerUstateAttr sum) => sum.bHideWeapon = true;
}
