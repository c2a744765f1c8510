using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>A Lua function.</summary>
public sealed class LuaFunction : LuaRef
{
    internal LuaFunction(LuaHost host, int reference)
        : base(host, reference) { }

    /// <summary>
    /// Calls it and gives all results, one shared empty array when there are none. The arguments are copied first.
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

    /// <summary>Begins a call that needs no boxes and no array; finish it with Run or First.</summary>
    public LuaCall Begin() => new(this);
}
