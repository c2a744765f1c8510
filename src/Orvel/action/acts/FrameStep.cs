namespace Orvel;

/// <summary>
/// One step of an act or a projectile, from the last frame to the current one. Each kind of event has its own rule for
/// when it is due. Act data relies on these rules, down to which bounds they include.
/// </summary>
readonly record struct FrameStep(float Last, float Cur)
{
    /// <summary>Whether the event is due in this step, by its own rule.</summary>
    public bool Has(IActEvent what) => what.IsDue(this);

    /// <summary>The first event that is due; null for none.</summary>
    public T? First<T>(T[] events)
        where T : class, IActEvent
    {
        foreach (var what in events)
            if (what.IsDue(this))
                return what;
        return null;
    }

    /// <summary>The frame lies in (Last, Cur].</summary>
    public bool HasAfterLast(float frame) => Last < frame && frame <= Cur;

    /// <summary>The frame lies in [Last, Cur).</summary>
    public bool HasBeforeCur(float frame) => Last <= frame && frame < Cur;

    /// <summary>
    /// The frame lies in [Last, Cur]. A frame at which one step ends and the next begins lies in both.
    /// </summary>
    public bool HasAtEitherEnd(float frame) => Last <= frame && frame <= Cur;

    /// <summary>Cur lies in [start, end).</summary>
    public bool CurInHalfOpen(float start, float end) => start <= Cur && Cur < end;

    /// <summary>Cur lies in [start, end].</summary>
    public bool CurInClosed(float start, float end) => start <= Cur && Cur <= end;

    /// <summary>Cur lies in [start, end), or the step has jumped over the whole span.</summary>
    public bool CurInOrOver(float start, float end) => start <= Cur && (Cur < end || Last < start);
}
