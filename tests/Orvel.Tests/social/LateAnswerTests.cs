/*
 * Checks what becomes of web requests that are still unanswered when the client returns to the
 * login. A typical test logs a player in, sends a request through Ask, logs out, and then lets
 * Answer finish what FakeWeb has collected. The effects are read from Known, which joins the Lua
 * globals heard and code with the mails and ranks that the client has stored. The constructor must
 * register its listeners first, since without them the expected silence would prove nothing.
 */
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>Answers of the web that come when the player who asked has left.</summary>
public class LateAnswerTests : KnownUser
{
    readonly FakeWeb web = new();
    static Client client => GameContext.mClient!;

    public LateAnswerTests()
    {
        GameServerMgr.Instance.mCurGate = new() { id = 3, APIHost = "http://gate" };
        // Without this address RequestBuffer sends no request, and the ReqBuffer case would pass
        // without testing anything.
        ClientSettings.sPubChatBufferGetURL = "http://buffers";
        GameContext.mNetControl = new();
        WWWNotifier.AddListener(client.mRankMgr);
        Lua(
            """
            heard, code = '', ''
            ClientLua = {RecvErrorCode = function(_, number) code = code .. number end}
            UIFeedBack = {SendSuccessed = function() heard = heard .. 'feedback' end}
            WWWNotifier.AddLuaListener(function(request) heard = heard .. request.sTag end, nil)
            """
        );
    }

    /// <summary>
    /// Tags known to the client go through its own request methods; others, such as "own" and "a
    /// notice", become a bare script request under that tag.
    /// </summary>
    void Ask(string tag)
    {
        switch (tag)
        {
            case "ReqMailList":
                self.mMailManager.RequestMailList();
                break;
            case "ReqMailExtract":
                self.mMailManager.RequestMailExtract(new GameMail(new() { Id = 1, ArgStr = "{}" }));
                break;
            case "RankReq":
                client.mRankMgr.RequestRankList(RANK_COMBAT, 10);
                break;
            case "RankSelfReq":
                client.mRankMgr.RequestSelfRank(false);
                break;
            case "cdkey":
                UILobby lobby = new Node("lobby") { Active = false }.Add<UILobby>();
                WWWNotifier.AddListener(lobby);
                lobby.SendCDKey("gift");
                break;
            case "ReqBuffer":
                GlobalServerBufferStorage.Instance.RequestBuffer(0, "sound", null);
                break;
            case "GetConfigBrief":
                ServerConfigMgr.Instance.RequestConfig();
                break;
            default:
                Lua($"WWWNotifier.AddRequest('http://page', '{tag}', FunctionParamSet.new('ManualDispose=1'))");
                break;
        }
    }

    /// <summary>Answers all requests, with two mails and a rank.</summary>
    void Answer()
    {
        // One answer suits the different tags: ArgStr holds two mails as JSON and Variable a first
        // place in RANK_COMBAT, so an answer that got through would show up in Known.
        var mails = new Entity.EventContainer
        {
            Item =
            {
                new Entity.Event { Id = 1, ArgStr = "{}" },
            },
        };
        mails.Item.Add(new Entity.Event { Id = 2, ArgStr = "{}" });
        var place = new Entity.Variable { Idx = RANK_COMBAT, Val32 = 1 };
        var answer = new Entity.Event { ArgStr = JsonFormatter.Default.Format(mails), Variable = { place } };
        foreach (FakeWeb.Request request in web.Requests)
            FakeWeb.Done(request, JsonFormatter.Default.Format(new SetEventRes { Event = answer }));
        engine.Step(0.1f);
        WWWNotifier.DoUpdate();
    }

    void LogIn(long id) => self.SetUser(new() { Id = id });

    (object?, object?, int, int) Known =>
        (
            Lua("return heard"),
            Lua("return code"),
            self.mMailManager.mNormalMails.Count,
            (client.mRankMgr.GetSelfRank(RANK_COMBAT, false) == null ? 0 : 1)
                + (client.mRankMgr.GetRankSheet(RANK_COMBAT)?.Count ?? 0)
        );

