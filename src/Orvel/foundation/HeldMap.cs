namespace Orvel;

/// <summary>A map of which several may hold the same entry at a time, as <see cref="Holders{T}"/> does.</summary>
sealed class HeldMap<TKey, TValue>
    where TKey : notnull
{
    readonly Dictionary<TKey, Holders<TValue>> entries = [];

    public TValue ValueOr(TKey key, TValue free) =>
        entries.TryGetValue(key, out var holders) ? holders.ValueOr(free) : free;

    public void Hold(TKey key, object? by, TValue value)
    {
        if (!entries.TryGetValue(key, out var holders))
            entries[key] = holders = new();
        holders.Hold(by, value);
    }

    public void Release(TKey key, object? by)
    {
        if (entries.TryGetValue(key, out var holders))
            holders.Release(by);
    }

    /// <summary>Only while the holder gives that value.</summary>
    public void Release(TKey key, object? by, TValue value)
    {
        if (entries.TryGetValue(key, out var holders))
            holders.Release(by, value);
    }
}
