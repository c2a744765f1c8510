/*
 * Groups upgrade rows by index and type, then answers from them what a level costs and how much
 * experience lies below it. SetConfig has to run before the queries and rebuilds the map from
 * scratch. GetUpgradeConf relies on the rows of a group rising by Lvl in table order, since
 * nothing here sorts them.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>What each level of a thing costs and holds.</summary>
[Script]
public sealed partial class ItemUpgradeConf : Singleton<ItemUpgradeConf>
{
    public int idx;

    readonly Dictionary<(int Idx, int Type), List<UpgradeBaseRow>> mapUpgrade = [];

    public void SetConfig(Config.UpgradeBase conf)
    {
        mapUpgrade.Clear();
        foreach (var row in conf.Item)
        {
            if (!mapUpgrade.TryGetValue((row.Idx, row.Type), out var group)) mapUpgrade[(row.Idx, row.Type)] = group = [];
            group.Add(row);
        }
    }

    public List<UpgradeBaseRow>? GetUpgradeConfListByIdxType(int idx, int tp) => mapUpgrade.GetValueOrDefault((idx, tp));

    /// <summary>The step from a level; between two rows of the table its amounts are blended. None below the first level and above the last.</summary>
    public UpgradeBaseRow? GetUpgradeConf(int idx, int tp, int lvl)
    {
        var group = GetUpgradeConfListByIdxType(idx, tp);
        // -1 stands both for an unknown group and for a level below the first row.
        var at = group?.FindLastIndex(row => row.Lvl <= lvl) ?? -1;
        if (at < 0) return null;
        var low = group![at];
        if (low.Lvl == lvl) return low;
        if (at == group.Count - 1) return null;

        var high = group[at + 1];
        // Cloned so that blending leaves the table's own row intact; what is not blended, Lvl
        // included, keeps the lower row's value.
        var step = low.Clone();
        step.CostFixNumA = Blend(low.CostFixNumA, high.CostFixNumA);
        step.CostFixNumB = Blend(low.CostFixNumB, high.CostFixNumB);
        step.CostFixNumC = Blend(low.CostFixNumC, high.CostFixNumC);
        step.CostFixNumD = Blend(low.CostFixNumD, high.CostFixNumD);
        step.CostFixNumE = Blend(low.CostFixNumE, high.CostFixNumE);
        step.CostFixNumF = Blend(low.CostFixNumF, high.CostFixNumF);
        step.CostOptNum = Blend(low.CostOptNum, high.CostOptNum);
        step.Exp = Blend(low.Exp, high.Exp);
        step.IncExp = Blend(low.IncExp, high.IncExp);
        step.Rate = Blend(low.Rate, high.Rate);
        return step;

        // The span cannot be 0, as low.Lvl < lvl < high.Lvl here. With rows at 10 and 20, level 13
        // passes span 10 and offset 3.
        int Blend(int a, int b) => GameUtils.LerpInt_Floor(a, b, high.Lvl - low.Lvl, lvl - low.Lvl);
    }

    /// <summary>The experience of all levels below.</summary>
    public int GetTotalExp(int idx, int tp, int lvl)
    {
        // For level 3, rows 1 and 2 count but row 3 does not. Sum throws if the total exceeds an
        // int.
        if (GetUpgradeConfListByIdxType(idx, tp) is { } group) return group.Where(row => row.Lvl < lvl).Sum(row => row.Exp);
        LogMgr.LogError(LogMgr.LOG_FUNCTION, "Error GetTotalExp", true);
        return 10000000;
    }
}
