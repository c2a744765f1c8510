using Orvel.StandIn;

namespace Orvel.Tests;

public class ConnectionTests : OnlineClient
{
    [Fact]
    public void Login_fills_the_user_sets_the_clock_and_keys_the_cipher()
    {
        LogIn();
        Assert.Equal(RC_OK, login!.Code);
        Assert.Single(login.User.Role);
        Assert.Equal((int)now.ToUnixTimeSeconds(), GameTime.CurServerTime);
        // The daily stamp is midnight of the server's day at UTC+8 in Unix seconds. Taking off 8
        // hours turns that midnight into 16:00 UTC of the day before.
        Assert.Equal(
            (int)now.Date.Subtract(TimeSpan.FromHours(8)).Subtract(DateTime.UnixEpoch).TotalSeconds,
            client.mSysVarList.GetVariableStamp(VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY, 0)
        );

        GameSend.SendVariable(1500, 42); // enciphered by now, both ways
        Frames(1);
        Assert.Equal(42, UserFunc.GetVariableNum(1500, 0));
        Assert.Equal(0, GameContext.mNetPackSessionMgr!.Count);
    }

    [Fact]
    public void A_lost_request_goes_again_after_the_link_has_come_back()
    {
        LogIn();
        server.Faults.Set("drop=2100101;cut=1");
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        Frames(1);
        Assert.False(network.IsConnected());
        // The dropped request has to stay in the session list after the link is cut, because it is
        // resent from there.
        Assert.Equal(1, GameContext.mNetPackSessionMgr!.Count);

        GameSend.SendVariable(1500, 7); // only a failed send shows that the link is gone
        Assert.Equal("重连中1", UIDisconnectTip.sLastMsg);
        Frames(25);
        Assert.True(network.IsConnected());
        Assert.Equal("", UIDisconnectTip.sLastMsg);
        Assert.Equal(0, GameContext.mNetPackSessionMgr.Count);
        // One pass, not zero or two: the request was repeated after the reconnect and counted a
        // single time.
        Assert.Equal(1, UserFunc.GetVariableNum(VARIABLE_SECTOR_LEVEL_PASSED + 1001, 0));
        Assert.Equal(7, UserFunc.GetVariableNum(1500, 0));
    }

    [Fact]
    public void Retries_go_on_while_the_server_is_down_and_end_at_the_login_screen()
    {
        LogIn();
        server.Dispose();
        Frames(1);
        GameSend.SendVariable(1500, 7);
        Frames(45);
        Assert.Equal("重连中3", UIDisconnectTip.sLastMsg);

        // The server comes back only after the retries have been given up. Without that restart, a
        // missing connection would not prove that the client had stopped trying.
        GameContext.mNetControl!.GiveUpRetries();
        network.Exit();
        RestartServer();
        Frames(60);
        Assert.False(network.IsConnected());
    }

    [Fact]
    public void A_late_request_of_a_player_who_has_left_is_never_carried_out()
    {
        LogIn();
        client.ReturnToLogin();
        // Both requests are made after the return to login, so they must neither reconnect nor
        // show a tip.
        GameSend.SendVariable(1500, 7);
        GameSend.SendSyncTime();
        Frames(60);
        Assert.Equal((false, ""), (network.IsConnected(), UIDisconnectTip.sLastMsg));

        // Another player logs in and still reads 0, so the 7 was not kept and sent under the new
        // login. The 8 that follows shows that sending works again.
        LogIn("another");
        Assert.Equal(0, UserFunc.GetVariableNum(1500, 0));
        GameSend.SendVariable(1500, 8);
        Frames(1);
        Assert.Equal(8, UserFunc.GetVariableNum(1500, 0));
    }

    [Fact]
    public void Refused_and_banned_logins_stay_outside()
    {
        LogIn();
        PlatformInterface.sLoginParam = """{"token": "guessed"}""";
        // True says only that the relogin was started; the refusal arrives with the answer one
        // frame later.
        Assert.True(GameContext.mNetControl!.ReqRelogin());
        Frames(1);
        Assert.Equal(RC_LOGIN_INVALID_TOKEN, login!.Code);

        server.Faults.Set("ban");
        // Authenticating again replaces the guessed token, so that the refusal can come from the
        // ban and not from the token.
        Authenticate("tester");
        GameSend.SendLoginReq(false);
        Frames(1);
        Assert.Equal(RC_LOGIN_USER_BANNED, login.Code);
    }

