namespace Orvel;

/// <summary>
/// Something that several may hold at a time, each with a value of its own. It is held until the last of them lets go,
/// and the latest decides on the value.
/// </summary>
/// <remarks>Scripts and stage data only set and clear. They count as one holder, which is null.</remarks>
sealed class Holders<T>
{
    readonly List<(object? By, T Value)> holds = [];

    public bool IsHeld => holds.Count > 0;

    public bool IsHeldBy(object? by) => holds.Exists(hold => hold.By == by);

    public bool IsLatest(object? by) => IsHeld && holds[^1].By == by;

    public T ValueOr(T free) => IsHeld ? holds[^1].Value : free;

    /// <summary>What that holder gives; the default when it holds nothing.</summary>
    public T? ValueOf(object? by) => holds.Find(hold => hold.By == by).Value;

    /// <summary>Whoever holds it already has one hold all the same, and is the latest now.</summary>
    public void Hold(object? by, T value)
    {
        Release(by);
        holds.Add((by, value));
    }

    /// <summary>Ends the hold of that holder, if it has one, and no other.</summary>
    public void Release(object? by)
    {
        for (int i = holds.Count - 1; i >= 0; i--)
            if (holds[i].By == by)
                holds.RemoveAt(i);
    }

    /// <summary>The same, but only while the holder gives that value.</summary>
    public void Release(object? by, T value) => holds.Remove((by, value));
}
