namespace Orvel;

/// <summary>
/// The player's friends, the open requests and the players whom he has blocked. Relations that have ended stay listed,
/// with the status <see cref="BUDDY_STATUS_NONE"/>, until <see cref="DelFriend"/> or <see cref="Clear"/> removes them.
/// A relation that the server pushes is listed once the other player's record has arrived.
/// </summary>
public sealed partial class FriendManager
{
    public const int FRIENDOP_RES_ADD = 1;
    public const int FRIENDOP_RES_UPDATE = 2;
    public const int FRIENDOP_RES_DEL = 3;
    public const int FRIENDFILTER_EVERYONE = 0;
    public const int FRIENDFILTER_NO_SELF_SENDER = 1;
    public const int FRIENDFILTER_NO_SELF_RECVER = 2;

    /// <summary>The age at which <see cref="AutoValidateFriendData"/> asks for a friend's record again.</summary>
    public const int USER_OUTDATE_SECONDS = 300;

    /// <summary>A relation came, has changed or is over.</summary>
    public sealed class FriendEvent
    {
        /// <summary>
        /// <see cref="FRIENDOP_RES_ADD"/>, <see cref="FRIENDOP_RES_UPDATE"/> or <see cref="FRIENDOP_RES_DEL"/>.
        /// </summary>
        public int result;
        public GameFriend fr = null!;
    }

    /// <summary>
    /// Notified of each <see cref="FriendEvent"/>. Some changes make none, such as <see cref="UpdateFriendBlack"/>.
    /// </summary>
    public interface Listener
    {
        void OnFriendEvent(FriendEvent ev);
    }

    /// <summary>Passes each <see cref="FriendEvent"/> on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnFriendEvent(FriendEvent ev) => NotifyLua("OnFriendUpdate", ScriptUtils.GetParams1(ev));
    }

    readonly ListenerList<Listener> lstListener = new();
    public readonly List<GameFriend> lstFriends = [];

    /// <summary>Relations that join <see cref="lstFriends"/> once the other player's record has come.</summary>
    readonly List<GameFriend> lstFriendRecvCached = [];
    public int recordStamp;

    public FriendManager()
    {
        SetEventNotifier.AddListener(this);
        GlobalServerUserInfo.Instance.AddListener(this);
    }

    public void Release()
    {
        SetEventNotifier.RemoveListener(this);
        GlobalServerUserInfo.Instance.RemoveListener(this);
    }

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    void _Notify(GameFriend fr, int nResult) =>
        lstListener.Tell(
            new FriendEvent { fr = fr, result = nResult },
            static (listener, ev) => listener.OnFriendEvent(ev)
        );

    public GameFriend? GetFriend(long id) => lstFriends.Find(friend => friend.otherid == id);

    /// <summary>The relation to a player who is blocked; null for anybody else.</summary>
    public GameFriend? GetBlackFriend(long id) =>
        lstFriends.Find(friend => friend.status == BUDDY_STATUS_BLOCKING && friend.otherid == id);

    public List<GameFriend> GetAllFriend() => lstFriends;

    public List<GameFriend> GetFriendsByStatus(int stt) => GetFriendsByStatusAndFilter(stt, FRIENDFILTER_EVERYONE);

    public List<GameFriend> GetFriendsByStatusAndFilter(int stt, int nFilter) =>
        lstFriends.FindAll(friend =>
            friend.status == stt
            && nFilter switch
            {
                FRIENDFILTER_EVERYONE => true,
                FRIENDFILTER_NO_SELF_SENDER => friend.senderid != UserFunc.CurUserID,
                FRIENDFILTER_NO_SELF_RECVER => friend.evt?.Arg64 != UserFunc.CurUserID,
                _ => false,
            }
        );

    public void Clear()
    {
        lstFriends.Clear();
        lstFriendRecvCached.Clear();
        recordStamp = 0;
    }

    public void ReqAddFriend(long id)
    {
        int known = GetFriend(id)?.status ?? BUDDY_STATUS_NONE;
        if (known == BUDDY_STATUS_NORMAL)
            HUDInfo.ShowErrorMsg("你已是好友。");
        else
            HUDInfo.Instance.ShowNotifyMsg("已经向该玩家询问，等待回复中", ClientSettings.clNotifyMsg);
        if (known is not (BUDDY_STATUS_NORMAL or BUDDY_STATUS_ADDING))
            GameSend.SendEvent64(EVENT_BUDDY_ADD, 0, 0, id);
    }

    public void ReqAgreeAddFriend(long id) => GameSend.SendEvent64(EVENT_BUDDY_ACCEPT, 0, 0, id);

    public void ReqRefuseAddFriend(long id) => GameSend.SendEvent64(EVENT_BUDDY_REFUSE, 0, 0, id);

    public void ReqDelFriend(long id)
    {
        if (GetFriend(id) != null)
            GameSend.SendEvent64(EVENT_BUDDY_DEL, 0, 0, id);
    }
}
