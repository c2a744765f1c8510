/*
 * Passes each request on to the Lua node mLuaUIBattle, to a display component of the screen, or to
 * a form loaded from a bundle. Requests for a display that is not alive are dropped silently. The
 * time-out form and the scene fade are kept in fmTimeOut and nodeUISwitchScene and reused while
 * alive, whereas ShowUIBattleOperation loads a new node on each call and returns it.
 */
namespace Orvel;

// Titles, banners and forms that stages and scripts ask for.
public partial class UIBattle
{
    public UIForm? fmTimeOut { get; private set; }
    UILuaNode? nodeUISwitchScene;

    public void InvokeViewItem(object? fps)
    {
        if (mLuaUIBattle is { mScrObj: not null })
            mLuaUIBattle.OnEventWithParam("InvokeViewItem", ScriptUtils.GetParams1(fps));
    }

    public void ShowSceneTitle(string sParams) =>
        mLuaUIBattle?.OnEventWithParam("InvokeUISceneTitle", ScriptUtils.GetParams1(new FunctionParamSet(sParams)));

    public void ShowStartEffect()
    {
        if (mUIBattleEff.IsAlive())
            mUIBattleEff.ShowStart();
    }

    public void ShowClearEffect()
    {
        if (mUIBattleEff.IsAlive())
            mUIBattleEff.ShowClear();
    }

    public void ShowUISkillEffect(FunctionParamSet fps)
    {
        if (mUIBattleSkillEff.IsAlive())
            mUIBattleSkillEff.Play(fps.GetS("Type"), fps.SafeI("Cls", 0));
    }

    public void ShowTimeOut()
    {
        // Loads again if the kept form has been destroyed. If loading fails, fmTimeOut becomes
        // null and ShowForm receives null.
        if (!fmTimeOut.IsAlive())
        {
            var made = UIFormRes.LoadUIObjectFromBundle("", "UIBattleTimeOut", trAnchorForm);
            UIUtils.FullScreenProc(made?.Get<UiRect>());
            fmTimeOut = made?.Get<UIForm>();
        }
        ShowForm(fmTimeOut, 0, null);
    }

    public Node? ShowUIBattleOperation(string sBundle, string sUIName, object? oFps)
    {
        var made = UIFormRes.LoadUIObjectFromBundle(sBundle, sUIName, trAnchorFormModal);
        // A node without a UILuaNode is still returned; only its OnShow event is skipped.
        made?.Get<UILuaNode>()
            ?.OnEventWithParam("OnShow", ScriptUtils.GetParams1(FunctionParamSet.AutoConvertFrom(oFps)));
        return made;
    }

    public void ShowSceneProg(string name, float prog)
    {
        if (!mSceneProg.IsAlive())
            return;

        mSceneProg.Show(true);
        mSceneProg.ShowProg(name, prog);
    }

    public void HideSceneProg() => mSceneProg.Show(false);

    /// <summary>Fades the screen out before another scene comes.</summary>
    public void ShowSwitchSceneOut()
    {
        if (!nodeUISwitchScene.IsAlive())
            nodeUISwitchScene = UIScriptInterface
                .LoadFromBundle("", "UISwitchSceneOut", trAnchorFormModal)
                ?.Get<UILuaNode>();
        // Null here means that the load gave no node, or one without a UILuaNode; the next call
        // then tries to load again.
        if (nodeUISwitchScene is not { } fade)
            return;

        fade.Show(true);
        fade.OnEvent("FadeOut");
    }
}
