/*
 * Cuts the link or kills the server at chosen moments and checks that requests still count exactly
 * once. Line wraps the server's in-process transport, counts the frames that the client writes,
 * and breaks at one of them in the way that Cut names. The client then has to redial, log in and
 * repeat what was not answered, for which Settle gives it time. The results are read from the
 * server's own record or from the client's variables and its list of waiting sessions.
 */
using Orvel.StandIn;

namespace Orvel.Tests;

/// <summary>Whatever becomes of the link or the server, each request counts once and the player gets back in.</summary>
public class RepeatTests : OnlineClient
{
    const int Cake = 50001;
    const int Price = 40;

    /// <summary>What the client sends in a sitting: login, time, purchase, multiple, entry, win and stars.</summary>
    const int FramesOfSitting = 7;

    /// <summary>
    /// The cases differ in what each side knows afterwards: the server has not seen the request, or
    /// it has acted but the client cannot tell, or the answer got through. In the last case the
    /// server also has to remember the request across its own end.
    /// </summary>
    public enum Cut
    {
        BeforeItArrives,
        BeforeTheAnswer,
        AfterTheAnswer,
        ServerKilledBeforeTheAnswer,
    }

    /// <summary>A line to the test's current server that breaks at one frame of the client.</summary>
    sealed class Line(RepeatTests test, int frame, Cut cut) : ITcpTransport
    {
        /// <summary>
        /// Counts over all connections opened through this line, so the frames of a redial go on
        /// from where the broken link stopped.
        /// </summary>
        int written;

        public bool HasBroken => written >= frame;

        /// <summary>False while the connection is still being made.</summary>
        public bool IsMade { get; set; } = true;

        /// <summary>
        /// Looks up the test's server at each call, so a redial after KillServer reaches the new
        /// one.
        /// </summary>
        public ITcpConnection Open(string host, int port) => new End(this, test.server.InProcessTcp.Open(host, port));

        /// <summary>
        /// Passes a frame on to the server, and breaks the line if it is time. True when the answer is lost.
        /// </summary>
        bool Carry(ITcpConnection link, byte[] bytes, int count)
        {
            // Equality makes the line break only once; the frames after it pass, and HasBroken
            // stays true.
            bool breaks = ++written == frame;
            // The frame is withheld only if it is to be lost on its way; otherwise the server
            // handles it before the link breaks.
            if (!breaks || cut != Cut.BeforeItArrives)
                link.Write(bytes, count);
            if (!breaks)
                return false;

            if (cut == Cut.ServerKilledBeforeTheAnswer)
                test.KillServer();
            link.Dispose();
            // False leaves the end alive, so the client can still read the answer that is already
            // waiting in the closed link.
            return cut != Cut.AfterTheAnswer;
        }

        sealed class End(Line line, ITcpConnection link) : ITcpConnection
        {
            bool isDead;

            public LinkState State =>
                isDead ? LinkState.Closed
                : line.IsMade ? link.State
                : LinkState.Connecting;
            public int Available => isDead ? 0 : link.Available;

            public int Read(byte[] into, int at, int count) => link.Read(into, at, count);

            /// <summary>
            /// When the answer is lost, the end turns dead: it reports Closed and nothing to read,
            /// even if the server has answered.
            /// </summary>
            public void Write(byte[] from, int count) => isDead = line.Carry(link, from, count);

            public void Dispose() => link.Dispose();
        }
    }

    /// <summary>
    /// Four kinds of cut at each of seven frames make 28 cases.
    /// </summary>
    public static TheoryData<Cut, int> EveryCut =>
        new MatrixTheoryData<Cut, int>(Enum.GetValues<Cut>(), Enumerable.Range(1, FramesOfSitting));

    static NetworkPackSessionMgr Sessions => GameContext.mNetPackSessionMgr!;

