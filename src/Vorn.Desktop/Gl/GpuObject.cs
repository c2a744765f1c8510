using System.Collections.Concurrent;

namespace Vorn.Desktop;

/// <summary>
/// Something that occupies the graphics card. One that the collector finds is freed at the next frame, on the right
/// thread.
/// </summary>
abstract class GpuObject
{
    static readonly ConcurrentQueue<GpuObject> lost = new();

    /// <summary>Counts the OpenGL contexts that have ended. In a later one an object's number would name another's.</summary>
    static int contexts;

    readonly int context = contexts;
    bool freed;

    protected GpuObject() => Count++;

    /// <summary>How many there are that have not been freed.</summary>
    public static int Count { get; private set; }

    public void Free()
    {
        if (freed || context != contexts)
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
    public static void DropLost()
    {
        contexts++;
        Count = 0;
        lost.Clear();
    }
}
