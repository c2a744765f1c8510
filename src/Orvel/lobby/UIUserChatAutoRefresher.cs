namespace Orvel;

public partial class UIUserChatAutoRefresher : Component
{
    public UIChatLine? mChatLine;
    public float fShowDuration = 3f;
    public int nChatContentAllow;
    public GameUser? mUser;
}
