using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Forgets what static classes and single instances hold, so that each test begins like a fresh program. The game never
/// calls it.
/// </summary>
[NotForScripts]
public static class StaticState
{
    static readonly List<Action> resets = [];

    /// <summary>Called once by each class with static state, from its static constructor.</summary>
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
