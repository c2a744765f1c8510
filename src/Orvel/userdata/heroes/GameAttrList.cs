namespace Orvel;

/// <summary>The attribute records of a user or role, one for each type.</summary>
public sealed class GameAttrList
{
    public enum eEventResult
    {
        none,
        attr_update,
    }

    /// <summary>One record that the server has pushed, new or not.</summary>
    public sealed class AttrUpdateEvent
    {
        public int nEvt;
        public int nResult;
        public GameAttr attr = null!;
        public int type => attr.type;
        public int idx => attr.idx;
    }

    /// <summary>Hears of each record that the server pushes.</summary>
    public interface Listener
    {
        void OnAttrEvent(AttrUpdateEvent ev);
    }

    /// <summary>Passes changes on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnAttrEvent(AttrUpdateEvent ev) => NotifyLua("OnAttrUpdate", ScriptUtils.GetParams1(ev));
    }

    readonly ListenerList<Listener> lstListener = new();
    readonly List<GameAttr> lstAttr = [];

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public int Count => lstAttr.Count;

    public GameAttr At(int i) => lstAttr[i];

    public void Clear() => lstAttr.Clear();

    public GameAttr? FindByType(int tp)
    {
        for (int i = 0; i < lstAttr.Count; i++)
            if (lstAttr[i].type == tp)
                return lstAttr[i];
        return null;
    }

    public List<GameAttr> FindByTypeRange(int tpmin, int tpmax) =>
        lstAttr.FindAll(attr => attr.type >= tpmin && attr.type <= tpmax);

    public GameAttr? FindByIdx(int idx) => lstAttr.Find(attr => attr.idx == idx);

    public GameAttr? FindByID(long id) => lstAttr.Find(attr => attr.src.Id == id);

    public GameAttr? TotalAttr() => FindByType(ATTR_TOTAL);

    public int GetLvl(int tp) => FindByType(tp)?.lvl ?? 0;

    /// <summary>Replaces the whole record; nothing but the level is left of it.</summary>
    public void SetLvl(int tp, int lvl) => AddUpdate(GameAttr.CreateTempAttr(tp, lvl), false, 0);

    /// <summary>
    /// Adds a record. If there is a node of the same type already, that node takes over the record. Listeners are
    /// notified even if the record is equal to the old one.
    /// </summary>
    public void AddUpdate(GameAttr attr, bool bNotify, int evt)
    {
        var held = FindByType(attr.type);
        if (held != null)
            held.src = attr.src;
        else
            lstAttr.Add(attr);
        if (!bNotify)
            return;

        var change = new AttrUpdateEvent
        {
            nEvt = evt,
            nResult = (int)eEventResult.attr_update,
            attr = held ?? attr,
        };
        lstListener.Tell(change, static (listener, ev) => listener.OnAttrEvent(ev));
    }
}
