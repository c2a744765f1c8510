namespace Orvel;

public static partial class PlayerItemUtils
{
    /// <summary>One line of a cost.</summary>
    public sealed class ItemCostCalc
    {
        public int idx;
        public long reqnum;
        public long curnum;

        /// <summary>
        /// Whether the line stands for a single item that cannot be stacked. Then <see cref="item"/> is the item in the
        /// bag that would pay; null if there is none.
        /// </summary>
        public bool unique;
        public Item? item;
        public bool Enough => curnum >= reqnum;
    }

    /// <summary>Only items whose level in a dimension lies between these may pay.</summary>
    public sealed class CostAttrLimit
    {
        public int attrtype;
        public int minlvl;
        public int maxlvl;

        internal bool Admits(Item item)
        {
            int lvl = item.GetLvl(attrtype);
            return lvl >= minlvl && lvl <= maxlvl;
        }
    }

    /// <summary>What an operation costs, and which items would pay for it, at the time of the query.</summary>
    public class ItemOPQuery
    {
        public int idx;
        public List<ItemCostCalc> lstCost = [];

        /// <summary>The id of the item to be upgraded, which may not pay for itself; 0 if none was named.</summary>
        public long lTargetID;
        public List<CostAttrLimit> lstAttrLimit = [];

        public int Count => lstCost.Count;

        public ItemCostCalc? At(int i) => lstCost.ElementAtOrDefault(i);

        public bool Enough => lstCost.TrueForAll(static cost => cost.Enough);

        public void AppendCostNode(int idx, int num)
        {
            if (ItemBaseConf.Instance.Find(idx) is not { } row)
                return;

            if (row.MaxStack != 1)
            {
                lstCost.Add(
                    new()
                    {
                        idx = idx,
                        reqnum = num,
                        curnum = Bag?.GetItemNum(idx) ?? 0,
                    }
                );
                return;
            }
            for (int i = 0; i < num; i++)
            {
                var payer = _FindUnStackableItemInPackageWithAttrLimit(idx);
                lstCost.Add(
                    new()
                    {
                        idx = idx,
                        reqnum = 1,
                        curnum = payer != null ? 1 : 0,
                        unique = true,
                        item = payer,
                    }
                );
            }
        }

        /// <summary>
        /// The last item of this kind in the bag that may pay. Items that a hero wears, or that pay for another line,
        /// may not.
        /// </summary>
        public Item? _FindUnStackableItemInPackageWithAttrLimit(int idx)
        {
            for (int i = (Bag?.Count ?? 0) - 1; i >= 0; i--)
                if (Bag!.At(i) is { } item && item.idx == idx && MayPay(item))
                    return item;
            return null;
        }

        bool MayPay(Item item)
        {
            bool isFree = item.src.Status == OBJECT_STATUS_NONE && item.id != lTargetID;
            bool paysAlready = lstCost.Exists(cost => cost.item?.id == item.id);
            if (!isFree || paysAlready || !lstAttrLimit.TrueForAll(limit => limit.Admits(item)))
                return false;

            return PlayerUtils.QueryRoleEquipByItem(UserSelf.Cur!, item).role == null;
        }

        /// <summary>Reads limits written as "type=level" or "type=least,most".</summary>
        public void _ParseAttrLvlLimit(FunctionParamSet? fps)
        {
            for (int i = 0; i < fps?.lstParam.Count; i++)
            {
                var pair = fps.lstParam[i];
                if (!int.TryParse(pair.name, out int type) || type == 0)
                    continue;

                var (least, most) = GameUtils.String2IntList(pair.ToString()) switch
                {
                    [var one] => (one, one),
                    [var a, var b] => (a, b),
                    _ => (0, 0),
                };
                lstAttrLimit.Add(
                    new()
                    {
                        attrtype = type,
                        minlvl = least,
                        maxlvl = most,
                    }
                );
            }
        }
    }

    /// <summary>What the next level of an item costs and gives.</summary>
    public sealed class ItemUpgradeQuery : ItemOPQuery
    {
        public int uptype;
        public ItemMapRow? mapconf;

