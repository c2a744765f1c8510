namespace Orvel;

/// <summary>
/// Notifies listeners of successful answers to requests. Other players' chat lines arrive in the same form.
/// </summary>
public static class SetEventNotifier
{
    /// <summary>Listens to successful answers.</summary>
    public interface Listener
    {
        void OnSetEvent(SetEventRes res);
    }

    /// <summary>Passes answers on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnSetEvent(SetEventRes res) => NotifyLua("OnSetEvent", ScriptUtils.GetParams1(res.Event));
    }

    static readonly ListenerList<Listener> lstListener = new();

    static SetEventNotifier() => StaticState.Register(lstListener.Clear);

    public static void AddListener(Listener listener) => lstListener.Add(listener);

    public static void RemoveListener(Listener listener) => lstListener.Remove(listener);

    public static void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public static void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public static void NotifySetEvent(SetEventRes res) =>
        lstListener.Tell(res, static (listener, message) => listener.OnSetEvent(message));
}
