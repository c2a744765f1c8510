using Orvel.StandIn;

namespace Orvel.Tests;

/// <summary>
/// The network of a client and the server that it talks to, both in this process, with a clock that only the test
/// moves.
/// </summary>
public abstract class OnlineClient : CleanState
{
    protected readonly NetworkManager network;
    protected readonly Client client;
    protected DateTimeOffset now = new(2030, 5, 6, 12, 0, 0, TimeSpan.FromHours(8));
    protected StandInServer server;
    protected readonly StandInOptions options;

    protected OnlineClient()
    {
        options = new StandInOptions
        {
            Listen = false,
            Tables = SampleTables.Make(),
            Clock = () => now,
        };
        server = Start(options);
        // Not in a field initializer: those run before the base resets the static state.
        GameContext.mClient = client = new Client();
        GameContext.mNetworkManager = network = new NetworkManager();
        GameContext.mNetControl = new GameMainNetworkCtrl();
        GameContext.mNetPackSessionMgr = new NetworkPackSessionMgr();
        GameContext.mMsgHandler = new ClientMsgHandler(network.m_handler);
        GameContext.mCurGameMode = new GameMode(null);
        network.AddEventListener(GameContext.mNetControl);
        network.m_handler.RegisterHandler(
            "msg.Login.Res",
            pack =>
            {
                login = LoginRes.Parser.ParseFrom(pack.contentbuf);
                pack.pack_parsed = login;
                if (login.Code != RC_OK)
                {
                    GameContext.mNetControl.OnLoginRefused();
                    return;
                }

                UserSelf.Cur!.src = login.User;
                GameContext.mNetControl.OnLoginSucc(login);
                GameSend.SendSyncTime();
            }
        );
    }

    /// <summary>The last answer to a login.</summary>
    protected LoginRes? login;

    protected StandInServer Start(StandInOptions with)
    {
        server = StandInServer.Start(with);
        TcpLink.Transport = server.InProcessTcp;
        HttpCall.Transport = server.InProcessHttp;
        return server;
    }

    protected void RestartServer()
    {
        server.Dispose();
        Start(options);
    }

    /// <summary>Chooses the gate, passes the account check and logs in to the game.</summary>
    protected void LogIn(string account = "tester")
    {
        GameServerMgr.Instance.ParseGateConfJson(Get(server.GateUrl), true);
        GameServerMgr.Instance.SelGate(1);
        Authenticate(account);
        var gate = GameServerMgr.Instance.mCurGate!;
        GameContext.mNetControl!.StartConnect(gate.ip, gate.port, true);
        Frames(3);
    }

    protected void Authenticate(string account)
    {
        var reply = ProtoUtils.ParseReply<SetEventRes>(
            Get($"{GameServerMgr.Instance.APIHost}/v1/account/auth?user_id={account}")
        );
        PlatformInterface.sLoginName = account;
        PlatformInterface.sLoginParam = $$"""{"channel":"vatri", "token": "{{reply.Event.ArgStr}}", "userId":""} """;
    }

    /// <summary>
    /// Plays frames until the condition holds, which takes time with real sockets. Fails after about ten seconds.
    /// </summary>
    protected void Until(Func<bool> so)
    {
        for (int i = 0; i < 1000 && !so(); i++)
        {
            Frames(1);
            Thread.Sleep(10);
        }
        Assert.True(so());
    }

    protected string Get(string url)
    {
        using var call = HttpCall.Get(url);
        for (int i = 0; i < 1000 && !call.IsDone; i++)
        {
            Thread.Sleep(10);
            engine.Step(0.01f);
        }
        Assert.Equal("", call.Error);
        return call.Text;
    }

    /// <summary>Steps the client's network as its main loop does.</summary>
    protected void Frames(int count, float dt = 0.1f)
    {
        for (; count > 0; count--)
        {
            network.Update(dt);
            Scheduler.Instance.DoUpdate(dt);
            GameContext.mNetPackSessionMgr!.DoUpdate(dt);
        }
    }

    public override void Dispose()
    {
        network.Exit();
        server.Dispose();
        TcpLink.Transport = null!;
        HttpCall.Transport = null!;
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}
