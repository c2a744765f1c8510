namespace Orvel;

/// <summary>The experience that fills each level of the player.</summary>
public sealed class RoleExpConf : Singleton<RoleExpConf>
{
    const int PlayerLevels = 1001;

    int[] arExp = [];

    /// <summary>Takes the player's levels out of the upgrade table. Without them nothing changes.</summary>
    public void InitExpConf(ItemUpgradeConf upg_conf)
    {
        var levels = upg_conf.GetUpgradeConfListByIdxType(PlayerLevels, ATTR_UPGRADE_LEVEL)?.lstUpgrade;
        if (levels is not { Count: > 0 })
            return;

        arExp = new int[Math.Max(levels.Max(row => row.Lvl), 0) + 1];
        foreach (var row in levels)
            if (row.Lvl >= 0)
                arExp[row.Lvl] = row.Exp;
    }

    /// <summary>One level a line, with its experience in the second cell.</summary>
    public void _InitData(TextAsset ta) =>
        arExp = [
            .. LocalTable
                .NewTableFromString(ta.Text, false)
                .lstLines.Where(line => line.Count > 1)
                .Select(line => line.GetContentInt(1, 0)),
        ];

    public bool data_complete => arExp.Length > 0;

    /// <summary>The largest number for a level outside the table: it is never filled.</summary>
    public int GetExpConfByLevel(int nLevel) => nLevel >= 0 && nLevel < arExp.Length ? arExp[nLevel] : int.MaxValue;

    /// <summary>All levels from the first one up to this one, and what is there beyond.</summary>
    public int GetTotalExpByLevel(int nLevel, int nCurExp)
    {
        long total = nCurExp;
        for (int i = 1; i <= nLevel && i < arExp.Length; i++)
            total += arExp[i];
        return int.CreateSaturating(total);
    }
}
