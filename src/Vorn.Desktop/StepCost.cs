using System.Diagnostics;
using System.Runtime;

namespace Vorn.Desktop;

/// <summary>
/// The cost of a step of the engine: its time, how much of that went into compiling and into collecting garbage, and
/// the bytes that the engine's thread allocated.
/// </summary>
public readonly record struct StepCost(TimeSpan Time, TimeSpan Compiling, TimeSpan Collecting, long Bytes)
{
    /// <summary>
    /// The totals up to now. <see cref="Since"/> gives the difference between two of them, the cost of what was done in
    /// between.
    /// </summary>
    internal static StepCost Now =>
        new(
            Stopwatch.GetElapsedTime(0),
            JitInfo.GetCompilationTime(true),
            GC.GetTotalPauseDuration(),
            GC.GetAllocatedBytesForCurrentThread()
        );

    internal StepCost Since(StepCost before) =>
        new(Time - before.Time, Compiling - before.Compiling, Collecting - before.Collecting, Bytes - before.Bytes);
}
