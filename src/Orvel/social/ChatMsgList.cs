/*
 * Groups a list of chat messages with its buffer numbers and flag.
 */
namespace Orvel;

public partial class ChatMsgList
{
    public int nMaxMsgBuf;
    public int nBufBeginIndex;
    public bool bHasNew;
    public List<ChatMsg> mListChat = [];
}
