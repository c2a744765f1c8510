namespace Orvel;

/// <summary>
/// Damages or heals all the time, in proportion to the caster's attack. Unlike with
/// <see cref="UstateLogic_HPChangeFromAttackOverTime"/>, an attack of 0 makes the rate 0.
/// </summary>
public sealed class UstateLogic_HPChangeFromSkillOverTime : UstateLogic_HPTicks
{
    protected override float Rate(float old) =>
        mOwner.Caster is { } caster && caster.IsAlive() && caster.mAttr != null ? mValue * caster.mAttr.Attack : old;
}
