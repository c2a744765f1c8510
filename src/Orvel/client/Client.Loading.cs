namespace Orvel;

// From a scene that has come to its mode, and the way back from one that cannot come.
public sealed partial class Client
{
    /// <summary>Before any scene load: a guide's screen goes with the scene.</summary>
    public void PreProcLoadLevel() => FunctionGuideStatus.goGuideForm = null;

    public void OnSceneLoadDone(string sceneName)
    {
        if (GameContext.mCurGameMode is not { } mode)
            return;

        try
        {
            mode.OnVornLoadLevel(sceneName);
        }
        catch (Exception e)
        {
            GiveUpLoading(mode, e.ToString());
        }
    }

    /// <summary>
    /// The mode cannot have its scene. The player reads so, and is taken from a stage to the lobby, and from the lobby to
    /// the login.
    /// </summary>
    internal void GiveUpLoading(GameMode mode, string reason)
    {
        LogMgr.LogError(LogMgr.LOG_FUNCTION, $"{mode.GetType().Name} {mode.SceneIdx} cannot be loaded: {reason}");
        if (GameContext.mCurGameMode != mode || mode is LoginMode)
            return;

        if (mode is not Lobby)
        {
            EnterLobby();
            if (Lobby.Cur is { } lobby)
            {
                lobby.sEntryError = "这一关打不开，已经回到城里";
                return;
            }
        }
        UILogin.sReturnToLoginErrorString = "进不了城，请重新登录";
        DisconnectAndReturnToLogin();
    }
}
