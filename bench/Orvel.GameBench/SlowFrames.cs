/*
 * Collects the time of each frame in which the player steers, with what the frame compiled,
 * collected, allocated and loaded, and prints the slowest. Take runs after every frame and closes
 * the record of that frame, while asset names arrive through an event in between. Print comes once
 * at the end and sorts the list in place.
 */
using Orvel.Desktop;

namespace Orvel.GameBench;

/// <summary>
/// Times the frames in which the player has control, leaving out rendered ones, and records what else happened in each.
/// </summary>
sealed class SlowFrames
{
    const double LimitMs = 8;
    const int Listed = 8;

    readonly record struct Frame(
        int Stage,
        float At,
        int Act,
        double Ms,
        double JitMs,
        double GcMs,
        long Bytes,
        string Loaded
    );

    /// <summary>
    /// Room for 100,000 frames from the start keeps the list's own growth out of the run that it
    /// observes.
    /// </summary>
    readonly List<Frame> frames = new(100_000);
    readonly List<string> loaded = [];
    bool steered;

    public SlowFrames() => Assets.Loading += loaded.Add;

    /// <summary>Called after each frame.</summary>
    public void Take(Game game)
    {
        // The player must have had control after the last frame and still have it after this one.
        // This leaves out the frames in which a fight starts, stops or is covered.
        if (steered && Steering() is { } hero && !game.Window.Draws)
        {
            // A battle is sure to be there, since Steering finds a hero only in a running one.
            frames.Add(
                new Frame(
                    Battle.Cur!.SceneIdx,
                    Battle.Cur.GetBattleTime(),
                    hero.GetAction(),
                    game.Loop.LastStep.Time.TotalMilliseconds,
                    game.Loop.LastStep.Compiling.TotalMilliseconds,
                    game.Loop.LastStep.Collecting.TotalMilliseconds,
                    game.Loop.LastStep.Bytes,
                    string.Join(", ", loaded)
                )
            );
        }

        // Cleared after skipped frames too, or their assets would be blamed on the next recorded
        // one.
        loaded.Clear();
        steered = Steering() != null;
    }

    public void Print()
    {
        if (frames.Count == 0)
        {
            Console.WriteLine("Nobody steers in this leg.");
            return;
        }

        // Slowest first: the median and both lists below depend on this order. Of 9, 7, 5 and 3 ms
        // the median is 5, the lower of the middle two.
        frames.Sort((a, b) => b.Ms.CompareTo(a.Ms));
        int slow = frames.Count(frame => frame.Ms > LimitMs);
        int quiet = frames.Count(frame => frame.Bytes == 0);
        Console.WriteLine(
            $"{frames.Count} frames, median {frames[frames.Count / 2].Ms:0.00} ms, {slow} over {LimitMs} ms, {quiet} allocate nothing"
        );
        foreach (Frame frame in frames.Take(Listed))
            Console.WriteLine(
                $"{frame.Ms, 6:0.0} ms  stage {frame.Stage} at {frame.At, 5:0.0} s, act {frame.Act}: {frame.JitMs:0.0} ms compiling, {frame.GcMs:0.0} ms collecting, {frame.Bytes / 1024} KB allocated {frame.Loaded}"
            );

        // Frames that are not among the slowest are still listed if they loaded something.
        foreach (Frame frame in frames.Skip(Listed).Where(frame => frame.Loaded != ""))
            Console.WriteLine($"{frame.Ms, 6:0.0} ms  stage {frame.Stage} also loads {frame.Loaded}");
    }

    /// <summary>
    /// The player's hero. Null if no battle runs, and while it is held or covered by a form or the loading screen.
    /// </summary>
    static PlayerObj? Steering()
    {
        if (Battle.Cur is not { mState: (int)Battle.State.run, mHoldBattleLogic: false } battle)
            return null;

        return LoadLevel.Cur.IsAlive() || Battle.UI?.GetActiveForm() != null ? null : battle.GetSelfPlayer();
    }
}
