namespace Orvel;

/// <summary>Damages or heals at once.</summary>
public sealed class UstateLogic_HPChange : UstateLogic_HPAtOnce
{
    protected override float Amount => mValue;
}
