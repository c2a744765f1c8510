using static Orvel.NetworkManager;

namespace Orvel;

/// <summary>
/// Reacts to what happens to the connection: logs in when it is made, and tries again two seconds after an attempt has
/// failed.
/// </summary>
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

    /// <summary>
    /// How far the current link has come. This decides whether requests are sent, and whether the client reconnects
    /// after losing the link.
    /// </summary>
    enum LinkPhase
    {
        /// <summary>There is no link. Sending the next request fails, and that starts the retries.</summary>
        Down,

        /// <summary>The player has logged out. Requests that still come are dropped, and start no retries.</summary>
        Left,

        /// <summary>The link is being made, or its login is not answered yet. Requests wait.</summary>
        LoggingIn,

        /// <summary>
        /// The server has refused the login. Requests wait. If the link is lost, the next request brings it back.
        /// </summary>
        Refused,
        LoggedIn,
    }

    LinkPhase phase;

    /// <summary>
    /// While this is <see cref="eReconnectState.connecting"/>, <see cref="ReqRelogin"/> does nothing. Automatic retries
    /// do not set it.
    /// </summary>
    eReconnectState eReconState;
    int nTryConnectCount;
    string ip = "127.0.0.1";
    int port = 6000;

    /// <summary>
    /// Counts up to cancel the planned retries: they stay in the scheduler, but do nothing in a later round.
    /// </summary>
    int retryRound;

    /// <summary>Whether requests have to wait for a login, without which the server would refuse them.</summary>
    public bool AwaitsLogin => phase is LinkPhase.LoggingIn or LinkPhase.Refused;

    internal bool IsRefused => phase == LinkPhase.Refused;

    /// <summary>True from a logout until the client connects again. Requests made in between are dropped.</summary>
    internal bool HasPlayerLeft => phase == LinkPhase.Left;

    public bool CanReconnect => GameContext.mCurGameMode != null;

    public void StartConnect(string ip, int port, bool bAutoReconnect)
    {
        GiveUpRetries();
        this.ip = ip;
        this.port = port;
        eReconState = eReconnectState.connecting;
        GameContext.mNetworkManager?.ConnectToServer(ip, port);
    }

    /// <summary>
    /// Cancels the planned retries, and has requests dropped until the client connects again. Needed on the way back to
    /// the login: a retry would log in without an account.
    /// </summary>
    public void GiveUpRetries()
    {
        retryRound++;
        phase = LinkPhase.Left;
    }

    public void OnNetworkEvent(NetworkEvent ev)
    {
        switch (ev)
        {
            case NetworkEvent.connectStart:
                phase = LinkPhase.LoggingIn;
                GameContext.mNetPackSessionMgr?.OnNewLink();
                break;
            case NetworkEvent.connected:
                phase = LinkPhase.LoggingIn;
                GameSend.SendLoginReq(false);
                nTryConnectCount = 0;
                ServerEchoFlag.Instance.ResetLastHeartbeatEllapse();
                break;
            case NetworkEvent.connectFail:
                GoDown();
                LogMgr.LogWarning(LogMgr.LOG_NETWORK, "connectFail, recon in 1s");
                _ReconnectAfter1S();
                break;
            case NetworkEvent.disconnected:
                OnDisconnected();
                break;
            case NetworkEvent.sendpackfail when !HasPlayerLeft:
                GoDown();
                LogMgr.LogWarning(LogMgr.LOG_NETWORK, "sendpack fail, recon in 1s");
                _ReconnectAfter1S();
                break;
        }
    }

    void GoDown()
    {
        phase = LinkPhase.Down;
        eReconState = eReconnectState.idle;
    }

    /// <summary>Plans a retry only if an answer is awaited. Otherwise the next request brings the link back.</summary>
    void OnDisconnected()
    {
        bool hasOpenRequests = GameContext.mNetPackSessionMgr?.Count > 0;
        bool waitsForAnswer = phase switch
        {
            LinkPhase.LoggingIn => true,
            LinkPhase.LoggedIn => hasOpenRequests || !GameTime.IsServerTimeValid(),
            _ => false,
        };

        GoDown();
        nTryConnectCount = 0;
        HideWaitBlock();
        UIDisconnectTip.ShowMsg("");
        if (waitsForAnswer)
            _ReconnectAfter1S();
    }

    void _ReconnectAfter1S()
    {
        LogMgr.Log(LogMgr.LOG_NETWORK, "_ReconnectAfter1S");
        UIDisconnectTip.ShowMsg($"重连中{nTryConnectCount + 1}");
        int round = retryRound;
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
        phase = LinkPhase.LoggedIn;
        UIDisconnectTip.ShowMsg("");
        HideWaitBlock();
        GameContext.mNetPackSessionMgr?.SendWaitingSessions();
    }

    /// <summary>Ends the retries, since another login would be refused too.</summary>
    internal void OnLoginRefused()
    {
        GiveUpRetries();
        phase = LinkPhase.Refused;
        UIDisconnectTip.ShowMsg("");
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

        UIDisconnectTip.ShowMsg("");
        return true;
    }

    /// <summary>Does nothing; kept for scripts that call it.</summary>
    public void DoUpdate() { }

    public string GetDebugInfo() => $"netc:{ip},{port},st={(int)eReconState},count={nTryConnectCount}";
}
