namespace Orvel;

// The user's slots are variables. Each holds the id of an item that he wears, or the class of a role that he assigned.
public partial class GameUser
{
    const int Slots = 999;

    public Item? GetItemByField(int field) => GetEquipItemByField(field);

    public Item? GetEquipItemByField(int field) =>
        mVar.GetVariableByItemField(field) is { } slot ? mPackage.FindByID(slot.src.Val64) : null;

    public List<Item> GetAllEquipItems() => PlayerUtils.WornItems(mVar, mPackage, 1, Slots);

    /// <summary>The items worn in a range of slots. An empty slot gives null, unless bSkipNull is set.</summary>
    public List<Item?> GetEquipItems(int fieldmin, int fieldmax, bool bSkipNull)
    {
        if (bSkipNull)
            return [.. PlayerUtils.WornItems(mVar, mPackage, fieldmin, fieldmax)];

        var items = new List<Item?>();
        for (int field = fieldmin; field <= fieldmax; field++)
            items.Add(GetEquipItemByField(field));
        return items;
    }

    public List<Item> GetUnEquipItemsBySubClass(int subcls_min, int subcls_max)
    {
        var worn = new HashSet<long>();
        foreach (var slot in mVar.GetVarListByItemFieldRange(1, Slots))
            worn.Add(slot.src.Val64);
        var free = new List<Item>();
        for (int i = 0; i < mPackage.Count; i++)
        {
            if (mPackage.At(i) is not { pro: { } row } item)
                continue;
            if (row.Subclass >= subcls_min && row.Subclass <= subcls_max && !worn.Contains(item.id))
                free.Add(item);
        }
        return free;
    }

    /// <summary>
    /// The items of these subclasses that are in none of the user's own slots and have as many stars as the given item.
    /// That item itself is left out.
    /// </summary>
    public List<Item> GetUnEquipItemsBySubClassAndLibrateLevelEqualToCurItem(Item it, int subcls_min, int subcls_max)
    {
        int? stars = it.FindAttrByType(ATTR_UPGRADE_STAR)?.lvl;
        return GetUnEquipItemsBySubClass(subcls_min, subcls_max)
            .FindAll(item => item.id != it.id && item.FindAttrByType(ATTR_UPGRADE_STAR)?.lvl == stars);
    }

    public GameRole? GetRoleAssignByField(int f) =>
        mVar.GetVariableByItemField(f) is { } slot ? lstRoles.FindByClass(slot.src.Val32) : null;

    /// <summary>The slot in which the item is worn, 0 for none.</summary>
    public int GetItemField(Item itm) => PlayerUtils.FieldOf(mVar, itm);
}