    /// <summary>
    /// Starts another server in place of this one, with the files as they are now, not as an orderly end would leave
    /// them.
    /// </summary>
    void KillServer()
    {
        // The files are copied before Dispose and written back after it, so whatever an orderly
        // end saves is undone. Lock files are left out, as they belong to the running server.
        var files = Directory.GetFiles(Files.Data, "standin.json*").Where(file => !file.EndsWith(".lock"));
        var left = files.ToDictionary(file => file, File.ReadAllBytes);
        server.Dispose();
        foreach (var (file, bytes) in left)
            File.WriteAllBytes(file, bytes);
        // Not through Start, which would replace the breaking line as the transport.
        server = StandInServer.Start(options);
    }

    /// <summary>
    /// Three seconds of the client's time, in steps of 0.1, for redial, login and repeats.
    /// </summary>
    void Settle() => Frames(30);

    [Theory]
    [MemberData(nameof(EveryCut))]
    public void All_that_a_player_does_counts_once_wherever_the_link_is_cut(Cut cut, int frame)
    {
        var offer = new ItemMallRow
        {
            Id = 1,
            SrcIdx = ITEM_GOLD,
            SrcNum = Price,
            DstIdx = Cake,
            DstNum = 1,
            Num = 1,
        };
        options.Tables.Add(CFG_ITEM_MALL, new Config.ItemMall { Item = { offer } });
        options.DataFile = Path.Combine(Files.Data, "standin.json");
        // The restart makes the server take up the offer and the data file. The line is installed
        // only afterwards, because Start sets the transport itself.
        RestartServer();
        var line = new Line(this, frame, cut);
        TcpLink.Transport = line;

        LogIn();
        // Letting each step settle before the next keeps the order of frames fixed, so that a
        // frame number means the same request in each case until the line breaks.
        Settle();
        Assert.True(GameTime.IsServerTimeValid());
        GameSend.SendEvent2(EVENT_ITEM_BUY, offer.Id, 1);
        Settle();
        GameSend.ReqChangeScene(1001, null);
        Settle();
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        GameSend.SendVariable(VARIABLE_SECTOR_LEVEL + 1001, 7);
        Settle();

        // Without this, a case whose frame is never reached would pass without testing anything.
        Assert.True(line.HasBroken);
        // No request may still be waiting, and the player must not have been shown a message about
        // the link.
        Assert.Equal((0, ""), (Sessions.Count, UIDisconnectTip.sLastMsg));
        Entity.User user = server.RecordOf(UserFunc.CurUserID);
        Assert.Equal(1, Has(Cake));
        // Anything counted twice would show here: a second purchase takes another 40 gold, and a
        // second win brings more gold and costs 6 more energy.
        Assert.Equal(100 - Price + 200, Has(ITEM_GOLD));
        Assert.Equal(120 - 6, Has(ITEM_STRENGTH));
        Assert.Equal(20, Has(ITEM_YUANBAO));

        long Has(int kind) => user.Item.Where(item => item.Idx == kind).Sum(item => item.Num);
    }

