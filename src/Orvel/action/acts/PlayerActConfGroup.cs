namespace Orvel;

/// <summary>The acts of one configuration text, by number. That number is also called the state param.</summary>
public sealed class PlayerActConfGroup
{
    public int nGroupID;
    public readonly Dictionary<int, PlayerActConf> mapActConf = [];

    public PlayerActConf? GetActConf(int idx) => mapActConf.GetValueOrDefault(idx);
}
