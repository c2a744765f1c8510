using static Vorn.Lua.Native;

namespace Vorn.Lua;

// Lua functions where C# wants a delegate.
public sealed unsafe partial class LuaHost
{
    /// <summary>
    /// One delegate for each function and type, so that a script that has added a callback to a list can remove it
    /// again. The delegate keeps its function alive, so no other function gets the same address.
    /// </summary>
    readonly Dictionary<(nint Function, Type Type), WeakReference<Delegate>> callbacks = [];

    internal Delegate Callback(nint l, int i, Type type)
    {
        var key = (lua_topointer(l, i), type);
        if (callbacks.TryGetValue(key, out var known) && known.TryGetTarget(out var callback))
            return callback;

        lua_pushvalue(l, i);
        callback = CallbackBinder.Create((LuaFunction)TakeRef(l), type);
        callbacks[key] = new(callback);
        return callback;
    }

    void ForgetCallbacks()
    {
        foreach (var (key, callback) in callbacks)
            if (!callback.TryGetTarget(out _))
                callbacks.Remove(key);
    }
}