        /// <summary>The step to the next level; null at the highest level.</summary>
        public UpgradeBaseRow? upconf;

        /// <summary>What the next level gives.</summary>
        public ItemAttrConf.AttrClust? upattrconf;
        public UpgradeBaseRow? maxupconfref;

        public int UpgradeIdx => mapconf?.CostIdx ?? idx;
        public int AttrIdx => mapconf?.AttrIdx ?? idx;
        public bool IsMaxLvl => upconf == null;
        public bool IsVarRefOK =>
            upconf != null && (upconf.VarIdx == 0 || UserFunc.GetVariableNum(upconf.VarIdx, 0) >= upconf.VarVal);

        /// <summary>Whether a role or item has the level that the step asks for.</summary>
        public bool CheckAttrRef(DataTreeNode_Base? node)
        {
            if (node == null)
                return false;
            if (upconf == null || upconf.LimitAttr == 0)
                return true;

            int lvl = node switch
            {
                GameRole role => role.GetLvl(upconf.LimitAttr),
                DataTreeNode other => other.GetLvl(upconf.LimitAttr),
                _ => 0,
            };
            return lvl >= upconf.LimitLvl;
        }
    }

    /// <summary>What one use of a recipe costs.</summary>
    public sealed class ItemTransformQuery : ItemOPQuery
    {
        public ItemTransformRow? conf;
    }

    public static ItemUpgradeQuery QueryItemUpgrade(int itmidx, int uptp, int lvl)
    {
        var query = NewUpgradeQuery(itmidx, uptp);
        int steps = query.UpgradeIdx != 0 ? query.UpgradeIdx : itmidx;
        FindStep(query, steps, lvl);
        query.maxupconfref = ItemUpgradeConf.Instance.GetMaxUpgradeConf(steps, uptp);
        _ItemUpgradeQueryCalcCost(query);
        return query;
    }

    /// <summary>
    /// Like <see cref="QueryItemUpgrade"/>, but with parameters: "targetid" is the item to be upgraded, and the others
    /// limit the levels of the items that pay.
    /// </summary>
    public static ItemUpgradeQuery QueryItemUpgradeWParams(int itmidx, int uptp, int lvl, FunctionParamSet? fps)
    {
        var query = NewUpgradeQuery(itmidx, uptp);
        FindStep(query, query.UpgradeIdx, lvl);
        if (query.upconf == null)
            query.maxupconfref = ItemUpgradeConf.Instance.GetMaxUpgradeConf(query.UpgradeIdx, uptp);
        query.lTargetID = fps?.GetL("targetid", 0) ?? 0;
        query._ParseAttrLvlLimit(fps);
        _ItemUpgradeQueryCalcCost(query);
        return query;
    }

    static ItemUpgradeQuery NewUpgradeQuery(int itmidx, int uptp) =>
        new()
        {
            idx = itmidx,
            uptype = uptp,
            mapconf = ItemMapConf.Instance.Find(itmidx, uptp),
        };

    static void FindStep(ItemUpgradeQuery query, int steps, int lvl)
    {
        query.upconf = ItemUpgradeConf.Instance.GetUpgradeConf(steps, query.uptype, lvl);
        query.upattrconf = ItemAttrConf.Instance.GetAttr(query.AttrIdx, query.uptype, lvl + 1);
    }

    public static void _ItemUpgradeQueryCalcCost(ItemUpgradeQuery q)
    {
        q.lstCost.Clear();
        foreach (var (idx, num) in ItemUpgradeConf.FixedCosts(q.upconf))
            if (idx != 0 && num != 0)
                q.AppendCostNode(idx, num);
    }

    public static ItemTransformQuery QueryItemTransform(ItemTransformRow? conf)
    {
        var query = new ItemTransformQuery { conf = conf };
        foreach (var (idx, num) in conf == null ? [] : Sources(conf))
            if (idx != 0 && num >= 1)
                query.AppendCostNode(idx, num);
        return query;
    }
}
