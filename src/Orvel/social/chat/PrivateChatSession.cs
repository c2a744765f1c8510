namespace Orvel;

/// <summary>What the player and one other have said to each other.</summary>
public sealed class PrivateChatSession(ChatMsg first)
{
    public ChatMsg mFirstMsg = first;
    public readonly ChatMsgList mChatList = new();
}
