/*
 * Adds mValue to the shared fHitBackXRatioAdd sum, so several such logics add up.
 */
namespace Orvel;

/// <summary>Projectiles push the character further.</summary>
public sealed class UstateLogic_HitBackXRatioAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fHitBackXRatioAdd += mValue;
}
