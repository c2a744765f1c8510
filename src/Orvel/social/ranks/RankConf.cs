namespace Orvel;

/// <summary>The stage category that belongs to each type of rank list.</summary>
public sealed class RankConf : Singleton<RankConf>
{
    readonly Dictionary<int, int> categories = [];

    public RankConf()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("RankType2SceneCate", false).lstLines)
            if (line.id != 0)
                categories[line.id] = line.GetContentInt(1, 0);
    }

    /// <summary>The stage category of a rank type; 0 when the table has none.</summary>
    public int Rank2SceneCate(int rk) => categories.GetValueOrDefault(rk);
}
