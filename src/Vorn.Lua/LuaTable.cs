using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>A Lua table. Reads and writes follow its metatable, as in Lua.</summary>
public sealed class LuaTable : LuaRef
{
    internal LuaTable(LuaHost host, int reference)
        : base(host, reference) { }

    public object? Get(string key) => Read(key);

    public object? Get(long key) => Read(key);

    public void Set(string key, object? v) => Write(key, v);

    public void Set(long key, object? v) => Write(key, v);

    public long Length => Host.Length(this);

    /// <summary>
    /// Calls <paramref name="each"/> for the entries that the table has now. The callback may change the table.
    /// </summary>
    public void Walk(Action<object, object?> each)
    {
        int bottom = EnterTable();
        nint l = Host.State;
        var entries = new List<(object, object?)>();
        lua_pushnil(l);
        while (lua_next(l, bottom + 2) != 0)
        {
            entries.Add((Values.Untyped(Host, l, -2)!, Values.Untyped(Host, l, -1)));
            Pop(l);
        }
        lua_settop(l, bottom);
        foreach (var (key, value) in entries)
            each(key, value);
    }

    int EnterTable()
    {
        ObjectDisposedException.ThrowIf(IsReleased, this);
        int bottom = Host.Enter();
        Push(Host.State);
        return bottom;
    }

    object? Read<K>(K key)
    {
        int bottom = EnterTable();
        nint l = Host.State;
        Values.Push(Host, l, key);
        // Only a missing entry can meet a metamethod; that one may fail, so it runs protected.
        if (lua_rawget(l, -2) != LuaKind.Nil || lua_getmetatable(l, -2) == 0)
            return Host.Take(bottom);

        lua_settop(l, bottom);
        return Host.ReadProtected(this, key);
    }

    void Write<K>(K key, object? value)
    {
        int bottom = EnterTable();
        nint l = Host.State;
        if (lua_getmetatable(l, -1) == 0)
        {
            Values.Push(Host, l, key);
            Values.Push(Host, l, value);
            lua_rawset(l, -3);
            lua_settop(l, bottom);
            return;
        }
        lua_settop(l, bottom);
        Host.WriteProtected(this, key, value);
    }
}
