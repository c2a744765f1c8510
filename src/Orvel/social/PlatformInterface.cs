using Vorn.Lua;

namespace Orvel;

/// <summary>The way from the game to the account platform.</summary>
[Script]
public partial class PlatformInterface
{
    /// <summary>User id of the platform login.</summary>
    public static string sLoginName = "";
    /// <summary>First the platform's token, then the text with which the game server lets the player in.</summary>
    public static string sLoginParam = "";

    /// <summary>Which platform this is; empty without one.</summary>
    public static string SDKName => "";

    /// <summary>Hands a record to the platform's analytics, if there is a platform.</summary>
    public static void SetTrackData(FunctionParamSet fps) { }

    static PlatformInterface() => StaticState.Register(() => (sLoginName, sLoginParam) = ("", ""));
}
