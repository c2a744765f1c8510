namespace Orvel.StandIn;

sealed partial class Player
{
    [CarriesOut(EVENT_ITEM_BUY)]
    int Buy(Entity.Event evt)
    {
        var offer = Tables.Offers.FirstOrDefault(row => row.Id == evt.ArgA);
        var times = Math.Clamp(evt.ArgB, 1, 1000);
        if (offer == null)
            return RC_ITEM_BUY_NOT_FOUND;
        if (offer.VarIdx != 0 && offer.VarNum > 0 && TodayOf(offer.VarIdx) + (long)times > offer.VarNum)
            return RC_ITEM_BUY_LIMIT_REACHED;
        if (!Take(offer.SrcIdx, (long)offer.SrcNum * times, evt.Idx))
            return RC_COST_LESS;

        if (offer.VarIdx != 0)
            SetVariable(Record.Variable, Id, offer.VarIdx, TodayOf(offer.VarIdx) + times, 0, "", evt.Idx);
        Give(offer.DstIdx, (long)Math.Max(offer.DstNum, 1) * times, evt.Idx);
        return RC_OK;
    }

    /// <summary>Buys one more of a daily counter, at the price of that purchase.</summary>
    [CarriesOut(EVENT_VARIABLE_BUY)]
    int BuyVariable(Entity.Event evt)
    {
        var times = TodayOf(evt.ArgA);
        var rule = Tables.Events.FirstOrDefault(row => row.Evt == evt.Idx && row.ArgA == evt.ArgA && row.ArgB == times);
        var price = Tables
            .Variables.Where(row => row.Idx == evt.ArgA && row.VarIdx == -1 && row.VarVal <= times)
            .MaxBy(row => row.VarVal);
        if (rule == null || price == null || evt.ArgB != times)
            return RC_VARIABLE_BUY_INVALIABLE;
        if (!Take(ITEM_YUANBAO, price.Val, evt.Idx))
            return RC_COST_LESS;

        SetVariable(Record.Variable, Id, evt.ArgA, times + 1, 0, "", evt.Idx);
        if (rule.PostEvt == EVENT_ITEM_ADD)
            Give(rule.PostArgA, rule.PostArgB, evt.Idx);
        return RC_OK;
    }

    /// <summary>Uses up items; what they give are the rewards of this event for their kind.</summary>
    [CarriesOut(EVENT_ITEM_USE)]
    int Use(Entity.Event evt)
    {
        var times = Math.Clamp(evt.ArgB, 1, 1000);
        if (!Take(evt.ArgA, times, evt.Idx))
            return RC_ITEM_LESS;

        for (; times > 0; times--)
            GiveGroup(EVENT_ITEM_USE, evt.ArgA, 0, evt.Idx);
        return RC_OK;
    }

    /// <summary>Raises an attribute of an item or hero by one level, as a row of the upgrade table says.</summary>
    [CarriesOut(EVENT_ITEM_UPGRADE)]
    int Upgrade(Entity.Event evt)
    {
        var row = Tables.Upgrades.FirstOrDefault(row => row.Id == evt.ArgA);
        var item = Record.Item.FirstOrDefault(item => item.Id == evt.Arg64);
        var role = Record.Role.FirstOrDefault(role => role.Id == evt.Arg64);
        var attributes = item?.Attr ?? role?.Attr;
        if (row == null || attributes == null)
            return RC_ITEM_NOT_FOUND;

        var kind = item?.Idx ?? role!.Cls;
        var map = Tables.Map(kind, row.Type);
        var attr = AttrOf(attributes, row.Type);
        if ((map?.CostIdx ?? kind) != row.Idx || Math.Max(attr?.Lvl ?? 0, 1) != Math.Max(row.Lvl, 1))
            return RC_COMMON_INVALID_REQUEST;
        if (row.LimitAttr != 0 && (AttrOf(attributes, row.LimitAttr)?.Lvl ?? 0) < row.LimitLvl)
            return RC_ITEM_LEVEL_LESS;
        if (row.VarIdx != 0 && VariableOf(row.VarIdx) < row.VarVal)
            return RC_ITEM_LEVEL_LESS;

        var costs = new (int Kind, int Count)[]
        {
            (row.CostFixIdxA, row.CostFixNumA),
            (row.CostFixIdxB, row.CostFixNumB),
            (row.CostFixIdxC, row.CostFixNumC),
            (row.CostFixIdxD, row.CostFixNumD),
            (row.CostFixIdxE, row.CostFixNumE),
            (row.CostFixIdxF, row.CostFixNumF),
        };
        var sums = costs
            .Where(cost => cost.Kind != 0 && cost.Count > 0)
            .GroupBy(cost => cost.Kind, cost => (long)cost.Count)
            .Select(group => (group.Key, Sum: group.Sum()))
            .ToArray();
        if (sums.Any(cost => CountOf(cost.Key) < cost.Sum))
            return RC_COST_LESS;

        foreach (var (cost, count) in sums)
            TakeUpTo(cost, count, evt.Idx);

        if (attr == null)
            attributes.Add(attr = NewAttr(evt.Arg64, row.Type, 1));
        (attr.Lvl, attr.Stamp) = (Math.Max(row.Lvl, 1) + 1, Now);
        attr.Item.Clear();
        foreach (var gain in GainsAt(map?.AttrIdx ?? kind, row.Type, attr.Lvl))
            AddTo(attr.Item, gain.Attr, gain.AttrValMin);
        Push(evt.Idx, OBJECT_ATTR, attr);
        UpdateRoles(evt.Idx);
        return RC_OK;
    }

    IEnumerable<AttrGroupRow> GainsAt(int set, int type, int lvl)
    {
        var rows = Tables.AttrGroups.Where(row => row.Idx == set && row.Type == type && row.Lvl <= lvl).ToArray();
        return rows.Where(row => row.Lvl == rows.Max(other => other.Lvl));
    }
}
