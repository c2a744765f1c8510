namespace Orvel;

/// <summary>Which line-up a rank list is about.</summary>
public sealed class RankConf : Singleton<RankConf>
{
    readonly Dictionary<int, int> categories = [];

    public RankConf()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("RankType2SceneCate", false).lstLines)
            if (line.id != 0)
                categories[line.id] = line.GetContentInt(1, 0);
    }

    public int Rank2SceneCate(int rk) => categories.GetValueOrDefault(rk);
}
