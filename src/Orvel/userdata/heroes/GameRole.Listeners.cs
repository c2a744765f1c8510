/*
 * Tells listeners when an item or ability slot of a role changes. OnVariableEvent receives changes
 * of the role's variables, picks out those of slots, finds the item in the owner's bag and passes
 * it to _NotifyItemFieldUpdate, which informs script and C# listeners alike. Without an owner
 * there is no bag to search, so OnVariableEvent then reports nothing.
 */
namespace Orvel;

public partial class GameRole
{
    public enum eGameRoleEventType
    {
        none,
        item_field_update = 2,
    }

    /// <summary>A slot of the role was filled, emptied or changed.</summary>
    public sealed class GameRoleEvent
    {
        public int nEvent;
        public GameVariable gvar = null!;
        /// <summary>
        /// Null if a slot was emptied and its former item is not in the bag.
        /// </summary>
        public Item? itm;
    }

    /// <summary>Hears of changes of the equipment.</summary>
    public interface Listener
    {
        void OnRoleEvent(GameRoleEvent ev);
    }

    /// <summary>Passes changes on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnRoleEvent(GameRoleEvent ev) => NotifyLua("OnRoleEvent", ScriptUtils.GetParams1(ev));
    }

    readonly ListenerList<Listener> lstListener = new();

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    /// <summary>Notifies the listeners when the changed variable is a slot for an item or ability.</summary>
    public virtual void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        // One unbroken range up to the end of the ability segment, so an index lying between the
        // two segments passes too.
        bool isField =
            ev.idx is >= VARIABLE_SEGMENT_ITEM_ARMED and < VARIABLE_SEGMENT_ABILITY_ARMED + VARIABLE_SEGMENT_SIZE;
        if (!isField || mParentUser == null)
            return;

        // An emptied slot holds 0, so the id it held before is looked up instead, and listeners
        // learn which item came off.
        long now = ev.var.src.Val64;
        var item = mParentUser.mPackage.FindByID(now != 0 ? now : ev.var_old?.src.Val64 ?? 0);
        // A filled slot whose item is not in the bag is only logged; listeners hear nothing of it.
        if (now != 0 && item == null)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"Item not found whene field updated:{now}", true);
        else
            _NotifyItemFieldUpdate(item, ev.var);
    }

    public void _NotifyItemFieldUpdate(Item? itm, GameVariable gvar) =>
        lstListener.Tell(
            new GameRoleEvent
            {
                nEvent = (int)eGameRoleEventType.item_field_update,
                gvar = gvar,
                itm = itm,
            },
            static (listener, ev) => listener.OnRoleEvent(ev)
        );
}
