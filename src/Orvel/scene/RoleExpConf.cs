using Vorn.Lua;

namespace Orvel;

/// <summary>The experience that fills each level of the player.</summary>
[Script]
public sealed partial class RoleExpConf : Singleton<RoleExpConf>
{
    const int PlayerLevels = 1001;

    int[] arExp = [];

    /// <summary>Takes the player's levels out of the upgrade table.</summary>
    public void InitExpConf(ItemUpgradeConf upg_conf)
    {
        var levels = upg_conf.GetUpgradeConfListByIdxType(PlayerLevels, ATTR_UPGRADE_LEVEL)?.lstUpgrade ?? [];
        arExp = new int[levels.Count == 0 ? 0 : levels.Max(row => row.Lvl) + 1];
        foreach (var row in levels)
            if (row.Lvl >= 0) arExp[row.Lvl] = row.Exp;
    }

    public bool data_complete => arExp.Length > 0;
    /// <summary>The largest number for a level outside the table: it is never filled.</summary>
    public int GetExpConfByLevel(int nLevel) => nLevel >= 0 && nLevel < arExp.Length ? arExp[nLevel] : int.MaxValue;
}
