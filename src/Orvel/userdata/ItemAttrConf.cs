using Vorn.Lua;

namespace Orvel;

/// <summary>The attributes of items and roles by level.</summary>
[Script]
public sealed partial class ItemAttrConf : Singleton<ItemAttrConf>
{
    /// <summary>The rows of one level.</summary>
    public sealed partial class AttrClust
    {
        public int lvl;
        public List<AttrGroupRow> lstAttr = [];
    }

    /// <summary>All levels of one kind.</summary>
    public sealed partial class AttrGroup
    {
        public int idx, type, dep;
        public readonly List<AttrClust> lstClust = [];
    }

    readonly Dictionary<long, AttrGroup> mapItemAttr = [];

    public bool data_complete => mapItemAttr.Count > 0;
    public AttrGroup? GetAttrGroup(int idx, int type) => mapItemAttr.GetValueOrDefault(GameUtils.Make2IntLong(idx, type));

    /// <summary>The table lists each kind level by level, the rows of a level together.</summary>
    public void SetConfig(Config.AttrGroup conf)
    {
        mapItemAttr.Clear();
        foreach (var row in conf.Item)
        {
            if (GetAttrGroup(row.Idx, row.Type) is not { } group)
                mapItemAttr[GameUtils.Make2IntLong(row.Idx, row.Type)] = group = new() { idx = row.Idx, type = row.Type, dep = row.Dep };
            if (group.lstClust.Count == 0 || group.lstClust[^1].lvl != row.Lvl) group.lstClust.Add(new() { lvl = row.Lvl });
            group.lstClust[^1].lstAttr.Add(row);
        }
    }
}
