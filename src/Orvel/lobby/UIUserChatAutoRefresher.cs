/*
 * Shows the latest message of one player in mChatLine and hides it after fShowDuration seconds.
 * SetUser chooses the player; while enabled, OnChatUpdate filters what ChatMgr reports and starts
 * the routine crShow for each match. The field bubble keeps the running routine, so that a new
 * message can replace it.
 */
namespace Orvel;

/// <summary>Shows what a player has just said, for a few seconds.</summary>
public sealed class UIUserChatAutoRefresher : Component, ChatMgr.Listener
{
    public UIChatLine? mChatLine;
    public float fShowDuration = 3;

    /// <summary>The one kind of message that is shown; 0 shows all.</summary>
    public int nChatContentAllow;

    [NotData]
    public GameUser? mUser;

    Routine? bubble;

    protected override void OnEnabled()
    {
        ChatMgr.Instance.AddListener(this);
        mChatLine.Show(false);
    }

    protected override void OnDisabled() => ChatMgr.Instance.RemoveListener(this);

    public void SetUser(GameUser? usr) => mUser = usr;

    public void OnChatUpdate(ChatMsg chat)
    {
        // With 2 allowed, a message of kind 3 is dropped; values below 1 let each kind through.
        bool isFilteredOut = nChatContentAllow >= 1 && nChatContentAllow != chat.ContentType;
        if (!mChatLine.IsAlive() || mUser?.GetID() != chat.lSender || isFilteredOut)
            return;

        // The earlier routine would hide the new message too soon: with messages at 0 and 2
        // seconds, it would hide the line at 3 instead of 5.
        bubble?.Stop();
        bubble = Run(crShow(mChatLine, chat));
    }

    IEnumerator<Wait> crShow(UIChatLine line, ChatMsg chat)
    {
        line.Show(true);
        line.ShowChat(chat);
        yield return Wait.Seconds(fShowDuration);
        line.Show(false);
    }
}
