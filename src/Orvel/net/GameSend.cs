using Google.Protobuf;
using Vorn.Lua;

namespace Orvel;

/// <summary>Sends the player's requests to the game server.</summary>
[Script("ScriptInterface.GameSend")]
public static partial class GameSend
{
    public static SetEventReq NewSendEvent() => new() { Event = new Entity.Event() };

    public static void EventAddArgInt(SetEventReq req, int nVal) =>
        req.Event.Args.Add(new Entity.EventArg { Idx = nVal });

    public static void EventAddArgLong(SetEventReq req, long lVal) =>
        req.Event.Args.Add(new Entity.EventArg { Id = lVal });

    /// <summary>
    /// Sends a request and opens its session. A request that cannot be sent now is sent after the next login. After a
    /// logout requests are dropped, since they would be carried out for the next player.
    /// </summary>
    public static void SendEventPack(SetEventReq req)
    {
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"SendEv:{req.Event}");
        if (GameContext.mNetControl is { HasPlayerLeft: true })
            return;

        if (GameServerMgr.Instance.mCurGate is { knowsRepeats: true })
            req = Marked(req);

        bool goesOut = GameContext.mNetControl?.AwaitsLogin != true;
        bool isOnLink = goesOut && GameContext.mNetworkManager?.SendPack("msg.SetEvent.Req", req, true) == true;
        GameContext.mNetPackSessionMgr?.Open(req, isOnLink);
    }

    /// <summary>A copy with a unique mark, by which the server recognises the request if it is sent again.</summary>
    static SetEventReq Marked(SetEventReq req)
    {
        SetEventReq marked = req.Clone();
        marked.Event.Etag = Guid.NewGuid().ToString("N");
        return marked;
    }

    static void Send(Entity.Event evt) => SendEventPack(new SetEventReq { Event = evt });

    public static void SendEvent(int evt, int arg32) => Send(new() { Idx = evt, ArgA = arg32 });

    public static void SendEvent2(int evt, int arga, int argb) =>
        Send(
            new()
            {
                Idx = evt,
                ArgA = arga,
                ArgB = argb,
            }
        );

    public static void SendEvent64(int evt, int arg_a, int arg_b, long arg64) =>
        Send(
            new()
            {
                Idx = evt,
                ArgA = arg_a,
                ArgB = arg_b,
                Arg64 = arg64,
            }
        );

    public static void SendEventWithTag(int evt, int arg32, int tag) =>
        Send(
            new()
            {
                Idx = evt,
                ArgA = arg32,
                Tag = tag,
            }
        );

    public static void SendEvent2WithTag(int evt, int arg32, int argb, int tag) =>
        Send(
            new()
            {
                Idx = evt,
                ArgA = arg32,
                ArgB = argb,
                Tag = tag,
            }
        );

    public static void SendEventWithString(int evt, int arg32, string argStr) =>
        Send(
            new()
            {
                Idx = evt,
                ArgA = arg32,
                ArgStr = argStr,
            }
        );

    public static void SendEventString(int evt, string str) => Send(new() { Idx = evt, ArgStr = str });

    /// <summary>Claims the next reward of a quest.</summary>
    public static void SendQuest(GameQuest qst)
    {
        if (qst.GetARewardItemGroup() is { } step)
            SendEvent2(EVENT_QUEST_PROG_C_SET, qst.idx, step.ArgB);
        else
            HUDInfo.ShowErrorMsg("SendQuest pro_c not found:" + qst.idx);
    }

    /// <summary>
    /// Claims all rewards that a quest has reached so far. <paramref name="nRewType"/> only selects the event that is
    /// sent.
    /// </summary>
    public static void SendQuestToMax(GameQuest qst, int nRewType)
    {
        if (!qst.IsSuccessful)
            return;

        int evt = nRewType == 1 ? EVENT_QUEST_PROG_C_INC : EVENT_QUEST_PROG_C_SET;
        SendEvent2(evt, qst.idx, qst.GetServerProgress());
    }

    /// <summary>
    /// Asks for another scene. The scene changes only when the server orders it. Options: "Line", "Multi".
    /// </summary>
    public static void ReqChangeScene(int sceneidx, FunctionParamSet? fps)
    {
        LogMgr.Log(LogMgr.LOG_DEVELOPER, $"Send ChangeScene:{sceneidx}");
        int cate = SceneConfMgr.Instance.GetSceneConf(sceneidx)?.Cate ?? 0;
        int multiple = fps?.GetI("Multi", 1) ?? 1;
        SendEvent2(EVENT_SCENE_MUL, cate, multiple);
        SendEvent64(EVENT_SCENE_ENTER, sceneidx, 0, fps?.GetL("Line", 0) ?? 0);
    }

    public static void SendLoginReq(bool bIsRelogin)
    {
        var gate = GameServerMgr.Instance.mCurGate;
        if (gate == null)
            return;

        var req = new LoginReq { Server = gate.group, Oper = bIsRelogin ? 1 : 0 };
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"SendLogin,{req}"); // before the request holds the token
        req.Json = ByteString.CopyFromUtf8(PlatformInterface.sLoginParam);
        GameContext.mNetworkManager?.SendPack("msg.Login.Req", req, false);
        if (Lobby.nEnterLobbyTimes < 1)
            UIWaitBlock.ShowUI("登录中...", false, ClientSettings.nLoginWaitTime, true);
    }

    public static void SendSyncTime()
    {
        LogMgr.Log(LogMgr.LOG_FUNCTION, "SendSyncTime");
        GameContext.mNetworkManager?.SendPack("msg.SyncTime.Req", new SyncTimeReq(), true);
    }

    // Kept for scripts, which may ask for records. Servers send records unasked, and answer no such request.
    public static void SendGetAny(int evt, int oper, int type) { }

    public static void SendGetAnyP(int evt, int oper, long pid, int type) { }

    public static void SendCreateTeam(string name) => SendEventWithString(EVENT_CONTAINER_CREATE, OBJECT_TEAM, name);

    public static void SendJoinTeam(long lTeamID) => SendEvent64(EVENT_CONTAINER_ADD, OBJECT_TEAM, 0, lTeamID);

    public static void SendExitTeam(long lTeamID) => SendEvent64(EVENT_CONTAINER_DEL, OBJECT_TEAM, 0, lTeamID);

    public static void SendGetTeamMember(long lTeamID) => SendEvent64(EVENT_CONTAINER_MEMBERS, OBJECT_USER, 0, lTeamID);
}
