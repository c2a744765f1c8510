namespace Orvel;

/// <summary>What can be done with items: what it costs, whether the player can pay, and with which of them.</summary>
public static partial class PlayerItemUtils
{
    /// <summary>The dimension by which lists were sorted last.</summary>
    public static int choosedDim = ATTR_UPGRADE_STAR;

    static PlayerItemUtils() => StaticState.Register(() => choosedDim = ATTR_UPGRADE_STAR);

    static ItemPackage? Bag => UserFunc.ItemPackage;

    /// <summary>A grade of points with its bounds, its name and its picture.</summary>
    public sealed class RankNeedInfo
    {
        public int upLimit;
        public int lowLimit;
        public string? name;
        public string? iconName;
    }

    /// <summary>For scripts: one setting of a skill item.</summary>
    public sealed class SkillItemModeQuery
    {
        public int order;
        public int attrtype;
        public int lvl;
        public ItemTriggerConf.ItemTriggerBaseConf? trbase;
    }

    /// <summary>For scripts: a skill item with its settings.</summary>
    public sealed class SkillItemQuery
    {
        public SkillItem? skit_base;
        public SkillItemModeQuery? skitmod;
        public List<SkillItemModeQuery> lstMod = [];
    }

    public static bool CheckUpgradeConfCostEnough(UpgradeBaseRow? row) =>
        ItemUpgradeConf.Instance.GetUpgradeConfCostList(row).TrueForAll(cost => CheckHaveItem(cost.idx, cost.num));

    public static bool CheckTransformConfCostEnough(ItemTransformRow? row) => QueryItemTransform(row).Enough;

    public static bool CheckHaveItem(int idx, long num) => (Bag?.GetItemNum(idx) ?? 0) >= num;

    /// <summary>
    /// Whether the player has the first four sources of a recipe; the fifth is ignored. If not, idx_not_enough is the
    /// first one that is short.
    /// </summary>
    public static bool CheckCanCombine(ItemTransformRow? rule, out int idx_not_enough)
    {
        idx_not_enough = 0;
        if (rule == null)
            return false;

        foreach (var (idx, num) in Sources(rule)[..4])
        {
            if (idx == 0 || CheckHaveItem(idx, num))
                continue;

            idx_not_enough = idx;
            return false;
        }
        return true;
    }

    /// <summary>The count in the bag; for equipment that is in the bag, 1 more. bIncludeEquip has no effect.</summary>
    public static long GetItemNum(int idx, bool bIncludeEquip)
    {
        if (ItemBaseConf.Instance.Find(idx) is not { } row || UserFunc.CurRole == null)
            return 0;
        if (Bag?.FindByIdx(idx) is not { } item)
            return 0;

        return item.num + (row.Type == ITEM_CLASS_EQUIP ? 1 : 0);
    }

    /// <summary>Whether every stage can give the item. Its row says so with "AnyPVE".</summary>
    public static bool CheckItemGetMethodIgnorePVE(int idx) =>
        ItemBaseConf.Instance.Find(idx)?.Detail.Contains("AnyPVE") ?? false;

    // Pets can't be made or improved in this game.
    public static bool GetPetRecommand() => false;

    public static bool IsComposedPet(object? pet) => false;

    public static bool IsStarUpPet(object? pet) => false;

    public static RankNeedInfo GetTheRankInfoByCurScore(int cate, int score)
    {
        var info = new RankNeedInfo { upLimit = ItemLevelPoint.Instance.FindNextLevelConf(cate, score)?.Point ?? 0 };
        if (ItemLevelPoint.Instance.FindByCateAndScore(cate, score) is { } grade)
        {
            info.name = grade.Name;
            info.lowLimit = grade.Point;
            info.iconName = grade.Icon;
        }
        return info;
    }

    static (int Idx, int Num)[] Sources(ItemTransformRow row) =>
        [
            (row.SrcIdxA, row.SrcNumA),
            (row.SrcIdxB, row.SrcNumB),
            (row.SrcIdxC, row.SrcNumC),
            (row.SrcIdxD, row.SrcNumD),
            (row.SrcIdxE, row.SrcNumE),
        ];
}
