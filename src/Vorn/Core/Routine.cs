namespace Vorn;

/// <summary>What a routine waits for.</summary>
public readonly struct Wait
{
    internal enum Kind : byte
    {
        Frame,
        FrameEnd,
        Seconds,
        Routine,
        Load,
    }

    internal readonly Kind What;
    internal readonly float Time;
    internal readonly object? Target;

    Wait(Kind what, float time, object? target)
    {
        What = what;
        Time = time;
        Target = target;
    }

    public static Wait Frame => new(Kind.Frame, 0, null);
    public static Wait FrameEnd => new(Kind.FrameEnd, 0, null);

    public static Wait Seconds(float s) => new(Kind.Seconds, s, null);

    /// <summary>Goes on when the other one ends, however it ends.</summary>
    public static Wait For(Routine? r) => new(Kind.Routine, 0, r);

    public static Wait For(LoadHandle? h) => new(Kind.Load, 0, h);
}

/// <summary>A running sequence over several frames; it ends with its node.</summary>
public sealed class Routine
{
    /// <summary>Rounding of summed deltas must not cost a wait another frame.</summary>
    const double Tolerance = 1e-5;

    readonly Component owner;
    readonly IEnumerator<Wait>? body;
    readonly Action? call;
    readonly float interval;
    internal Routine? NextOnNode;
    Wait wait;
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

    /// <summary>A running part goes on up to its next wait.</summary>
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

    void Tick()
    {
        // At most one call a frame, and no catching up after a long one.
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

    /// <summary>Runs what a body that was left in its middle still has to clean up.</summary>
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

/// <summary>All running routines, in order of their start.</summary>
internal sealed class RoutineList
{
    readonly List<Routine> all = [];

    internal bool AtFrameEnd { get; private set; }
    internal int Count => all.Count;

    internal void Add(Routine r) => all.Add(r);

    internal void RunDue()
    {
        for (int i = 0; i < all.Count; i++)
            if (!all[i].IsDone && !all[i].WaitsForFrameEnd && all[i].IsDue)
                all[i].Resume();
        Sweep();
    }

    internal void RunFrameEnd()
    {
        AtFrameEnd = true;
        for (int i = 0; i < all.Count; i++)
            if (!all[i].IsDone && all[i].WaitsForFrameEnd && all[i].IsDue)
                all[i].Resume();
        AtFrameEnd = false;
    }

    void Sweep()
    {
        int n = 0;
        for (int i = 0; i < all.Count; i++)
        {
            if (all[i].IsDone)
                all[i].Dispose();
            else
                all[n++] = all[i];
        }
        all.RemoveRange(n, all.Count - n);
    }
}