    [Fact]
    public void What_the_player_does_during_a_redial_goes_out_whatever_failed_before()
    {
        LogIn();
        // This line never breaks; it serves only to hold a connection in the state of connecting.
        var line = new Line(this, int.MaxValue, default);
        TcpLink.Transport = line;
        // The second round repeats the first after a redial that has already succeeded once, so
        // leftovers of the first would show as a wrong count or a waiting session.
        for (int time = 1; time <= 2; time++)
        {
            line.IsMade = false;
            GameContext.mNetControl!.StartConnect("127.0.0.1", 1, true);
            GameSend.SendSyncTime();
            GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
            line.IsMade = true;
            Settle();

            Assert.Equal(0, Sessions.Count);
            Assert.Equal(time, UserFunc.GetVariableNum(VARIABLE_SECTOR_LEVEL_PASSED + 1001, 0));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Requests_are_marked_only_for_a_gate_that_knows_repeats(bool knows)
    {
        LogIn();
        GameServerMgr.Instance.mCurGate!.knowsRepeats = knows;
        var request = new SetEventReq
        {
            Event = new() { Idx = EVENT_SCENE_AUTO, ArgA = 1001 },
        };
        // The same object is sent twice on purpose. Both must count, so the second is a new
        // request and not a repeat of the first, with or without a mark.
        GameSend.SendEventPack(request);
        GameSend.SendEventPack(request);

        Assert.Equal(knows, Sessions.At(0).packsend.Event.Etag != "");
        Frames(1);
        Assert.Equal(2, UserFunc.GetVariableNum(VARIABLE_SECTOR_LEVEL_PASSED + 1001, 0));
    }

    [Fact]
    public void A_chat_line_of_somebody_else_answers_no_marked_request()
    {
        LogIn();
        GameSend.SendChatPub("first");
        // Set after the first chat line has gone out, so only the two later requests lose their
        // answers and must remain waiting.
        server.Faults.Set($"drop={EVENT_SCENE_AUTO};drop={EVENT_CHAT}");
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        GameSend.SendChatPub("second");
        Frames(1); // brings the answer to "first" and chat lines, none of which answers the other two requests
        Assert.Equal(2, Sessions.Count);
    }

    [Fact]
    public void A_refused_login_ends_the_redials_and_what_waited_goes_out_after_the_next_one()
    {
        LogIn();
        server.Faults.Set($"ban;drop={EVENT_SCENE_AUTO};cut=1");
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        Frames(1);
        server.Faults.Set("ban;cut=1");
        Settle();
        Assert.Equal(RC_LOGIN_USER_BANNED, login!.Code);
        // Cleared so that any further answer to a login during the next ten seconds would be
        // noticed.
        login = null;
        Frames(100);
        Assert.Null(login);

        GameSend.SendVariable(1500, 7); // a refused login ends the retries; the next request brings the link back
        Settle();
        Assert.True(network.IsConnected());
        server.Faults.Set("");
        Assert.True(GameContext.mNetControl!.ReqRelogin());
        // No frame has run since the new login was asked for, so this request has to wait for its
        // answer before it can count.
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        Settle();
        Assert.Equal(1, UserFunc.GetVariableNum(VARIABLE_SECTOR_LEVEL_PASSED + 1001, 0));
    }

    [Fact]
    public void The_clients_own_handler_tells_scripts_of_refusals_and_listeners_of_answers()
    {
        LogIn();
        // Registers the client's own handlers anew, so that its login handler takes the place of
        // the one that the base class installed for tests.
        _ = new ClientMsgHandler(network.m_handler);
        // The script writes refusals and answered sessions into one string, which shows their
        // order too. The count is noted while listeners are called, when the answered session is
        // still in the list.
        Run(
            """
            heard = ''
            ClientLua = { RecvErrorCode = function(text, code) heard = heard .. code .. ' ' end }
            local sessions = GameContext.mNetPackSessionMgr
            sessions:AddLuaListener(function(session) heard = heard .. 'open:' .. sessions.Count .. ' ' end, nil)
            ScriptInterface.GameSend.SendCreateTeam('not here')
            """
        );
        Frames(1);
        // The server does not know this token, so the login is refused with a code that scripts do
        // get to hear.
        PlatformInterface.sLoginParam = """{"token": "guessed"}""";
        GameSend.SendLoginReq(false);
        Frames(1);
        server.Faults.Set("ban"); // the client shows a text for this itself, and does not report the code to scripts
        GameSend.SendLoginReq(false);
        Frames(1);

        Assert.Equal($"{RC_COMMON_INVALID_EVENT} open:1 {RC_LOGIN_INVALID_TOKEN} ", Run("return heard"));
        Assert.True(GameContext.mNetControl!.AwaitsLogin);

        static object? Run(string source)
        {
            ScriptMgr.Instance.ScriptDoString(source, out object? result);
            return result;
        }
    }
}
