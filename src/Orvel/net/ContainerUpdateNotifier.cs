/*
 * Keeps one static list of listeners and hands each container update to them; ClientMsgHandler
 * calls Notify for answers with RC_OK. The list's Clear is also registered with StaticState, so
 * listeners must be added again once that has run.
 */
namespace Orvel;

/// <summary>Notifies listeners of changes to teams and other containers.</summary>
public static class ContainerUpdateNotifier
{
    /// <summary>Is notified of changes to containers.</summary>
    public interface Listener
    {
        void OnContainerUpdate(UpdateContainerRes res);
    }

    /// <summary>Passes the changes on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnContainerUpdate(UpdateContainerRes res) =>
            NotifyLua("OnContainerUpdate", ScriptUtils.GetParams1(res));
    }

    static readonly ListenerList<Listener> lstListener = new();

    static ContainerUpdateNotifier() => StaticState.Register(lstListener.Clear);

    public static void AddListener(Listener listener) => lstListener.Add(listener);

    public static void RemoveListener(Listener listener) => lstListener.Remove(listener);

    public static void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    /// <summary>
    /// Finds the listener by the pair given to AddLuaListener, because the LuaListener made there
    /// is not handed out.
    /// </summary>
    public static void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public static void RemoveAllListener() => lstListener.Clear();

    /// <summary>
    /// The message is passed as an argument, so the static lambda captures nothing.
    /// </summary>
    public static void Notify(UpdateContainerRes res) =>
        lstListener.Tell(res, static (listener, message) => listener.OnContainerUpdate(message));
}
