namespace Orvel;

public partial class GameUser
{
    /// <summary>
    /// Notified when the user's level rises or his hero changes, and of pushed records that belong to something below
    /// him, such as a role or an item.
    /// </summary>
    public interface Listener
    {
        void OnUserUpdate(UserDef.UserUpdateEvent uev);
        void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent uev);
    }

    /// <summary>Passes changes on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnUserUpdate(UserDef.UserUpdateEvent uev)
        {
            var record = new FunctionParamSet();
            record.Set("type", "账号等级");
            record.Set("aflev", uev.usr.UserLvl);
            record.Set("event", "vq_levelup");
            PlatformInterface.SetTrackData(record);
            NotifyLua("OnUserUpdate", ScriptUtils.GetParams1(uev));
        }

        public void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent uev) =>
            NotifyLua("OnTreeNodeUpdate", ScriptUtils.GetParams1(uev));
    }

    readonly ListenerList<Listener> lstListener = new();

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void NotifyUserUpdate(UserDef.UserUpdateEvent uev) =>
        lstListener.Tell(uev, static (listener, ev) => listener.OnUserUpdate(ev));

    public void NotifyNodeUpdate(UserDef.UserSubNodeUpdateEvent uev) =>
        lstListener.Tell(uev, static (listener, ev) => listener.OnUserTreeNodeUpdate(ev));

    void Tell(UserDef.eUserUpdateEventResult what) => NotifyUserUpdate(new() { result = (int)what, usr = this });

    /// <summary>The user's own variables have changed.</summary>
    public virtual void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        if (ev.idx == VARIABLE_USER_ROLE_CURRENT)
        {
            AutoSelectCurRole();
            Tell(UserDef.eUserUpdateEventResult.role_change);
        }
        else if (ev.idx == VARIABLE_USER_NAME && src != null)
            src.Name = ev.var.src.Val;
    }

    /// <summary>Notifies the listeners when the user's level rises, but not of the first level that is known.</summary>
    public virtual void OnAttrEvent(GameAttrList.AttrUpdateEvent ev)
    {
        if (ev.type != ATTR_UPGRADE_LEVEL)
            return;

        // Listeners can read the old level from the field, so it changes after they were notified.
        int level = ev.attr.lvl;
        if (nLastNotifyLvl > 0 && nLastNotifyLvl < level)
            Tell(UserDef.eUserUpdateEventResult.lvlup);
        nLastNotifyLvl = level;
    }
}
