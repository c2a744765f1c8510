/*
 * Checks PlatformInterface and what hangs on it, from the login at the gate to payments and
 * feedback. Choose selects gate 3 and sets up Lua functions that append to the global told, so its
 * text shows which callbacks ran and in what order. Answer finishes the newest web request and
 * then runs the updates that deliver it. Tests that need the Android platform object call
 * InitPlatformObject first; the purchase test puts its own Shop into mPlat instead.
 */
using System.Text;

namespace Orvel.Tests;

/// <summary>Login, analytics, advertisements, purchases and feedback.</summary>
public class PlatformTests : KnownUser
{
    readonly FakeWeb web = new();

    public PlatformTests() => Choose();

    void Choose()
    {
        GameServerMgr.Instance.lstGateInfo.Add(
            new()
            {
                id = 3,
                name = "hall",
                APIHost = "http://gate",
            }
        );
        GameServerMgr.Instance.SelGate(3);
        WWWNotifier.AddListener(PlatformInterface.Instance);
        Lua(
            "told = '' Login = { OnAuthOK = function(t) told = told .. t end } ClientLua = { RecvErrorCode = function(t, c) told = told .. t .. c end }"
        );
    }

    /// <summary>
    /// Needs a request that has already been sent, since it takes the last of the list.
    /// </summary>
    void Answer(string body, string error = "")
    {
        FakeWeb.Done(web.Requests[^1], body, error);
        engine.Step(0.1f);
        WWWNotifier.DoUpdate();
    }

    /// <summary>
    /// No platform object is made here, so the defaults answer: not logged in, yet authenticated
    /// and a guest.
    /// </summary>
    [Fact]
    public void Without_a_platform_every_question_has_an_answer()
    {
        PlatformInterface.SetTrackData(new("event=x"));
        PlatformInterface.DoLogout();
        Assert.False(PlatformInterface.IsLoggedIn());
        Assert.True(PlatformInterface.IsAuthOK());
        Assert.True(PlatformInterface.IsGuestUser());
        Assert.Equal(0, PlatformInterface.GetAbNum());
        Assert.Equal("", PlatformInterface.SDKName);
    }

    [Fact]
    public void The_gate_checks_the_login_of_the_platform()
    {
        // The & and the space check the escaping: unescaped, a&b would end user_id after a and
        // start another parameter.
        PlatformInterface.OnSDKLoginSucc("a&b", "t 1");
        PlatformInterface.DoLoginAuthServer();
        Assert.StartsWith(
            "http://gate/v1/account/auth?verison=0.57.0&app_id=1001&platform=lm_android&channel=&channelcode=&user_id=a%26b&token=t%201&device_id=",
            web.Requests[^1].Url
        );
        // After a refusal the status stays at loginAuth, from which the second DoLoginAuthServer
        // is sent.
        Answer("""{"code":5}""");
        Assert.Equal(
            (ePlatformLoginStatus.loginAuth, "WWWGetAnyFail:5"),
            (PlatformInterface.Status, Lua("return told"))
        );

        PlatformInterface.DoLoginAuthServer();
        // The token contains a quote, which the JSON reader unescapes and sLoginParam must escape
        // again. argsS arrives as Base64 and reaches Login.OnAuthOK as the text gates.
        Answer("""{"event":{"argStr":"secret\"1","argsS":"Z2F0ZXM=","newer":1}}""");
        Assert.Equal("""{"channel":"vatri", "token": "secret\"1", "userId":""} """, PlatformInterface.sLoginParam);
        Assert.Equal(
            (ePlatformLoginStatus.Succ, "WWWGetAnyFail:5gates"),
            (PlatformInterface.Status, Lua("return told"))
        );
        Assert.Contains(log.Infos, line => line.Contains("SDK Login OK:***:"));
    }

