using Vorn.Lua;

namespace Orvel;

/// <summary>The application: it owns the logged-in user and runs the main loop.</summary>
[Script]
public partial class Client
{
    public static Client? Cur => GameContext.mClient;

    /// <summary>Variables of the whole server.</summary>
    public readonly GameVariableList mSysVarList = new();
    public UserSelf mUserSelf { get; set; } = new();
}
