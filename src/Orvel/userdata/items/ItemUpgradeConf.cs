namespace Orvel;

/// <summary>What it costs to upgrade a thing, level by level, and the experience that fills each level.</summary>
public sealed class ItemUpgradeConf : Singleton<ItemUpgradeConf>
{
    /// <summary>The steps of one thing, in rising order.</summary>
    public sealed class UpgradeGroupForItem(int idx, int type)
    {
        public int idx = idx;
        public int type = type;
        public readonly List<UpgradeBaseRow> lstUpgrade = [];

        public UpgradeBaseRow? GetConfByLvl_MaxMatch(int lvl) => lstUpgrade.FindLast(row => row.Lvl <= lvl);

        /// <summary>
        /// The step up from this level. Between two rows of the table, it is a copy of the lower one with blended
        /// amounts. Null below the first row and above the last.
        /// </summary>
        public UpgradeBaseRow? GetConfByLvl_Lerp(int lvl)
        {
            int at = lstUpgrade.FindLastIndex(row => row.Lvl <= lvl);
            if (at < 0)
                return null;

            var low = lstUpgrade[at];
            if (low.Lvl == lvl)
                return low;
            if (at == lstUpgrade.Count - 1)
                return null;

            var high = lstUpgrade[at + 1];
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

            int Blend(int a, int b) => GameUtils.LerpInt_Floor(a, b, high.Lvl - low.Lvl, lvl - low.Lvl);
        }

        public override string ToString() => $"{idx},{type}, Count={lstUpgrade.Count}";
    }

    const int AnyMaterial = 100000;
    const int OutOfReach = 10000000;
    readonly Dictionary<long, UpgradeGroupForItem> mapUpgrade = [];

    public bool data_complete => mapUpgrade.Count > 0;

    public void SetConfig(Config.UpgradeBase table)
    {
        mapUpgrade.Clear();
        foreach (var row in table.Item)
        {
            long key = GameUtils.Make2IntLong(row.Idx, row.Type);
            if (!mapUpgrade.TryGetValue(key, out var group))
                mapUpgrade[key] = group = new(row.Idx, row.Type);
            group.lstUpgrade.Add(row);
        }
    }

    public UpgradeGroupForItem? GetUpgradeConfListByIdxType(int idx, int tp) =>
        mapUpgrade.GetValueOrDefault(GameUtils.Make2IntLong(idx, tp));

    public UpgradeBaseRow? GetUpgradeConf(int idx, int tp, int lvl) =>
        GetUpgradeConfListByIdxType(idx, tp)?.GetConfByLvl_Lerp(lvl);

    public UpgradeBaseRow? GetMaxUpgradeConf(int idx, int tp) =>
        GetUpgradeConfListByIdxType(idx, tp)?.lstUpgrade.LastOrDefault();

    /// <summary>The last step that requires no more than this level.</summary>
    public UpgradeBaseRow? GetMaxUpgradeConfBy(int idx, int tp, int limitLvl) =>
        GetUpgradeConfListByIdxType(idx, tp)?.lstUpgrade.FindLast(row => row.LimitLvl <= limitLvl);

    /// <summary>
    /// The experience in all rows below this level, added up; a very large number if the table lacks the thing.
    /// </summary>
    public int GetTotalExp(int idx, int tp, int lvl)
    {
        if (GetUpgradeConfListByIdxType(idx, tp) is { } group)
            return int.CreateSaturating(group.lstUpgrade.Where(row => row.Lvl < lvl).Sum(row => (long)row.Exp));

        LogMgr.LogError(LogMgr.LOG_FUNCTION, "Error GetTotalExp", true);
        return OutOfReach;
    }

    /// <summary>The fixed costs of a step.</summary>
    public List<ItemIdxNumPair> GetUpgradeConfCostList(UpgradeBaseRow? row)
    {
        var costs = new List<ItemIdxNumPair>();
        foreach (var (idx, num) in FixedCosts(row))
            if (idx != 0 && num >= 1)
                costs.Add(new(idx, num));
        return costs;
    }

    internal static (int Idx, int Num)[] FixedCosts(UpgradeBaseRow? row) =>
        row == null
            ? []
            :
            [
                (row.CostFixIdxA, row.CostFixNumA),
                (row.CostFixIdxB, row.CostFixNumB),
                (row.CostFixIdxC, row.CostFixNumC),
                (row.CostFixIdxD, row.CostFixNumD),
                (row.CostFixIdxE, row.CostFixNumE),
                (row.CostFixIdxF, row.CostFixNumF),
            ];

    /// <summary>The fixed costs of a step as items, followed by the items that must have a certain level.</summary>
    public List<Item> GetWeaponUpgradeConf(UpgradeBaseRow? row)
    {
        var items = new List<Item>();
        if (row == null)
            return items;

        foreach (var cost in GetUpgradeConfCostList(row))
            Add(Item.CreateTempItem(cost.idx, cost.num));
        Add(GetCostItem(row.CostExIdxA, row.CostExAttrA, row.CostExLvlA, row.CostExNumA));
        Add(GetCostItem(row.CostExIdxB, row.CostExAttrB, row.CostExLvlB, row.CostExNumB));
        Add(GetCostItem(row.CostExIdxC, row.CostExAttrC, row.CostExLvlC, row.CostExNumC));
        Add(GetCostItem(row.CostExIdxD, row.CostExAttrD, row.CostExLvlD, row.CostExNumD));
        Add(GetCostItem(row.CostExIdxE, row.CostExAttrE, row.CostExLvlE, row.CostExNumE));
        Add(GetCostItem(row.CostExIdxF, row.CostExAttrF, row.CostExLvlF, row.CostExNumF));
        return items;

        void Add(Item? item)
        {
            if (item != null)
                items.Add(item);
        }
    }

    /// <summary>A number of items of one kind, at one level; kind 0 stands for any material.</summary>
    public Item? GetCostItem(int idx, int attrType, int attrLvl, int num)
    {
        if (num < 1 || Item.CreateTempItem(idx != 0 ? idx : AnyMaterial, num) is not { } item)
            return null;

        item.SetLvl(attrType, attrLvl);
        return item;
    }
}
