using System.Collections.Concurrent;

namespace Vorn.Desktop;

/// <summary>
/// Something that occupies the graphics card. If the garbage collector finds it before it was freed, the next drawing
/// frees it, on the right thread.
/// </summary>
abstract class GpuObject
{
    static readonly ConcurrentQueue<GpuObject> lost = new();

    /// <summary>
    /// Counts the OpenGL contexts that have ended. In a later context, the id of an old object may belong to a new one.
    /// </summary>
    static int contexts;

    readonly int context = contexts;
    bool freed;

    protected GpuObject() => Count++;

    /// <summary>The number of these objects that have not been freed.</summary>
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

    /// <summary>To be called when the OpenGL context has ended, and with it all objects.</summary>
    public static void DropLost()
    {
        contexts++;
        Count = 0;
        lost.Clear();
    }
}
