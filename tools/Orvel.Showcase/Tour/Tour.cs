using System.Diagnostics;
using Orvel.Desktop;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Plays one <see cref="Leg"/> in the real game, as a new player.</summary>
sealed class Tour
{
    public const int FrameRate = 60;

    /// <summary>How many real seconds a frame waits for the server at most.</summary>
    public const int Patience = 30;

    /// <summary>How many times faster than real time a step may run if it could be waiting for the server.</summary>
    const int Haste = 3;

    /// <summary>Frames between two looks at the labels.</summary>
    const int LookEvery = 5;

    readonly Leg leg;
    readonly Stack<IEnumerator<object>> road = new();
    readonly LabelWatch labels = new();
    readonly TourDice dice;
    readonly Stopwatch wall = new();
    Step step = new("the first frame", () => true);
    float waited;
    string fault = "";

    Tour(Leg leg, Game game, string folder, int seed)
    {
        dice = new TourDice(seed);
        this.leg = leg;
        Game = game;
        Folder = folder;
        Log = new TourLog(Report.Sink);
        Report.Sink = Log;
        leg.Tour = this;
        road.Push(leg.Play().GetEnumerator());
    }

    public Game Game { get; }

    /// <summary>Where the pictures of this leg go.</summary>
    public string Folder { get; }
    public TourLog Log { get; }
    public TourHand Hand { get; } = new();

    /// <summary>Returns the program's exit code.</summary>
    /// <param name="watch">Is called after each frame, before the leg goes on.</param>
    public static int Run(Leg leg, ShowOptions options, Action<Game>? watch = null)
    {
        string folder = Path.Combine(options.Tour, leg.Name);
        Directory.CreateDirectory(folder);
        foreach (string old in Directory.GetFiles(folder, "??-*.png"))
            File.Delete(old);

        options.Data = Directory.CreateTempSubdirectory("tour-").FullName;
        try
        {
            if (options.Language == "")
                options.Language = leg.Language;
            if (!leg.MeetsGuides)
                ClientSettings.mFlags.Set("NoGuides", 1);
            HttpCall.Transport = new PatientWeb(HttpCall.Transport);
            leg.Prepare(options);
            using var game = new Game(options);
            game.Window.Resize(options.Window.Width, options.Window.Height);
            TcpLink.Transport = new PatientLinks(TcpLink.Transport, () => game.Server?.StandIn);
            return new Tour(leg, game, folder, options.Seed).Play(watch) ? 0 : 1;
        }
        finally
        {
            Directory.Delete(options.Data, true);
        }
    }

    /// <summary>Waits without a frame, so that the game's clock does not move.</summary>
    public static void StandStill(Func<bool> until) => SpinWait.SpinUntil(until, TimeSpan.FromSeconds(Patience));

    bool Play(Action<Game>? watch)
    {
        Game.Window.Draws = Game.Window.IsWatched;
        Game.Loop.FixedDelta = 1f / FrameRate;
        Game.Loop.AfterFrame = () =>
        {
            watch?.Invoke(Game);
            dice.AfterFrame();
            Go();
        };
        Game.Loop.Run();
        if (fault == "" && road.Count > 0)
            Fail($"the game ended before {step.What}");
        if (fault == "" && Log.Complaint != null)
            Fail($"the log complains while the game closes: {Log.Complaint}");
        if (fault == "" && labels.Faults.Count > 0)
            Fail($"its texts need work:\n  {string.Join("\n  ", labels.Faults)}");
        if (fault == "")
            Terminal.Write($"The leg {leg.Name} is done.");
        return fault == "";
    }

    void Go()
    {
        try
        {
            if (fault == "" && Log.Complaint != null)
                Fail($"the log complains before {step.What}: {Log.Complaint}");
            else if (step.Done())
                Next();
            else if (waited > step.Seconds)
                Fail($"gave up after {step.Seconds} s; expected: {step.What}");
        }
        catch (Exception e)
        {
            Fail($"after {step.What}: {e}");
        }

        if (Clock.Frame % LookEvery == 0)
            labels.Look();
        waited += Clock.Delta;
        Hand.Feed();
        KeepPace();
    }

    /// <summary>The server answers in real time, so the game's clock must not run away from an open request.</summary>
    void KeepPace()
    {
        bool logsIn = UILogin.Cur != null && PlatformInterface.Status >= ePlatformLoginStatus.loginAuth;
        bool realTime = Game.Window.IsWatched || logsIn || GameContext.mNetPackSessionMgr?.Count > 0;
        double frame = realTime ? Clock.Delta : Clock.Delta / Haste;
        double early = frame - wall.Elapsed.TotalSeconds;
        if (early > 0 && (realTime || !step.Quick))
            Thread.Sleep(TimeSpan.FromSeconds(early));
        wall.Restart();
    }

    void Next()
    {
        waited = 0;
        while (road.TryPeek(out var part))
        {
            if (!part.MoveNext())
            {
                road.Pop();
                continue;
            }

            if (part.Current is Step next)
            {
                step = next;
                return;
            }

            road.Push(((IEnumerable<object>)part.Current).GetEnumerator());
        }

        Game.Loop.Stop();
    }

    /// <summary>The first fault ends the leg, after a picture of it.</summary>
    void Fail(string reason)
    {
        road.Clear();
        if (fault == "")
        {
            fault = reason;
            Terminal.WriteError($"The leg {leg.Name} fails: {reason}");
            road.Push(leg.Picture("fault").GetEnumerator());
        }

        Next();
    }
}