    /// <summary>
    /// The case with 7 lets the same player come back: even he must not get the list that he asked
    /// for before his logout.
    /// </summary>
    [Theory]
    [InlineData("ReqMailList", 8)]
    [InlineData("ReqMailList", 7)]
    [InlineData("ReqMailExtract", 8)]
    [InlineData("RankReq", 8)]
    [InlineData("RankSelfReq", 8)]
    [InlineData("cdkey", 8)]
    [InlineData("ReqBuffer", 8)]
    [InlineData("own", 8)]
    public void Requests_of_a_player_end_with_his_logout(string tag, long next)
    {
        LogIn(7);
        Ask(tag);
        client.ReturnToLogin();
        // Both values are read before LogIn and Answer, which could change them and hide what the
        // logout itself did.
        var left = (WWWNotifier.lstReq.Count, client.mRankMgr.fLastReqSelfRankTime < 0);
        LogIn(next);
        Answer();
        // Nothing heard by scripts, no error code, no normal mails and no ranks; a rank of his own
        // and a sheet with one entry would make the last number 2.
        Assert.Equal(("", "", 0, 0), Known);
        Assert.Equal((0, true), left);
    }

    /// <summary>
    /// "a notice" takes the same branch of Ask as "own" above; it survives because nobody was
    /// logged in when it was sent.
    /// </summary>
    [Theory]
    [InlineData("GetConfigBrief", true)]
    [InlineData("a notice", false)]
    public void Requests_for_the_gate_or_the_login_go_on_after_a_logout(string tag, bool isLoggedIn)
    {
        if (isLoggedIn)
            LogIn(7);
        Ask(tag);
        client.ReturnToLogin();
        Answer();
        Assert.Equal(tag, Lua("return heard"));
    }

    [Fact]
    public void An_answer_reaches_nobody_any_more_once_a_listener_has_logged_out()
    {
        LogIn(7);
        // The mail manager's listener logs out in the middle of the delivery, and left keeps a
        // second call from doing so again. The constructor's listener must then no longer hear
        // this answer.
        Lua(
            """
            local function leave()
              if not left then Client.Cur:ReturnToLogin() end
              left = true
            end
            UserSelf.Cur.mMailManager:AddLuaListener(leave, nil)
            """
        );
        Ask("ReqMailList");
        Answer();
        Assert.Equal(("", "", 0, 0), Known);
        Ask("ReqMailList"); // as a script might, after the logout
        Assert.Single(web.Requests);
    }

    [Theory]
    [InlineData("mails:RequestMailList()")]
    [InlineData("mails:RequestMailRead(letter)")]
    public void Mail_that_a_script_asks_for_during_the_logout_is_not_for_the_next_player(string request)
    {
        LogIn(7);
        self.mMailManager.AddUpdateMail(new(new() { Id = 1, ArgStr = "{}" }), false);
        // The hook asks in the midst of ReturnToLogin, so the request must end although it starts
        // after the logout has begun. letter is looked up beforehand, while the mail still exists.
        Lua(
            $"""
            mails = UserSelf.Cur.mMailManager
            letter = mails:FindByID(1)
            function ClientLua.ClearCurrentRoleData() {request} end
            """
        );
        client.ReturnToLogin();
        LogIn(8);
        Answer();
        Assert.Equal(("", "", 0, 0), Known);
    }

    [Fact]
    public void Announcements_that_have_not_been_shown_are_not_for_the_next_player()
    {
        LogIn(7);
        UISystemBroadcast._broadCastList.Enqueue(new(new() { ArgStr = "text=the gate closes" }));
        client.ReturnToLogin();
        Assert.Empty(UISystemBroadcast._broadCastList);
    }

    [Fact]
    public void Thanks_for_a_feedback_are_not_for_the_next_player()
    {
        LogIn(7);
        using var hasLeft = new ManualResetEventSlim();
        web.Answer = request =>
        {
            // This has to run on another thread than the test: it waits for an event that is set
            // only after FeedBack and ReturnToLogin have come back.
            hasLeft.Wait(TestContext.Current.CancellationToken);
            FakeWeb.Done(request, """{"code":0}""");
        };
        PlatformInterface.FeedBack(new("feedtype=0;url=http://help"));
        client.ReturnToLogin();
        hasLeft.Set();
        // No condition can end this loop early, as nothing is meant to happen; it gives a late
        // answer about 100 ms to arrive.
        for (int i = 0; i < 20; i++)
        {
            Thread.Sleep(5);
            engine.Step(0.01f);
        }
        Assert.Equal("", Lua("return heard"));
    }
}
