namespace Vorn.Lua;

/// <summary>A value that lives in Lua and is held by C#.</summary>
public abstract class LuaRef : IDisposable
{
    /// <summary>Raw equality of the Lua values.</summary>
    public bool Same(LuaRef? other) => ReferenceEquals(this, other);
    public void Dispose() { }
}

public sealed class LuaTable : LuaRef
{
    public object? Get(string key) => null;
    public object? Get(long key) => null;
    public void Set(string key, object? v) { }
    public void Set(long key, object? v) { }
    public long Length => 0;
    public void Walk(Action<object, object?> each) { }
}

public sealed class LuaFunction : LuaRef
{
    public object?[] Call(params object?[] args) => [];
    public LuaCall Begin() => default;
}

/// <summary>One call whose arguments go straight to the Lua stack.</summary>
public ref struct LuaCall
{
    public void Arg(long v) { }
    public void Arg(double v) { }
    public void Arg(bool v) { }
    public void Arg(string? v) { }
    public void Arg(object? v) { }
    public void Run() { }
    public object? First() => null;
}
