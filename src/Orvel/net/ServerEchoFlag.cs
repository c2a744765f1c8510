namespace Orvel;

/// <summary>Keeps the link alive, and holds the flags that scripts ask the server to echo.</summary>
public sealed class ServerEchoFlag : Singleton<ServerEchoFlag>
{
    public const int ITEM_STR = 1;
    public const int SKILL_CHAIN_ARRANGE = 2;
    public const int SKILL_STR = 3;
    public const int HEART_BEAT = 100;

    readonly Dictionary<int, bool> mapFlag = [];
    readonly EchoReq sendreq = new();
    float fHeartBeatEllaps;

    public void SendHeartBeat()
    {
        if (GameContext.mCurGameMode == null)
            Log("SendHeartBeat no mode");
        else if (GameContext.mNetworkManager == null)
            Log("SendHeartBeat no net1");
        else if (!GameContext.mNetworkManager.IsConnected())
            Log("SendHeartBeat no net2");
        else if (!GameContext.mNetworkManager.IsIPAddrValid())
            Log("SendHeartBeat no net3");
        else
        {
            Log("SendHeartBeat");
            Send(HEART_BEAT);
        }
    }

    static void Log(string text) => LogMgr.Log(LogMgr.LOG_NETWORK, text);

    public void RequestEcho(int f)
    {
        SetFlag(f, true);
        if (UserFunc.CurUser != null)
            Send(f);
    }

    void Send(int flag)
    {
        sendreq.Flag = flag;
        GameContext.mNetworkManager?.SendPack("msg.Echo.Req", sendreq, true);
    }

    public bool GetFlag(int f, bool bDefault) => mapFlag.GetValueOrDefault(f, bDefault);

    public void SetFlag(int f, bool bflag)
    {
        mapFlag[f] = bflag;
        if (f == HEART_BEAT)
            ResetLastHeartbeatEllapse();
    }

    /// <summary>
    /// Seconds since the flag <see cref="HEART_BEAT"/> was last set, or the link was made. The count stands still
    /// without a link.
    /// </summary>
    public float GetLastHeartbeatEllapse() => fHeartBeatEllaps;

    public void ResetLastHeartbeatEllapse() => fHeartBeatEllaps = 0;

    public void DoUpdateHeartBeat(float time) => fHeartBeatEllaps += time;
}
