/*
 * Goes through the start of the game request by request, from the server list over the
 * configuration and the login to the game link, and spoils each in turn. The field web is shared
 * by these steps: its Path picks the request to spoil and its Fault the way. Moving Path to a
 * later request lets the earlier ones through, so the order of the steps must follow the order in
 * which the client asks. Spoilt sets a fault and leaves the tap and the wait to Fails.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Answers of the server before the lobby are spoilt in several ways: each time the screen gives a reason and a way on,
/// which works.
/// </summary>
sealed class BadAnswersLeg : TownLeg
{
    const string Info = "UILogin/Info";
    const string Retry = "UILogin/Retry";
    const string Start = "UILogin/Start";
    const string Gates = "/server/list";
    const string NoAnswer = "服务器迟迟没有回应";

    /// <summary>
    /// Bodies that arrive but cannot be used, some of them no JSON, others well-formed. Each is
    /// tried on four paths, so a new entry adds four rounds.
    /// </summary>
    static readonly string[] garbage =
    [
        "<html>maintenance</html>",
        "",
        "{}",
        """{"item":[{"data":"/w=="}],"candidates":[5]}""",
    ];

    FaultyWeb web = null!;

    /// <summary>
    /// Has to run before Play, which begins by waiting for the failure of a request that it did not
    /// start with a tap.
    /// </summary>
    public override void Prepare(ShowOptions options) => web = new FaultyWeb { Path = Gates, Fault = FaultyWeb.Cut };

    public override IEnumerable<object> Play()
    {
        ExpectInLog(""); // every spoilt answer is logged
        yield return Reads(Info, "连不上服务器");
        yield return Picture("no-server");
        yield return Spoilt(Gates, FaultyWeb.Endless, Retry, "连不上服务器");
        foreach (string body in garbage)
            yield return Spoilt(Gates, FaultyWeb.Body(body), Retry, "服务器列表读不出来");

        foreach (string path in (string[])["/config/list", "/config?"])
        {
            foreach (string body in garbage)
                yield return Spoilt(path, FaultyWeb.Body(body), Retry, "配置下载失败，请重试");
            yield return Spoilt(path, FaultyWeb.Endless, Retry, NoAnswer);
        }

        // With no path to spoil, the retry gets through to the login.
        web.Path = null;
        yield return Tap(Retry);
        yield return Account();
        yield return GameLink();
        yield return LogIn();
        Check(Me.mRole != null, "the player is in, with his hero");
    }

    IEnumerable<object> Account()
    {
        const string Auth = "/account/auth";
        foreach (string body in garbage)
            yield return Spoilt(Auth, FaultyWeb.Body(body), Start, "读不懂服务器的回应");
        yield return Spoilt(Auth, FaultyWeb.Cut, Start, NoAnswer);
        // A login answer can also carry a refusal of its own. This one and the next must each show
        // their own reason, not the general one for unreadable answers.
        yield return Spoilt(
            Auth,
            FaultyWeb.Body("""{"event":{"arg_str":"guessed"}}"""),
            Start,
            "登录过期，请重新登录。"
        );
        yield return Spoilt(
            Auth,
            FaultyWeb.Body("""{"code":9001}"""),
            Start,
            "游戏已经在另一个窗口里开着。关掉那个再开始。"
        );
        yield return Picture("second-copy");
        // The game link comes after the login, so the login has to work again before GameLink taps
        // the start button.
        web.Path = null;
    }

    IEnumerable<object> GameLink()
    {
        Server.Faults.Set("ban");
        yield return Fails(Start, "这个账号已被停用。");
        Server.Faults.Set("mute");
        yield return Fails(Start, "连不上游戏服务器");

        // This spoils the next link. The client then connects again by itself.
        Server.Faults.Set("garbage=1");
    }

    IEnumerable<object> Spoilt(string path, Func<int, HttpReply> fault, string button, string reason)
    {
        // The garbage bodies in a row give the same reason, so the text on the screen may still be
        // that of the round before. Only a higher count of hits shows that the tap has led to a
        // new request.
        int hits = web.Hits;
        web.Path = path;
        web.Fault = fault;
        yield return Fails(button, reason);
        Check(web.Hits > hits, $"{path} was asked");
    }

    IEnumerable<object> Fails(string button, string reason)
    {
        yield return Pause(0.3f); // a button takes no second tap sooner
        yield return Tap(button);
        yield return Until($"{button} is offered with {reason}", () => Find(button) != null && Has(Find(Info), reason));
    }
}
