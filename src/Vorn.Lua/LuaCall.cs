using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>
/// One call of a Lua function. The arguments go straight to the Lua stack. Each call has to be ended with Run or
/// RunForResult, once.
/// </summary>
public ref struct LuaCall
{
    readonly LuaHost host;
    readonly nint state;

    /// <summary>The height of the stack before the call.</summary>
    readonly int bottom;
    int count;

    internal LuaCall(LuaFunction function)
    {
        host = function.Host;
        bottom = host.Enter();
        state = host.State;
        function.Push(state);
    }

    public void Arg(long v) => Push(v);

    public void Arg(double v) => Push(v);

    public void Arg(bool v) => Push(v);

    public void Arg(string? v) => Push(v);

    public void Arg(object? v) => Push(v);

    /// <summary>Makes the call and drops its results.</summary>
    public void Run()
    {
        host.Invoke(state, bottom, count, 0);
        host.Leave(bottom);
    }

    /// <summary>Makes the call and returns its first result, or null.</summary>
    public object? RunForResult()
    {
        host.Invoke(state, bottom, count, 1);
        return host.Take(bottom);
    }

    /// <summary>Makes the call and returns its first result as a T. Numbers are not boxed.</summary>
    public T RunForResult<T>()
    {
        host.Invoke(state, bottom, count, 1);
        if (host.Closed)
            return default!;

        try
        {
            return Values.Read<T>(host, state, -1);
        }
        catch (ScriptFault e)
        {
            throw new LuaError("result: " + e.Message);
        }
        finally
        {
            lua_settop(state, bottom);
        }
    }

    internal void Push<T>(T v)
    {
        count++;
        if (count % SpareRoom == 0)
            LuaHost.MakeRoom(state, 2 * SpareRoom, bottom);
        Values.Push(host, state, v);
    }
}
