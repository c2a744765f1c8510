/*
 * Keeps a user's heroes in one list and tells listeners when one is added or replaced. AddUpdate
 * is the way in: it swaps out the entry with the same id, sorts again and, if asked to, sends one
 * RoleListEvent to the C# and Lua listeners. Look-ups scan that list from the front. Clear empties
 * it without telling the listeners.
 */
namespace Orvel;

/// <summary>The heroes of a user, by id.</summary>
public sealed class RoleList
{
    public enum eRoleListEventResult
    {
        none,
        add,
        update,
    }

    /// <summary>A hero has come, or its record has changed.</summary>
    public sealed class RoleListEvent
    {
        /// <summary>
        /// An eRoleListEventResult as a number; ToString casts it back.
        /// </summary>
        public int result;
        public GameRole role = null!;
        public int RoleCls => role.RoleCls;

        public override string ToString() =>
            (eRoleListEventResult)result switch
            {
                eRoleListEventResult.add => $"RoleAdd: {role.RoleCls}-{role.RoleID}",
                eRoleListEventResult.update => $"RoleUpdate: {role.RoleCls}-{role.RoleID}",
                _ => "ItemEv??",
            };
    }

    /// <summary>Hears of heroes that the server pushes.</summary>
    public interface Listener
    {
        void OnRoleListEvent(RoleListEvent ev);
    }

    /// <summary>Passes changes on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnRoleListEvent(RoleListEvent ev) => NotifyLua("OnRoleListEvent", ScriptUtils.GetParams1(ev));
    }

    readonly ListenerList<Listener> lstListener = new();

    /// <summary>Sorted by id.</summary>
    public readonly List<GameRole> lstRoles = [];

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public int Count => lstRoles.Count;

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison guards both ends: with
    /// 3 heroes, -1 and 3 both give null.
    /// </summary>
    public GameRole? At(int i) => (uint)i < (uint)lstRoles.Count ? lstRoles[i] : null;

    public void Clear() => lstRoles.Clear();

    public GameRole? FindByClass(int nCls) => lstRoles.Find(role => role.RoleCls == nCls);

    public GameRole? FindByID(long id)
    {
        for (int i = 0; i < lstRoles.Count; i++)
            if (lstRoles[i].RoleID == id)
                return lstRoles[i];
        return null;
    }

    public int _SortRoleByID(GameRole a, GameRole b) => a.GetNodeID().CompareTo(b.GetNodeID());

    /// <summary>Adds a hero, or replaces the one with its id. A record with the status "removed" is ignored.</summary>
    public void AddUpdate(GameRole role, bool bNotify)
    {
        if (role.src.Status == OBJECT_STATUS_REMOVED)
            return;

        // Removing before adding keeps ids unique, and whether anything was removed tells an
        // update from an addition.
        bool known = lstRoles.RemoveAll(held => held.RoleID == role.RoleID) > 0;
        lstRoles.Add(role);
        lstRoles.Sort(_SortRoleByID);
        // The list is already up to date here; a silent call skips both the tracking and the
        // listeners.
        if (!bNotify)
            return;

        // The new hero is already counted, so going from 1 to 2 reports "active_second_character".
        // An update leaves the count at 2 and would report it again.
        if (!known)
            Track();
        var change = new RoleListEvent
        {
            result = (int)(known ? eRoleListEventResult.update : eRoleListEventResult.add),
            role = role,
        };
        lstListener.Tell(change, static (listener, ev) => listener.OnRoleListEvent(ev));
    }

    void Track()
    {
        if (Count is not (2 or 3))
            return;

        var record = new FunctionParamSet();
        record.Set("event", Count == 2 ? "active_second_character" : "active_third_character");
        PlatformInterface.SetTrackData(record);
    }
}
