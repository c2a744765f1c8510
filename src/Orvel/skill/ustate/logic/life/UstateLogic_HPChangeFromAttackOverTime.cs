namespace Orvel;

/// <summary>
/// Damages or heals all the time, in proportion to the caster's attack. An attack of 0 leaves the rate as it was.
/// </summary>
public sealed class UstateLogic_HPChangeFromAttackOverTime : UstateLogic_HPTicks
{
    protected override float Rate(float old) =>
        mOwner.Caster is { } caster && caster.IsAlive() && caster.mAttr is { Attack: > 0 and var attack }
            ? mValue * attack
            : old;
}
