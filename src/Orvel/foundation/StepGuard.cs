namespace Orvel;

/// <summary>
/// Steps one thing after the other, so that one that fails costs the others nothing. A failure is logged once, and who
/// goes on failing is left out.
/// </summary>
sealed class StepGuard
{
    /// <summary>
    /// Frames. A single failure may be bad luck, such as a target that went in the same frame, and a long frame has
    /// several steps.
    /// </summary>
    const int MostInARow = 3;

    const int MostKept = 100;

    /// <param name="InARow">In how many frames.</param>
    readonly record struct Failures(int InARow, int LastFrame);

    readonly Dictionary<(object Thing, Delegate Step), Failures> failures = [];

    /// <summary>
    /// False once the thing is left out of this step. Pass a static lambda or a kept delegate: nothing is allocated
    /// then.
    /// </summary>
    public bool Run<T>(T thing, float seconds, Action<T, float> step)
        where T : class
    {
        var before = failures.Count == 0 ? default : failures.GetValueOrDefault((thing, step));
        int inARow = before.InARow;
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
            if (inARow == 0 || before.LastFrame != Clock.Frame)
                inARow++;
            failures[(thing, step)] = new(inARow, Clock.Frame);
            return inARow < MostInARow;
        }
        if (inARow > 0)
            failures.Remove((thing, step));
        return true;
    }

    /// <summary>The thing is stepped again, whatever it has failed in.</summary>
    public void Forget(object thing)
    {
        foreach (var key in failures.Keys)
            if (key.Thing == thing)
                failures.Remove(key);
    }

    static string Describe(object thing) =>
        thing switch
        {
            Component part => GameUtils.GetComponentPathFromRoot(part),
            Player player => $"{player.GetType().Name} {player.lID}",
            _ => thing.GetType().Name,
        };
}
