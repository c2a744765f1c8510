namespace Orvel;

/// <summary>The last lines of a chat. Older ones are removed in blocks, not with every line.</summary>
public sealed class ChatMsgList
{
    public int nMaxMsgBuf = 50;

    /// <summary>The index in <see cref="mListChat"/> of the line that <see cref="At"/> returns for 0.</summary>
    public int nBufBeginIndex;
    public bool bHasNew;
    public readonly List<ChatMsg> mListChat = [];

    public int Count => Math.Min(nMaxMsgBuf, mListChat.Count - nBufBeginIndex);

    public ChatMsg? At(int i) => (uint)i < (uint)Count ? mListChat[nBufBeginIndex + i] : null;

    public void Add(ChatMsg msg)
    {
        mListChat.Add(msg);
        if (mListChat.Count > nMaxMsgBuf * 2)
            mListChat.RemoveRange(0, nMaxMsgBuf);
        nBufBeginIndex = Math.Max(0, mListChat.Count - nMaxMsgBuf);
        bHasNew = true;
    }

    public void Clear()
    {
        mListChat.Clear();
        nBufBeginIndex = 0;
    }

    /// <summary>
    /// Clears <see cref="bHasNew"/>. If it was set, sends the last message to the listeners again, so that they can
    /// remove their unread markers.
    /// </summary>
    public void MarkRead()
    {
        bool had = bHasNew;
        bHasNew = false;
        if (had && mListChat.Count > 0)
            ChatMgr.Instance.NotifyRead(mListChat[^1]);
    }
}
