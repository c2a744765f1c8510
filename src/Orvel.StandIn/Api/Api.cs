/*
 * Routes a gate's HTTP requests: Answer splits the path from the query, lets a configured fault
 * override the reply, then picks a handler. Handlers return a message, a JSON object or a bare
 * code, which Message, Text and Result turn into a reply. Refusals by the game's rules travel as a
 * code in a body with status 200, whereas faults, unknown paths and missing files use the HTTP
 * status itself.
 */
using System.Collections.Specialized;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Web;

namespace Orvel.StandIn;

/// <summary>
/// Answers the HTTP requests to a gate. This file has the list of paths, and the answers about gates, tables, accounts
/// and patches.
/// </summary>
sealed partial class Api(StandInServer server, World world)
{
    /// <summary>The status bit of a gate that clients show as recommended.</summary>
    const int Recommended = 4;

    /// <summary>
    /// Field names stay as the schema spells them, with underscores, instead of protobuf's usual
    /// camel case in JSON.
    /// </summary>
    static readonly JsonFormatter json = new(JsonFormatter.Settings.Default.WithPreserveProtoFieldNames(true));

    public ApiReply Answer(string pathAndQuery, byte[] body)
    {
        // Splits at the first question mark only, so a later one stays part of a value. Without
        // any, the second part is absent and the query is empty.
        string[] parts = pathAndQuery.Split('?', 2);
        string path = parts[0];
        var query = HttpUtility.ParseQueryString(parts.ElementAtOrDefault(1) ?? "");

        // Comes before routing, so a failing request never reaches a handler and changes nothing;
        // 0 means no fault.
        int status = server.Faults.HttpStatus(path);
        if (status != 0)
            return new ApiReply(status, []);

        // Exact paths come first, then the prefix for patches, then 404. When no faults are
        // configured, the guard on "/fault" fails and that path falls through to 404 like an
        // unknown one. The body is read only by the arms that store sounds, feedback and reports.
        return path switch
        {
            "/fault" when server.Options.Faults != null => SetFault(query["set"] ?? ""),
            "/v1/server/list/" => Text(Gates()),
            "/v1/bigworld/config/list" => Message(TableList()),
            "/v1/bigworld/config" => Message(TableFiles(query)),
            "/v1/account/auth" => Message(Enter(query)),
            "/v1/cdkey/use" => AsPlayer(query, player => Result(player.UseGiftCode(query["cdkey"] ?? ""))),
            "/v1/mail" => AsPlayer(query, MailList),
            "/v1/mail/read" => MarkMails(query, MAIL_STATUS_READ),
            "/v1/mail/extract" => MarkMails(query, MAIL_STATUS_EXTRACTED),
            "/v1/mail/delete" => MarkMails(query, MAIL_STATUS_DELETED),
            "/v1/rank" => Message(Rank(query, 1, Number(query, "top"))),
            "/v1/rank/range" => Message(Rank(query, Number(query, "rank_a"), Number(query, "rank_b"))),
            "/v1/rank/user" => Message(PlacesOf(query)),
            "/v1/rank/count" => Message(RankCount(query)),
            "/v1/user/brief" => Message(Briefs(Ids(query).Select(world.Find))),
            "/v1/user/search" => Message(Briefs(Search(query["name"] ?? ""))),
            "/v1/chat/buffer" => Text(FindBuffer(query["id"] ?? "")),
            "/v1/chat/buffer/add" => Text(AddBuffer(body)),
            "/addfeedback.json" => Text(AddFeedback(body, senderMember: "userId")),
            "/addreport.json" => Text(AddFeedback(body, senderMember: "reporterUserId")),
            _ when path.StartsWith("/patch", StringComparison.Ordinal) => Patch(path),
            _ => new ApiReply(HttpStatusCode.NotFound),
        };
    }

    static ApiReply Text(string text) => new(HttpStatusCode.OK, Encoding.UTF8.GetBytes(text));

    static ApiReply Text(JsonObject answer) => Text(answer.ToJsonString());

    static ApiReply Message(IMessage message) => Text(json.Format(message));

    static SetEventRes Result(int code) => new() { Code = code };

    /// <summary>
    /// Missing, malformed and overflowing numbers all become 0, which handlers then treat as a
    /// value.
    /// </summary>
    static int Number(NameValueCollection query, string name) => int.TryParse(query[name], out int number) ? number : 0;

