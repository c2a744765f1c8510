namespace Orvel;

/// <summary>
/// Steps one thing after the other, so that one that fails costs the others nothing. A failure is logged once, and who
/// goes on failing is left out.
/// </summary>
sealed class StepGuard
{
    /// <summary>A single failure may be bad luck, such as a target that went in the same frame.</summary>
    const int MostInARow = 3;

    const int MostKept = 100;

    readonly Dictionary<(object Thing, Delegate Step), int> failures = [];

    /// <summary>
    /// False once the thing is left out of this step. Pass a static lambda or a kept delegate: nothing is allocated
    /// then.
    /// </summary>
    public bool Run<T>(T thing, float seconds, Action<T, float> step)
        where T : class
    {
        int inARow = failures.Count == 0 ? 0 : failures.GetValueOrDefault((thing, step));
        if (inARow == MostInARow)
            return false;

        try
        {
            step(thing, seconds);
        }
        catch (Exception e)
        {
            if (inARow == 0)
                LogMgr.LogOnce(LogMgr.LOG_FUNCTION, $"{Describe(thing)} fails, and is left out if that goes on: {e}");
            // Whoever was left out may be tried again after this, but what is gone is not kept for ever.
            if (failures.Count >= MostKept)
                failures.Clear();
            failures[(thing, step)] = inARow + 1;
            return inARow + 1 < MostInARow;
        }
        if (inARow > 0)
            failures.Remove((thing, step));
        return true;
    }

    static string Describe(object thing) =>
        thing switch
        {
            Component part => GameUtils.GetComponentPathFromRoot(part),
            Player player => $"{player.GetType().Name} {player.lID}",
            _ => thing.GetType().Name,
        };
}
