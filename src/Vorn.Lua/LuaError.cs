namespace Vorn.Lua;

/// <summary>
/// An error in a script, or in a call of one. <see cref="Trace"/> has the Lua calls that led there, if they are known.
/// </summary>
public sealed class LuaError(string message, string trace = "", Exception? inner = null) : Exception(message, inner)
{
    public string Trace { get; } = trace;

    public override string ToString() =>
        Trace.Length == 0 ? base.ToString() : base.ToString() + Environment.NewLine + Trace;
}
