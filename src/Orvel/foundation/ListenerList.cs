namespace Orvel;

/// <summary>
/// Who wants to hear of something, native and script listeners in one order. Whoever is added meanwhile is told too,
/// whoever has left is not, and a failing one keeps nobody else from hearing.
/// </summary>
public sealed class ListenerList<T>
    where T : class
{
    readonly List<T?> listeners = [];
    int telling;

    public int Count => listeners.Count(listener => listener != null);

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

    public void Remove(T listener)
    {
        var at = listeners.IndexOf(listener);
        if (at >= 0)
            RemoveAt(at);
    }

    /// <summary>Removes every script listener that was made from these two values.</summary>
    public void RemoveLua(object? o1, object? o2)
    {
        for (var i = listeners.Count - 1; i >= 0; i--)
        {
            if (listeners[i] is not LuaListener_Base lua || !lua.CheckParamsMatch(o1, o2))
                continue;

            lua.Release();
            RemoveAt(i);
        }
    }

    public void Clear()
    {
        for (var i = listeners.Count - 1; i >= 0; i--)
            RemoveAt(i);
    }

    // While somebody is being told, places stay where they are.
    void RemoveAt(int i)
    {
        if (telling > 0)
            listeners[i] = null;
        else
            listeners.RemoveAt(i);
    }

    /// <summary>Pass a static lambda: nothing is allocated then.</summary>
    public void Tell<TWhat>(TWhat what, Action<T, TWhat> call)
    {
        telling++;
        for (var i = 0; i < listeners.Count; i++)
        {
            if (listeners[i] is not { } listener)
                continue;

            try
            {
                call(listener, what);
            }
            catch (Exception e)
            {
                LogMgr.LogException(e);
            }
        }
        if (--telling == 0)
            listeners.RemoveAll(static listener => listener == null);
    }
}
