/*
 * Shows the private chat with mUser and keeps it current while enabled. SetChatTarget chooses the
 * player and draws the list; after that, ChatMgr reports new messages and GlobalServerUserInfo
 * reports newer player data. Both registrations last from OnEnabled to OnDisabled and must stay
 * paired.
 */
namespace Orvel;

/// <summary>A talk with one other player.</summary>
public sealed class UIPrivateChat : Component, ChatMgr.Listener, GlobalServerUserInfo.Listener
{
    public UIUserBtn? btnUser;
    public UIChatList? mChatList;

    [NotData]
    public GameUser? mUser;
    public bool bAutoRefresh = true;
    public UILuaNode? nodeChat;

    protected override void OnEnabled()
    {
        if (btnUser.IsAlive() && mUser == null)
            btnUser.ShowNullUser();
        ChatMgr.Instance.AddListener(this);
        GlobalServerUserInfo.Instance.AddListener(this);
    }

    protected override void OnDisabled()
    {
        ChatMgr.Instance.RemoveListener(this);
        GlobalServerUserInfo.Instance.RemoveListener(this);
    }

    public void SetChatTarget(GameUser? usr)
    {
        mUser = usr;
        if (btnUser.IsAlive())
            btnUser.ShowUser(usr);
        _RefreshChatList();
    }

    public void _RefreshChatList()
    {
        // Without a target or a session the list is given null.
        var messages = mUser == null ? null : ChatMgr.Instance.GetPrivateChatSession(mUser.GetID())?.mChatList;
        if (mChatList.IsAlive())
            mChatList.ShowChat(messages);
        if (mUser == null)
            return;

        // Drawing the list also marks its messages as read, so a refresh is more than a repaint.
        messages?.MarkRead();
        nodeChat?.OnEvent("RefreshChatList");
    }

    public void OnChatUpdate(ChatMsg chat)
    {
        if (!bAutoRefresh || !IsLive || chat.ContentType != (int)ClientDef.ChatContent.CHAT_PRIVATE)
            return;

        // Private messages to or from the current player lead to a refresh, which reads the
        // session of mUser again.
        if (UserFunc.CurUserID == chat.lDest || UserFunc.CurUserID == chat.lSender)
            _RefreshChatList();
    }

    public void OnRecvGSUser(GameUser usr)
    {
        if (mUser == null || mUser.GetID() != usr.GetID())
            return;

        // The newer object replaces the old one; the messages are left alone, as the ID is the
        // same.
        mUser = usr;
        if (btnUser.IsAlive())
            btnUser.ShowUser(usr);
    }

    public void OnGSUserWWWDone() { }
}
