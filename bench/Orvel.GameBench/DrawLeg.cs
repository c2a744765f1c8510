using System.Diagnostics;

namespace Orvel.GameBench;

/// <summary>The frame rate of a battle in the first stage, with every frame drawn and shown.</summary>
sealed class DrawLeg : Leg
{
    const int WarmingFrames = 30;
    const int MeasuredFrames = 300;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterStage(TileMarket);
        yield return SkipStory();
        Window.Draws = true;
        yield return Frames(WarmingFrames);

        var clock = Stopwatch.StartNew();
        TimeSpan busy = Environment.CpuUsage.TotalTime;
        yield return Frames(MeasuredFrames);
        busy = Environment.CpuUsage.TotalTime - busy;
        Console.WriteLine($"{MeasuredFrames / clock.Elapsed.TotalSeconds:0.0} frames a second");
        Console.WriteLine($"{busy.TotalMilliseconds / MeasuredFrames:0.0} ms of all cores for each");
    }

    Step Frames(int count)
    {
        int last = Clock.Frame + count;
        return Fight($"{count} frames are drawn", () => Clock.Frame >= last);
    }
}
