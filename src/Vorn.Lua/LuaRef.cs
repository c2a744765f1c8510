using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>A value that lives in Lua and is held by C#. Lua keeps it until this is disposed or collected.</summary>
public abstract class LuaRef : IDisposable
{
    internal readonly LuaHost Host;
    int reference;

    private protected LuaRef(LuaHost host, int reference)
    {
        Host = host;
        this.reference = reference;
    }

    ~LuaRef() => Host.Drop(reference);

    /// <summary>Whether both hold the same Lua value, compared without metamethods. False if one is released.</summary>
    public bool Same(LuaRef? other)
    {
        if (other == null || other.Host != Host || IsReleased || other.IsReleased)
            return false;

        nint l = Host.State;
        Push(l);
        other.Push(l);
        bool same = lua_rawequal(l, -1, -2) != 0;
        Pop(l, 2);
        return same;
    }

    public void Dispose()
    {
        if (reference == 0)
            return;

        Host.ReleaseNow(reference);
        reference = 0;
        GC.SuppressFinalize(this);
    }

    /// <summary>The text that Lua's tostring gives.</summary>
    public override string ToString() => IsReleased ? "" : Host.TextOf(this);

    internal bool IsReleased => reference == 0 || Host.Closed;

    /// <summary>Pushes the value; nil if this is released.</summary>
    internal void Push(nint l) => lua_rawgeti(l, Registry, reference);
}
