namespace Orvel;

/// <summary>The private chat between the player and one other user.</summary>
public sealed class PrivateChatSession(ChatMsg first)
{
    public ChatMsg mFirstMsg = first;
    public readonly ChatMsgList mChatList = new();
}
