namespace Orvel;

/// <summary>Gains that are drawn from by weight.</summary>
public sealed class BattleGainGroupConf
{
    public int idx;
    public readonly List<BattleGainGroupConfItem> lst = [];
}
