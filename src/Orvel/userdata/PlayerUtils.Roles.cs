namespace Orvel;

// Roles, and what they wear.
public static partial class PlayerUtils
{
    /// <summary>Who wears an item, and in which slot.</summary>
    public sealed class RoleEquipQueryResult
    {
        public Item? item;
        public GameRole? role;
        public int field;
    }

    /// <summary>The attributes that a hero takes into a battle. Both fields have the same values.</summary>
    public sealed class HeroAssignAttr
    {
        public GameAttr attrTotal = GameAttr.NewZeroAttr();
        public GameAttr attrMainRoleSolo = GameAttr.NewZeroAttr();
    }

    /// <summary>A bare role of this class, which belongs to nobody.</summary>
    public static GameRole NewGameRoleByCls(int cls) => new(new Entity.Role { Cls = cls });

    public static int VarIdx2Field(int var_idx) => var_idx - VARIABLE_SEGMENT_ITEM_ARMED;

    public static RoleEquipQueryResult QueryRoleEquipByRoleAndField(GameRole role, int field) =>
        new()
        {
            role = role,
            field = field,
            item = role.GetItemByField(field),
        };

    public static RoleEquipQueryResult QueryRoleEquipByItem(GameUser usr, Item item)
    {
        var result = new RoleEquipQueryResult { item = item };
        for (int i = 0; i < usr.lstRoles.Count; i++)
            if (usr.lstRoles.At(i)!.GetAllEquipItems().Exists(worn => worn.id == item.id))
                result.role = usr.lstRoles.At(i);
        result.field = result.role?.GetItemField(item) ?? 0;
        return result;
    }

    public static List<Item> RemoveItemAlreadyEquiped(GameUser usr, int field, List<Item> lst)
    {
        for (int i = 0; i < usr.lstRoles.Count; i++)
            if (usr.lstRoles.At(i)!.GetItemByField(field) is { } worn)
                lst.RemoveAll(item => item.id == worn.id);
        return lst;
    }

    /// <summary>The items in a range of slots, without those that are not in the bag.</summary>
    internal static List<Item> WornItems(GameVariableList slots, ItemPackage bag, int fieldmin, int fieldmax)
    {
        var items = new List<Item>();
        foreach (var slot in slots.GetVarListByItemFieldRange(fieldmin, fieldmax))
            if (bag.FindByID(slot.src.Val64) is { } item)
                items.Add(item);
        return items;
    }

    internal static int FieldOf(GameVariableList slots, Item item)
    {
        for (int i = 0; i < slots.Count; i++)
        {
            var slot = slots.At(i).src;
            int field = VarIdx2Field(slot.Idx);
            if (slot.Val64 == item.id && field is >= 0 and < VARIABLE_SEGMENT_SIZE)
                return field;
        }
        return 0;
    }

    /// <summary>The attributes of the user and of the role together. The rest of the line-up has no effect.</summary>
    public static HeroAssignAttr CalculateAttrByHeroAssign(ModeHeroSkillAssignQueryResult? qHero, GameRole? roleMain)
    {
        var result = new HeroAssignAttr();
        if (roleMain == null)
            return result;

        var solo = result.attrMainRoleSolo;
        solo.lvl = roleMain.RoleLvl;
        solo.AddBy(roleMain.mParentUser?.MainAttr);
        solo.AddBy(roleMain.MainAttr);
        result.attrTotal = (GameAttr)solo.Clone();
        result.attrTotal.src.Type = ATTR_TOTAL;
        return result;
    }

    /// <summary>
    /// By how much the role's items are too strong for its level. Each item of a higher level than the role adds its
    /// attributes, minus those that it would have one level above the role.
    /// </summary>
    public static GameAttr GetAttrPernaltyByRole(GameUser? user, GameRole role)
    {
        var excess = GameAttr.NewZeroAttr();
        foreach (var item in role.GetAllEquipItems())
        {
            if (item.FindAttrByType(ATTR_UPGRADE_LEVEL) is not { } held || role.RoleLvl >= held.lvl)
                continue;
            if (PlayerItemUtils.QueryItemUpgrade(item.idx, ATTR_UPGRADE_LEVEL, role.RoleLvl).upattrconf is not { } due)
                continue;

            excess.AddBy(held);
            excess.SubBy(due.GetConstAttr());
        }
        return excess;
    }

    const int FirstMainClass = 101;

    /// <summary>The index of the variable for the bond between two heroes, who may be given in either order.</summary>
    public static int RoleClsToJBVarIdx(int cls1, int cls2) =>
        VARIABLE_SECTOR_ROLE_JB + 100 * (Math.Min(cls1, cls2) - FirstMainClass) + Math.Max(cls1, cls2);
}
