namespace Orvel.StandIn;

/// <summary>What players have stored for each other to hear. Like the chat itself it ends with the server.</summary>
sealed class ChatBuffers
{
    const int Kept = 200;

    readonly OrderedDictionary<string, string> chunks = [];

    /// <summary>Gives an id that nobody can guess: to know it is the right to hear it.</summary>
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
