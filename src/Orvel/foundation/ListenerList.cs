using System.Collections;

namespace Orvel;

/// <summary>
/// Who wants to hear of something, native and script listeners in one order. Whoever is added meanwhile is told too,
/// whoever has left is not, and a failing one keeps nobody else from hearing.
/// </summary>
public sealed class ListenerList<T> : IEnumerable<T>
    where T : class
{
    readonly List<T> listeners = [];

    public int Count => listeners.Count;

    /// <summary>Adds a listener once, however often it is asked for.</summary>
    public void Add(T listener)
    {
        if (!listeners.Contains(listener))
            listeners.Add(listener);
    }

    /// <summary>Adds a script's listener, as often as it is asked for, when it has somebody to call.</summary>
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

    /// <summary>Pass a static lambda: nothing is allocated then.</summary>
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
