/*
 * Keeps variables in a flat list and finds them by scanning for src.Idx. The writing methods here
 * all end in AddUpdate, which keeps one node for each index. With bNotify it tells the listeners
 * once the list already holds the new value; the SetVar methods go through Set, which passes
 * false.
 */
using Google.Protobuf;

namespace Orvel;

/// <summary>The variables of one owner, one for each index.</summary>
public sealed class GameVariableList
{
    public enum eEventResult
    {
        none,
        val_add,
        val_update,
    }

    /// <summary>One change: the node as it is now, and the record that it replaced.</summary>
    public sealed class VarUpdateEvent
    {
        public int nEvt;
        /// <summary>
        /// An eEventResult as a number: 1 for val_add, 2 for val_update.
        /// </summary>
        public int nResult;
        public GameVariable var = null!;
        /// <summary>
        /// A separate node around the replaced record; null if the index was new.
        /// </summary>
        public GameVariable? var_old;
        public int idx => var.src.Idx;
    }

    /// <summary>Hears of each change that the server pushes.</summary>
    public interface Listener
    {
        void OnVariableEvent(VarUpdateEvent ev);
    }

    /// <summary>Passes changes on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnVariableEvent(VarUpdateEvent ev) => NotifyLua("OnVarUpdate", ScriptUtils.GetParams1(ev));
    }

    public readonly ListenerList<Listener> lstListener = new();
    readonly List<GameVariable> lstVal = [];

    public int Count => lstVal.Count;

    public GameVariable At(int i) => lstVal[i];

    /// <summary>The list itself, not a copy.</summary>
    public List<GameVariable> GetAllVars() => lstVal;

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    /// <summary>
    /// Adds a variable. If there is a node with the same index already, that node takes over the record. An equal
    /// record changes nothing.
    /// </summary>
    public void AddUpdate(GameVariable gval, int evt, bool bNotify)
    {
        var held = FindByIdx(gval.src.Idx);
        // Taken before the update, because the held node itself shows the new record afterwards.
        var before = held?.src;
        // Protobuf compares field by field, so a record that differs only in its stamp still
        // counts as a change.
        if (before != null && before.Equals(gval.src))
            return;

        // The held node stays in the list, so whoever keeps a reference to it sees the new value.
        // Of gval only the record is used then.
        if (held != null)
            held.UpdateVariable(gval.src);
        else
            lstVal.Add(gval);
        if (!bNotify)
            return;

        // Example: index 7 is held with Val32 3 and a record with 5 arrives. Then var is the held
        // node, now with 5, var_old is a new node with 3, and nResult is 2.
        var change = new VarUpdateEvent
        {
            nEvt = evt,
            var = held ?? gval,
            nResult = (int)(held == null ? eEventResult.val_add : eEventResult.val_update),
            var_old = before == null ? null : new GameVariable(before),
        };
        lstListener.Tell(change, static (listener, ev) => listener.OnVariableEvent(ev));
    }

    public GameVariable? FindByIdx(int idx)
    {
        for (int i = 0; i < lstVal.Count; i++)
            if (lstVal[i].src.Idx == idx)
                return lstVal[i];
        return null;
    }

    /// <summary>
    /// Local writes leave Id at 0, so a variable overwritten by one is not found by its former id
    /// until a record with that id arrives again.
    /// </summary>
    public GameVariable? FindByID(long id)
    {
        for (int i = 0; i < lstVal.Count; i++)
            if (lstVal[i].src.Id == id)
                return lstVal[i];
        return null;
    }

    /// <summary>
    /// The listeners stay registered and are not told.
    /// </summary>
    public void Clear() => lstVal.Clear();

    /// <summary>
    /// Both ends are included. The result is a new list in the order of arrival, not sorted by
    /// index.
    /// </summary>
    public List<GameVariable> GetVarListByIdxRange(int idxmin, int idxmax) =>
        lstVal.FindAll(v => v.src.Idx >= idxmin && v.src.Idx <= idxmax);

    /// <summary>
    /// The default is only for a missing variable; one that is held with Val32 0 gives 0.
    /// </summary>
    public int GetVariableNum(int idx, int nDef) => FindByIdx(idx)?.src.Val32 ?? nDef;

    public long GetVariableNum64(int idx, long def) => FindByIdx(idx)?.src.Val64 ?? def;

    public int GetVariableStamp(int idx, int def) => FindByIdx(idx)?.src.Stamp ?? def;

    public string GetVariableString(int idx) => FindByIdx(idx)?.src.Val.ToStringUtf8() ?? "";

    /// <summary>
    /// Item fields lie at a fixed offset among the indices: field 0 is at
    /// VARIABLE_SEGMENT_ITEM_ARMED itself, field 3 three further on.
    /// </summary>
    public GameVariable? GetVariableByItemField(int f) => FindByIdx(f + VARIABLE_SEGMENT_ITEM_ARMED);

    public List<GameVariable> GetVarListByItemFieldRange(int fmin, int fmax) =>
        GetVarListByIdxRange(fmin + VARIABLE_SEGMENT_ITEM_ARMED, fmax + VARIABLE_SEGMENT_ITEM_ARMED);

    // Local writes replace the whole record, and do not notify the listeners.
    public void SetVar32(int tp, int val32) => Set(new() { Idx = tp, Val32 = val32 });

    /// <summary>
    /// Example: after SetVar32(7, 5) and then SetVar64(7, 9), GetVariableNum(7, 1) gives 0, since
    /// the second record carries no Val32.
    /// </summary>
    public void SetVar64(int tp, long v64) => Set(new() { Idx = tp, Val64 = v64 });

    public void SetVarString(int tp, string vars) => Set(new() { Idx = tp, Val = ByteString.CopyFromUtf8(vars) });

    /// <summary>
    /// Sets all values in one record, and the stamp as well. The other local setters leave the
    /// stamp at 0.
    /// </summary>
    public void SetVarComplex(int tp, int val32, long val64, string vars) =>
        Set(
            new()
            {
                Idx = tp,
                Val32 = val32,
                Val64 = val64,
                Val = ByteString.CopyFromUtf8(vars),
                Stamp = GameTime.CurServerTime,
            }
        );

    void Set(Entity.Variable record) => AddUpdate(new GameVariable(record), 0, false);
}
