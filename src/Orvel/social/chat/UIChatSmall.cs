namespace Orvel;

/// <summary>The last messages over the lobby, for a few seconds.</summary>
public sealed class UIChatSmall : Component, ChatMgr.Listener
{
    const float LongAgo = 999;

    public UIList? uilstChat;

    /// <summary>The <see cref="ClientDef.ChatContent"/> values of the messages that are shown.</summary>
    public int[] arContentType = [];
    public bool bShowAudio;
    public bool bShowEmoji;
    public bool bShowItem;
    public int nMaxChat = 2;

    /// <summary>Seconds after which the lines disappear if no new one is shown.</summary>
    public float fHideDelay = 5;

    /// <summary>Seconds since the last message was shown. Stops when the lines are hidden.</summary>
    [NotData]
    public float fShowEllaps;

    protected override void OnFirstStep()
    {
        ChatMgr.Instance.AddListener(this);
        uilstChat.Rows(0);
        fShowEllaps = LongAgo;
    }

    protected override void OnRemoved() => ChatMgr.Instance.RemoveListener(this);

    public void OnChatUpdate(ChatMsg chat)
    {
        if (!uilstChat.IsAlive() || Lobby.UI is not { } lobby)
            return;
        if (lobby.GetActiveForm()?.CheckTag("DontShowChatMini") == true)
            return;
        if (Array.IndexOf(arContentType, chat.ContentType) < 0)
            return;
        if ((chat.HasAudio && !bShowAudio) || (chat.nEmoji >= 1 && !bShowEmoji) || (chat.HasItem && !bShowItem))
            return;

        if (uilstChat.ActiveCount < nMaxChat)
            uilstChat.DuplicateAppendOne();
        else
            for (int i = 0; i + 1 < uilstChat.ActiveCount; i++)
                Line(i)?.ShowChat(Line(i + 1)?.mChatMsg);
        Line(uilstChat.ActiveCount - 1)?.ShowChat(chat);
        fShowEllaps = 0;
    }

    // Only new lines appear here.
    void ChatMgr.Listener.OnChatRead(ChatMsg chat) { }

    UIChatLine? Line(int i) => uilstChat!.At(i) as UIChatLine;

    protected override void OnStep()
    {
        if (!uilstChat.IsAlive() || uilstChat.ActiveCount == 0)
            return;

        fShowEllaps += Clock.Delta;
        if (fShowEllaps > fHideDelay)
            uilstChat.Duplicate(0);
    }

    public void OnClickMessageToType() { }
}
