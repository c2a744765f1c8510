namespace Orvel;

public partial class ChatMgr : Singleton<ChatMgr>
{
}
