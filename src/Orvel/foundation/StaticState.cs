using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Resets static classes and single instances, so that each test begins like a fresh program. The game never calls
/// <see cref="ResetAll"/>.
/// </summary>
[NotForScripts]
public static class StaticState
{
    static readonly List<Action> resets = [];

    /// <summary>Adds a class's reset. A class with static state calls it once, from its static constructor.</summary>
    public static void Register(Action reset)
    {
        lock (resets)
            resets.Add(reset);
    }

    public static void ResetAll()
    {
        lock (resets)
            for (int i = 0; i < resets.Count; i++)
                resets[i]();
    }
}
