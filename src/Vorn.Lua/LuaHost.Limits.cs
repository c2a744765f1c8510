using System.Diagnostics;

namespace Vorn.Lua;

// The limit on a script's time. Guard.lua asks for it every few thousand instructions, and watches the memory itself.
public sealed partial class LuaHost
{
    /// <summary>
    /// When the running call was first checked; 0 before that, so that short calls never read the clock.
    /// </summary>
    long firstCheck;

    /// <summary>
    /// How long one call from C# may take, with all the calls inside it, before it ends with an error.
    /// </summary>
    public TimeSpan TimeLimit { get; set; } = TimeSpan.FromSeconds(10);

    internal bool IsOverdue()
    {
        if (firstCheck == 0)
            firstCheck = Stopwatch.GetTimestamp();
        return Stopwatch.GetElapsedTime(firstCheck) > TimeLimit && !Debugger.IsAttached;
    }
}
