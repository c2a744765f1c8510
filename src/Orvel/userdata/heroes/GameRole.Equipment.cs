namespace Orvel;

// What a role wears stands in its variables: one for each slot, with the id of an item in the owner's bag.
public partial class GameRole
{
    const int Slots = (int)ClientDef.ItemField.ITEM_FIELD_ROLE_END;

    /// <summary>
    /// The item in a slot. An expired item counts as missing, and the server is asked to take it off.
    /// </summary>
    public Item? GetItemByField(int field)
    {
        if (mParentUser == null || mVar.GetVariableByItemField(field) is not { } slot)
            return null;
        if (mParentUser.mPackage.FindByID(slot.src.Val64) is not { } item)
            return null;
        if (item.src.Expiretime < 1 || item.src.Expiretime > GameTime.CurServerTime)
            return item;

        GameSend.SendRoleUnarmItemByField(this, field);
        return null;
    }

    public List<Item> GetAllEquipItems() => GetEquipItems(1, Slots, true);

    /// <summary>The items worn in a range of slots. Empty slots are always skipped; bSkipNull has no effect.</summary>
    public List<Item> GetEquipItems(int fieldmin, int fieldmax, bool bSkipNull) =>
        mParentUser == null ? [] : PlayerUtils.WornItems(mVar, mParentUser.mPackage, fieldmin, fieldmax);

    /// <summary>The slot in which the item is worn, 0 for none.</summary>
    public int GetItemField(Item itm) => PlayerUtils.FieldOf(mVar, itm);
}
