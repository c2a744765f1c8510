using System.Diagnostics;

namespace Vorn.Lua;

// The limit on a script's time. Guard.lua checks it again and again, and limits the memory itself.
public sealed partial class LuaHost
{
    /// <summary>
    /// When the running call was first checked; 0 before that. A call that ends before a check never reads the clock.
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
