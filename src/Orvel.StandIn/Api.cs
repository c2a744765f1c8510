/*
 * Answers a gate's HTTP requests from the state in World and the options and faults of the server.
 * Answer splits the path from the query, gives way to a fault set for that path, and otherwise
 * picks a handler. Handlers build protobuf messages or JSON text, which Message and Text wrap as
 * UTF-8 bodies with status 200. Mark and Enter act on the world; Mark also has the server send the
 * changes out.
 */
using System.Collections.Specialized;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Web;

namespace Orvel.StandIn;

/// <summary>Status and body of one answer.</summary>
readonly record struct ApiReply(int Status, byte[] Body);

/// <summary>What a gate answers over HTTP.</summary>
sealed class Api(StandInServer server, World world)
{
    /// <summary>
    /// Keeps the field names of the schema, so a field such as config_type is not turned into
    /// configType in the JSON.
    /// </summary>
    static readonly JsonFormatter json = new(JsonFormatter.Settings.Default.WithPreserveProtoFieldNames(true));

    public ApiReply Answer(string method, string pathAndQuery)
    {
        var cut = pathAndQuery.IndexOf('?');
        var path = cut < 0 ? pathAndQuery : pathAndQuery[..cut];
        // "/v1/rank?type=2&top=3" gives the path "/v1/rank" and the text "?type=2&top=3", whose
        // leading question mark ParseQueryString skips. A member that is absent reads as null
        // later, so the handlers supply their own defaults.
        var query = HttpUtility.ParseQueryString(cut < 0 ? "" : pathAndQuery[cut..]);

        // Runs before the handler is chosen, so a request that is made to fail changes nothing in
        // the world. A status of 0 means that no fault applies.
        var status = server.Faults.HttpStatus(path);
        if (status != 0)
            return new ApiReply(status, []);

        // The arms are tried from top to bottom. The one for patch.xml must stand before the
        // general patch arm, which could match the same path and would answer 404 when no patch
        // folder is set. A path that no arm knows gets an empty JSON object with status 200.
        return path switch
        {
            "/fault" => SetFault(query["set"] ?? ""),
            "/v1/server/list/" => Text(Gates()),
            "/v1/bigworld/config/list" => Message(TableList()),
            "/v1/bigworld/config" => Message(TableFiles(query)),
            "/v1/account/auth" => Message(Enter(query)),
            "/v1/mail" => Message(MailList(query)),
            "/v1/mail/read" => Mark(query, MAIL_STATUS_READ),
            "/v1/mail/extract" => Mark(query, MAIL_STATUS_EXTRACTED),
            "/v1/mail/delete" => Mark(query, MAIL_STATUS_DELETED),
            "/v1/rank" => Message(Rank(query, 1, Number(query, "top"))),
            "/v1/rank/range" => Message(Rank(query, Number(query, "rank_a"), Number(query, "rank_b"))),
            "/v1/rank/user" => Message(PlacesOf(query)),
            "/v1/rank/count" => Message(
                new SetEventRes
                {
                    Event = new Entity.Event { ArgA = Number(query, "type"), ArgB = world.Everyone.Count() },
                }
            ),
            "/v1/user/brief" => Message(Briefs(Ids(query).Select(world.Find))),
            "/v1/user/search" => Message(
                Briefs(
                    world.Everyone.Where(player => player.Name.Contains(query["name"] ?? "", StringComparison.Ordinal))
                )
            ),
            _ when path.EndsWith("/patch.xml") && server.Options.Patches == "" => Text("<patches/>"),
            _ when path.Contains("/patch") => Patch(path),
            _ => Text("{}"),
        };
    }

