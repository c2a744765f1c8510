/*
 * Sends a player's feedback or report to a web service as signed JSON. FeedBack checks the type
 * and the chosen server, lets Record build the inner JSON and Sign wrap it, and posts the result
 * from a worker task. The reply goes through Engine.Post to OnFeedbackReply, which tells the
 * scripts of a success.
 */
using System.Globalization;

namespace Orvel;

// Players write to the makers, or report each other.
public sealed partial class PlatformInterface
{
    const int FeedbackPlatform = 112;

    enum FeedType
    {
        Feedback,
        Report,
    }

    /// <summary>
    /// Sends a feedback ("feedtype" 0) or a report (1) to the service at "url". Scripts are notified if the service
    /// accepts it.
    /// </summary>
    public static void FeedBack(FunctionParamSet fps)
    {
        // A missing "feedtype" becomes -1, which matches neither type, so nothing is sent.
        var type = (FeedType)fps.GetI("feedtype", -1);
        if (type is not (FeedType.Feedback or FeedType.Report))
            return;

        if (GameServerMgr.Instance.mCurGate is not { } gate)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "No feedback can be sent before a server is chosen");
            return;
        }
        // Taken once, so that "createDate" in the record and the signed "timestamp" are equal.
        long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        string body = Sign(fps, Record(type, fps, gate, now), now);
        string service = type == FeedType.Feedback ? "addfeedback" : "addreport";
        string url = $"{fps.GetS("url")}/{service}.json";
        Report.Info("SendStr:" + body);
        // Created before the request starts, so that a reply that comes after this player's stay
        // has ended is dropped.
        var stay = new PlayerStay();
        Task.Run(() =>
        {
            string reply = LogMgr.SDKRequest(url, body, "", "POST");
            Engine.Post(() =>
            {
                if (!stay.IsOver)
                    OnFeedbackReply(service, reply);
            });
        });
    }

    /// <summary>
    /// Both types share the game, zone, content and date fields, but name the sender under
    /// different keys.
    /// </summary>
    static string Record(FeedType type, FunctionParamSet fps, GameGateInfo gate, long now)
    {
        long user = UserFunc.CurUserID;
        string name = UserFunc.CurUser?.GetName() ?? "";
        var json = new JsonWriter().Object();
        json.Name("gameId").Value(fps.GetI("gameId", 0));
        json.Name("platformId").Value(FeedbackPlatform);
        json.Name("zoneId").Value(gate.id);
        json.Name("zoneName").Value(gate.name);
        if (type == FeedType.Feedback)
        {
            json.Name("feedbackType").Value("report");
            json.Name("account").Value(user);
            json.Name("userId").Value(user);
            json.Name("feedbacker").Value(name);
            json.Name("title").Value(fps.GetS("title"));
        }
        else
        {
            json.Name("reporterUserId").Value(user);
            json.Name("reporterName").Value(name);
            json.Name("beReportederUserId").Value(fps.GetS("beReportederUserId"));
            json.Name("beReportederName").Value(fps.GetS("beReportederName"));
            json.Name("reportType").Value("1");
            json.Name("cause").Value(fps.GetS("cause"));
        }

        json.Name("content").Value(fps.GetS("content"));
        json.Name("createDate").Value(now);
        return json.End().ToString();
    }

    /// <summary>
    /// The record travels as a string inside the "param0" array, not as nested JSON.
    /// </summary>
    static string Sign(FunctionParamSet fps, string record, long now)
    {
        // The 16 bytes give 24 Base64 characters, two of them padding, so at most 22 remain.
        string nonce = Convert.ToBase64String(Guid.NewGuid().ToByteArray()).Replace("=", "").Replace("+", "");
        string game = fps.GetI("gameId", 0).ToString(CultureInfo.InvariantCulture);
        string time = now.ToString(CultureInfo.InvariantCulture);
        // The order of the parts matters: game 7 at time 1000 hashes a text that begins with
        // "71000", then nonce and key. The first three are also sent, as the same strings.
        string signature = GameUtils.Hash_MD5_32(game + time + nonce + fps.GetS("appkey"), false);

        var json = new JsonWriter().Object();
        json.Name("param0").Array().Value(record).End();
        json.Name("gameId").Value(game);
        json.Name("timestamp").Value(time);
        json.Name("nonce").Value(nonce);
        json.Name("signature").Value(signature);
        return json.End().ToString();
    }

    static void OnFeedbackReply(string service, string reply)
    {
        Report.Info($"{service}:{reply}");
        // A reply that is not an object with a "code" is logged, but the scripts hear nothing.
        if (JsonUtils.ParseString(reply) is not { Kind: JsonKind.Object } json || !json.Has("code"))
            return;

        if (JsonUtils.GetChild(json, "code")?.ToString() == "0")
            ScriptMgr.Instance.ScriptStaticCall("UIFeedBack.SendSuccessed", ScriptUtils.GetParams0());
    }
}
