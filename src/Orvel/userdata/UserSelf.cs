using Vorn.Lua;

namespace Orvel;

/// <summary>The logged-in player.</summary>
[Script]
public partial class UserSelf : GameUser
{
    public int nLastEnterTriggerId;

    static UserSelf? _instance;

    static UserSelf() => StaticState.Register(() => _instance = null);

    public UserSelf() => _instance = this;

    public static UserSelf? Cur => _instance;

    public FriendManager mFriendManager { get; set; } = new();
    public MailManager mMailManager { get; set; } = new();
    public QuestMgr mQuestMgr { get; set; } = new();
}
