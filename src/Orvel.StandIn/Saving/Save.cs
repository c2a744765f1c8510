using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.StandIn;

/// <summary>One account as it is saved. Of its login token only a hash is kept.</summary>
sealed record Account(string TokenHash, Entity.User Record, AnsweredRequests Answered);

/// <summary>All that the server saves, and how it is written as a text.</summary>
sealed class Save
{
    const int Version = 1;
    const long FirstId = 7000001;

    static readonly JsonFormatter writer = new(JsonFormatter.Settings.Default.WithPreserveProtoFieldNames(true));
    static readonly JsonParser reader = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));
    static readonly JsonSerializerOptions indented = new() { WriteIndented = true };

    public long NextId { get; set; } = FirstId;
    public Dictionary<string, Account> Accounts { get; } = [];

    /// <summary>Feedback and reports as players sent them, the oldest first.</summary>
    public List<string> Feedback { get; } = [];

    /// <summary>
    /// Reads the text of a save. Its member "sum" reveals damage, but may be missing: remove it to edit a save by hand.
    /// </summary>
    /// <exception cref="FormatException">The text is damaged, or of another version.</exception>
    public static Save Parse(string text)
    {
        try
        {
            var file = Need(JsonNode.Parse(text)).AsObject();
            if (file.Remove("sum", out JsonNode? sum) && (string?)sum != Sum(file))
                throw new FormatException("its sum is wrong");
            if ((int)Need(file["version"]) != Version)
                throw new FormatException("it is of another version");

            var save = new Save { NextId = (long)Need(file["next_id"]) };
            foreach (var (name, account) in Need(file["accounts"]).AsObject())
                save.Accounts[name] = ParseAccount(Need(account));
            foreach (JsonNode? entry in file["feedback"]?.AsArray() ?? [])
                save.Feedback.Add(Need(entry).GetValue<string>());
            return save;
        }
        catch (Exception e) when (e is JsonException or IOException or InvalidOperationException or ArgumentException)
        {
            throw new FormatException(e.Message, e);
        }
    }

    public string Format()
    {
        var accounts = new JsonObject();
        foreach (var (name, account) in Accounts)
        {
            accounts[name] = new JsonObject
            {
                ["token"] = account.TokenHash,
                ["user"] = JsonNode.Parse(writer.Format(account.Record)),
                ["answered"] = account.Answered.ToBase64(),
            };
        }

        var file = new JsonObject
        {
            ["version"] = Version,
            ["next_id"] = NextId,
            ["accounts"] = accounts,
            ["feedback"] = JsonSerializer.SerializeToNode(Feedback),
        };
        file["sum"] = Sum(file);
        return file.ToJsonString(indented);
    }

    static Account ParseAccount(JsonNode account)
    {
        var record = reader.Parse<Entity.User>(Need(account["user"]).ToJsonString());
        if (!Player.IsPlayable(record))
            throw new FormatException($"user {record.Id} lacks a hero or a level");

        var answered = AnsweredRequests.FromBase64((string?)account["answered"] ?? "");
        return new Account(Need(account["token"]).GetValue<string>(), record, answered);
    }

    static JsonNode Need(JsonNode? member) => member ?? throw new FormatException("a member is missing");

    static string Sum(JsonObject file) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(file.ToJsonString())));
}
