using System.Collections.Specialized;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.StandIn;

// Mail, gift codes, feedback and stored sounds. These requests carry no token, so the most that can be checked is that
// the player is logged in on his game link.
sealed partial class Api
{
    const int LongestFeedback = 4000;

    static long UserId(NameValueCollection query) => long.TryParse(query["uid"], out long id) ? id : 0;

    Player? LoggedIn(long id) => world.Find(id) is { } player && server.LinkOf(player) != null ? player : null;

    ApiReply AsPlayer(NameValueCollection query, Func<Player, SetEventRes> serve) =>
        Message(LoggedIn(UserId(query)) is { } player ? serve(player) : Result(RC_PEER_NO_USER));

    static SetEventRes MailList(Player player)
    {
        var list = new Entity.EventContainer { Item = { player.Mails } };
        return new SetEventRes { Event = new Entity.Event { ArgStr = json.Format(list) } };
    }

    ApiReply MarkMails(NameValueCollection query, int status) =>
        AsPlayer(query, player => Result(player.MarkMails(Ids(query).ToHashSet(), status)));

    static JsonObject Code(int code) => new() { ["code"] = code };

    /// <summary>
    /// Stores a player's feedback or report, a JSON text in the first entry of "param0". This server has no key, so it
    /// does not check the signature.
    /// </summary>
    JsonObject AddFeedback(byte[] body, string senderMember) =>
        ReadPosted(
            Encoding.UTF8.GetString(body),
            posted =>
            {
                string record = (string?)posted["param0"]?[0] ?? "{}";
                JsonNode? fields = JsonNode.Parse(record);
                if (LoggedIn((long?)fields?[senderMember] ?? 0) == null)
                    return Code(RC_PEER_NO_USER);
                if (string.IsNullOrWhiteSpace((string?)fields?["content"]) || record.Length > LongestFeedback)
                    return Code(RC_COMMON_INVALID_REQUEST);

                world.AddFeedback(record);
                return Code(RC_OK);
            }
        );

    /// <summary>
    /// Stores a sound, sent as <c>{"uid": player, "chunk": Base64}</c> with URL escapes, and answers with the "id" by
    /// which it is found again.
    /// </summary>
    JsonObject AddBuffer(byte[] body) =>
        ReadPosted(
            Uri.UnescapeDataString(Encoding.ASCII.GetString(body)),
            posted =>
            {
                if (LoggedIn((long?)posted["uid"] ?? 0) == null)
                    return Code(RC_PEER_NO_USER);
                if ((string?)posted["chunk"] is not { Length: > 0 } chunk || !System.Buffers.Text.Base64.IsValid(chunk))
                    return Code(RC_COMMON_INVALID_REQUEST);

                return new JsonObject { ["code"] = RC_OK, ["id"] = world.Buffers.Add(chunk) };
            }
        );

    JsonObject FindBuffer(string id) =>
        world.Buffers.Find(id) is { } chunk
            ? new JsonObject
            {
                ["code"] = RC_OK,
                ["buffer"] = new JsonObject { ["chunk"] = chunk },
            }
            : Code(RC_EVENT_INVALID);

    /// <summary>
    /// Parses a posted JSON text and returns the answer of <paramref name="read"/>; an error code if the text is no
    /// JSON or a member has the wrong type.
    /// </summary>
    static JsonObject ReadPosted(string text, Func<JsonNode, JsonObject> read)
    {
        try
        {
            return read(JsonNode.Parse(text) ?? new JsonObject());
        }
        catch (Exception e)
            when (e is JsonException or InvalidOperationException or ArgumentException or FormatException)
        {
            return Code(RC_COMMON_INVALID_PROTOCOL);
        }
    }
}
