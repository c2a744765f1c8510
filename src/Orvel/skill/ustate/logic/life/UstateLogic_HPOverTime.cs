namespace Orvel;

/// <summary>Damages or heals all the time.</summary>
public sealed class UstateLogic_HPOverTime : UstateLogic_HPTicks
{
    protected override float Rate(float old) => mValue;
}
