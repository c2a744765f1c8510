using System.Buffers;

namespace Orvel;

/// <summary>
/// A foreach over a list that may change meanwhile, for instance through scripts, hits or deaths. It goes through a
/// copy of the list, and skips entries that have left the list by then. Begin it with one of the
/// <see cref="ListWalks"/>.
/// </summary>
/// <param name="isBackward">Whether it goes from the last entry to the first.</param>
/// <param name="takesNewcomers">
/// Whether entries that join the list during the walk are visited, too, after the others. At most 100 are, since each
/// might add the next one.
/// </param>
/// <param name="findHeir">
/// Returns the entry to visit in place of one that has left the list; null if there is none.
/// </param>
struct ListWalk<T>(List<T>? list, bool isBackward, bool takesNewcomers, Func<List<T>, T, T?>? findHeir = null)
    : IDisposable
    where T : class
{
    const int MostNewcomers = 100;

    /// <summary>A copy of the list, in a pooled array to save allocations. Null before the first entry.</summary>
    T?[]? copy;
    int count;
    int next;
    int newcomers;

    public T Current { get; private set; } = null!;

    public readonly ListWalk<T> GetEnumerator() => this;

    public bool MoveNext()
    {
        if (list == null || (copy == null && list.Count == 0))
            return false;

        copy ??= Copy(list);
        while (next < count || (takesNewcomers && AddNewcomers(list)))
        {
            int at = isBackward ? count - 1 - next : next;
            next++;
            if (Find(list, at) is { } entry)
            {
                Current = entry;
                return true;
            }
            copy[at] = null; // an entry that comes back later counts as a newcomer
        }
        return false;
    }

    /// <summary>Returns the array to the pool. The foreach calls this however the loop ends.</summary>
    public void Dispose()
    {
        if (copy != null)
            ArrayPool<T?>.Shared.Return(copy, clearArray: true);
        copy = null;
    }

    T?[] Copy(List<T> from)
    {
        count = from.Count;
        var entries = ArrayPool<T?>.Shared.Rent(count);
        from.CopyTo(entries!);
        return entries;
    }

    /// <summary>
    /// The entry at that index of the copy if it is still in the list, else its heir; null if there is neither.
    /// </summary>
    readonly T? Find(List<T> from, int at)
    {
        if (copy![at] is not { } entry)
            return null;
        return IsIn(from, entry, at) ? entry : findHeir?.Invoke(from, entry);
    }

    /// <summary>Looks at the entry's old index first: most entries are still there.</summary>
    static bool IsIn(List<T> list, T entry, int at) =>
        (at < list.Count && ReferenceEquals(list[at], entry)) || list.Contains(entry);

    bool AddNewcomers(List<T> from)
    {
        int known = count;
        for (int i = 0; i < from.Count && newcomers < MostNewcomers; i++)
        {
            bool isKnown =
                (i < known && ReferenceEquals(copy![i], from[i])) || Array.IndexOf(copy!, from[i], 0, known) >= 0;
            if (isKnown)
                continue;

            Append(from[i]);
            newcomers++;
        }
        return count > known;
    }

    void Append(T entry)
    {
        if (count == copy!.Length)
        {
            var larger = ArrayPool<T?>.Shared.Rent(count + 1);
            copy.CopyTo(larger, 0);
            Dispose();
            copy = larger;
        }
        copy[count++] = entry;
    }
}
