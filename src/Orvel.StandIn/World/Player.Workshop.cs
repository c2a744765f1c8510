using Google.Protobuf.Collections;

namespace Orvel.StandIn;

// What a player does with the things he has: wear, lock, use, upgrade, combine.
sealed partial class Player
{
    /// <summary>Puts an item into a field of the user, a role or another item, or empties the field.</summary>
    [CarriesOut(EVENT_ITEM_ARM, EVENT_ITEM_UNARM)]
    int Arm(Entity.Event evt)
    {
        var item = evt.Idx == EVENT_ITEM_ARM ? ItemOf(evt.Arg64) : null;
        if (evt.Idx == EVENT_ITEM_ARM && item == null)
            return RC_ITEM_NOT_FOUND;

        long owner = evt.Pid == 0 ? Id : evt.Pid;
        if (VariablesOf(owner) is not { } variables)
            return RC_ROLE_NOT_FOUND;
        if (evt.ArgA is < 1 or >= VARIABLE_SEGMENT_SIZE)
            return RC_COMMON_INVALID_REQUEST;
        if (item != null && RoleOf(owner) is { } role && !Fits(item, role, evt.ArgA))
            return RC_ITEM_INVALID_SUBCLASS;

        int slot = VARIABLE_SEGMENT_ITEM_ARMED + evt.ArgA;
        SetVariable(variables, owner, slot, item?.Idx ?? 0, item?.Id ?? 0, "", evt.Idx);
        UpdateRoles(evt.Idx);
        return RC_OK;
    }

    bool Fits(Entity.Item item, Entity.Role role, int field) =>
        Tables.Item(item.Idx) is { } row && row.FieldDef == field && (row.Cls == 0 || row.Cls == role.Cls);

    RepeatedField<Entity.Variable>? VariablesOf(long owner) =>
        owner == Id ? Record.Variable : RoleOf(owner)?.Variable ?? ItemOf(owner)?.Variable;

    [CarriesOut(EVENT_ITEM_LOCK, EVENT_ITEM_UNLOCK)]
    int Lock(Entity.Event evt)
    {
        if (ItemOf(evt.Pid) is not { } item)
            return RC_ITEM_NOT_FOUND;

        item.Status = evt.Idx == EVENT_ITEM_LOCK ? OBJECT_STATUS_LOCKED : OBJECT_STATUS_NONE;
        ChangeItem(item, 0, evt.Idx);
        return RC_OK;
    }

    /// <summary>Uses up items of one kind, and gives the rewards that the table has for using it.</summary>
    [CarriesOut(EVENT_ITEM_USE)]
    int Use(Entity.Event evt)
    {
        if (evt.ArgB is < 1 or > MostAtOnce)
            return RC_ITEM_INVALID_NUMBER;
        if (!Tables.Group(EVENT_ITEM_USE, evt.ArgA, 0).Any())
            return RC_ITEM_INVALID_SUBCLASS;
        if (!Take(evt.ArgA, evt.ArgB, evt.Idx))
            return RC_ITEM_LESS;

        for (int i = 0; i < evt.ArgB; i++)
            GiveGroup(EVENT_ITEM_USE, evt.ArgA, 0, evt.Idx);
        return RC_OK;
    }

    /// <summary>Raises an attribute of an item or hero by one level, as a row of the upgrade table says.</summary>
    [CarriesOut(EVENT_ITEM_UPGRADE)]
    int Upgrade(Entity.Event evt)
    {
        var step = Tables.Upgrades.FirstOrDefault(row => row.Id == evt.ArgA);
        var item = ItemOf(evt.Arg64);
        var role = RoleOf(evt.Arg64);
        var attributes = item?.Attr ?? role?.Attr;
        if (step == null || attributes == null)
            return RC_ITEM_NOT_FOUND;

        int kind = item?.Idx ?? role!.Cls;
        var attr = AttrOf(attributes, step.Type);
        int level = Math.Max(attr?.Lvl ?? 0, 1);
        if ((Tables.Map(kind, step.Type)?.CostIdx ?? kind) != step.Idx || level != Math.Max(step.Lvl, 1))
            return RC_COMMON_INVALID_REQUEST;
        if (step.LimitAttr != 0 && (AttrOf(attributes, step.LimitAttr)?.Lvl ?? 0) < step.LimitLvl)
            return RC_ITEM_LEVEL_LESS;
        if (step.VarIdx != 0 && VariableOf(step.VarIdx) < step.VarVal)
            return RC_ITEM_LEVEL_LESS;
        if (!TakeAll(CostsOf(step), evt.Idx))
            return RC_COST_LESS;

        if (attr == null)
        {
            attr = NewAttr(evt.Arg64, step.Type, level);
            attributes.Add(attr);
        }

        attr.Lvl = level + 1;
        attr.Stamp = Now;
        FillGains(attr, kind);
        Push(evt.Idx, OBJECT_ATTR, attr);
        UpdateRoles(evt.Idx);
        return RC_OK;
    }

    static (int Kind, int Count)[] CostsOf(UpgradeBaseRow step) =>
        [
            (step.CostFixIdxA, step.CostFixNumA),
            (step.CostFixIdxB, step.CostFixNumB),
            (step.CostFixIdxC, step.CostFixNumC),
            (step.CostFixIdxD, step.CostFixNumD),
            (step.CostFixIdxE, step.CostFixNumE),
            (step.CostFixIdxF, step.CostFixNumF),
        ];

    /// <summary>Fills the attributes of all items again, since the tables may have changed.</summary>
    void RefreshGear()
    {
        foreach (var item in Record.Item)
        foreach (var attr in item.Attr)
            FillGains(attr, item.Idx);
    }

    /// <summary>
    /// Fills an attribute with the values that the table has for its level and this kind of item or hero.
    /// </summary>
    void FillGains(Entity.Attr attr, int kind)
    {
        int group = Tables.Map(kind, attr.Type)?.AttrIdx ?? kind;
        attr.Item.Clear();
        foreach (var (gain, val) in Tables.GainsOf(group, attr.Type, attr.Lvl))
            AddTo(attr.Item, gain, val);
    }

    /// <summary>
    /// Makes the first result of a recipe. Refuses if the player already has one and it cannot be stacked.
    /// </summary>
    [CarriesOut(EVENT_ITEM_TRANSFORM)]
    int Combine(Entity.Event evt)
    {
        if (Tables.Recipes.FirstOrDefault(row => row.Id == evt.ArgA) is not { } recipe)
            return RC_COMMON_CONFIG_NOT_FOUND;
        if (Tables.Item(recipe.DstIdxA)?.MaxStack == 1 && CountOf(recipe.DstIdxA) > 0)
            return RC_ITEM_LIMIT_REACHED;
        if (!TakeAll(CostsOf(recipe), evt.Idx))
            return RC_COST_LESS;

        Give(recipe.DstIdxA, recipe.DstNumA1, evt.Idx);
        return RC_OK;
    }

    static (int Kind, int Count)[] CostsOf(ItemTransformRow recipe) =>
        [
            (recipe.SrcIdx, recipe.SrcNum),
            (recipe.SrcIdxA, recipe.SrcNumA),
            (recipe.SrcIdxB, recipe.SrcNumB),
            (recipe.SrcIdxC, recipe.SrcNumC),
            (recipe.SrcIdxD, recipe.SrcNumD),
            (recipe.SrcIdxE, recipe.SrcNumE),
        ];
}
