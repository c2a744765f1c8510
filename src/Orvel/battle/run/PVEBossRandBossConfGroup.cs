namespace Orvel;

/// <summary>The bosses that are possible from one stage on.</summary>
public sealed class PVEBossRandBossConfGroup
{
    public int serial;
    public readonly List<PVEBossRandBossConfItem> lst = [];
}
