namespace Orvel;

/// <summary>
/// The root view of the login. On the first entry it brings the client up to date and loads the scripts, which drive
/// everything after that.
/// </summary>
public sealed class UILogin : UIView
{
    const float WaitLook = 0.1f;
    const float WaitBlock = 5;

    /// <summary>In both languages: if the scripts cannot be loaded, the translations may be missing as well.</summary>
    const string NoScripts = "游戏数据读不出来，请重新安装。The game's data cannot be read. Please install it again.";

    /// <summary>A message that the login shows once, for instance why the player had to return to it.</summary>
    public static string sReturnToLoginErrorString = "";

    static UILogin() => StaticState.Register(() => sReturnToLoginErrorString = "");

    public Slider? imLoad;
    public UITextLocalize? ltxtInfo;
    public UILuaNode? mScriptNode;

    bool isFirstEntry;

    public static new UILogin? Cur => UIView.Cur as UILogin;
    public Vorn.Lua.LuaTable? mLuaClass => mScriptNode?.GetScriptClass();

    protected override void OnFirstStep()
    {
        ShowLoginProg(0, "");
        Clock.TargetRate = ClientSettings.nLoginFrameRate;
        // The scripts fetch the list of gates, so it is still empty at the first entry.
        if (GameServerMgr.Instance.lstGateInfo.Count == 0)
        {
            Run(crStartFirstEnterGame());
            return;
        }
        StartReturnToLogin();
        TellReason();
    }

    static void TellReason()
    {
        if (sReturnToLoginErrorString == "")
            return;

        HUDInfo.ShowErrorMsg(sReturnToLoginErrorString);
        sReturnToLoginErrorString = "";
    }

    protected override void OnRemoved()
    {
        mScriptNode?.OnEvent("OnDestroy");
        base.OnRemoved();
    }

    public void ShowLoginProg(float fProg, string sInfo)
    {
        if (imLoad.IsAlive())
            imLoad.Value = fProg;
        ltxtInfo.Write(sInfo);
    }

    public void StartReturnToLogin()
    {
        ShowLoginProg(0, "");
        mScriptNode?.OnEvent("InvokeUILoginEnter");
    }

    public IEnumerator<Wait> crStartFirstEnterGame()
    {
        isFirstEntry = true;
        ResUpdate.InitAndStartUpdate();
        while (ResUpdate.Cur.IsAlive() && ResUpdate.Cur.IsLive)
        {
            int percent = ResUpdate.Cur.progress;
            ShowLoginProg(percent * 0.01f, $"读取{percent}%");
            yield return Wait.Frame;
        }
        // This screen has opened atlases that the update may have replaced.
        if (ResUpdate.sResult is { nDownloadCount: > 0 })
            AtlasCache.Instance.Clear();
        LoginLoad.InitBaseBundleRes();
        LoginLoad.LoadTranslation();
        LoginLoad.LoadScript();
        Clock.TargetRate = ClientSettings.nLoginFrameRate; // set again: the scripts have now read the settings
        // The game goes on with the files that it has, and the player learns why something may be missing.
        if (ResUpdate.sResult?.sError is { Length: > 0 } error)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "Update failed:" + error);
            HUDInfo.ShowErrorMsg(error);
        }
        isFirstEntry = false;
        mScriptNode?.InitScriptObject("UILoginLua");
        mScriptNode?.OnEvent("ScriptLoadComplete");
        if (mScriptNode?.IsValid() == false)
            ShowLoginProg(0, NoScripts);
        if (!ClientSettings.bDisableUIFPS)
            UIGameStatus.MakeSureUIExist();
    }

    public void OnDisconnect()
    {
        StopRoutines();
        TellReason();
        Run(crDisconnectAndWaitLogout());
    }

    public IEnumerator<Wait> crDisconnectAndWaitLogout()
    {
        if (PlatformInterface.IsLoggedIn())
            PlatformInterface.DoLogout();
        mScriptNode?.OnEvent("OnDisconnect");
        mScriptNode?.OnEvent("InvokeUILoginEnter");
        while (PlatformInterface.IsLoggedIn())
        {
            UIWaitBlock.ShowUI("退出登录中", true, WaitBlock, true);
            yield return Wait.Seconds(WaitLook);
        }
        UIWaitBlock.HideUI(true);
        // The first entry was cut short before the scripts were loaded.
        if (isFirstEntry)
            Run(crStartFirstEnterGame());
    }

    /// <summary>Logs out of the platform, and then has the script show the login again.</summary>
    public IEnumerator<Wait> crLogOut()
    {
        UIWaitBlock.ShowUI("", true, WaitBlock, true);
        PlatformInterface.DoLogout();
        while (PlatformInterface.IsLoggedIn())
            yield return Wait.Seconds(WaitLook);
        UIWaitBlock.HideUI(true);
        mScriptNode?.OnEvent("InvokeUILoginEnter");
    }

    /// <summary>Passes the back key on to the script, which may have a list open.</summary>
    public void OnKeyBack() => mScriptNode?.OnEvent("OnKeyBack");
}
