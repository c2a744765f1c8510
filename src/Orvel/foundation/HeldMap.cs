namespace Orvel;

/// <summary>A map whose entries can each have several holders at a time, as in <see cref="Holders{T}"/>.</summary>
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

    /// <summary>Ends the holder's hold on that entry, but only if the hold still has this value.</summary>
    public void Release(TKey key, object? by, TValue value)
    {
        if (entries.TryGetValue(key, out var holders))
            holders.Release(by, value);
    }
}
