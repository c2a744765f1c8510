namespace Orvel;

/// <summary>A group of gains, from which offers are picked at random by weight.</summary>
public sealed class BattleGainGroupConf
{
    public int idx;
    public readonly List<BattleGainGroupConfItem> lst = [];
}
