namespace Vorn.Lua;

/// <summary>A script failed: the text with its place, and the calls in Lua that led there.</summary>
public sealed class LuaError(string message, string trace = "", Exception? inner = null) : Exception(message, inner)
{
    public string Trace { get; } = trace;

    public override string ToString() =>
        Trace.Length == 0 ? base.ToString() : base.ToString() + Environment.NewLine + Trace;
}