    [Fact]
    public void The_message_of_a_ban_replaces_the_wait_for_the_login()
    {
        UIWaitBlock.goUI = new Node("Wait");
        var block = UIWaitBlock.goUI.Add<UIWaitBlock>();
        GameContext.mMsgHandler = new ClientMsgHandler(network.m_handler);
        server.Faults.Set("ban");
        LogIn();

        // Just one layer may have time left, so the wait layer of the login must be gone and the
        // ban text remains for its 5 seconds.
        var shown = Assert.Single(block.arMsg, layer => layer.fTimeRemain > 0);
        Assert.Equal(("该用户已经封禁，如果有问题请联系GM", 5f), (shown.sText, shown.fTimeRemain));
    }

    [Fact]
    public void Garbage_from_the_server_ends_the_link()
    {
        LogIn();
        server.Faults.Set("garbage=1");
        GameSend.SendVariable(1500, 7);
        Frames(1);
        Assert.False(network.IsConnected());
    }

    /// <summary>
    /// At 1.1 seconds a frame, the warning limit of 5 is not yet shown after five frames (5.5) but
    /// is after the sixth (6.6). Ten more frames reach 17.6, beyond the limit of 15, and the client
    /// drops the link itself and reconnects.
    /// </summary>
    [Fact]
    public void A_request_without_answer_warns_then_gives_up_the_link()
    {
        ClientSettings.fNetworkSendEventSessionTimeoutWarningTipTime = 5;
        ClientSettings.fNetworkSendEventSessionWaitDisconnectTime = 15;
        LogIn();
        server.Faults.Set("drop=2100101");
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        Frames(5, 1.1f);
        Assert.Equal("", UIDisconnectTip.sLastMsg);
        Frames(1, 1.1f);
        Assert.Equal("同步中...", UIDisconnectTip.sLastMsg);
        Frames(10, 1.1f);
        Assert.StartsWith("重连中", UIDisconnectTip.sLastMsg);
        Frames(4, 1.1f);
        Assert.Equal(1, UserFunc.GetVariableNum(VARIABLE_SECTOR_LEVEL_PASSED + 1001, 0));
    }

    [Fact]
    public void Each_request_counts_once_however_the_link_and_the_server_fare()
    {
        const int Wins = 40;
        server.Dispose();
        options.Listen = true;
        // The file carries the player's state over to the second server started below; the total
        // of 40 depends on it.
        options.DataFile = Path.Combine(Files.Data, "standin.json");
        Start(options);
        (TcpLink.Transport, HttpCall.Transport) = (null!, null!);
        // The ports of the running server are written back to the options, so that the server
        // started later from them can be found at the same place.
        options.Port = server.Port;
        options.GamePort = server.GamePort;
        LogIn();
        Until(() => GameTime.IsServerTimeValid());

        for (int i = 0; i < Wins; i++)
        {
            // Applies at i = 3, 11, 19, 27 and 35, so faults occur both before and after the
            // outage.
            if (i % 8 == 3)
                server.Faults.Set("slow=20;cut=2");
            // From 20 to 23 no server is running, and the four requests made meanwhile have to
            // wait for the new one at 24.
            if (i == 20)
                server.Dispose();
            if (i == 24)
                server = StandInServer.Start(options);
            GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
            Frames(4, 0.2f);
            // Frames advances the client's time only; the pause gives the real sockets time to
            // work.
            Thread.Sleep(5);
        }
        // Waits for the last open answers before leaving, as requests still open at exit would be
        // missing from the total.
        Until(() => GameContext.mNetPackSessionMgr!.Count == 0);
        network.Exit();
        // Cleared so that the wait below ends with the new login. Its answer gives the server's
        // own count, not the one the client has kept.
        login = null;
        LogIn();
        Until(() => login != null);
        Assert.Equal(
            Wins,
            login!.User.Variable.Single(variable => variable.Idx == VARIABLE_SECTOR_LEVEL_PASSED + 1001).Val32
        );
        Assert.Equal("", UIDisconnectTip.sLastMsg);
    }
}
