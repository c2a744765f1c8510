namespace Vorn.Lua;

/// <summary>
/// A script's own mistake in a call of C#, such as a wrong kind of argument. The message says all, so the C# stack
/// trace is not logged.
/// </summary>
sealed class ScriptFault(string message, int argument = 0) : Exception(message)
{
    /// <summary>The index of the wrong argument on the Lua stack; 0 when the fault is not in an argument.</summary>
    public int Argument { get; } = argument;
}
