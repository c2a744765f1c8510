namespace Orvel;

/// <summary>The chat since the login. It starts listening when its instance is first asked for.</summary>
public sealed class ChatMgr : Singleton<ChatMgr>, SetEventNotifier.Listener
{
    const int WorldType = 1;
    const int GuildType = 3;

    /// <summary>Notified of new lines, and of the last line again when its list is marked as read.</summary>
    public interface Listener
    {
        void OnChatUpdate(ChatMsg msg);

        /// <summary>
        /// Called with the last line of a list that has been marked as read. By default, calls
        /// <see cref="OnChatUpdate"/>.
        /// </summary>
        void OnChatRead(ChatMsg msg) => OnChatUpdate(msg);
    }

    /// <summary>Passes lines on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnChatUpdate(ChatMsg msg) => NotifyLua("OnChatUpdate", ScriptUtils.GetParams1(msg));
    }

    readonly ListenerList<Listener> lstListener = new();
    readonly List<PrivateChatSession> lstPrivateChatSes = [];
    public readonly ChatMsgList mChatWorld = new();
    public readonly ChatMsgList mChatGuild = new();
    public readonly ChatMsgList mChatInteractive = new();

    public ChatMgr() => SetEventNotifier.AddListener(this);

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void NotifyChatUpdate(ChatMsg cm) =>
        lstListener.Tell(cm, static (listener, msg) => listener.OnChatUpdate(msg));

    internal void NotifyRead(ChatMsg cm) => lstListener.Tell(cm, static (listener, msg) => listener.OnChatRead(msg));

    public void OnSetEvent(SetEventRes res)
    {
        if (res.Event is not { Idx: EVENT_CHAT } evt)
            return;

        // A public line with operation 0 is only the receipt for its sender. He also gets the line itself, like
        // everybody.
        bool isReceipt = evt.Oper == 0 && evt.ArgA != CHAT_CHANNEL_PERSONAL;
        if (isReceipt || IsBlocked(evt.Arg64))
            return;

        var msg = new ChatMsg(evt);
        if (IsBlocked(msg.lSender))
            return;

        ListFor(msg)?.Add(msg);
        NotifyChatUpdate(msg);
    }

    static bool IsBlocked(long user) => UserFunc.FriendMgr?.GetBlackFriend(user) != null;

    ChatMsgList? ListFor(ChatMsg msg)
    {
        if (msg.ContentType == (int)ClientDef.ChatContent.CHAT_WORLD || msg.Channel == ChatDef.SystemChannel)
            return mChatWorld;
        if (msg.ContentType == (int)ClientDef.ChatContent.CHAT_INVITE)
            return mChatInteractive;

        bool own = msg.src.Pid != 0 && msg.src.Pid == UserFunc.CurUserID && msg.Channel == CHAT_CHANNEL_PERSONAL;
        return msg.ContentType == (int)ClientDef.ChatContent.CHAT_PRIVATE || own
            ? GetPrivateChatSessionOrCreate(msg)!.mChatList
            : null;
    }

    /// <summary>
    /// Marks the world chat (<see cref="WorldType"/>) or the guild chat (<see cref="GuildType"/>) as read.
    /// </summary>
    public void SetAlreadyReadMsgByType(int chnl)
    {
        if (chnl == GuildType)
            mChatGuild.MarkRead();
        else if (chnl == WorldType)
            mChatWorld.MarkRead();
    }

    public bool CheckHasNewChat() =>
        mChatWorld.bHasNew || mChatGuild.bHasNew || mChatInteractive.bHasNew || CheckHasNewPrivateChat();

    public bool CheckHasNewPrivateChat() => lstPrivateChatSes.Exists(static session => session.mChatList.bHasNew);

    public PrivateChatSession? GetPrivateChatSession(long id) =>
        lstPrivateChatSes.Find(session => session.mFirstMsg.GetOtherUserID == id);

    public PrivateChatSession? GetPrivateChatSessionOrCreate(ChatMsg? msg)
    {
        if (msg == null)
            return null;
        if (GetPrivateChatSession(msg.GetOtherUserID) is { } known)
            return known;

        var session = new PrivateChatSession(msg);
        lstPrivateChatSes.Add(session);
        return session;
    }

    public void RemovePrivateChatSession(long id) =>
        lstPrivateChatSes.RemoveAll(session => session.mFirstMsg.GetOtherUserID == id);

    public int GetPrivateChatSessionCount() => lstPrivateChatSes.Count;

    public PrivateChatSession GetPrivateChatSessionByIndex(int idx) => lstPrivateChatSes[idx];

    public void ClearAll()
    {
        mChatWorld.Clear();
        mChatGuild.Clear();
        mChatInteractive.Clear();
        lstPrivateChatSes.Clear();
    }
}
