namespace Orvel;

/// <summary>
/// The ways to go through a list that changes meanwhile; see <see cref="ListWalk{T}"/>. Null is an empty list.
/// </summary>
static class ListWalks
{
    internal static ListWalk<T> Walk<T>(this List<T>? list)
        where T : class => new(list, isBackward: false, takesNewcomers: false);

    /// <summary>In place of an entry that has left the list, visits the one that findHeir returns, if any.</summary>
    internal static ListWalk<T> WalkWithHeirs<T>(this List<T>? list, Func<List<T>, T, T?> findHeir)
        where T : class => new(list, isBackward: false, takesNewcomers: false, findHeir);

    /// <summary>From the last entry to the first.</summary>
    internal static ListWalk<T> WalkBack<T>(this List<T>? list)
        where T : class => new(list, isBackward: true, takesNewcomers: false);

    /// <summary>Entries that join during the walk come last.</summary>
    internal static ListWalk<T> WalkWithNewcomers<T>(this List<T>? list)
        where T : class => new(list, isBackward: false, takesNewcomers: true);
}
