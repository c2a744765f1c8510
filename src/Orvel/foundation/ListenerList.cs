using System.Collections;

namespace Orvel;

/// <summary>
/// The listeners to something, native ones and scripts, in the order in which they were added. The list may change
/// during a notification: new listeners are notified, too, and removed ones no longer are. An exception in one listener
/// does not keep the others from being notified.
/// </summary>
public sealed class ListenerList<T> : IEnumerable<T>
    where T : class
{
    readonly List<T> listeners = [];

    public int Count => listeners.Count;

    /// <summary>Adds a listener, unless it is in the list already.</summary>
    public void Add(T listener)
    {
        if (!listeners.Contains(listener))
            listeners.Add(listener);
    }

    /// <summary>
    /// Adds a script's listener if it has something to call. There is no check for duplicates: a script that is added
    /// twice is called twice.
    /// </summary>
    public void AddLua(T listener)
    {
        if (listener is LuaListener_Base lua && lua.IsValid())
            listeners.Add(listener);
    }

    public void Remove(T listener) => listeners.Remove(listener);

    /// <summary>Removes every script listener that was made from these two values.</summary>
    public void RemoveLua(object? o1, object? o2)
    {
        for (int i = listeners.Count - 1; i >= 0; i--)
        {
            if (listeners[i] is not LuaListener_Base lua || !lua.CheckParamsMatch(o1, o2))
                continue;

            lua.Release();
            listeners.RemoveAt(i);
        }
    }

    public void Clear() => listeners.Clear();

    /// <summary>Notifies all listeners. Pass a static lambda, so that nothing is allocated.</summary>
    public void Tell<TWhat>(TWhat what, Action<T, TWhat> call)
    {
        foreach (var listener in listeners.WalkWithNewcomers())
            try
            {
                call(listener, what);
            }
            catch (Exception e)
            {
                LogMgr.LogException(e);
            }
    }

    public IEnumerator<T> GetEnumerator() => listeners.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
