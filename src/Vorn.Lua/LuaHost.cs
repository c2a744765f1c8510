namespace Vorn.Lua;

/// <summary>A script failed: its text and where it stood.</summary>
public sealed class LuaError(string message, string trace = "") : Exception(message)
{
    public string Trace { get; } = trace;
}

/// <summary>One Lua environment with what scripts may reach.</summary>
public sealed partial class LuaHost : IDisposable
{
    public LuaTable Globals => null!;
    public LuaTable NewTable() => null!;
    /// <summary>The value at a path like "Login.OnAuthOK", or null.</summary>
    public object? At(string dottedPath) => null;
    public object?[] Run(string source, string chunk) => [];
    /// <summary>Releases dropped references; once a frame.</summary>
    public void Tick() { }
    public void Collect() { }
    public long Bytes => 0;
    public Action<string>? Print { get; set; }
    public Action<string>? PrintError { get; set; }
    public void Dispose() { }
}
