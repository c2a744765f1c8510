namespace Orvel;

/// <summary>The grades that points are worth, in rising order within each category.</summary>
public sealed class ItemLevelPoint : Singleton<ItemLevelPoint>
{
    public Config.LPLevel? m_LevelPoint { get; private set; }

    public bool data_complete => m_LevelPoint != null;

    public void SetConfig(Config.LPLevel conf) => m_LevelPoint = conf;

    public List<LPLevelRow> FindByCate(int cate) =>
        ProtoUtils.RepeatedFindAll(m_LevelPoint?.Item, row => row.Cate == cate);

    /// <summary>The grade that a score reaches; the first one for a score below all.</summary>
    public LPLevelRow? FindByCateAndScore(int cate, int score)
    {
        var grades = FindByCate(cate);
        for (int i = 1; i < grades.Count; i++)
            if (grades[i].Point > score)
                return grades[i - 1];
        return grades.LastOrDefault();
    }

    /// <summary>The first grade above the score; the last grade if there is none.</summary>
    public LPLevelRow? FindNextLevelConf(int cate, int score)
    {
        var grades = FindByCate(cate);
        return grades.Find(row => row.Point > score) ?? grades.LastOrDefault();
    }
}
