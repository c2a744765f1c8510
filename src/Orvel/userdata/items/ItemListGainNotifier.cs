namespace Orvel;

/// <summary>Collects the items that are gained during a frame, and notifies its listeners of all at once.</summary>
public sealed class ItemListGainNotifier : Singleton<ItemListGainNotifier>, ItemPackage.Listener
{
    /// <summary>Hears of the gains of a frame.</summary>
    public interface Listener
    {
        void OnGainItemList(ItemListGainEvent evt);
    }

    /// <summary>Passes gains on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnGainItemList(ItemListGainEvent evt) => NotifyLua("OnGainItemList", [evt]);
    }

    int nLastGainEvent;
    int nLastGainTag;
    readonly ItemContainer lstLastGainCached = new();
    readonly ListenerList<Listener> lstListener = new();

    public void AddListener(Listener lsn) => lstListener.Add(lsn);

    public void RemoveListener(Listener lsn) => lstListener.Remove(lsn);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void OnPackageEvent(ItemPackage.PackageEvent pev)
    {
        if (pev.DeltaNum < 1)
            return;

        nLastGainEvent = pev.evt;
        nLastGainTag = pev.tag;
        var gained = (Item)pev.itm.Clone();
        gained.src.Num = pev.DeltaNum;
        lstLastGainCached.AppendItem(gained, false);
    }

    /// <summary>Called once a frame: notifies the listeners if anything was gained.</summary>
    public void DoUpdate()
    {
        if (lstLastGainCached.Count == 0)
            return;

        var gains = new List<Item>();
        for (int i = 0; i < lstLastGainCached.Count; i++)
            gains.Add(lstLastGainCached.At(i)!);
        lstLastGainCached.Clear();
        NotifyGainList(new(nLastGainEvent, nLastGainTag, gains));
    }

    public void NotifyGainList(ItemListGainEvent ev) =>
        lstListener.Tell(ev, static (listener, gains) => listener.OnGainItemList(gains));
}
