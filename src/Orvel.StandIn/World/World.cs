using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.StandIn;

/// <summary>All players of this server, its clock, and the file that keeps them.</summary>
sealed class World
{
    public const int ZoneSeconds = 8 * 3600;
    const int Day = 86400;
    const int FileVersion = 1;
    const long FirstId = 7000001;
    static readonly JsonFormatter writer = new(JsonFormatter.Settings.Default.WithPreserveProtoFieldNames(true));
    static readonly JsonParser reader = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));

    readonly StandInOptions options;

    /// <summary>Who has logged in, by the name of the account. Of its login token only a hash is kept.</summary>
    readonly Dictionary<string, (string Token, Player Player)> accounts = [];
    long nextId = FirstId;
    long changedAt; // in milliseconds of the machine; 0 when all is saved

    public World(StandInOptions options)
    {
        this.options = options;
        StartDay();
        Neighbours =
        [
            Player.Neighbour(this, 0, "阿瓦", 3),
            Player.Neighbour(this, 1, "小满", 6),
            Player.Neighbour(this, 2, "老窑", 12),
        ];
        Load();
    }

    public Tables Tables => options.Tables;
    public int Now => (int)options.Clock().ToUnixTimeSeconds();

    /// <summary>Midnight of the server's zone.</summary>
    public int DayStart { get; private set; }

    /// <summary>Decides what the shops offer today.</summary>
    public int ShopSeed => DayStart / Day * 7919;

    /// <summary>People who live here, so that a player alone is not alone.</summary>
    public IReadOnlyList<Player> Neighbours { get; }
    public IEnumerable<Player> Everyone => accounts.Values.Select(account => account.Player).Concat(Neighbours);

    public Player? Find(long id) => Everyone.FirstOrDefault(player => player.Id == id);

    /// <inheritdoc cref="StandInOptions.Translate"/>
    public string Translate(string text) => options.Translate(text);

    public long NewId() => nextId++;

    /// <summary>True when a new day has begun since the last call.</summary>
    public bool StartDay()
    {
        var start = (Now + ZoneSeconds) / Day * Day - ZoneSeconds;
        if (start == DayStart)
            return false;

        DayStart = start;
        return true;
    }

    /// <summary>Lets an account in, a new one too, and gives the token with which it may log in to the game.</summary>
    public string Enter(string account)
    {
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        var player = accounts.TryGetValue(account, out var known) ? known.Player : Player.Create(this);
        accounts[account] = (Hash(token), player);
        Changed();
        return token;
    }

    /// <summary>The player whose token stands in the login text of a client.</summary>
    public Player? FindByToken(string json)
    {
        string? token;
        try
        {
            token = JsonNode.Parse(json)?["token"]?.GetValue<string>();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
        if (string.IsNullOrEmpty(token))
            return null;

        var hash = Hash(token);
        return accounts.Values.FirstOrDefault(account => account.Token == hash).Player;
    }

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    public void Changed() => changedAt = changedAt != 0 ? changedAt : Environment.TickCount64;

    public void SaveIfDue()
    {
        if (changedAt != 0 && Environment.TickCount64 - changedAt >= 1000)
            Save();
    }

    public void Save()
    {
        if (changedAt == 0 || options.DataFile == "")
            return;

        var saved = new JsonObject();
        foreach (var (name, (token, player)) in accounts)
            saved[name] = new JsonObject { ["token"] = token, ["user"] = JsonNode.Parse(writer.Format(player.Record)) };
        var file = new JsonObject
        {
            ["version"] = FileVersion,
            ["next_id"] = nextId,
            ["accounts"] = saved,
        };
        try
        {
            Files.Write(
                options.DataFile,
                Encoding.UTF8.GetBytes(file.ToJsonString(new JsonSerializerOptions { WriteIndented = true }))
            );
            changedAt = 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Report.Error($"stand-in: {options.DataFile} cannot be written: {e.Message}");
            changedAt = Environment.TickCount64;
        }
    }

    void Load()
    {
        if (options.DataFile == "" || !File.Exists(options.DataFile))
            return;

        try
        {
            var file = JsonNode.Parse(File.ReadAllText(options.DataFile))!;
            if (file["version"]!.GetValue<int>() != FileVersion)
                throw new InvalidDataException("of another version");

            foreach (var (name, account) in file["accounts"]!.AsObject())
            {
                var user = reader.Parse<Entity.User>(account!["user"]!.ToJsonString());
                accounts[name] = (account["token"]!.GetValue<string>(), new Player(this, user));
            }
            nextId = file["next_id"]!.GetValue<long>();
        }
        catch (Exception e)
            when (e
                    is JsonException
                        or InvalidDataException
                        or InvalidProtocolBufferException
                        or InvalidOperationException
                        or NullReferenceException
                        or FormatException
            )
        {
            accounts.Clear();
            var aside = $"{options.DataFile}.{Now}.bad";
            File.Move(options.DataFile, aside, true);
            Report.Error($"stand-in: {options.DataFile} is damaged and now {aside}; a new one begins: {e.Message}");
        }
    }
}