    static ApiReply Text(string text) => new(200, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Messages travel as JSON, not in protobuf's binary form; their bytes fields therefore appear
    /// as Base64 text.
    /// </summary>
    static ApiReply Message(IMessage message) => Text(json.Format(message));

    ApiReply SetFault(string text)
    {
        try
        {
            server.Faults.Set(text);
        }
        catch (FormatException e)
        {
            // A text that the fault parser rejects with a FormatException comes back as status 400
            // with the parser's message as the body.
            return new ApiReply(400, Encoding.UTF8.GetBytes(e.Message));
        }
        return Text("{}");
    }

    /// <summary>
    /// A list of one gate, this server itself. Both the server list and the login answer use it, so
    /// a change here shows in both.
    /// </summary>
    string Gates() =>
        new JsonObject
        {
            ["candidates"] = new JsonArray(
                new JsonObject
                {
                    ["id"] = 1,
                    ["group"] = 1,
                    ["name"] = "本机",
                    ["ip"] = "127.0.0.1",
                    ["port"] = server.GamePort,
                    ["ver"] = "",
                    ["status"] = 1,
                    ["tag"] = 0,
                    ["api_host"] = server.ApiUrl,
                    ["feedback_api"] = "",
                    ["branch"] = "main",
                    ["patch"] = new JsonArray(),
                }
            ),
        }.ToJsonString();

    GetAnyRes TableList()
    {
        var list = new GetAnyRes();
        foreach (var (type, file) in world.Tables.Files)
        {
            // The hash is the MD5 of the file's Base64 text, not of its raw bytes, in lower-case
            // hexadecimal. The table type chosen as a fault gets 32 zeros instead, the same length
            // as a real digest.
            var hash =
                type == server.Faults.Hash
                    ? new string('0', 32)
                    : Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(Convert.ToBase64String(file))));
            // The brief is encoded to bytes inside an Any whose own Type stays unset; the table's
            // type is in the brief.
            list.Item.Add(
                new Entity.Any { Data = new Entity.ConfigBrief { ConfigType = type, Hashstr = hash }.ToByteString() }
            );
        }
        return list;
    }

    GetAnyRes TableFiles(NameValueCollection query)
    {
        var files = new GetAnyRes();
        // "file" may be repeated: "file=3&file=7" yields two entries in that order. Without the
        // member GetValues returns null and the answer is empty. Texts that are no number and
        // types without a table are skipped silently, so the entries are told apart by Type, not
        // by position.
        foreach (var text in query.GetValues("file") ?? [])
            if (int.TryParse(text, out var type) && world.Tables.Files.TryGetValue(type, out var file))
                files.Item.Add(new Entity.Any { Type = type, Data = ByteString.CopyFrom(file) });
        return files;
    }

    SetEventRes Enter(NameValueCollection query)
    {
        // A missing account name counts as an empty one, and both are refused before the world is
        // touched.
        var account = query["user_id"] ?? "";
        if (account == "")
            return new SetEventRes { Code = RC_LOGIN_INVALID_TOKEN };

        return new SetEventRes
        {
            Event = new Entity.Event
            {
                Idx = 1,
                ArgStr = world.Enter(account),
                ArgsS = ByteString.CopyFromUtf8(Gates()),
            },
        };
    }

    /// <summary>
    /// A member that is missing, malformed or too large for an int gives 0, so callers cannot tell
    /// these cases from a real 0.
    /// </summary>
    static int Number(NameValueCollection query, string name) => int.TryParse(query[name], out var number) ? number : 0;

    /// <summary>
    /// "5,x,7" gives 5, 0, 7: an unreadable part becomes 0 and is not dropped. A missing "id" gives
    /// a single 0, not an empty sequence.
    /// </summary>
    static IEnumerable<long> Ids(NameValueCollection query) =>
        (query["id"] ?? "").Split(',').Select(text => long.TryParse(text, out var id) ? id : 0);

    /// <summary>
    /// The mails are formatted as JSON text inside ArgStr, so the answer holds JSON within JSON. An
    /// unreadable or unknown uid gives an empty list, not an error code.
    /// </summary>
    SetEventRes MailList(NameValueCollection query)
    {
        var list = new Entity.EventContainer();
        if (long.TryParse(query["uid"], out var id) && world.Find(id) is { } player)
            list.Item.Add(player.Mails);
        return new SetEventRes { Event = new Entity.Event { ArgStr = json.Format(list) } };
    }

    ApiReply Mark(NameValueCollection query, int status)
    {
        if (!long.TryParse(query["uid"], out var uid) || world.Find(uid) is not { } player)
            return Message(new SetEventRes { Code = RC_USER_NOT_FOUND });

        foreach (var id in Ids(query))
            player.MarkMail(id, status);
        // Sent once after the loop, so that one request for many mails leads to one round of
        // changes.
        server.SendAllChanges();
        return Text("{}");
    }

    /// <summary>
    /// Types other than RANK_NORMAL_LVL rank by combat, unknown ones and 0 included.
    /// </summary>
    static long Score(Player player, int type) => type == RANK_NORMAL_LVL ? player.Level : player.Combat;

    /// <summary>
    /// Sorts all players anew on each call, highest score first. Equal scores are ordered by the
    /// lower id, so each place is held by one player and the order is repeatable: with scores 50,
    /// 70, 50 for ids 1, 2, 3 the places are 2, 1, 3.
    /// </summary>
    Entity.Variable[] Places(int type) =>
        world
            .Everyone.OrderByDescending(player => Score(player, type))
            .ThenBy(player => player.Id)
            .Select(
                (player, i) =>
                    new Entity.Variable
                    {
                        Idx = type,
                        Pid = player.Id,
                        Val32 = i + 1,
                        Val64 = Score(player, type),
                        Val = ByteString.CopyFromUtf8("{\"server\":1}"),
                    }
            )
            .ToArray();

    /// <summary>
    /// Places count from 1 and both ends are included. "top=10" arrives as 1 to 10; a missing top
    /// arrives as 1 to 0 and matches nothing.
    /// </summary>
    SetEventRes Rank(NameValueCollection query, int first, int last)
    {
        var type = Number(query, "type");
        return new SetEventRes
        {
            Event = new Entity.Event
            {
                ArgA = type,
                Variable = { Places(type).Where(place => place.Val32 >= first && place.Val32 <= last) },
            },
        };
    }

    SetEventRes PlacesOf(NameValueCollection query)
    {
        var id = long.TryParse(query["uid"], out var asked) ? asked : 0;
        // Type 0, which a missing type also becomes, asks for both ranks, combat first. A known
        // player then gets two entries, told apart by Idx.
        var types = Number(query, "type") is var type and not 0 ? [type] : new[] { RANK_COMBAT, RANK_NORMAL_LVL };
        return new SetEventRes
        {
            Event = new Entity.Event { Variable = { types.SelectMany(Places).Where(place => place.Pid == id) } },
        };
    }

    /// <summary>
    /// Ids without a player arrive as null and are left out, so the answer can be shorter than the
    /// request but keeps its order.
    /// </summary>
    static GetAnyRes Briefs(IEnumerable<Player?> players)
    {
        var found = new GetAnyRes();
        foreach (var player in players)
            if (player != null)
                found.Item.Add(new Entity.Any { Type = OBJECT_USER, Data = player.BriefRecord().ToByteString() });
        return found;
    }

    /// <summary>Files of the patch folder, whatever folder the client believes them in above its version.</summary>
    ApiReply Patch(string path)
    {
        // Takes what follows "/android/", so "/patch/1/android/a/b.zip" gives "a/b.zip". Without
        // that marker only the first character, the slash, is cut off.
        var name = HttpUtility.UrlDecode(
            path[(path.IndexOf("/android/") is var at and >= 0 ? at + "/android/".Length : 1)..]
        );
        // The name is decoded before Files.Inside gets it, so the folder is applied to the same
        // name that is then opened. A null result and a missing file both end in 404.
        var file = server.Options.Patches == "" ? null : Files.Inside(server.Options.Patches, name);
        return file != null && File.Exists(file) ? new ApiReply(200, File.ReadAllBytes(file)) : new ApiReply(404, []);
    }
}
