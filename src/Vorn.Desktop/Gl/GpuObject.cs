using System.Collections.Concurrent;

namespace Vorn.Desktop;

/// <summary>Something that occupies the graphics card. One that the collector finds is freed at the next frame, on the right thread.</summary>
abstract class GpuObject
{
    static readonly ConcurrentQueue<GpuObject> lost = new();
    bool freed;

    protected GpuObject() => Count++;

    /// <summary>How many there are that have not been freed.</summary>
    public static int Count { get; private set; }

    public void Free()
    {
        if (freed)
            return;

        freed = true;
        Count--;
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
