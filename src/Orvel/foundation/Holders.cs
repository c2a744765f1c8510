namespace Orvel;

/// <summary>
/// Something that several holders can hold at a time, each with a value of its own. It stays held until the last of
/// them releases it, and the latest hold decides on the value.
/// </summary>
/// <remarks>
/// Scripts and stage data only set and clear, without saying who they are. Together they count as one holder, which is
/// null.
/// </remarks>
sealed class Holders<T>
{
    readonly List<(object? By, T Value)> holds = [];

    public bool IsHeld => holds.Count > 0;

    public bool IsHeldBy(object? by) => holds.Exists(hold => hold.By == by);

    public bool IsLatest(object? by) => IsHeld && holds[^1].By == by;

    public T ValueOr(T free) => IsHeld ? holds[^1].Value : free;

    /// <summary>The value of that holder; the default if it holds nothing.</summary>
    public T? ValueOf(object? by) => holds.Find(hold => hold.By == by).Value;

    /// <summary>
    /// A holder has only one hold: holding again replaces the value, and makes the holder the latest.
    /// </summary>
    public void Hold(object? by, T value)
    {
        Release(by);
        holds.Add((by, value));
    }

    /// <summary>Ends the hold of that holder, if there is one.</summary>
    public void Release(object? by)
    {
        for (int i = holds.Count - 1; i >= 0; i--)
            if (holds[i].By == by)
                holds.RemoveAt(i);
    }

    /// <summary>Ends the hold of that holder, but only if the hold still has this value.</summary>
    public void Release(object? by, T value) => holds.Remove((by, value));
}
