using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.StandIn;

/// <summary>The server's state: its players, the time, and what is saved.</summary>
sealed class World : IDisposable
{
    const int Day = 86400;
    const int SaveDelay = 1000; // milliseconds
    const int KeptFeedback = 100;

    readonly StandInOptions options;

    /// <summary>Null when the world lives in memory only.</summary>
    readonly SaveFile? file;
    readonly Dictionary<string, Player> playersByAccount = [];
    Save save = new();
    bool isOpen;

    /// <summary>
    /// What was wrong with the save when it was read; none once <see cref="TakeNotice"/> has returned it.
    /// </summary>
    SaveNotice untold;

    /// <summary>
    /// <see cref="Environment.TickCount64"/> at the first unsaved change or the last failed write; null when all is
    /// saved.
    /// </summary>
    long? changedAt;

    public World(StandInOptions options)
    {
        this.options = options;
        if (Tables.Heroes.All(hero => hero.JoinsAfter != 0))
            throw new NoServerException("Nobody can play: the table \"Hero\" has no hero who is there from the start.");

        ZoneSeconds = (int)options.Clock().Offset.TotalSeconds;
        StartDay();
        Neighbours = [.. Tables.Neighbours.Select(row => Player.Neighbour(this, row))];
        changedAt = null; // neighbours are not saved
        file = options.DataFile == "" ? null : new SaveFile(options.DataFile);
        Open();
    }

    public Tables Tables => options.Tables;
    public int Now => (int)options.Clock().ToUnixTimeSeconds();

    /// <summary>
    /// Seconds by which the server's time zone is ahead of UTC. Read only at the start: if it changed, a day could
    /// begin twice.
    /// </summary>
    public int ZoneSeconds { get; }

    /// <summary>When today began in the server's time zone, in seconds since 1970.</summary>
    public int DayStart { get; private set; }

    /// <summary>The made-up players who fill the chat, the ranks and the list of friends.</summary>
    public IReadOnlyList<Player> Neighbours { get; }
    public IEnumerable<Player> Everyone => playersByAccount.Values.Concat(Neighbours);
    public IReadOnlyList<string> Feedback => save.Feedback;
    public ChatBuffers Buffers { get; } = new();

    /// <summary>
    /// Whether the last write failed, so that what has happened since the last good one is only in memory.
    /// </summary>
    public bool CannotSave => file?.IsFailing == true;

    /// <summary>Decides what the shops offer today.</summary>
    public int ShopSeed => DayStart / Day * 7919;

    /// <inheritdoc cref="StandInOptions.Translate"/>
    public string Translate(string text) => options.Translate(text);

    public Player? Find(long id) => Everyone.FirstOrDefault(player => player.Id == id);

    public long NewId() => save.NextId++;

    /// <summary>
    /// Updates <see cref="DayStart"/>. True if it has changed; the caller then has to send the clients the new system
    /// variables.
    /// </summary>
    public bool StartDay()
    {
        int start = (Now + ZoneSeconds) / Day * Day - ZoneSeconds;
        if (start == DayStart)
            return false;

        DayStart = start;
        return true;
    }

    /// <summary>
    /// Reads the save, unless that has been done. Returns why it cannot be read; until it can, nobody may enter.
    /// </summary>
    public SaveNotice Open()
    {
        if (isOpen || file == null)
            return SaveNotice.None;
        if (file.Open(out SaveNotice notice) is not { } read)
            return notice;

        isOpen = true;
        save = read;
        untold = notice;
        foreach (var (name, account) in save.Accounts)
            playersByAccount[name] = new Player(this, account.Record, account.Answered);

        // All players are offline now. A server that was killed could not record that.
        foreach (Player player in playersByAccount.Values)
            player.Leave();
        return SaveNotice.None;
    }

    /// <summary>Returns what was wrong with the save when it was read, but only once.</summary>
    public SaveNotice TakeNotice()
    {
        SaveNotice notice = untold;
        untold = SaveNotice.None;
        return notice;
    }

    /// <inheritdoc cref="StandInServer.AccountOfDevice"/>
    public string AccountOfDevice(string device)
    {
        Open();
        bool isStranger = playersByAccount.Count > 0 && !playersByAccount.ContainsKey(device);
        return isStranger ? playersByAccount.MaxBy(known => known.Value.LastLogin).Key : device;
    }

    /// <summary>
    /// Returns a new token with which this account can log in on a game link. Creates the account if it is new.
    /// </summary>
    public string Enter(string account)
    {
        if (!playersByAccount.TryGetValue(account, out Player? player))
        {
            player = Player.Create(this);
            playersByAccount[account] = player;
        }

        string token = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        save.Accounts[account] = new Account(Hash(token), player.Record, player.Answered);
        Changed();
        return token;
    }

    /// <summary>The player whose token is in a client's login text; null if there is none.</summary>
    public Player? FindByToken(string json)
    {
        string? token;
        try
        {
            token = JsonNode.Parse(json)?["token"]?.GetValue<string>();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
        if (string.IsNullOrEmpty(token))
            return null;

        string hash = Hash(token);
        string? name = save.Accounts.FirstOrDefault(account => account.Value.TokenHash == hash).Key;
        return name == null ? null : playersByAccount[name];
    }

    public void AddFeedback(string entry)
    {
        if (save.Feedback.Count == KeptFeedback)
            save.Feedback.RemoveAt(0);
        save.Feedback.Add(entry);
        Changed();
    }

    public void Changed() => changedAt ??= Environment.TickCount64;

    public void SaveIfDue()
    {
        if (Environment.TickCount64 - changedAt >= SaveDelay)
            Save();
    }

    public void Save()
    {
        if (changedAt == null || !isOpen)
            return;

        changedAt = file!.Write(save) ? null : Environment.TickCount64;
    }

    public void Dispose() => file?.Dispose();

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
