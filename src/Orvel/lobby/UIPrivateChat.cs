namespace Orvel;

public partial class UIPrivateChat : Component
{
    public UIUserBtn? btnUser;
    public UIChatList? mChatList;
    public GameUser? mUser;
    public bool bAutoRefresh = true;
    public UILuaNode? nodeChat;
}
