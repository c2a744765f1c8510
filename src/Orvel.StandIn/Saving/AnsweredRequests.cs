namespace Orvel.StandIn;

/// <summary>
/// The answers to a player's latest requests that carry a mark (<c>Etag</c>). If an answer gets lost, the client sends
/// the request again. It then gets the old answer, and the request is not carried out twice. The answers are saved
/// together with what the requests did, so this also works after the server was killed.
/// </summary>
sealed class AnsweredRequests
{
    /// <summary>How many answers are kept: far more than a client has open requests at one time.</summary>
    const int Kept = 256;

    /// <summary>
    /// In bytes. An answer contains the event of its request, which may be as large as a frame. Of an event above this
    /// limit, only the number and the mark are kept.
    /// </summary>
    const int LargestKeptEvent = 1024;

    readonly List<SetEventRes> answers = [];

    public static AnsweredRequests FromBase64(string text)
    {
        var read = new AnsweredRequests();
        using var bytes = new MemoryStream(Convert.FromBase64String(text));
        while (bytes.Position < bytes.Length)
            read.answers.Add(SetEventRes.Parser.ParseDelimitedFrom(bytes));
        return read;
    }

    public string ToBase64()
    {
        using var bytes = new MemoryStream();
        foreach (SetEventRes answer in answers)
            answer.WriteDelimitedTo(bytes);
        return Convert.ToBase64String(bytes.ToArray());
    }

    /// <summary>
    /// The kept answer to the request with this mark. Null for a new request, and for one without a mark.
    /// </summary>
    public SetEventRes? Find(string mark) => answers.Find(answer => answer.Event?.Etag == mark);

    public void Add(SetEventRes answer)
    {
        Entity.Event evt = answer.Event;
        if (evt.Etag == "")
            return;

        if (evt.CalculateSize() > LargestKeptEvent)
            evt = new Entity.Event { Idx = evt.Idx, Etag = evt.Etag };
        if (answers.Count == Kept)
            answers.RemoveAt(0);
        answers.Add(new SetEventRes { Code = answer.Code, Event = evt });
    }
}
