namespace Orvel;

/// <summary>
/// The bag of a user. It takes the items that the server pushes, notifies its listeners, and at once uses items that
/// are meant to be used automatically.
/// </summary>
public sealed class ItemPackage : ItemContainer
{
    public enum eItemEventResult
    {
        none,
        add,
        update,
        remove,
    }

    /// <summary>
    /// One change. After an update, itm is the item in the bag, and itm_old a copy of it from before. After a removal,
    /// itm is what the server sent, and itm_old the removed item.
    /// </summary>
    public sealed class PackageEvent
    {
        public int tag;
        public int evt;
        public int result;
        public Item itm = null!;
        public Item? itm_old;

        public int idx => itm.idx;
        public int DeltaNum => int.CreateSaturating(itm.num_in_package - (itm_old?.num_in_package ?? 0));

        public override string ToString() =>
            (eItemEventResult)result switch
            {
                eItemEventResult.remove => $"ItemRemove: {itm_old}-{itm_old!.id}",
                eItemEventResult.update => $"ItemUpdate: {itm_old}-{itm}-{itm.id}",
                eItemEventResult.add => $"ItemAdd: {itm.name_count}-{itm.id}",
                _ => "ItemEv??",
            };
    }

    /// <summary>Hears of each change that the server pushes.</summary>
    public interface Listener
    {
        void OnPackageEvent(PackageEvent ev);
    }

    /// <summary>Passes changes on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnPackageEvent(PackageEvent ev) => NotifyLua("OnPackageEvent", ScriptUtils.GetParams1(ev));
    }

    public readonly ListenerList<Listener> lstListener = new();

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public long GetGoldNum() => GetItemNum(ITEM_GOLD);

    public int GetExpNum() => int.CreateSaturating(GetItemNum(ITEM_EXP));

    public int GetYBNum() => int.CreateSaturating(GetItemNum(ITEM_YUANBAO) + GetItemNum(ITEM_YUANBAO_RMB));

    public int GetEnergyNum() => int.CreateSaturating(GetItemNum(ITEM_STRENGTH));

    /// <summary>
    /// Takes a pushed item. An item that is in the bag already stays the same object and gets the new record, so that
    /// references to it stay valid. Attributes, variables and costs that come inside the record are then ignored.
    /// </summary>
    public bool AddUpdateItem(Item item, bool bNotify, int evt, int tag)
    {
        item.UnPackRawData();
        var ev = new PackageEvent
        {
            itm = item,
            evt = evt,
            tag = tag,
            result = (int)eItemEventResult.add,
        };
        var held = FindByID(item.id);
        if (held == null)
        {
            if (item.num > 0)
                lstItem.Add(item);
        }
        else if (item.num <= 0)
        {
            lstItem.Remove(held);
            ev.itm_old = held;
            ev.result = (int)eItemEventResult.remove;
        }
        else
        {
            ev.itm_old = (Item)held.Clone();
            ev.itm = held;
            ev.result = (int)eItemEventResult.update;
            held.UpdateItemSrc(item.src);
        }

        LogMgr.Log(LogMgr.LOG_FUNCTION, $"{ev}");
        if (bNotify)
        {
            lstListener.Tell(ev, static (listener, change) => listener.OnPackageEvent(change));
            Track(ev);
        }
        _PostProcItemUpdate(item);
        return true;
    }

    public string TagToMethod(PackageEvent evt) =>
        evt.evt == EVENT_ITEM_UPGRADE
            ? "TalentUp"
            : evt.tag switch
            {
                1 => "Work",
                2 => "Energy",
                3 => "Revive",
                _ => "PassLevel",
            };

    void Track(PackageEvent ev)
    {
        int delta = ev.itm.src.Delta;
        if (delta == 0)
            return;

        bool coins = ev.idx == ITEM_GOLD;
        var record = new FunctionParamSet();
        record.Set("event", (delta > 0 ? "vq_get_" : "vq_cost_") + (coins ? "coins" : "item"));
        record.Set(coins ? "coin_type" : "item_type", (ev.itm.pro?.Cls ?? 0).ToString());
        if (!coins)
            record.Set("item_name", ev.itm.name);
        record.Set(coins ? "coin_num" : "item_num", int.CreateSaturating(Math.Abs((long)delta)));
        if (coins)
            record.Set("coin_left", ev.itm.num);
        record.Set("method", TagToMethod(ev));
        PlatformInterface.SetTrackData(record);
    }

    /// <summary>Has the server use the item, if its kind is meant to be used automatically.</summary>
    static void _PostProcItemUpdate(Item itm)
    {
        if (itm.num_in_package > 0 && itm.pro?.Type == ITEM_CLASS_USABLE_AUTO_CLIENT)
            GameSend.SendEvent2(EVENT_ITEM_USE, itm.idx, int.CreateSaturating(itm.num));
    }
}
