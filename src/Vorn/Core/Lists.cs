namespace Vorn;

/// <summary>
/// Lends lists for short use, so that a frame need not allocate any. Only for the engine's own thread.
/// </summary>
internal static class Lists<T>
{
    static readonly Stack<List<T>> free = [];

    internal static List<T> Rent() => free.TryPop(out var list) ? list : [];

    internal static void Return(List<T> list)
    {
        list.Clear();
        free.Push(list);
    }
}
