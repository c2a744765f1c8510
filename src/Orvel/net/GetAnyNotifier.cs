namespace Orvel;

/// <summary>Notifies listeners of the records that the server has pushed, once the user data holds them.</summary>
public static class GetAnyNotifier
{
    /// <summary>Is notified when records have arrived.</summary>
    public interface Listener
    {
        void OnRecvGetAny(GetAnyRes msg);
    }

    /// <summary>Passes the records on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnRecvGetAny(GetAnyRes msg) => NotifyLua("OnGetAny", ScriptUtils.GetParams1(msg));
    }

    static readonly ListenerList<Listener> lstListener = new();

    static GetAnyNotifier() => StaticState.Register(lstListener.Clear);

    public static void AddListener(Listener listener) => lstListener.Add(listener);

    public static void RemoveListener(Listener listener) => lstListener.Remove(listener);

    public static void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public static void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public static void NotifyGetAny(GetAnyRes msg) =>
        lstListener.Tell(msg, static (listener, message) => listener.OnRecvGetAny(message));
}
