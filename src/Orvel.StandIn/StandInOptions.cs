namespace Orvel.StandIn;

/// <summary>What a stand-in server needs to know before it starts.</summary>
public sealed class StandInOptions
{
    /// <summary>
    /// Whether the server can be reached over sockets of this machine. If not, only its in-process transports lead to
    /// it, and <see cref="StandInServer.Tick"/> has to be called.
    /// </summary>
    public bool Listen { get; set; } = true;

    /// <summary>Port of the gate API; 0 takes a free one.</summary>
    public int Port { get; set; }

    /// <summary>Port of the game server; 0 takes a free one.</summary>
    public int GamePort { get; set; }

    /// <summary>Where progress is kept; empty keeps it in memory only.</summary>
    public string DataFile { get; set; } = "";
    public Tables Tables { get; set; } = new();

    /// <summary>Folder of the patch list and its files; empty if there are no patches.</summary>
    public string Patches { get; set; } = "";

    /// <summary>Leaves the game link without a cipher, so that its bytes can be read.</summary>
    public bool Plain { get; set; }

    /// <summary>Mixed into the cipher's keys; clients have the same in their installation's settings.</summary>
    public uint LinkNumber { get; set; }

    /// <summary>
    /// The <see cref="StandIn.Faults"/> at the start, as a text. The path "/fault" can change them later, unless this
    /// is null.
    /// </summary>
    public string? Faults { get; set; }

    /// <summary>
    /// Translates into the player's language what clients show unchanged: the names that the server gives players, and
    /// what neighbours say.
    /// </summary>
    public Func<string, string> Translate { get; set; } = text => text;

    /// <summary>
    /// The current time in the player's time zone. A new day begins at its midnight, and clients show times in this
    /// zone.
    /// </summary>
    public Func<DateTimeOffset> Clock { get; set; } = static () => DateTimeOffset.Now;
}
