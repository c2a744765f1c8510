namespace Orvel;

/// <summary>The acts of one configuration text by their ids, which are parameters of states.</summary>
public sealed class PlayerActConfGroup
{
    public int nGroupID;
    public readonly Dictionary<int, PlayerActConf> mapActConf = [];

    public PlayerActConf? GetActConf(int idx) => mapActConf.GetValueOrDefault(idx);
}
