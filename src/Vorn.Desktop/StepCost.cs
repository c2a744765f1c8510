using System.Diagnostics;
using System.Runtime;

namespace Vorn.Desktop;

/// <summary>
/// What a step of the engine took: its time, the runtime's shares of that, and the bytes that it allocated.
/// </summary>
public readonly record struct StepCost(TimeSpan Time, TimeSpan Compiling, TimeSpan Collecting, long Bytes)
{
    /// <summary>The sums of this thread so far; two of them give a cost by <see cref="Since"/>.</summary>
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
