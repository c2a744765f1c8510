namespace Orvel;

/// <summary>The attributes of items and roles by level.</summary>
public sealed class ItemAttrConf : Singleton<ItemAttrConf>
{
    /// <summary>The rows of one level. The table shares them, so do not write to them.</summary>
    public sealed class AttrClust
    {
        public int lvl;
        public List<AttrGroupRow> lstAttr = [];

        /// <summary>The attributes of this level, each with its lowest value.</summary>
        public GameAttr GetConstAttr()
        {
            var sum = GameAttr.CreateTempAttr(0, lvl);
            foreach (var row in lstAttr)
                sum.src.Item.Add(NewAttrItem(row.Attr, row.AttrValMin));
            return sum;
        }

        public int GetAttrByType(int att) => lstAttr.Find(row => row.Attr == att)?.AttrValMin ?? 0;
    }

    /// <summary>The attributes of one kind of item or role, by level.</summary>
    public sealed class AttrGroup
    {
        public int idx;
        public int type;
        public int dep;
        public readonly List<AttrClust> lstClust = [];

        /// <summary>
        /// The attributes at a level. Between two levels of the table, their values are blended. Null below the first
        /// level and above the last; but if there is only one level, its values apply to all.
        /// </summary>
        public AttrClust? GetAttr(int lvl)
        {
            if (lstClust.Count == 1)
                return new() { lvl = lstClust[0].lvl, lstAttr = lstClust[0].lstAttr };

            for (int i = 0; i < lstClust.Count - 1; i++)
            {
                AttrClust low = lstClust[i];
                AttrClust high = lstClust[i + 1];
                if (lvl < low.lvl || lvl > high.lvl)
                    continue;

                return lvl == low.lvl ? low
                    : lvl == high.lvl ? high
                    : Between(low, high, lvl);
            }
            return null;
        }

        static AttrClust Between(AttrClust low, AttrClust high, int lvl)
        {
            var blend = new AttrClust { lvl = lvl };
            foreach (var (a, b) in low.lstAttr.Zip(high.lstAttr))
                blend.lstAttr.Add(
                    new()
                    {
                        Brief = a.Brief,
                        Idx = a.Idx,
                        Type = a.Type,
                        Attr = a.Attr,
                        RandType = a.RandType,
                        AttrValMin = AttrLerp(a.AttrValMin, b.AttrValMin, low.lvl, high.lvl, lvl),
                        AttrValMax = AttrLerp(a.AttrValMax, b.AttrValMax, low.lvl, high.lvl, lvl),
                    }
                );
            return blend;
        }
    }

    readonly Dictionary<long, AttrGroup> mapItemAttr = [];

    public bool data_complete => mapItemAttr.Count > 0;

    public AttrGroup? GetAttrGroup(int idx, int type) =>
        mapItemAttr.GetValueOrDefault(GameUtils.Make2IntLong(idx, type));

    public AttrClust? GetAttr(int idx, int type, int lvl) => GetAttrGroup(idx, type)?.GetAttr(lvl);

    /// <summary>Takes the table, in which the rows of each kind must be sorted by level.</summary>
    public void SetConfig(Config.AttrGroup conf)
    {
        mapItemAttr.Clear();
        foreach (var row in conf.Item)
        {
            if (GetAttrGroup(row.Idx, row.Type) is not { } group)
                mapItemAttr[GameUtils.Make2IntLong(row.Idx, row.Type)] = group = new()
                {
                    idx = row.Idx,
                    type = row.Type,
                    dep = row.Dep,
                };
            if (group.lstClust.Count == 0 || group.lstClust[^1].lvl != row.Lvl)
                group.lstClust.Add(new() { lvl = row.Lvl });
            group.lstClust[^1].lstAttr.Add(row);
        }
    }

    public static int AttrLerp(int vmin, int vmax, int lvlmin, int lvlmax, int lvl) =>
        lvl == lvlmin ? vmin
        : lvl == lvlmax ? vmax
        : GameUtils.LerpInt_Floor(vmin, vmax, lvlmax - lvlmin, lvl - lvlmin);

    public static AttrGroupRow ItemAttrClone(AttrGroupRow src) => src.Clone();

    public static Entity.AttrItem NewAttrItem(int t, int v) => new() { Type = t, Val = v };
}
