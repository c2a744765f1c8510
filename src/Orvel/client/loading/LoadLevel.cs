namespace Orvel;

/// <summary>The loading scene: it loads what the mode needs, then goes on to the scene that the mode wants.</summary>
public sealed class LoadLevel : Component
{
    /// <summary>The engine scene to go on to.</summary>
    public static string sLevelName = "";

    /// <summary>Set while the loading scene lives.</summary>
    public static LoadLevel? Cur { get; private set; }

    /// <summary>
    /// The mode whose resources are loaded. If another mode replaces it meanwhile, that one loads a scene of its own.
    /// </summary>
    GameMode? mode;

    UILoadLevel? uiLL;
    readonly LoadLevel_Intern mLLData = new();

    static LoadLevel() => StaticState.Register(() => (sLevelName, Cur) = ("", null));

    public static void LoadVornScene(string name) => Scenes.Load(name);

    protected override void OnCreated() => Cur = this;

    protected override void OnFirstStep()
    {
        MemoryGuard.GCAtChangeScene();
        mode = GameContext.mCurGameMode;
        try
        {
            Begin();
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    void Begin()
    {
        if (mode?.GetPreloadRes() is not { } resources)
        {
            LogMgr.Log(LogMgr.LOG_DEBUG, "LoadLevel Direct:" + sLevelName);
            Client.Cur?.PreProcLoadLevel();
            LoadVornScene(sLevelName);
            return;
        }
        uiLL = UIFormRes.LoadUIObjectFromBundle("", "UILoadLevel", UIUtils.GetUIRootCanvas())?.Get<UILoadLevel>();
        if (uiLL.IsAlive())
            UIUtils.FullScreenProc(uiLL.Node.Get<UiRect>());
        mLLData.cbLoadDone = OnSureToEnter;
        Run(Load(resources));
    }

    IEnumerator<Wait> Load(PreloadResList resources)
    {
        using var steps = mLLData.crLoadLevel(resources);
        while (GoesOn(steps))
            yield return steps.Current;
    }

    bool GoesOn(IEnumerator<Wait> steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception e)
        {
            Fail(e);
            return false;
        }
    }

    void Fail(Exception e)
    {
        if (mode != null)
            Client.Cur?.GiveUpLoading(mode, e.ToString());
    }

    protected override void OnStep()
    {
        if (uiLL.IsAlive())
            uiLL.ShowProc(mLLData.nProgress * 0.01f, mLLData.sMsg);
    }

    protected override void OnRemoved()
    {
        if (Cur == this)
            Cur = null;
        uiLL = null;
    }

    /// <summary>Called when everything is loaded and the mode is ready: goes on to the mode's scene.</summary>
    public void OnSureToEnter()
    {
        if (GameContext.mCurGameMode != mode)
            return;

        ScriptMgr.Instance.ScriptStaticCall(
            "LoadLevelLua.OnScenePreloadDone",
            ScriptUtils.GetParams2(sLevelName, mode)
        );
        if (GameContext.mCurGameMode != mode)
            return;

        Client.Cur?.PreProcLoadLevel();
        mode?.OnPreLoadScene();
        LoadVornScene(sLevelName);
    }

    public void OnLoadComplete() { }
}
