namespace Vorn.Lua;

/// <summary>
/// A script's own mistake at the border, like a wrong kind of argument: its text is all there is to know.
/// </summary>
sealed class ScriptFault(string message, int argument = 0) : Exception(message)
{
    /// <summary>The index of the wrong argument on the Lua stack; 0 when the fault is not in an argument.</summary>
    public int Argument { get; } = argument;
}
