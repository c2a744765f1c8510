using System.Collections.Concurrent;

namespace Vorn.Desktop;

/// <summary>Something that occupies the graphics card. One that the collector finds is freed at the next frame, on the right thread.</summary>
abstract class GpuObject
{
    static readonly ConcurrentQueue<GpuObject> lost = new();
    bool freed;

    public void Free()
    {
        if (freed)
            return;

        freed = true;
        Release();
    }

    protected abstract void Release();

    ~GpuObject()
    {
        if (!freed)
            lost.Enqueue(this);
    }

    public static void FreeLost()
    {
        while (lost.TryDequeue(out GpuObject? o))
            o.Free();
    }

    /// <summary>The context is gone, and all that was in it.</summary>
    public static void DropLost() => lost.Clear();
}
