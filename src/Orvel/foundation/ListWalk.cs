using System.Buffers;

namespace Orvel;

/// <summary>
/// A foreach over a list whose entries call scripts, hits or deaths, and so may add to it, remove from it and sort it.
/// It goes through a copy: each entry comes once, unless it has left the list by then. Begin it with
/// <see cref="ListWalks"/>.
/// </summary>
/// <param name="isBackward">From the last entry to the first.</param>
/// <param name="takesNewcomers">
/// Whether entries that join during the walk come too, after the others. At most 100 do: each might add the next one.
/// Without it, newcomers wait for the next walk.
/// </param>
/// <param name="findHeir">Finds the entry that has replaced one that has left the list; null for none.</param>
struct ListWalk<T>(List<T>? list, bool isBackward, bool takesNewcomers, Func<List<T>, T, T?>? findHeir = null)
    : IDisposable
    where T : class
{
    const int MostNewcomers = 100;

    /// <summary>
    /// Rented from the array pool, which allocates no new one once the game is warm; null before the first entry.
    /// </summary>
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
            copy[at] = null; // should it come back, it is a newcomer
        }
        return false;
    }

    /// <summary>The foreach calls it however the loop ends.</summary>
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
