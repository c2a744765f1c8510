namespace Orvel;

public partial class ItemContainer
{
    /// <summary>The item with this id, usable or not; null if there is none.</summary>
    public Item? FindByID(long id)
    {
        for (int i = 0; i < lstItem.Count; i++)
            if (lstItem[i].src.Id == id)
                return lstItem[i];
        return null;
    }

    public Item? FindByIdx(int idx)
    {
        for (int i = 0; i < lstItem.Count; i++)
            if (lstItem[i].src.Idx == idx && lstItem[i].IsUsable)
                return lstItem[i];
        return null;
    }

    public Item? FindByIdx(int idx, int status) => lstItem.Find(item => item.idx == idx && item.src.Status == status);

    public Item? FindByField(int eq_type) => lstItem.Find(item => item.IsUsable && item.src.Field == eq_type);

    public long GetItemNum(int idx) => FindByIdx(idx)?.num ?? 0;

    public List<Item> GetItemListByIdx(int idx) => lstItem.FindAll(item => item.IsUsable && item.idx == idx);

    public List<Item> GetItemsOfSubClass(int scl) => lstItem.FindAll(item => IsOf(item, scl, scl));

    public Item? GetAItemOfSubClass(int scl) => GetAItemOfSubClassRange(scl, scl);

    public Item? GetAItemOfSubClassRange(int sclmin, int sclmax) => lstItem.Find(item => IsOf(item, sclmin, sclmax));

    /// <summary>
    /// The items of a subclass whose attribute record of the type upType has a percentage for attrType.
    /// </summary>
    public List<Item> GetItemsOfSubClassAndAttrType(int scl, int upType, int attrType) =>
        lstItem.FindAll(item =>
            IsOf(item, scl, scl) && item.FindAttrByType(upType)?.GetAttrPercentByType(attrType) is not (null or 0)
        );

    /// <summary>
    /// The items in a range of subclasses and of a hero class; a negative sclmin or rolecls stands for all.
    /// </summary>
    public List<Item> GetItemListBySubClsAndCls(int sclmin, int sclmax, int rolecls) =>
        lstItem.FindAll(item =>
            IsHeld(item) && (sclmin < 0 || IsOf(item, sclmin, sclmax)) && (rolecls < 0 || item.pro!.Cls == rolecls)
        );

    public List<Item> GetItemsOfType(int itmtype) => lstItem.FindAll(item => IsHeld(item) && item.pro!.Type == itmtype);

    public Item? GetAItemOfType(int itmtype) => lstItem.Find(item => IsHeld(item) && item.pro!.Type == itmtype);

    static bool IsHeld(Item item) => item is { pro: not null, IsUsable: true, num: > 0 };

    static bool IsOf(Item item, int sclmin, int sclmax) =>
        IsHeld(item) && item.pro!.Subclass >= sclmin && item.pro.Subclass <= sclmax;
}
