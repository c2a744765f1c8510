using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>A Lua function that C# holds and can call.</summary>
public sealed class LuaFunction : LuaRef
{
    internal LuaFunction(LuaHost host, int reference)
        : base(host, reference) { }

    /// <summary>
    /// Calls the function and returns all its results. The caller may use the array of arguments again as soon as the
    /// function runs, since they are on the Lua stack by then.
    /// </summary>
    public object?[] Call(params object?[] args)
    {
        int bottom = Host.Enter();
        nint l = Host.State;
        Push(l);
        if (args.Length > SpareRoom)
            LuaHost.MakeRoom(l, args.Length + SpareRoom, bottom);
        for (int i = 0; i < args.Length; i++)
            Values.Push(Host, l, args[i]);
        Host.Invoke(l, bottom, args.Length, AllResults);
        return Host.TakeAll(bottom);
    }

    /// <summary>Begins a call that needs no boxes and no array; finish it with Run or RunForResult.</summary>
    public LuaCall Begin() => new(this);
}
