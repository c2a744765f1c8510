namespace Orvel;

/// <summary>The registry of the client's long-lived objects, and of the one mode that is current.</summary>
public static class GameContext
{
    public static EngineFramework? mEngineFramework;
    public static Client? mClient;
    public static NetworkManager? mNetworkManager;
    public static GameMainNetworkCtrl? mNetControl;
    public static NetworkPackSessionMgr? mNetPackSessionMgr;
    public static ClientMsgHandler? mMsgHandler;

    /// <summary>
    /// Only for reading. To change the mode, set <see cref="curGameMode"/>, which also ends the old one.
    /// </summary>
    public static GameMode? mCurGameMode;

    static GameContext() =>
        StaticState.Register(() =>
        {
            mEngineFramework = null;
            mClient = null;
            mNetworkManager = null;
            mNetControl = null;
            mNetPackSessionMgr = null;
            mMsgHandler = null;
            mCurGameMode = null;
        });

    public static GameMode? curGameMode
    {
        get => mCurGameMode;
        set => _SetGameMode(value);
    }

    /// <summary>The name of the engine's active scene.</summary>
    public static string CurVornScene => Scenes.ActiveName;

    /// <summary>
    /// The old mode leaves and is released inside this call, even when it is in the middle of its own step.
    /// </summary>
    public static void _SetGameMode(GameMode? newMode)
    {
        if (mCurGameMode is { } old && old != newMode)
            Leave(old, newMode);
        mCurGameMode = newMode;
        // In a battle the player may watch for long without touching anything.
        if (Engine.Current is { } engine)
            engine.Platform.KeepAwake = newMode is Battle;
    }

    /// <summary>
    /// Ends the old mode. An exception is only logged: the player must be able to leave a mode in which something is
    /// broken.
    /// </summary>
    static void Leave(GameMode old, GameMode? newMode)
    {
        try
        {
            try
            {
                old.OnModeExit(newMode);
            }
            finally
            {
                old.Release();
            }
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
    }
}
