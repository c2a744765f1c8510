namespace Orvel;

/// <summary>
/// Steps things so that an exception in one does not stop the others. The first failure of a thing is logged. A thing
/// that goes on failing is skipped.
/// </summary>
sealed class StepGuard
{
    /// <summary>
    /// A thing that fails in this many frames in a row is then skipped. A single failure may be bad luck, such as a
    /// target that disappeared in the same frame. Frames are counted, not steps: a long frame has several steps.
    /// </summary>
    const int MostInARow = 3;

    const int MostKept = 100;

    /// <param name="InARow">The number of frames in a row in which the step has failed.</param>
    readonly record struct Failures(int InARow, int LastFrame);

    readonly Dictionary<(object Thing, Delegate Step), Failures> failures = [];

    /// <summary>
    /// Runs the step. Returns false once the thing has failed in it too often: the step is then skipped. Pass a static
    /// lambda or a stored delegate: failures are counted for each delegate, and no new one is allocated at each call.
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
            // Starts over at the limit, or things that are gone would be kept for ever. Skipped things may then be
            // tried again.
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

    /// <summary>Forgets all failures of the thing, so that it is stepped again.</summary>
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
