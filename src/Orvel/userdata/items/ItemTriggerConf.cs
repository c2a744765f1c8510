namespace Orvel;

/// <summary>What items do in battles, by level, and how screens describe it.</summary>
public sealed class ItemTriggerConf : Singleton<ItemTriggerConf>
{
    const float SameLevel = 0.001f;

    /// <summary>All levels of one trigger, in rising order.</summary>
    public sealed class ConfGroup
    {
        public long lIdx;
        public readonly List<ItemBattleTriggerConfItem> lstConf = [];

        /// <summary>
        /// The row for a level. Between two rows, it is a copy of the lower one with blended values; above the last
        /// row, it is that one. Null below the first.
        /// </summary>
        public ItemBattleTriggerConfItem? GetConfByLvl_Lerp(float flvl)
        {
            int at = lstConf.FindLastIndex(row => row.lvl <= flvl);
            if (at < 0)
                return null;

            var low = lstConf[at];
            if (at == lstConf.Count - 1 || flvl - low.lvl < SameLevel)
                return low;

            var high = lstConf[at + 1];
            float t = (flvl - low.lvl) / (high.lvl - low.lvl);
            var row = low.Clone();
            row.lvl = flvl;
            row.value1 = Num.Lerp(low.value1, high.value1, t);
            row.value2 = Num.Lerp(low.value2, high.value2, t);
            row.value3 = Num.Lerp(low.value3, high.value3, t);
            row.value4 = Num.Lerp(low.value4, high.value4, t);
            row.cd = Num.Lerp(low.cd, high.cd, t);
            return row;
        }
    }

    /// <summary>A trigger's name, picture and description.</summary>
    public sealed class ItemTriggerBaseConf
    {
        public int idx;
        public string name = "";
        public int attrtype;

        /// <summary>
        /// With "|" for a new line, "v1" to "v4" for values, and "v%1" to "v%4" for values as percentages.
        /// </summary>
        public string desc = "";
        public string icon = "";
    }

    readonly Dictionary<long, ConfGroup> mapGr = [];
    readonly Dictionary<long, ItemTriggerBaseConf> mapTriggerBase = [];

    public ItemTriggerConf() => ParseConfFile();

    public void Reload() => ParseConfFile();

    public void ParseConfFile()
    {
        var levels = LocalTable.NewTableFromConfigFile("ItemTriggerBattle", false);
        SetConf([.. levels.lstLines.Select(line => new ItemBattleTriggerConfItem(line))]);

        mapTriggerBase.Clear();
        var names = LocalTable.NewTableFromConfigFile("ItemTriggerBase", false);
        for (int i = 0; i < names.GetLineCount(); i++)
        {
            var line = names.GetLine(i)!;
            var row = new ItemTriggerBaseConf
            {
                idx = line.GetContentInt(0, 0),
                name = line.GetContent(1),
                desc = line.GetContent(3),
                icon = line.GetContent(4),
                attrtype = line.GetContentSum(2, typeof(Entity.AttrType)),
            };
            if (!mapTriggerBase.TryAdd(GameUtils.Make2IntLong(row.idx, row.attrtype), row))
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"Duplicate triggerbase:{row.idx} @ {i}", true);
        }
    }

    /// <summary>
    /// The rows of a trigger must stand together. If more of them follow after those of another trigger, they are
    /// refused.
    /// </summary>
    public void SetConf(List<ItemBattleTriggerConfItem> rows)
    {
        mapGr.Clear();
        ConfGroup? group = null;
        foreach (var row in rows)
        {
            long key = GameUtils.Make2IntLong(row.idx, row.attrtype);
            if (group?.lIdx != key)
            {
                group = new() { lIdx = key };
                if (!mapGr.TryAdd(key, group))
                {
                    LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"ItemTriggerConf Dup Detected:{key}", true);
                    group = null;
                    continue;
                }
            }
            group.lstConf.Add(row);
        }
    }

    public ConfGroup? GetConfGroup(int idx, int attrtype) =>
        idx == 0 ? null : mapGr.GetValueOrDefault(GameUtils.Make2IntLong(idx, attrtype));

    public ItemBattleTriggerConfItem? GetConfByItemAndLevel(int idx, int attrtype, int lvl) =>
        GetConfGroup(idx, attrtype)?.lstConf.FindLast(row => row.lvl <= lvl);

    public ItemBattleTriggerConfItem? GetConfByItemAndLevel_Lerp(int idx, int attrtype, float flvl) =>
        GetConfGroup(idx, attrtype)?.GetConfByLvl_Lerp(flvl);

    public ItemTriggerBaseConf? GetTriggerBaseConf(int idx, int attrtype) =>
        mapTriggerBase.GetValueOrDefault(GameUtils.Make2IntLong(idx, attrtype));
}
