namespace Orvel.StandIn;

/// <summary>
/// The latest sounds that players have sent by chat. Like the chat itself, they are lost when the server ends.
/// </summary>
sealed class ChatBuffers
{
    const int Kept = 200;

    readonly OrderedDictionary<string, string> chunks = [];

    /// <summary>Returns an id that cannot be guessed, since everybody who knows it may hear the sound.</summary>
    public string Add(string chunk)
    {
        if (chunks.Count == Kept)
            chunks.RemoveAt(0);

        string id = "b" + Guid.NewGuid().ToString("N");
        chunks[id] = chunk;
        return id;
    }

    public string? Find(string id) => chunks.GetValueOrDefault(id);
}
