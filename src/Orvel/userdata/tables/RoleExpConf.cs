namespace Orvel;

/// <summary>The experience that fills each level of the player.</summary>
public sealed class RoleExpConf : Singleton<RoleExpConf>
{
    const int PlayerLevels = 1001;

    /// <summary>The experience by level. Levels that are missing below the highest take 0.</summary>
    readonly Dictionary<int, int> mapExp = [];
    int nHighest = -1;

    /// <summary>Takes the player's levels out of the upgrade table. Without them nothing changes.</summary>
    public void InitExpConf(ItemUpgradeConf upg_conf)
    {
        var levels = upg_conf.GetUpgradeConfListByIdxType(PlayerLevels, ATTR_UPGRADE_LEVEL)?.lstUpgrade;
        if (levels is not { Count: > 0 })
            return;

        Clear();
        foreach (var row in levels)
            Set(row.Lvl, row.Exp);
    }

    /// <summary>Reads a table with one level a line, from level 0 on, and the experience in the second cell.</summary>
    public void _InitData(TextAsset ta)
    {
        Clear();
        foreach (var line in LocalTable.NewTableFromAsset(ta).lstLines)
            if (line.Count > 1)
                Set(nHighest + 1, line.GetContentInt(1, 0));
    }

    void Clear()
    {
        mapExp.Clear();
        nHighest = -1;
    }

    void Set(int level, int exp)
    {
        if (level < 0)
            return;

        mapExp[level] = exp;
        nHighest = Math.Max(nHighest, level);
    }

    public bool data_complete => nHighest >= 0;

    /// <summary>The experience that fills a level; <see cref="int.MaxValue"/> for a level outside the table.</summary>
    public int GetExpConfByLevel(int nLevel) =>
        nLevel >= 0 && nLevel <= nHighest ? mapExp.GetValueOrDefault(nLevel) : int.MaxValue;

    /// <summary>The experience of all levels from 1 to this one, plus nCurExp.</summary>
    public int GetTotalExpByLevel(int nLevel, int nCurExp)
    {
        long total = nCurExp;
        foreach (var (level, exp) in mapExp)
            if (level >= 1 && level <= nLevel)
                total += exp;
        return int.CreateSaturating(total);
    }
}
