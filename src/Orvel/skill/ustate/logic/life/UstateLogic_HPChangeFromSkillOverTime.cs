namespace Orvel;

/// <summary>Damages or heals all the time, by the attack of the caster.</summary>
public sealed class UstateLogic_HPChangeFromSkillOverTime : UstateLogic_HPTicks
{
    protected override float Rate(float old) =>
        mOwner.Caster is { } caster && caster.IsAlive() && caster.mAttr != null ? mValue * caster.mAttr.Attack : old;
}
