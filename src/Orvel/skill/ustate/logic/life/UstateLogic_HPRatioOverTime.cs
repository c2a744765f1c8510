namespace Orvel;

/// <summary>Damages or heals all the time by a share of the life at most.</summary>
public sealed class UstateLogic_HPRatioOverTime : UstateLogic_HPTicks
{
    protected override float Rate(float old) => mValue * (Player.mAttr?.GetMaxHp() ?? 0);
}
