namespace Orvel.StandIn;

sealed partial class Player
{
    /// <summary>Seconds in which one unit of energy comes back.</summary>
    const int EnergySeconds = 300;

    /// <summary>The index of the rows in the variable table that limit the energy by level.</summary>
    const int EnergyByLevel = 100000001;

    /// <summary>A chance of 100 %; chances are in ten thousandths.</summary>
    const int Certain = 10000;

    /// <summary>
    /// The most items that are given at once if they cannot be stacked. A wrong number in a table could ask for
    /// millions.
    /// </summary>
    const int MostPieces = 10000;

    Entity.Item? ItemOf(long id) => Record.Item.FirstOrDefault(item => item.Id == id);

    Entity.Role? RoleOf(long id) => Record.Role.FirstOrDefault(role => role.Id == id);

    long CountOf(int kind) => Record.Item.Where(item => item.Idx == kind).Sum(item => item.Num);

    /// <summary>Gives the player items. Experience also goes towards his level and the levels of his heroes.</summary>
    void Give(int kind, long count, int evt)
    {
        var row = Tables.Item(kind);
        if (count <= 0 || kind == 0)
            return;

        if (row?.MaxStack == 1)
        {
            for (long left = Math.Min(count, MostPieces); left > 0; left--)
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
            Stamp = Now,
        };
        if (Tables.Map(kind, ATTR_UPGRADE_LEVEL) != null)
        {
            var level = NewAttr(item.Id, ATTR_UPGRADE_LEVEL, 1);
            FillGains(level, kind);
            item.Attr.Add(level);
        }

        Record.Item.Add(item);
        ChangeItem(item, count, evt);
        return item;
    }

    void ChangeItem(Entity.Item item, long by, int evt)
    {
        // The stamp of energy is the time at which its next unit began to come back, so it stays.
        bool isEnergy = item.Idx == ITEM_STRENGTH;
        item.Num += by;
        if (!isEnergy)
            item.Stamp = Now;
        item.Delta = (int)Math.Clamp(by, int.MinValue, int.MaxValue);
        Push(evt, OBJECT_ITEM, item);
        item.Delta = 0;
        if (item.Num <= 0 && !isEnergy)
            Record.Item.Remove(item);
    }

    /// <summary>Takes this many items, or none if there are fewer.</summary>
    bool Take(int kind, long count, int evt)
    {
        if (kind == 0 || count <= 0)
            return true;
        if (CountOf(kind) < count)
            return false;

        TakeUpTo(kind, count, evt);
        return true;
    }

    /// <summary>Takes all the costs, or none of them. Several may be of the same kind.</summary>
    bool TakeAll((int Kind, int Count)[] costs, int evt)
    {
        var sums = costs
            .Where(cost => cost.Kind != 0 && cost.Count > 0)
            .GroupBy(cost => cost.Kind, cost => (long)cost.Count)
            .ToDictionary(group => group.Key, group => group.Sum());
        if (sums.Any(cost => CountOf(cost.Key) < cost.Value))
            return false;

        foreach (var (kind, count) in sums)
            TakeUpTo(kind, count, evt);
        return true;
    }

    void TakeUpTo(int kind, long count, int evt)
    {
        foreach (var item in Record.Item.Where(item => item.Idx == kind).ToArray())
        {
            long part = Math.Min(count, item.Num);
            if (part <= 0)
                return;

            ChangeItem(item, -part, evt);
            count -= part;
        }
    }

    /// <summary>
    /// Gives the rows of a reward group. A weight from 1 to 9999 is a row's chance; all other rows are certain.
    /// </summary>
    void GiveGroup(int group, int a, int b, int evt)
    {
        foreach (var row in Tables.Group(group, a, b))
        {
            if (row.Weight is > 0 and < Certain && Random.Shared.Next(Certain) >= row.Weight)
                continue;

            Give(row, evt);
        }
    }

    void Give(ItemGroupRow row, int evt)
    {
        int most = Math.Max(row.ItemNumMin, row.ItemNumMax);
        Give(row.ItemIdx, Random.Shared.NextInt64(row.ItemNumMin, most + 1L), evt);
    }

    /// <summary>
    /// Energy comes back by time up to this limit. The variable table has it by the player's level. Without a row
    /// there, the limit of the energy item is used.
    /// </summary>
    int EnergyLimit
    {
        get
        {
            var forLevel = Tables.Variables.LastOrDefault(row =>
                row.Idx == EnergyByLevel && row.VarIdx == VARIABLE_USER_LEVEL && Level >= row.VarVal
            );
            return forLevel?.Val ?? Tables.Item(ITEM_STRENGTH)?.MaxRecover ?? 0;
        }
    }

    /// <summary>
    /// Gives the energy that has come back by time, up to <see cref="EnergyLimit"/>. A player without an energy item
    /// gets an empty one, and the time counts from then on.
    /// </summary>
    public void RecoverEnergy(int evt)
    {
        int ceiling = EnergyLimit;
        var energy = Record.Item.FirstOrDefault(item => item.Idx == ITEM_STRENGTH);
        if (energy == null)
        {
            energy = new Entity.Item
            {
                Id = world.NewId(),
                Idx = ITEM_STRENGTH,
                Pid = Id,
                Createtime = Now,
                Stamp = Now,
            };
            Record.Item.Add(energy);
            return;
        }
        // With enough energy, no unit is on its way. A stamp in the future is from before the clock was put back.
        if (energy.Num >= ceiling || energy.Stamp > Now)
            energy.Stamp = Now;
        int back = (Now - energy.Stamp) / EnergySeconds;
        if (back == 0)
            return;

        energy.Stamp += back * EnergySeconds;
        ChangeItem(energy, Math.Min(back, ceiling - energy.Num), evt);
    }
}
