namespace Orvel;

/// <summary>The mode of the login screen.</summary>
public sealed class LoginMode(GameModeStartParam? gsp) : GameMode(gsp)
{
    public static LoginMode? Cur => Client.Cur == null ? null : GameContext.mCurGameMode as LoginMode;
    public static UILogin? UI => UILogin.Cur;

    public override void ConstructScene() => mGameScene = new LoginScene(mStartParam);

    /// <summary>Shows the login in whatever scene has loaded while this mode is current.</summary>
    public override void OnVornLoadLevel(string sceneName)
    {
        base.OnVornLoadLevel(sceneName);
        if (UIUtils.GetUIRootCanvas() is { } canvas)
            UIFormRes.LoadUIObjectFromBundle("UILogin", "UILogin", canvas);
    }
}
