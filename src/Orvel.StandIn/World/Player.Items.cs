namespace Orvel.StandIn;

sealed partial class Player
{
    /// <summary>Seconds in which one unit of energy comes back.</summary>
    const int EnergySeconds = 300;

    /// <summary>The rows that tell how much energy each level holds.</summary>
    const int EnergyByLevel = 100000001;

    long CountOf(int kind) => Record.Item.Where(item => item.Idx == kind).Sum(item => item.Num);

    /// <summary>Adds items to the bag; experience also counts for the levels.</summary>
    void Give(int kind, long count, int evt)
    {
        var row = Tables.Item(kind);
        if (count <= 0 || kind == 0)
            return;

        if (row?.MaxStack == 1)
        {
            for (; count > 0; count--)
                AddItem(kind, 1, evt);
            return;
        }
        var item = Record.Item.FirstOrDefault(item => item.Idx == kind);
        if (item == null)
            AddItem(kind, count, evt);
        else
            ChangeItem(item, count, evt);
        if (kind == ITEM_EXP)
            GainExperience((int)Math.Min(count, int.MaxValue), evt);
    }

    Entity.Item AddItem(int kind, long count, int evt)
    {
        var item = new Entity.Item
        {
            Id = world.NewId(),
            Idx = kind,
            Pid = Id,
            Createtime = Now,
        };
        Record.Item.Add(item);
        ChangeItem(item, count, evt);
        return item;
    }

    void ChangeItem(Entity.Item item, long by, int evt)
    {
        item.Num += by;
        item.Stamp = Now;
        item.Delta = (int)Math.Clamp(by, int.MinValue, int.MaxValue);
        Push(evt, OBJECT_ITEM, item);
        item.Delta = 0;
        if (item.Num <= 0)
            Record.Item.Remove(item);
    }

    /// <summary>Takes what is asked for, or nothing at all.</summary>
    bool Take(int kind, long count, int evt)
    {
        if (kind == 0 || count <= 0)
            return true;
        if (CountOf(kind) < count)
            return false;

        TakeUpTo(kind, count, evt);
        return true;
    }

    void TakeUpTo(int kind, long count, int evt)
    {
        foreach (var item in Record.Item.Where(item => item.Idx == kind).ToArray())
        {
            var part = Math.Min(count, item.Num);
            if (part <= 0)
                return;

            ChangeItem(item, -part, evt);
            count -= part;
        }
    }

    /// <summary>Gives the rows of a reward group; weights below 10000 are chances.</summary>
    void GiveGroup(int group, int a, int b, int evt)
    {
        foreach (var row in Tables.Group(group, a, b))
        {
            if (row.Weight is > 0 and < 10000 && Random.Shared.Next(10000) >= row.Weight)
                continue;

            Give(row.ItemIdx, Random.Shared.Next(row.ItemNumMin, Math.Max(row.ItemNumMin, row.ItemNumMax) + 1), evt);
        }
    }

    /// <summary>Higher levels hold more; without a row for the level the limit of the kind counts.</summary>
    int EnergyLimit =>
        Tables
            .Variables.LastOrDefault(row =>
                row.Idx == EnergyByLevel && row.VarIdx == VARIABLE_USER_LEVEL && Level >= row.VarVal
            )
            ?.Val
        ?? Tables.Item(ITEM_STRENGTH)?.MaxRecover
        ?? 0;

    /// <summary>Energy comes back by time, up to the player's limit. An empty store has no record to count from, so it is kept at 0.</summary>
    void RecoverEnergy(int evt)
    {
        var ceiling = EnergyLimit;
        var energy = Record.Item.FirstOrDefault(item => item.Idx == ITEM_STRENGTH);
        if (energy == null)
        {
            Record.Item.Add(
                energy = new Entity.Item
                {
                    Id = world.NewId(),
                    Idx = ITEM_STRENGTH,
                    Pid = Id,
                    Createtime = Now,
                    Stamp = Now,
                }
            );
            return;
        }
        var back = (Now - energy.Stamp) / EnergySeconds;
        if (back <= 0 || energy.Num >= ceiling)
            return;

        ChangeItem(energy, Math.Min(back, ceiling - energy.Num), evt);
    }

    /// <summary>Puts an item into a field of the user, a role or another item, or empties the field.</summary>
    [CarriesOut(EVENT_ITEM_ARM, EVENT_ITEM_UNARM)]
    int Arm(Entity.Event evt)
    {
        var item = evt.Idx == EVENT_ITEM_ARM ? Record.Item.FirstOrDefault(item => item.Id == evt.Arg64) : null;
        if (evt.Idx == EVENT_ITEM_ARM && item == null)
            return RC_ITEM_NOT_FOUND;

        var owner = evt.Pid == 0 ? Id : evt.Pid;
        var variables = VariablesOf(owner);
        if (variables == null)
            return RC_ROLE_NOT_FOUND;

        SetVariable(
            variables,
            owner,
            VARIABLE_SEGMENT_ITEM_ARMED + evt.ArgA,
            item?.Idx ?? 0,
            item?.Id ?? 0,
            "",
            evt.Idx
        );
        UpdateRoles(evt.Idx);
        return RC_OK;
    }

    Google.Protobuf.Collections.RepeatedField<Entity.Variable>? VariablesOf(long owner) =>
        owner == Id
            ? Record.Variable
            : Record.Role.FirstOrDefault(role => role.Id == owner)?.Variable
                ?? Record.Item.FirstOrDefault(item => item.Id == owner)?.Variable;

    [CarriesOut(EVENT_ITEM_LOCK, EVENT_ITEM_UNLOCK)]
    int Lock(Entity.Event evt)
    {
        var item = Record.Item.FirstOrDefault(item => item.Id == evt.Arg64);
        if (item == null)
            return RC_ITEM_NOT_FOUND;

        item.Status = evt.Idx == EVENT_ITEM_LOCK ? OBJECT_STATUS_LOCKED : OBJECT_STATUS_NONE;
        ChangeItem(item, 0, evt.Idx);
        return RC_OK;
    }
}
