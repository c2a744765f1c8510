namespace Orvel;

/// <summary>A form whose behaviour is written in Lua: its events go to the members that the template names.</summary>
public class UIFormLua : UIForm
{
    /// <summary>For how many seconds touches are blocked after the player has closed a form.</summary>
    public static float fBlockInputOnHide = 0.2f;

    public string sEventShow = "";
    public string sEventHide = "";
    public string sEventRegainFocus = "";
    public UILuaNode? nodeEvent;
    public string sDefaultHideAnimationName = "Hide";

    /// <summary>Seconds that a gradual hide takes.</summary>
    public float fDelayHide;

    static UIFormLua() => StaticState.Register(() => fBlockInputOnHide = 0.2f);

    public override IEnumerator<Wait> crHide()
    {
        if (fDelayHide > 0)
            yield return Wait.Seconds(fDelayHide);
        EndHide();
    }

    public override void _OnShow(FunctionParamSet? fps)
    {
        base._OnShow(fps);
        UIUtils.PlayAnimator(Node.Get<Animator>(), "Show", 0);
        if (nodeEvent.IsAlive())
            nodeEvent.OnEventWithParam(sEventShow, ScriptUtils.GetParams1(mFps));
    }

    public override void _OnHide()
    {
        base._OnHide();
        if (nodeEvent.IsAlive())
            nodeEvent.OnEvent(sEventHide);
        if (!string.IsNullOrEmpty(sDefaultHideAnimationName))
            UIUtils.PlayAnimator(Node.Get<Animator>(), sDefaultHideAnimationName, 0);
    }

    public override void _OnRegainFocus()
    {
        if (nodeEvent.IsAlive())
            nodeEvent.OnEvent(sEventRegainFocus);
    }

    public void OnClose()
    {
        UIWaitBlock.InputBlock(fBlockInputOnHide);
        UIScriptInterface.HideForm(this);
    }

    public void OnHome()
    {
        UIWaitBlock.InputBlock(fBlockInputOnHide);
        UIScriptInterface.HideAllForms();
    }

    /// <summary>
    /// From now on, a gradual hide of the form takes as long as the lobby's black cover needs to come up. Without a
    /// cover there is no delay.
    /// </summary>
    public void SetDelayHideDefault() =>
        fDelayHide = Lobby.UI?.mSplashScreen is { } splash && splash.IsAlive() ? splash.fBlackEnterTime : 0;

    public void SetDelayHideByTime(float fDelay) => fDelayHide = fDelay;
}
