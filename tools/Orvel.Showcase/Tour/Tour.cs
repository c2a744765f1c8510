using System.Diagnostics;
using System.Numerics;
using Vorn;
using Vorn.Desktop;

namespace Orvel.Showcase;

/// <summary>Plays the main road by itself, as a player's hand would, and keeps a picture of each step.</summary>
sealed partial class Tour
{
    /// <summary>Something to wait for, and how long at most.</summary>
    readonly record struct Step(string What, Func<bool> Done, float Seconds = 60, bool Quick = false);

    readonly string folder;
    readonly TourHand hand = new();
    readonly Stack<IEnumerator<object>> road = new();
    readonly TourLog log = new(Report.Sink);
    Step step = new("the first frame", () => true);
    float waited;
    bool ended;
    bool failing;

    readonly DesktopPlatform window;
    readonly Action restartServer;
    readonly Stopwatch wall = new();

    public Tour(string folder, DesktopPlatform window, Action restartServer)
    {
        this.folder = folder;
        this.window = window;
        this.restartServer = restartServer;
        window.Draws = !window.IsVirtual;
        Directory.CreateDirectory(folder);
        Report.Sink = log;
        road.Push(Road().GetEnumerator());
    }

    /// <summary>What went wrong, or nothing.</summary>
    public string Fault { get; private set; } = "";

    /// <summary>Runs after each frame; true when the tour is over.</summary>
    public bool Go()
    {
        if (ended)
            return true;

        try
        {
            if (step.Done())
                Next();
            else if ((waited += Clock.Delta) > step.Seconds)
                End($"waited {step.Seconds} s until {step.What}");
        }
        catch (Exception e)
        {
            End($"{step.What}: {e}");
        }
        hand.Feed();
        if (!step.Quick)
            KeepPace();
        return ended;
    }

    /// <summary>The server answers in real time, so the game's clock must not run ahead of it.</summary>
    void KeepPace()
    {
        double early = Clock.Delta - wall.Elapsed.TotalSeconds;
        if (early > 0)
            Thread.Sleep(TimeSpan.FromSeconds(early));
        wall.Restart();
    }

    void Next()
    {
        waited = 0;
        while (road.Count > 0)
        {
            if (!road.Peek().MoveNext())
            {
                road.Pop();
                continue;
            }
            switch (road.Peek().Current)
            {
                case IEnumerable<object> part:
                    road.Push(part.GetEnumerator());
                    continue;
                case Step next:
                    step = next;
                    return;
            }
        }
        End(
            failing || log.Errors.Count == 0 ? "" : $"{log.Errors.Count} errors were logged, the first: {log.Errors[0]}"
        );
    }

    void End(string fault)
    {
        if (fault != "" && !failing)
        {
            failing = true;
            Console.Error.WriteLine($"The tour fails: {fault}");
            road.Clear();
            road.Push(Picture("fault").GetEnumerator());
            Fault = fault;
            Next();
            return;
        }
        ended = true;
        hand.LiftAll();
        Report.Sink = log.Inner;
        if (Fault == "")
            Console.WriteLine("The tour is done.");
    }

    static Step Until(string what, Func<bool> done, float seconds = 60) => new(what, done, seconds);

    static Step Pause(float seconds)
    {
        float end = Clock.Now + seconds;
        return new($"{seconds} s pass", () => Clock.Now >= end, seconds + 10);
    }

    static void Check(bool holds, string what)
    {
        if (!holds)
            throw new InvalidOperationException($"not so: {what}");
    }

    /// <summary>Waits for the part to appear and come to rest, then taps its middle.</summary>
    IEnumerable<object> Tap(string path) => Tap(path, () => TourHand.Find(path));

    IEnumerable<object> Tap(string what, Func<Node?> part)
    {
        Vector2 last = new(-1);
        yield return Until(
            $"{what} stands still and uncovered, to be tapped",
            () =>
            {
                Node? target = part();
                Vector2? at = TourHand.Middle(target);
                bool still = at == last;
                last = at ?? new(-1);
                return still && at != null && IsWithin(Canvas.NodeAt(last), target!);
            }
        );
        hand.Touch(1, last);
        yield return Pause(0.08f);
        hand.Lift(1);
        yield return Pause(0.15f);
    }

    static bool IsWithin(Node? node, Node whole)
    {
        while (node != null && node != whole)
            node = node.Parent;
        return node != null;
    }

    /// <summary>Keeps a picture of what is on the screen; one that shows hardly anything is a fault.</summary>
    IEnumerable<object> Picture(string name)
    {
        window.Draws = true;
        int frame = Clock.Frame + 3; // what was left undrawn has to come together first
        yield return new Step("the picture is drawn", () => Clock.Frame >= frame);
        Texture picture = Shots.Save(Path.Combine(folder, name + ".png"));
        var colors = new HashSet<int>();
        for (int i = 0; i < picture.Width * picture.Height && colors.Count <= 200; i++)
            colors.Add(BitConverter.ToInt32(picture.Pixels!, i * 4));
        window.Draws = !window.IsVirtual;
        Check(colors.Count > 200, $"{name} shows more than {colors.Count} colours");
    }

    /// <summary>Passes the log on and remembers the errors.</summary>
    sealed class TourLog(IReportSink inner) : IReportSink
    {
        public IReportSink Inner => inner;
        public List<string> Errors { get; } = [];

        public void Info(string text) => inner.Info(text);

        public void Warning(string text) => inner.Warning(text);

        public void Error(string text)
        {
            Errors.Add(text);
            inner.Error(text);
        }
    }
}
