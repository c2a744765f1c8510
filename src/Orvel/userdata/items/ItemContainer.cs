namespace Orvel;

/// <summary>A list of items. Most look-ups find only those that are <see cref="Item.IsUsable"/>.</summary>
public partial class ItemContainer
{
    public readonly List<Item> lstItem = [];

    public int Count => lstItem.Count;

    public Item? At(int index) => (uint)index < (uint)lstItem.Count ? lstItem[index] : null;

    public void Add(Item it)
    {
        if (!lstItem.Contains(it))
            lstItem.Add(it);
    }

    public void Remove(Item it) => lstItem.Remove(it);

    public void RemoveAt(int index)
    {
        if ((uint)index < (uint)lstItem.Count)
            lstItem.RemoveAt(index);
    }

    public void Clear() => lstItem.Clear();

    public virtual void _OnItemAdd(Item it) { }

    public virtual void _OnItemUpdate(Item itold, Item it) { }

    public virtual void _OnItemDelete(Item it) { }

    /// <summary>
    /// Replaces the item with the same id. If there is none, adds the item at the end, unless its count is 0.
    /// </summary>
    public bool AddUpdateItem(Item item, bool bNotify)
    {
        int at = lstItem.FindIndex(held => held.id == item.id);
        var old = at >= 0 ? lstItem[at] : null;
        if (old != null)
            lstItem[at] = item;
        else if (item.num > 0)
            lstItem.Add(item);

        if (!bNotify)
            return true;

        if (old == null)
            _OnItemAdd(item);
        else if (old.num > 0 && item.num == 0)
            _OnItemDelete(old);
        else
            _OnItemUpdate(old, item);
        return true;
    }

    /// <summary>
    /// Adds a gained item. If there is one of its kind already and the kind can be stacked, the new item replaces it,
    /// with both counts added up.
    /// </summary>
    public bool AppendItem(Item? item, bool bNotify)
    {
        if (item is not { num: > 0 })
            return false;

        var old = FindByIdx(item.idx);
        if (old == null || item.pro?.MaxStack == 1)
        {
            lstItem.Add(item);
            if (bNotify)
                _OnItemAdd(item);
            return true;
        }
        item.src.Num += old.num;
        lstItem[lstItem.IndexOf(old)] = item;
        if (bNotify)
            _OnItemUpdate(old, item);
        return true;
    }

    public bool DelItem(Item? itDel, bool bNotify)
    {
        if (itDel == null)
            return false;

        lstItem.Remove(itDel);
        if (bNotify)
            _OnItemDelete(itDel);
        return true;
    }
}
