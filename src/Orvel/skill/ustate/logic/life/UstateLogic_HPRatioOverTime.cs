namespace Orvel;

/// <summary>Damages or heals by a fraction of the maximum HP each second.</summary>
public sealed class UstateLogic_HPRatioOverTime : UstateLogic_HPTicks
{
    protected override float Rate(float old) => mValue * (Player.mAttr?.GetMaxHp() ?? 0);
}
