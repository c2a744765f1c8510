namespace Orvel;

// What happens before and after a scene is loaded, and when it cannot be loaded.
public sealed partial class Client
{
    /// <summary>
    /// Call it before you load a scene. It clears the reference to the guide's form, which is destroyed with the old
    /// scene.
    /// </summary>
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
    /// Call it when a mode's scene cannot be loaded. It takes the player from a stage to the lobby, or from the lobby
    /// to the login, and shows him a message there.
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
