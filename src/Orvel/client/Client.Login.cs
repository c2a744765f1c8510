namespace Orvel;

// The way to the game server, and back to the login.
public sealed partial class Client
{
    const float ConnectTime = 5;

    /// <summary>
    /// The number of logouts so far. When it changes, every earlier <see cref="PlayerStay"/> is over.
    /// </summary>
    internal int Logouts { get; private set; }

    /// <summary>Connects to the game server of the chosen gate.</summary>
    public void DoConnectGS()
    {
        if (GameServerMgr.Instance.mCurGate is not { } gate)
        {
            HUDInfo.ShowErrorMsg("无法获取游戏网关服务器信息", ClientSettings.clErrorMsg);
            return;
        }
        if (GameContext.mNetControl is { } control)
        {
            UIWaitBlock.ShowUI("连接网关服务器...", true, ConnectTime, true);
            control.StartConnect(gate.ip, gate.port, true);
        }
        GameContext.mNetPackSessionMgr?.Clear();
    }

    /// <summary>Clears the data of the player who was logged in, and counts the logout.</summary>
    public void ClearCurrentRoleData()
    {
        Logouts++;
        WWWNotifier.EndPlayersRequests();
        ChatMgr.Instance.ClearAll();
        UISystemBroadcast._broadCastList.Clear();
        FuncOpenMgr.Instance.Reset();
        mSysVarList.Clear();
        GuideActionMgr.Instance().ClearOnLogout();
        mRankMgr.Clear();
        EventLogMgr.Instance.Clear();
        EventMgr.Instance.mapEvents.Clear();
        mUserSelf.Clear();
        ScriptMgr.Instance.ScriptStaticCall("ClientLua.ClearCurrentRoleData", ScriptUtils.GetParams0());
    }

    public void ReturnToLogin() => DisconnectAndReturnToLogin();

    public void DisconnectAndReturnToLogin()
    {
        // This comes first: it drops the requests that scripts make from now on, which would reach the next player. It
        // also cancels the planned retries, which would log in without an account.
        GameContext.mNetControl?.GiveUpRetries();
        ClearCurrentRoleData();
        GameContext.curGameMode = null;
        if (PlatformInterface.IsLoggedIn())
            PlatformInterface.DoLogout();
        GameContext.mNetworkManager?.Exit();
        if (GameContext.CurVornScene != "Login" || Scenes.IsChanging)
        {
            MemoryGuard.GCAtChangeScene();
            ShowLogin();
        }
        else if (LoginMode.UI is { } view && view.Node.IsLive)
            view.OnDisconnect();
    }

    public void ShowLogin()
    {
        PreProcLoadLevel();
        GameContext.curGameMode = new LoginMode(null);
        LoadLevel.LoadVornScene("Login");
    }
}