    [Fact]
    public void A_late_answer_of_the_gate_logs_nobody_in_after_a_logout()
    {
        PlatformInterface.OnSDKLoginSucc("a", "");
        PlatformInterface.DoLoginAuthServer();
        PlatformInterface.DoLogout();
        Answer("""{"event":{"argStr":"x"}}""");
        Assert.Equal((ePlatformLoginStatus.idle, ""), (PlatformInterface.Status, PlatformInterface.sLoginParam));
    }

    [Fact]
    public void Analytics_records_carry_the_stage_and_the_test_group()
    {
        PlatformInterface.InitPlatformObject();
        // The empty none and the Boolean flag do not appear in the expected text below, while the
        // int, the long and the escaped string do.
        var record = new FunctionParamSet("event=vq;none=");
        record.Set("n", 5);
        record.Set("big", 6L);
        record.Set("flag", true);
        record.Set("text", "a\"b");
        var run = GameContext.mClient!.mChapterRun;
        // The run has to be in place before SetTrackData, which is expected to report level 3 for
        // start scene 1001 and last scene 1003.
        run.mChapConf = new(new() { startscene = 1001 });
        run.mBattleSave = new() { Lastscene = 1003 };
        PlatformInterface.SetTrackData(record);
        // The group may be any from 1 to 4, so it is read back here and built into the expected
        // values.
        int group = Settings.Get("ABT", 0);
        Assert.InRange(group, 1, 4);
        Assert.Contains(
            log.Infos,
            line =>
                line.EndsWith(
                    $$"""{"level":3,"level_name":3,"ABT":{{group}},"event":"vq","n":5,"big":6,"text":"a\"b"} -----:---- vq"""
                )
        );
        var common = Scenes.Find("Platform")!.Get<PlatformTolva_Android_lumet>()!.GetCommonInfo();
        Assert.Equal([3, 3, group], common.Items.Select(item => item!.Int));
    }

    [Fact]
    public void An_analytics_record_without_an_event_is_not_sent()
    {
        PlatformInterface.InitPlatformObject();
        int before = log.Infos.Count;
        PlatformInterface.SetTrackData(new("n=5"));
        Assert.Equal(before, log.Infos.Count);
    }

    [Fact]
    public void The_platform_reports_whether_the_player_has_given_his_real_name()
    {
        PlatformInterface.InitPlatformObject();
        var node = Scenes.Find("Platform")!;
        node.Send("OnRealNameSucc", "1");
        Assert.True(PlatformInterface.IsAuthOK());
        node.Send("OnRealNameSucc", "0");
        Assert.False(PlatformInterface.IsAuthOK());
    }

    [Fact]
    public void The_events_of_an_advertisement_reach_scripts_in_order_and_reward_once()
    {
        // OnAdDone raises an error after noting its call; the hide and fail events must still
        // arrive.
        Lua(
            "UIAdUtils = { OnAdShow = function() told = told .. 'show ' end, OnAdDone = function(n) told = told .. 'done' .. n .. ' ' error('late') end, OnAdHide = function() told = told .. 'hide ' end, OnADInvokeFail = function() told = told .. 'fail' end }"
        );
        // The four events come in on another thread. Join makes sure that they are recorded before
        // Status is read, and told stays empty until DoUpdate calls the scripts on the test's
        // thread.
        var sdk = new Thread(() =>
        {
            PlatformADStatus.OnAdShow("");
            PlatformADStatus.OnAdSucc("");
            PlatformADStatus.OnAdHide("");
            PlatformADStatus.OnAdInvokeFail("");
        });
        sdk.Start();
        sdk.Join();
        Assert.Equal("PlatformADStatus:False,True,4", PlatformADStatus.Status);
        Assert.Equal("", Lua("return told"));
        PlatformInterface.DoUpdate(0.1f);
        PlatformInterface.DoUpdate(0.1f);
        Assert.Equal("show done1 hide fail", Lua("return told"));
    }

    sealed class Shop : PlatformComp
    {
        public string Bought = "";

