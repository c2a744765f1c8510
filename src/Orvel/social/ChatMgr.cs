/*
 * Registers and removes those who want to hear of chat messages, with C# listeners and script
 * listeners in one list. LuaListener adapts a script to the Listener interface by passing each
 * message on under the name OnChatUpdate.
 */
namespace Orvel;

/// <summary>Keeps the chat lines of all channels.</summary>
public partial class ChatMgr : Singleton<ChatMgr>
{
    readonly ListenerList<Listener> lstListener = new();

    public interface Listener
    {
        void OnChatUpdate(ChatMsg msg);
    }

    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnChatUpdate(ChatMsg msg) => NotifyLua("OnChatUpdate", ScriptUtils.GetParams1(msg));
    }

    public void AddListener(Listener ls) => lstListener.Add(ls);
    public void RemoveListener(Listener ls) => lstListener.Remove(ls);
    public void RemoveAllListener() => lstListener.Clear();
    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));
    /// <summary>
    /// Scripts never hold the wrapper made in AddLuaListener, so removal goes by the two objects.
    /// </summary>
    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);
}
