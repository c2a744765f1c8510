using Google.Protobuf.Collections;

namespace Orvel.StandIn;

sealed partial class Player
{
    /// <summary>The index of the player's own levels in the upgrade table.</summary>
    const int PlayerLevels = 1001;

    /// <summary>The row of the variable table that holds the highest level.</summary>
    const int TopLevelRow = 501503;

    /// <summary>The weights of attributes in the combat value are in ten thousandths.</summary>
    const int WeightUnit = 10000;

    /// <summary>Critical rates are fractions in the table, and ten thousandths in records.</summary>
    const int RateUnit = 10000;

    /// <summary>
    /// The player's heroes that are still in the hero table. Heroes who were removed from the table stay in the record,
    /// in case they come back.
    /// </summary>
    IEnumerable<Entity.Role> Heroes => Record.Role.Where(IsPlayed);

    bool IsPlayed(Entity.Role role) => Tables.Hero(role.Cls) != null;

    /// <summary>
    /// Adds each missing hero who needs no stage, or whose stage the player has passed. So old players also get heroes
    /// who were added to the table later.
    /// </summary>
    void JoinAllDue(int evt)
    {
        foreach (HeroRow hero in Tables.Heroes)
        {
            bool isDue = hero.JoinsAfter == 0 || HasPassed(hero.JoinsAfter);
            if (isDue && Record.Role.All(role => role.Cls != hero.Cls))
                Join(hero, evt);
        }
    }

    /// <summary>A hero joins at the player's level, with its weapon in hand.</summary>
    void Join(HeroRow hero, int evt)
    {
        var role = new Entity.Role
        {
            Id = world.NewId(),
            Pid = Id,
            Cls = hero.Cls,
            Createtime = Now,
            Stamp = Now,
        };
        var level = NewAttr(role.Id, ATTR_UPGRADE_LEVEL, Level);
        level.Exp = AttrOf(Record.Attr, ATTR_UPGRADE_LEVEL)!.Exp;
        role.Attr.Add(level);
        role.Attr.Add(NewAttr(role.Id, ATTR_TOTAL, 0));
        Record.Role.Add(role);

        // Clients attach a variable to its role, so they must get the role first.
        Push(evt, OBJECT_ROLE, role);
        var weapon = AddItem(hero.Weapon, 1, evt);
        SetVariable(role.Variable, role.Id, VARIABLE_SEGMENT_ITEM_ARMED + 1, weapon.Idx, weapon.Id, "", evt);
        Compute(role);
        Push(evt, OBJECT_ROLE, role);
        UpdateUserTotal(evt);
    }

    void GainExperience(int exp, int evt)
    {
        var own = AttrOf(Record.Attr, ATTR_UPGRADE_LEVEL)!;
        int before = own.Lvl;
        Raise(own, PlayerLevels, exp);
        Push(evt, OBJECT_ATTR, own);
        if (own.Lvl != before)
            SetVariable(Record.Variable, Id, VARIABLE_USER_LEVEL, own.Lvl, 0, "", evt);

        foreach (var role in Record.Role)
        {
            var lvl = AttrOf(role.Attr, ATTR_UPGRADE_LEVEL)!;
            Raise(lvl, Tables.Map(role.Cls, ATTR_UPGRADE_LEVEL)?.CostIdx ?? PlayerLevels, exp);
            if (IsPlayed(role))
                Push(evt, OBJECT_ATTR, lvl);
        }
        UpdateRoles(evt);
    }

    void Raise(Entity.Attr attr, int group, int exp)
    {
        int top = Tables.Variable(TopLevelRow, int.MaxValue);
        attr.Exp += exp;
        attr.Stamp = Now;
        while (attr.Lvl < top)
        {
            var row = Tables.Upgrade(group, ATTR_UPGRADE_LEVEL, attr.Lvl);
            if (row is not { Exp: > 0 } || row.Lvl != attr.Lvl || attr.Exp < row.Exp)
                break;

            attr.Exp -= row.Exp;
            attr.Lvl++;
        }
    }

    void UpdateRoles(int evt)
    {
        foreach (var role in Record.Role)
            if (Compute(role))
                Push(evt, OBJECT_ATTR, AttrOf(role.Attr, ATTR_TOTAL)!);
        UpdateUserTotal(evt);
    }

    /// <summary>
    /// Works out a hero's total attributes and combat value from its level and what it wears; true when they have
    /// changed.
    /// </summary>
    bool Compute(Entity.Role role)
    {
        int lvl = AttrOf(role.Attr, ATTR_UPGRADE_LEVEL)!.Lvl;
        if (Tables.StrengthOf(role.Cls, lvl) is not { } own)
            return false;

        var total = AttrOf(role.Attr, ATTR_TOTAL)!;
        var before = total.Clone();

        total.Item.Clear();
        AddTo(total.Item, ATTR_HP, own.Hp);
        AddTo(total.Item, ATTR_ATK, own.Atk);
        AddTo(total.Item, ATTR_DEF, own.Def);
        AddTo(total.Item, ATTR_CRIR, (int)MathF.Round(own.Crir * RateUnit));
        foreach (var attr in WornBy(role).SelectMany(item => item.Attr).SelectMany(attr => attr.Item))
            AddTo(total.Item, attr.Type, attr.Val);
        total.Combat = WorthOf(total.Item, lvl);
        if (total.Equals(before))
            return false;

        total.Stamp = Now;
        return true;
    }

    IEnumerable<Entity.Item> WornBy(Entity.Role role)
    {
        foreach (var slot in role.Variable)
        {
            int field = slot.Idx - VARIABLE_SEGMENT_ITEM_ARMED;
            if (field is > 0 and < VARIABLE_SEGMENT_SIZE && ItemOf(slot.Val64) is { } item)
                yield return item;
        }
    }

    static void AddTo(RepeatedField<Entity.AttrItem> list, int type, int val)
    {
        var item = list.FirstOrDefault(item => item.Type == type);
        if (item == null)
        {
            item = new Entity.AttrItem { Type = type };
            list.Add(item);
        }
        item.Val += val;
    }

    int WorthOf(IEnumerable<Entity.AttrItem> attributes, int lvl)
    {
        long sum = attributes.Sum(attr =>
            (long)attr.Val * (Tables.Weights.LastOrDefault(row => row.Type == attr.Type && row.Lvl <= lvl)?.Weight ?? 0)
        );
        return (int)Math.Min(sum / WeightUnit, int.MaxValue);
    }

    void UpdateUserTotal(int evt)
    {
        var total = AttrOf(Record.Attr, ATTR_USER)!;
        int combat = Heroes.Sum(role => AttrOf(role.Attr, ATTR_TOTAL)!.Combat);
        if (combat == total.Combat)
            return;

        total.Combat = combat;
        total.Stamp = Now;
        Push(evt, OBJECT_ATTR, total);
    }
}
