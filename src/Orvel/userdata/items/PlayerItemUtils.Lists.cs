namespace Orvel;

public static partial class PlayerItemUtils
{
    // An item's own slots are variables below it, with the id of what is in them.
    public static Item? GetItemEquipOnItem(Item itm, int field) =>
        InSlot(itm.FindVarByIdx(field + VARIABLE_SEGMENT_ITEM_ARMED));

    /// <summary>
    /// What is in this slot of the first item that has such a slot. Null if that slot is empty, even if a later item
    /// has something in its own.
    /// </summary>
    public static Item? GetItemEquipOnItems(List<Item> items, int field)
    {
        foreach (var item in items)
            if (item.FindVarByIdx(field + VARIABLE_SEGMENT_ITEM_ARMED) is { } slot)
                return InSlot(slot);
        return null;
    }

    static Item? InSlot(GameVariable? slot) => slot == null ? null : Bag?.FindByID(slot.src.Val64);

    public static bool IsItemEquipOnItem(Item itm, Item it) => itm.GetAllVars().Exists(slot => slot.src.Val64 == it.id);

    public static bool IsItemEquipOnRoles(List<GameRole> roles, Item it) =>
        roles.Exists(role => role.mVar.GetAllVars().Exists(slot => slot.src.Val64 == it.id));

    public static List<Item> RemoveEquipedItemFromRoles(List<Item>? items, List<GameRole>? roles) =>
        items == null || roles == null ? [] : items.FindAll(item => !IsItemEquipOnRoles(roles, item));

    public static List<Item> RemoveDoNotFitAttrTypeAndLvl(List<Item>? items, int attrType, int attrLvl) =>
        items?.FindAll(item => item.FindAttrByType(attrType)?.lvl == attrLvl) ?? [];

    public static List<Item> RemoveNotFitSuitItems(List<Item>? items, int set_id) =>
        items?.FindAll(item => item.pro?.SetId == set_id) ?? [];

    const int MainAttrAbove = 6300;

    public static int GetEquipMainAttrType(Item itm) =>
        itm.GetAllAttr().Find(attr => attr.type > MainAttrAbove)?.type ?? 0;

    // Items that compare equal keep their order.
    public static List<Item> SortByItemIdx(List<Item> items) => Sort(items, static (a, b) => a.idx.CompareTo(b.idx));

    public static List<Item> SortByItemStatus(List<Item> items) =>
        Sort(items, static (a, b) => a.src.Status.CompareTo(b.src.Status));

    /// <summary>
    /// Sorts in place, the best quality first. Within a quality, items with the dimension come first, those of higher
    /// level before the others.
    /// </summary>
    public static List<Item> SortByQuality(List<Item> items, int chooseDimension)
    {
        choosedDim = chooseDimension;
        return Sort(items, (a, b) => BestFirst(a, b, chooseDimension));
    }

    /// <summary>Sorts in place; despite its name the poorest come first.</summary>
    public static List<Item> SortByQualityDescending(List<Item> items, int chooseDimension)
    {
        choosedDim = chooseDimension;
        return Sort(items, (a, b) => PoorestFirst(a, b, chooseDimension));
    }

    static int BestFirst(Item a, Item b, int dimension)
    {
        if (a.Quality != b.Quality)
            return b.Quality.CompareTo(a.Quality);

        var ofA = a.FindAttrByType(dimension);
        var ofB = b.FindAttrByType(dimension);
        if (ofA == null || ofB == null)
            return (ofA == null).CompareTo(ofB == null);

        return ofA.lvl != ofB.lvl ? ofB.lvl.CompareTo(ofA.lvl) : a.idx.CompareTo(b.idx);
    }

    static int PoorestFirst(Item a, Item b, int dimension)
    {
        if (a.Quality != b.Quality)
            return a.Quality.CompareTo(b.Quality);

        var ofA = a.FindAttrByType(dimension);
        var ofB = b.FindAttrByType(dimension);
        return ofA == null || ofB == null ? 0 : ofA.lvl.CompareTo(ofB.lvl);
    }

    static List<Item> Sort(List<Item> items, Comparison<Item> compare)
    {
        GameUtils.StableSort(items, (a, b) => a == null || b == null ? 0 : compare(a, b)); // scripts may leave gaps
        return items;
    }
}
