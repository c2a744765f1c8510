namespace Orvel;

/// <summary>Damages or heals all the time, by the attack of the caster while it has one.</summary>
public sealed class UstateLogic_HPChangeFromAttackOverTime : UstateLogic_HPTicks
{
    protected override float Rate(float old) =>
        mOwner.Caster is { } caster && caster.IsAlive() && caster.mAttr is { Attack: > 0 and var attack }
            ? mValue * attack
            : old;
}
