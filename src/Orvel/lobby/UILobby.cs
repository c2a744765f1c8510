namespace Orvel;

/// <summary>The root view of the lobby, whose screens are mostly written in Lua.</summary>
public sealed partial class UILobby : UIView, UIFormEventNotifier.FormChangeListener
{
    /// <summary>
    /// Seconds for which <see cref="IsBlockingClick"/> stays true after the last form has closed, so that the tap that
    /// closed it does not also reach the lobby.
    /// </summary>
    const float BlockAfterForm = 0.1f;

    /// <summary>A time in seconds, for scripts. The client itself does not use it.</summary>
    public static float fFadeMiddleTime = 0.2f;

    public PlayerInfoBoardContainer? mInfoBoardRoot;
    public UIFuncSysOpen? mUIFuncOpen;
    public UIChatSmall? mChatSmall;

    /// <summary>The panel of the logged-in player.</summary>
    public UILuaNode? nodeMyPlayer;

    /// <summary>For scripts: the node with the buttons that open the lobby's functions.</summary>
    public UILuaNode? m_SysEntr;

    /// <summary>The lobby's own script, which handles the lobby's events.</summary>
    public UILuaNode? mLuaUILobby;
    public UIChildrenSwitcher? csToggleWidgets;
    public UISplashScreen? mSplashScreen;

    [NotData]
    public UIForm? _fmAnimated;

    [NotData]
    public Camera? mCam;

    /// <summary>Seconds for which no form has been shown.</summary>
    [NotData]
    public float fEllapsSinceNoForm;

    public Camera? cachedCamera => mCam.IsAlive() ? mCam : mCam = UIUtils.GetFirstCamera();
    public Vorn.Lua.LuaTable? mLuaClass => mLuaUILobby?.GetScriptClass();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Lobby.Cur is { } lobby)
            lobby.uilobby = this;
        if (!ClientSettings.bDisableUIFPS)
            UIGameStatus.MakeSureUIExist();
    }

    protected override void OnFirstStep()
    {
        Clock.TargetRate = ClientSettings.nLobbyFrameRate;
        UIFormEventNotifier.AddListener(this);
        WWWNotifier.AddListener(this);
        HUDInfo.Instance.EnterLobby();
        mLuaUILobby?.OnEvent("OnStart");
        mLuaUILobby?.OnEvent("OnMainRoleEnterLobby");
    }

    protected override void OnStep() =>
        fEllapsSinceNoForm = GetActiveForm() == null ? fEllapsSinceNoForm + Clock.Delta : 0;

    protected override void OnRemoved()
    {
        base.OnRemoved();
        mLuaUILobby?.OnEvent("OnDestroy");
        UIFormEventNotifier.RemoveListener(this);
        WWWNotifier.RemoveListener(this);
    }

    public bool OnActiveFormChanged(UIFormEventNotifier.ActiveFormChangedEvent ev)
    {
        Clock.TargetRate = GetActiveForm() != null ? ClientSettings.nUIFrameRate : ClientSettings.nLobbyFrameRate;
        mLuaUILobby?.OnEventWithParam("OnActiveFormChanged", ScriptUtils.GetParams1(ev));
        return true;
    }

    public bool IsBlockingClick() => fEllapsSinceNoForm < BlockAfterForm;

    public override void HideAllForms()
    {
        StopRoutines();
        base.HideAllForms();
    }

    public void InvokeViewItem(FunctionParamSet fps) =>
        mLuaUILobby?.OnEventWithParam("InvokeViewItem", ScriptUtils.GetParams1(fps));

    public void InvokeItemGetMethod(Item? itm, int nViewType) =>
        mLuaUILobby?.OnEventWithParam("InvokeItemGetMethod", ScriptUtils.GetParams2(itm, nViewType));

    public void InvokeUICharge() => InvokeUIChargePanel("Charge");

    public void InvokeUIChargePanel(string sType) => Invoke("InvokeUICharge", "Type", sType);

    /// <summary>Asks the script for the panel that sells "gold" or "energy".</summary>
    internal void InvokeUIBuyFast(string sType) => Invoke("InvokeUIBuyFast", "type", sType);

    void Invoke(string sEvent, string sName, string sValue)
    {
        var fps = new FunctionParamSet();
        fps.Set(sName, sValue);
        mLuaUILobby?.OnEventWithParam(sEvent, ScriptUtils.GetParams1(fps));
    }

    public void OnKeyBack() => PlatformInterface.OnKeyBack();

    /// <summary>For a message box that asks whether to quit: ends the game if the player agrees.</summary>
    public void OnConfirmQuit(UIMessageBox.Message msg)
    {
        if (msg.result != UIMessageBox.RESULT_OK)
            return;

        PlatformInterface.OnExitGame();
        Engine.Quit();
    }

    /// <summary>For a message box that reports a lost connection: ends the game.</summary>
    public void OnConfirmDisconnect(UIMessageBox.Message msg) => Engine.Quit();

    public void HideComponentsForStory() => ShowComponents(false);

    public void ShowComponentsForStory() => ShowComponents(true);

    void ShowComponents(bool on)
    {
        mLuaUILobby.Show(on);
        nodeMyPlayer.Show(on);
        mChatSmall.Show(on);
    }
}
