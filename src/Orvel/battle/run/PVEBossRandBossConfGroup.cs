namespace Orvel;

/// <summary>The bosses from one stage on.</summary>
public sealed class PVEBossRandBossConfGroup
{
    public int serial;
    public readonly List<PVEBossRandBossConfItem> lst = [];
}
