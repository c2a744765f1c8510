/*
 * Walks the routines by index, so that a resumed body may start or stop others; ended ones keep
 * their place until RunDue sweeps them out.
 */
namespace Vorn;

/// <summary>All running routines, in order of their start.</summary>
internal sealed class RoutineList
{
    readonly List<Routine> all = [];

    internal bool AtFrameEnd { get; private set; }
    internal int Count => all.Count;

    internal void Add(Routine r) => all.Add(r);

    internal void RunDue()
    {
        // Count is read anew each time, so a routine added during the walk can still run in it.
        for (int i = 0; i < all.Count; i++)
            if (!all[i].IsDone && !all[i].WaitsForFrameEnd && all[i].IsDue)
                all[i].Resume();
        Sweep();
    }

    internal void RunFrameEnd()
    {
        // While this is set, Routine.Await puts new frame-end waits off to the next frame.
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
