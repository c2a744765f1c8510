namespace Vorn.Lua;

/// <summary>A script failed: the text with its place, and the calls in Lua that led there.</summary>
public sealed class LuaError(string message, string trace = "", Exception? inner = null) : Exception(message, inner)
{
    public string Trace { get; } = trace;

    public override string ToString() => Trace.Length == 0 ? base.ToString() : base.ToString() + Environment.NewLine + Trace;
}

/// <summary>A script's own mistake at the border, like a wrong kind of argument: its text is all there is to know.</summary>
sealed class ScriptFault(string message, int argument = 0) : Exception(message)
{
    /// <summary>The place on the Lua stack, 0 when the fault is not in an argument.</summary>
    public int Argument { get; } = argument;
}
