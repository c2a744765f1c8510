namespace Vorn.Tests;

/// <summary>Measures what work allocates once it has settled.</summary>
static class Steady
{
    /// <summary>The least of several runs: while the runtime still compiles, some allocate that never do later.</summary>
    internal static long Bytes(Action work)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 8; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
