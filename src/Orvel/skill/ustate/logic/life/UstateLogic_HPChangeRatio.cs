namespace Orvel;

/// <summary>Damages or heals at once by a fraction of the maximum HP.</summary>
public sealed class UstateLogic_HPChangeRatio : UstateLogic_HPAtOnce
{
    protected override float Amount => mValue * (Player.mAttr?.GetMaxHp() ?? 0);
}
