namespace Orvel;

/// <summary>One request of the player, from its sending to its answer.</summary>
public sealed class NetworkPackSession(SetEventReq packsend, int nLastSendTime)
{
    const int MaxExtra = 50;

    /// <summary>
    /// When the wait for the answer last began, in seconds on the clock of <see cref="NetworkPackSessionMgr"/>, which
    /// stops while the link is down.
    /// </summary>
    public int nLastSendTime = nLastSendTime;
    public readonly SetEventReq packsend = packsend;

    /// <summary>The answer; null while the session is open.</summary>
    public SetEventRes? packclosed;

    /// <summary>
    /// The last messages, other than answers to requests, that arrived while this was the oldest open request. For
    /// debugging.
    /// </summary>
    public readonly List<Pack> lstPackExtra = [];

    /// <summary>
    /// Whether the request has been written to the current link. If not, it is sent after the next login.
    /// </summary>
    internal bool IsOnLink { get; set; }

    public bool IsOpen() => packclosed == null;

    internal void KeepExtra(Pack pack)
    {
        if (lstPackExtra.Count == MaxExtra)
            lstPackExtra.RemoveAt(0);
        lstPackExtra.Add(pack);
    }

    public override string ToString() =>
        $"packsession:{packsend.Event.Idx},{nLastSendTime},{(IsOpen() ? "open" : "close")}";
}
