using static Orvel.NetworkManager;

namespace Orvel;

/// <summary>Decides what to do about the connection: log in when it stands, try again every two seconds when it fails.</summary>
public sealed class GameMainNetworkCtrl : Listener
{
    const float RetryDelay = 2;
    const string Retry = "Recon";

    public enum eReconnectState
    {
        idle,
        connecting,
        loginok,
    }

    eReconnectState eReconState;
    int nTryConnectCount;
    string ip = "127.0.0.1";
    int port = 6000;

    /// <summary>Grows when planned retries are no longer wanted, since nothing takes them out of the scheduler.</summary>
    int retryRound;
    bool relogin;

    /// <summary>The link is new, and its login not answered yet. A request that went out now would be refused, so it waits behind those that are still open.</summary>
    public bool AwaitsLogin { get; private set; }

    public bool CanReconnect => GameContext.mCurGameMode != null;

    public void StartConnect(string ip, int port, bool bAutoReconnect)
    {
        GiveUpRetries();
        this.ip = ip;
        this.port = port;
        eReconState = eReconnectState.connecting;
        GameContext.mNetworkManager?.ConnectToServer(ip, port);
    }

    /// <summary>For the way back to the login, where a connection that comes back by itself would log in without an account.</summary>
    public void GiveUpRetries() => retryRound++;

    public void OnNetworkEvent(NetworkEvent ev)
    {
        AwaitsLogin = ev is NetworkEvent.connectStart or NetworkEvent.connected;
        relogin = false;
        switch (ev)
        {
            case NetworkEvent.connected:
                GameSend.SendLoginReq(false);
                nTryConnectCount = 0;
                ServerEchoFlag.Instance.ResetLastHeartbeatEllapse();
                break;
            case NetworkEvent.connectFail:
                eReconState = eReconnectState.idle;
                LogMgr.LogWarning(LogMgr.LOG_NETWORK, "connectFail, recon in 1s");
                _ReconnectAfter1S();
                break;
            case NetworkEvent.disconnected:
                eReconState = eReconnectState.idle;
                nTryConnectCount = 0;
                HideWaitBlock();
                UIDisconnectTip.ShowMsg("");
                // Mostly the next request brings the link back, but somebody who waits for an answer makes none.
                if (GameContext.mNetPackSessionMgr?.Count > 0)
                    _ReconnectAfter1S();
                break;
            case NetworkEvent.sendpackfail:
                eReconState = eReconnectState.idle;
                LogMgr.LogWarning(LogMgr.LOG_NETWORK, "sendpack fail, recon in 1s");
                _ReconnectAfter1S();
                break;
        }
    }

    void _ReconnectAfter1S()
    {
        LogMgr.Log(LogMgr.LOG_NETWORK, "_ReconnectAfter1S");
        UIDisconnectTip.ShowMsg($"重连中{nTryConnectCount + 1}");
        var round = retryRound;
        Scheduler.Instance.Schedule(
            RetryDelay,
            Retry,
            param =>
            {
                if (round == retryRound)
                    _OnScheduleOK(param);
            }
        );
    }

    void _OnScheduleOK(string p)
    {
        LogMgr.Log(LogMgr.LOG_NETWORK, "_OnScheduleOK:" + p);
        // Each failure has planned its own retry; the later ones must not cut the link that the first has brought back.
        if (p != Retry || GameContext.mNetworkManager?.IsConnected() == true)
            return;

        nTryConnectCount++;
        GameContext.mNetworkManager?.ConnectToServer(ip, port);
        LogMgr.LogWarning(LogMgr.LOG_NETWORK, $"reconnecting retry:{nTryConnectCount}");
    }

    public void OnLoginSucc(LoginRes res)
    {
        eReconState = eReconnectState.loginok;
        AwaitsLogin = false;
        UIDisconnectTip.ShowMsg("");
        HideWaitBlock();
        // What is open after a new login on the same link was sent on it, and its answer is on the way.
        if (!relogin)
            GameContext.mNetPackSessionMgr?.ResendUnfinishedSessions();
        relogin = false;
    }

    static void HideWaitBlock()
    {
        UIWaitBlock.HideUI(true);
        UIWaitBlock.HideUI(false);
    }

    /// <summary>Asks for a new login on the standing link. Open requests are forgotten.</summary>
    public bool ReqRelogin()
    {
        if (eReconState == eReconnectState.connecting)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "already reconnecting, skip ReqRelogin", true);
            return false;
        }
        eReconState = eReconnectState.connecting;
        if (string.IsNullOrEmpty(PlatformInterface.sLoginName) || string.IsNullOrEmpty(PlatformInterface.sLoginParam))
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "Relogin with nil loginname failed", true);
            return false;
        }
        GameSend.SendLoginReq(true);
        GameContext.mNetPackSessionMgr?.Clear();
        relogin = true;
        UIDisconnectTip.ShowMsg("");
        return true;
    }

    public string GetDebugInfo() => $"netc:{ip},{port},st={(int)eReconState},count={nTryConnectCount}";
}
