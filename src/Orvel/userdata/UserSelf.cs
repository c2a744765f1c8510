namespace Orvel;

/// <summary>The account of the player who is logged in.</summary>
public partial class UserSelf : GameUser
{
    static UserSelf? _instance;

    static UserSelf() => StaticState.Register(() => _instance = null);

    public UserSelf() => _instance = this;

    public static UserSelf? Cur => _instance;
}
