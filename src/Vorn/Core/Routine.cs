namespace Vorn;

/// <summary>
/// A sequence that runs over several frames. It ends early if it is stopped, or if its node is no longer live.
/// </summary>
public sealed class Routine
{
    /// <summary>
    /// Seconds by which a wait may end early: rounding of the summed deltas must not cost it another frame.
    /// </summary>
    const double Tolerance = 1e-5;

    readonly Component owner;
    readonly IEnumerator<Wait>? body;
    readonly Action? call;
    readonly float interval;
    internal Routine? NextOnNode;
    Wait wait;

    /// <summary>When a wait for seconds ends, by <see cref="Clock.ExactNow"/>.</summary>
    double due;
    int earliestFrame;
    bool running;

    Routine(Component owner, IEnumerator<Wait>? body, Action? call, float interval)
    {
        this.owner = owner;
        this.body = body;
        this.call = call;
        this.interval = interval;
    }

    public bool IsDone { get; internal set; }
    internal Component Owner => owner;
    internal bool IsRunning => running;

    /// <summary>Ends the routine. If it is just running, it goes on up to its next wait.</summary>
    public void Stop()
    {
        if (IsDone)
            return;

        IsDone = true;
        owner.Node.Unlink(this);
    }

    internal static Routine? Start(Component owner, IEnumerator<Wait> body)
    {
        if (owner.Destroyed || owner.Node is not { IsLive: true })
            return null;

        var r = new Routine(owner, body, null, 0);
        Engine.Current!.Routines.Add(r);
        owner.Node.Link(r);
        r.Resume();
        return r;
    }

    internal static Routine? Start(Component owner, float first, float interval, Action call)
    {
        if (owner.Destroyed || owner.Node is not { IsLive: true })
            return null;

        var r = new Routine(owner, null, call, interval) { due = Clock.ExactNow + first, wait = Wait.Seconds(first) };
        Engine.Current!.Routines.Add(r);
        owner.Node.Link(r);
        return r;
    }

    internal bool WaitsForFrameEnd => wait.What == Wait.Kind.FrameEnd;

    internal bool IsDue =>
        Clock.Frame >= earliestFrame
        && wait.What switch
        {
            Wait.Kind.Seconds => Clock.ExactNow + Tolerance >= due,
            Wait.Kind.Routine => wait.Target is not Routine { IsDone: false },
            Wait.Kind.Load => wait.Target is not LoadHandle { IsDone: false },
            _ => true,
        };

    internal void Resume()
    {
        running = true;
        try
        {
            if (call is not null)
                Tick();
            else if (!body!.MoveNext())
                Stop();
            else
                Await(body.Current);
        }
        catch (Exception e)
        {
            Report.Failure(e, owner);
            if (body is not null)
                Stop();
        }
        running = false;
        if (!owner.Node.IsLive)
            Stop();
    }

    /// <summary>One call of a routine that repeats.</summary>
    void Tick()
    {
        // At most one call a frame. Of the calls that a long frame has missed, only one is made up for.
        due = Math.Max(due + interval, Clock.ExactNow);
        earliestFrame = Clock.Frame + 1;
        call!();
    }

    void Await(Wait next)
    {
        wait = next;
        due = Clock.ExactNow + next.Time;
        bool sameFrame =
            next.What is Wait.Kind.Routine or Wait.Kind.Load
            || (next.What == Wait.Kind.FrameEnd && !Engine.Current!.Routines.AtFrameEnd);
        earliestFrame = Clock.Frame + (sameFrame ? 0 : 1);
    }

    /// <summary>Runs the clean-up of a body that was stopped in its middle, such as its "finally" blocks.</summary>
    internal void Dispose()
    {
        try
        {
            body?.Dispose();
        }
        catch (Exception e)
        {
            Report.Failure(e, owner);
        }
    }
}
