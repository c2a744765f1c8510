namespace Orvel;

// The way from this mode to the next.
public partial class GameMode
{
    const float FadeTime = 0.4f;

    /// <summary>The server has moved the player to another scene: changes to its mode.</summary>
    public virtual void OnRecvChangeSceneByVariable(GameVariable gvar) =>
        ChangeModeAndScene(
            new() { lSceneId = gvar.src.Val64, mSceneConf = SceneConfMgr.Instance.GetSceneConf(gvar.src.Val32) }
        );

    /// <summary>Fades out, then lets the scripts make the new mode.</summary>
    public virtual void ChangeModeAndScene(GameModeStartParam gsp) =>
        GameContext.mEngineFramework?.StartRoutine(crChangeModeAndScene(gsp));

    static IEnumerator<Wait> crChangeModeAndScene(GameModeStartParam gsp)
    {
        var stay = new PlayerStay();
        if (
            UIView.CurView is { } view
            && UIScriptInterface.LoadFromBundle("UISwitchSceneIn", "UISwitchSceneIn", view.trAnchorFormModal)
                is { } fade
        )
        {
            fade.Get<UILuaNode>()?.OnEvent("FadeIn");
            yield return Wait.Seconds(FadeTime);
        }
        // The player may have logged out during the fade.
        if (!stay.IsOver)
            ScriptMgr.Instance.ScriptStaticCall("ClientLua.CreateGameMode", ScriptUtils.GetParams1(gsp));
    }
}