    /// <summary>
    /// Unreadable parts become 0 and keep their position: "5,x,7" gives 5, 0, 7. A missing "id"
    /// yields one 0.
    /// </summary>
    static IEnumerable<long> Ids(NameValueCollection query) =>
        (query["id"] ?? "").Split(',').Select(text => long.TryParse(text, out long id) ? id : 0);

    /// <summary>
    /// A FormatException from the parser is the caller's mistake and is answered with 400 and its
    /// message; other exceptions pass through.
    /// </summary>
    ApiReply SetFault(string text)
    {
        try
        {
            server.Faults.Set(text);
        }
        catch (FormatException e)
        {
            return new ApiReply(HttpStatusCode.BadRequest, Encoding.UTF8.GetBytes(e.Message));
        }
        return Text("{}");
    }

    /// <summary>
    /// Describes this server as the only gate. The server list and the login answer both carry this
    /// text, so its members must suit both.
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
                    ["status"] = Recommended,
                    ["tag"] = 0,
                    ["api_host"] = server.ApiUrl,
                    ["feedback_api"] = server.ApiUrl,
                    ["branch"] = "main",
                    ["patch"] = new JsonArray(),
                    ["knows_repeats"] = true,
                }
            ),
        }.ToJsonString();

    GetAnyRes TableList()
    {
        var list = new GetAnyRes();
        foreach (var (type, file) in world.Tables.Files)
        {
            // The digest covers the Base64 text of the table, not its raw bytes; hashing the bytes
            // directly would change every hash.
            byte[] digest = MD5.HashData(Encoding.ASCII.GetBytes(Convert.ToBase64String(file)));
            // Clearing the 16 bytes makes the hash 32 zeros, so the faulty entry keeps the usual
            // length.
            if (type == server.Faults.Hash)
                Array.Clear(digest);

            var brief = new Entity.ConfigBrief { ConfigType = type, Hashstr = Convert.ToHexStringLower(digest) };
            list.Item.Add(new Entity.Any { Data = brief.ToByteString() });
        }
        return list;
    }

    GetAnyRes TableFiles(NameValueCollection query)
    {
        var files = new GetAnyRes();
        // A repeated "file" asks for several tables, answered in the order asked. Unknown types
        // and texts that are no number are skipped without an error, and no "file" at all gives an
        // empty answer.
        foreach (string text in query.GetValues("file") ?? [])
            if (int.TryParse(text, out int type) && world.Tables.Files.TryGetValue(type, out byte[]? file))
                files.Item.Add(new Entity.Any { Type = type, Data = ByteString.CopyFrom(file) });
        return files;
    }

    SetEventRes Enter(NameValueCollection query)
    {
        string account = query["user_id"] ?? "";
        if (account == "")
            return Result(RC_LOGIN_INVALID_TOKEN);
        // The world must open before the account enters it. If it cannot, the number of the notice
        // goes out as the answer's code, so the values of SaveNotice are part of what clients
        // receive.
        SaveNotice obstacle = world.Open();
        if (obstacle != SaveNotice.None)
            return Result((int)obstacle);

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
    /// Serves a file of the patch folder: what stands after "/android/" in the path. The part before it, which has the
    /// client's version, is ignored.
    /// </summary>
    ApiReply Patch(string path)
    {
        // "/patch/1/android/a%20b.zip" gives "a b.zip". Without "/android/" the last part is the
        // whole path, so "/patch.xml" gives "patch.xml". Slashes are trimmed before the escapes
        // are resolved, and a plus sign stays a plus sign.
        string name = Uri.UnescapeDataString(path.Split("/android/", 2)[^1].TrimStart('/'));
        // With no patch folder, an empty list is still served for patch.xml, so that request
        // succeeds while other names get 404.
        if (server.Options.Patches == "")
            return name == "patch.xml" ? Text("<patches/>") : new ApiReply(HttpStatusCode.NotFound);

        string? file = Files.Inside(server.Options.Patches, name);
        // File.Exists is false for null, so a name for which Files.Inside returns no path gets the
        // same 404 as a missing file.
        return File.Exists(file)
            ? new ApiReply(HttpStatusCode.OK, File.ReadAllBytes(file))
            : new ApiReply(HttpStatusCode.NotFound);
    }
}
