namespace Orvel;

/// <summary>Looks up other players with the gate's web services, and remembers them.</summary>
public sealed class GlobalServerUserInfo : Singleton<GlobalServerUserInfo>, WWWNotifier.Listener
{
    const string UserTag = "UserReq";
    const int Repeat = 5;
    const int ShortestName = 2;
    public const string sURLFormat_ByID = "/v1/user/brief?id={0}&server={1}";
    public const string sURLFormat_ByName = "/v1/user/search?name={0}&server={1}";

    /// <summary>Notified of each player that was found, and of each look-up that the gate has answered.</summary>
    public interface Listener
    {
        void OnRecvGSUser(GameUser usr);
        void OnGSUserWWWDone();
    }

    /// <summary>Passes players on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnRecvGSUser(GameUser usr) => NotifyLua("OnRecvGSUser", ScriptUtils.GetParams1(usr));

        public void OnGSUserWWWDone() => NotifyLua("OnGSUserWWWDone", ScriptUtils.GetParams0());
    }

    /// <summary>A player's record, and when it arrived.</summary>
    public sealed class UserReqSession
    {
        public GameUser usr = null!;

        /// <summary><see cref="Clock.Real"/> at the arrival, in seconds.</summary>
        public float fRecvStamp;
    }

    readonly ListenerList<Listener> lstListener = new();
    readonly Dictionary<long, UserReqSession> mapUser = [];

    public GlobalServerUserInfo() => WWWNotifier.AddListener(this);

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public WWWNotifier.WWWRequest? RequestUser(long id) => RequestUserList([id]);

    /// <summary>Looks up all these players with one request; null for an empty list.</summary>
    public WWWNotifier.WWWRequest? RequestUserList(List<long> lstID)
    {
        if (lstID.Count == 0)
            return null;

        string path = string.Format(sURLFormat_ByID, string.Join(',', lstID), GameServerMgr.Instance.CurGateID);
        return GateApi.Get(UserTag, path, Repeat);
    }

    public void RequestUserByName(string name)
    {
        if (name.Length < ShortestName)
            return;

        string path = string.Format(sURLFormat_ByName, Uri.EscapeDataString(name), GameServerMgr.Instance.CurGateID);
        GateApi.Get(UserTag, path);
    }

    public void OnWWWDone(WWWNotifier.WWWRequest req)
    {
        if (req.sTag != UserTag)
            return;

        var answer = ProtoUtils.ParseReply<GetAnyRes>(req.RecvText);
        if (answer.Code != RC_OK)
            ClientMsgHandler.OnRecvErrorCode("WWWGetAnyFail:", answer.Code);
        foreach (var any in answer.Item)
            RecvUser(Entity.User.Parser.ParseFrom(any.Data));
        lstListener.Tell(0, static (listener, _) => listener.OnGSUserWWWDone());
    }

    public void OnWWWError(WWWNotifier.WWWRequest req) { }

    public void RecvUser(Entity.User record)
    {
        var user = new GameUser(record);
        user.ReinitUserSubData();
        mapUser[user.GetID()] = new() { usr = user, fRecvStamp = Clock.Real };
        lstListener.Tell(user, static (listener, found) => listener.OnRecvGSUser(found));
    }

    public GameUser? Find(long id) => mapUser.GetValueOrDefault(id)?.usr;

    /// <summary>Whether the player's record is older than this many seconds; false when there is none.</summary>
    public bool CheckUserDataOutDate(long id, int nOutDateSeconds) =>
        mapUser.TryGetValue(id, out var session) && Clock.Real - session.fRecvStamp > nOutDateSeconds;
}