        /// <summary>
        /// callBackInfo is Base64 of UTF-8 text, decoded here so that the test can compare plain
        /// JSON; other input would make FromBase64String throw.
        /// </summary>
        public void DoConsume(
            string itemName,
            int productIdx,
            int unitPrice,
            int defaultCount,
            string callBackInfo,
            string callBackUrl
        ) =>
            Bought =
                $"{itemName} {productIdx} {unitPrice} {defaultCount} {Encoding.UTF8.GetString(Convert.FromBase64String(callBackInfo))}";

        public bool TakesPayments() => true;

        public void Init() { }

        public string GetSDKName() => "";

        public void DoLoginSDK(string platform) { }

        public void SetTrackData(FunctionParamSet fps) => throw new InvalidOperationException("analytics are down");

        public bool IsLoggedIn() => false;

        public void DoLogout() { }

        public int GetAbNum() => 0;

        public bool IsAuthOK() => true;

        public bool IsGuestUser() => true;

        public void OpenUserCenter(FunctionParamSet? fps) { }

        public void OpenBindAccount(FunctionParamSet? fps) { }

        public void OpenRealIdentity(FunctionParamSet? fps) { }

        public void OnKeyBack() { }

        public void ExitGame() { }

        public void UserFeedback() { }
    }

    [Fact]
    public void Purchases_name_product_and_buyer()
    {
        // Two rows share charge 7, and the one for lm_android must win. Charge 8 has no row, so it
        // must not reach the shop.
        FillConfig(("ChargeClient", "head\n7\tother\tx\t1\n7\tlm_android\tgems\t9\n"));
        var shop = new Shop();
        PlatformInterface.mPlat = shop;
        self.src = new() { Id = 1234, Account = "abc" };
        ChargeMgr.RequestCharge(new() { Id = 8 });
        Assert.Equal("", shop.Bought);
        ChargeMgr.RequestCharge(new() { Id = 7, SrcNum = 600 });
        // gems and 9 come from the row and 600 from SrcNum; the JSON takes uid from Account, rid
        // from Id and server from the selected gate.
        Assert.Equal("""gems 9 600 1 {"uid":"abc", "rid":1234, "idx":7, "server":3}""", shop.Bought);
        PlatformInterface.SetTrackData(new("event=x")); // the platform's exception does not come out
    }

    [Fact]
    public void Feedback_is_signed_and_never_waits()
    {
        Lua("UIFeedBack = { SendSuccessed = function() told = 'sent' end }");
        web.Answer = request => FakeWeb.Done(request, """{"code":0}""");
        // This feedback lacks gameId and appkey and must not be sent; the single request checked
        // below, with gameId 5, belongs to the next line.
        PlatformInterface.FeedBack(new("feedtype=2;url=http://help"));
        PlatformInterface.FeedBack(new("feedtype=0;url=http://help;gameId=5;appkey=K;title=T;content=C"));
        // The feedback is finished in the background, so the loop polls for up to 500 rounds of 5
        // ms, about 2.5 seconds, and ends as soon as the script has been told.
        for (int i = 0; i < 500 && (string)Lua("return told")! == ""; i++)
        {
            Thread.Sleep(5);
            engine.Step(0.01f);
        }
        Assert.Equal("sent", Lua("return told"));
        var request = Assert.Single(web.Requests);
        var body = JsonValue.Parse(request.Body)!;
        string Of(string name) => body.Member(name)!.Text;
        Assert.Equal("http://help/addfeedback.json", request.Url);
        // The signature is the MD5 of game id, timestamp, nonce and app key, in that order.
        // Timestamp and nonce are read from the body because the test cannot know them beforehand.
        Assert.Equal(GameUtils.Hash_MD5_32("5" + Of("timestamp") + Of("nonce") + "K", false), Of("signature"));
        Assert.StartsWith(
            """{"gameId":5,"platformId":112,"zoneId":3,"zoneName":"hall","feedbackType":"report","account":7,"userId":7,""",
            body.Member("param0")!.Items[0]!.Text
        );
    }
}
