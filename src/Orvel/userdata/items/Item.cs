namespace Orvel;

/// <summary>A number of items of one kind, with its attributes, variables and costs as children.</summary>
public class Item(Entity.Item src, ItemBaseRow? pro = null) : DataTreeNode
{
    public Entity.Item src = src;

    /// <summary>The item's row in the table of items. The table shares it, so do not write to it.</summary>
    public ItemBaseRow? pro = pro;

    /// <summary>Set by scripts, for <see cref="UIItemButtonList.ShowItemListSort"/>.</summary>
    public int sort;

    /// <summary>For scripts: marks a new item, until the player clicks on its button.</summary>
    public bool isFirstGet;

    /// <summary>Null for a kind that the table doesn't know.</summary>
    public static Item? ParsePB(Entity.Item pb) => ItemBaseConf.Instance.Find(pb.Idx) is { } row ? new(pb, row) : null;

    /// <summary>
    /// An item that is not in the bag, such as a reward or a cost on a screen. Null for a kind that the table doesn't
    /// know.
    /// </summary>
    public static Item? CreateTempItem(int idx, long count) => ParsePB(new() { Idx = idx, Num = count });

    public static bool IsNumericItem(Item? itm) => itm?.pro?.Type == ITEM_CLASS_NUMERICAL;

    public long id => src.Id;
    public int idx => src.Idx;
    public long num => src.Num;
    public long num_in_package => src.Status == OBJECT_STATUS_NONE ? src.Num : 0;
    public string name => pro?.Name ?? "未知道具" + idx;
    public string name_count => pro != null ? $"{pro.Name}x{num}" : name;
    public virtual Color DisplayColor => pro != null ? ItemDef.RankToColor(GetLvl(ATTR_UPGRADE_RANK)) : Color.White;
    public GameAttr? MainAttr => FindAttrByType(ATTR_TOTAL);

    const int QualityAttr = 1003;
    const int LevelsPerQuality = 5;
    public int Quality =>
        Math.Min((pro?.Quality ?? 0) + GetLvl(QualityAttr) / LevelsPerQuality, ClientSettings.nMaxRank);

    /// <summary>
    /// Whether the status is none or locked. Removed items, and those at work or being upgraded, are not usable.
    /// </summary>
    internal bool IsUsable => src.Status is OBJECT_STATUS_NONE or OBJECT_STATUS_LOCKED;

    /// <summary>
    /// The picture with this number, from 0, of those that the table names; empty if there are fewer.
    /// </summary>
    public virtual string GetIcon(int nOrder)
    {
        string icon = pro?.Icon ?? "";
        if (nOrder > 0)
            return icon.Split(';').ElementAtOrDefault(nOrder) ?? "";

        int end = icon.IndexOf(';');
        return end > 0 ? icon[..end] : icon;
    }

    public virtual void UpdateItemSrc(Entity.Item itsrc) => src = itsrc;

    /// <summary>
    /// Turns the attributes, variables and costs inside the record into children. A second call does nothing.
    /// </summary>
    public virtual void UnPackRawData()
    {
        foreach (var attr in src.Attr)
            DataTreeNodeUtils.SetParent(GameAttr.ParsePB(attr), this);
        foreach (var variable in src.Variable)
            DataTreeNodeUtils.SetParent(new GameVariable(variable), this);
        foreach (var cost in src.Cost)
            DataTreeNodeUtils.SetParent(GameItemCost.ParsePB(cost), this);
        src.Attr.Clear();
        src.Variable.Clear();
        src.Cost.Clear();
    }

    public override void _UpdateSelf(DataTreeNode other)
    {
        if (other is Item item)
            src = item.src;
    }

    public override DataTreeNode Clone()
    {
        var copy = new Item(src.Clone(), pro);
        _CloneChildrenTo(copy);
        return copy;
    }

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_ITEM;

    public override int GetNodeIdx() => src.Idx;

    public override long GetParentID() => src.Pid;

    public override int GetNodeStatus() => src.Status;

    public override string ToString() =>
        $"Item:{name}, id={id},idx={idx},num={num},status={src.Status}, expiretime={src.Expiretime}, "
        + $"createTime={GameTime.GetDateTimeByTime32(src.Createtime)}, "
        + $"timeStamp={GameTime.GetDateTimeByTime32(src.Stamp)}";
}
