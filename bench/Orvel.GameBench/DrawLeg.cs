/*
 * Brings the game to a stage or the hall, turns drawing on and prints the frame rate and the
 * processor time per frame. Play yields its steps one after another, so the code after a yield
 * runs once that step is done. The clocks start only after some warming frames, which keeps the
 * first drawing out of the result.
 */
using System.Diagnostics;

namespace Orvel.GameBench;

/// <summary>Measures the frame rate in a stage while every frame is drawn and shown.</summary>
/// <param name="stage">The stage's number; 0 for the hall.</param>
sealed class DrawLeg(int stage) : Leg
{
    public const int FirstStage = TileMarket;

    const int WarmingFrames = 30;
    const int MeasuredFrames = 300;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        if (stage == FirstStage)
        {
            yield return EnterStage(stage);
            yield return SkipStory();
        }
        else if (stage != 0)
        {
            yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
            yield return EnterStage(stage);
        }
        Window.Draws = true;
        yield return Frames(WarmingFrames);

        var clock = Stopwatch.StartNew();
        // Counts the time of all threads: 3000 ms over 300 frames are 10 ms for each, even if
        // several cores shared them.
        TimeSpan busy = Environment.CpuUsage.TotalTime;
        yield return Frames(MeasuredFrames);
        busy = Environment.CpuUsage.TotalTime - busy;
        Console.WriteLine($"{MeasuredFrames / clock.Elapsed.TotalSeconds:0.0} frames a second");
        Console.WriteLine($"{busy.TotalMilliseconds / MeasuredFrames:0.0} ms of all cores for each");
    }

    Step Frames(int count)
    {
        // The goal is fixed when the step is made, so it must be made just before it is yielded.
        int last = Clock.Frame + count;
        return Fight($"{count} frames are drawn", () => Clock.Frame >= last);
    }
}
