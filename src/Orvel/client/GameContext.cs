namespace Orvel;

/// <summary>The registry of the client's long-lived objects.</summary>
public static partial class GameContext
{
    public static Client? mClient;
    public static NetworkManager? mNetworkManager;
    public static GameMainNetworkCtrl? mNetControl;
    public static NetworkPackSessionMgr? mNetPackSessionMgr;
    public static ClientMsgHandler? mMsgHandler;
    /// <summary>The one running game mode, if any.</summary>
    public static GameMode? mCurGameMode;

    static GameContext() => StaticState.Register(() =>
    {
        (mClient, mNetworkManager, mNetControl) = (null, null, null);
        (mNetPackSessionMgr, mMsgHandler, mCurGameMode) = (null, null, null);
    });
}
