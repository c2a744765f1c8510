using System.Text;

namespace Orvel;

/// <summary>What was paid for an item.</summary>
public class GameItemCost(Entity.Cost src) : DataTreeNode
{
    public Entity.Cost src = src;

    public GameItemCost()
        : this(new Entity.Cost()) { }

    public static GameItemCost ParsePB(Entity.Cost record) => new(record);

    public long id => src.Id;
    public int idx => src.Idx;
    public int num => src.Num;

    public virtual void UpdateSrc(Entity.Cost cost) => src = cost;

    public override void _UpdateSelf(DataTreeNode other)
    {
        if (other is GameItemCost cost)
            src = cost.src;
    }

    public override DataTreeNode Clone()
    {
        var copy = new GameItemCost(src.Clone());
        _CloneChildrenTo(copy);
        return copy;
    }

    /// <summary>
    /// The items of the bag that the record names. If it names none: one item of the kind that was paid, with the count
    /// that was paid.
    /// </summary>
    public List<Item> GetCostItemsList()
    {
        var items = new List<Item>();
        foreach (long named in src.Item)
            if (UserSelf.Cur?.mPackage.FindByID(named) is { } item)
                items.Add(item);
        if (src.Item.Count == 0 && Item.CreateTempItem(idx, num) is { } counted)
            items.Add(counted);
        return items;
    }

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_COST;

    public override int GetNodeIdx() => src.Idx;

    public override long GetParentID() => src.Pid;

    public override int GetNodeStatus() => src.Status;

    public override string ToString()
    {
        var text = new StringBuilder($"Cost:{idx},{num},[");
        foreach (long named in src.Item)
            text.Append(named).Append(',');
        return text.Append(']').ToString();
    }
}
