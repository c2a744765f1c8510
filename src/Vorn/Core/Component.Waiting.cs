namespace Vorn;

// What a component is asked for while its node is not live, and can only do once it is.
public abstract partial class Component
{
    /// <summary>Counts the calls that have had to wait, so that they can be made in their order.</summary>
    static long turns;

    /// <summary>The calls that wait for the node, the oldest first; null if there are none.</summary>
    List<(string Name, long Turn, Action Call)>? waiting;

    /// <summary>Whether calls of <see cref="WhenLive"/> still wait.</summary>
    protected bool HasWaiting => waiting is not null;

    bool IsAwaited => waiting is not null && !Destroyed && Node.IsLive;

    /// <summary>
    /// Makes a call at once if the node is live, <see cref="OnCreated"/> has begun, and no earlier call still waits.
    /// Otherwise the call waits until the node is live and all hooks that follow from it have run. Of several waiting
    /// calls with the same name, only the last one is kept.
    /// </summary>
    public void WhenLive(string name, Action call)
    {
        if (waiting is null && Created && Node.IsLive)
        {
            call();
            return;
        }
        waiting ??= [];
        waiting.RemoveAll(other => other.Name == name);
        waiting.Add((name, ++turns, call));
    }

    /// <summary>
    /// Makes the calls that have waited for these components, in the order in which they were asked for.
    /// </summary>
    internal static void CatchUp(List<Component> woken)
    {
        if (!woken.Exists(static c => c.IsAwaited))
            return;

        var awaited = woken.FindAll(static c => c.IsAwaited);
        // A call may hide the node again, or ask for more.
        while (awaited.Where(static c => c.IsAwaited).MinBy(static c => c.waiting![0].Turn) is { } next)
            next.MakeOldestCall();
    }

    /// <summary>Makes the oldest waiting call now, even if the node is not live.</summary>
    protected void MakeOldestCall()
    {
        var call = waiting![0].Call;
        waiting.RemoveAt(0);
        if (waiting.Count == 0)
            waiting = null;
        try
        {
            call();
        }
        catch (Exception e)
        {
            Report.Failure(e, this);
        }
    }
}
