namespace Orvel;

/// <summary>Damages or heals at once by a fraction of the HP that is left.</summary>
public sealed class UstateLogic_HPChangeRatioCur : UstateLogic_HPAtOnce
{
    protected override float Amount => mValue * Player.GetHP();
}
