namespace Orvel;

/// <summary>The application: it owns the logged-in user, and steps the game.</summary>
public sealed partial class Client
{
    const int LobbyScene = 991000;
    const int PracticeChapter = 901;
    const int PracticeScene = 901001;

    public static Client? Cur => GameContext.mClient;

    public readonly BattleChapterRun mChapterRun = new();

    /// <summary>Variables of the whole server.</summary>
    public readonly GameVariableList mSysVarList = new();
    public readonly RankMgr mRankMgr = new();
    public UserSelf mUserSelf { get; set; } = new();

    /// <summary>Connects the managers to each other; called once, before the first <see cref="Update"/>.</summary>
    public void GameInit()
    {
        mUserSelf.mPackage.AddListener(ItemListGainNotifier.Instance);
        mSysVarList.AddListener(mUserSelf.mQuestMgr);
        ItemListGainNotifier.Instance.AddListener(GainItemProc.Instance);
        WWWNotifier.AddListener(mRankMgr);
        PlayerResMgr.Init();
        AddCommandLineFlags(Environment.GetCommandLineArgs());
        WarmJson();
        MemoryGuard.Init();
    }

    /// <summary>
    /// Adds the flags in the first command-line argument. A flag that is set already keeps its value.
    /// </summary>
    internal static void AddCommandLineFlags(string[] args)
    {
        if (args.Length > 1)
            ClientSettings.mFlags.lstParam.AddRange(new FunctionParamSet(args[1]).lstParam);
    }

    /// <summary>Parses an empty message in advance, because the first one in JSON form takes a moment.</summary>
    static void WarmJson()
    {
        try
        {
            SetEventRes.Parser.ParseJson("{}");
        }
        catch (Exception)
        {
            Report.Info("Msg.SetEvent.Types.Res.Parser.ParseJson reports minor exception");
        }
    }

    /// <summary>Runs one frame of the game.</summary>
    public void Update()
    {
        float dt = Clock.Delta;
        GameContext.mNetworkManager?.Update();
        if (GameContext.mCurGameMode is { } mode)
        {
            Step(mode);
            RedNotifyMgr.Instance.DoUpdate();
        }
        UserSelf.Cur?.mQuestMgr.DoUpdate();
        ItemListGainNotifier.Instance.DoUpdate();
        WWWNotifier.DoUpdate();
        Scheduler.Instance.DoUpdate(dt);
        CamShakeMgr.Instance.fShakeCurTime += dt;
        ScriptMgr.Instance.Update();
        GameAudioMgr.Instance.DoUpdate(dt);
        if (!IsBackPressed())
            return;

        LogMgr.Log(LogMgr.LOG_SYSTEM, "Android Back Pressed");
        OnKeyBack();
    }

    /// <summary>
    /// Steps the mode. An exception is logged and goes no further: scripts and menus still run, so the player can
    /// leave.
    /// </summary>
    static void Step(GameMode mode)
    {
        try
        {
            mode.OnUpdate();
        }
        catch (Exception e)
        {
            Report.Failure(e, mode.GetType().Name);
        }
    }

    /// <summary>
    /// Whether Menu, Escape or Home was pressed. Home is ignored while the player types, because the text box uses it.
    /// </summary>
    static bool IsBackPressed() =>
        Input.Down(Key.Menu) || Input.Down(Key.Escape) || (Input.Down(Key.Home) && TextBox.Focused == null);

    public void LateUpdate() => GameContext.mCurGameMode?.OnLateUpdate();

    /// <summary>Hands the back key to the root view of the current mode.</summary>
    public void OnKeyBack()
    {
        if (Lobby.Cur != null)
            Lobby.UI?.OnKeyBack();
        else if (Battle.Cur != null)
            Battle.UI?.OnKeyBack();
        else
            LoginMode.UI?.OnKeyBack();
    }

    /// <summary>Does nothing if the scene table has no row for the lobby.</summary>
    public void EnterLobby()
    {
        if (SceneConfMgr.Instance.GetSceneConf(LobbyScene) is { } row)
            Enter(new Lobby(new() { mSceneConf = row }));
    }

    public void EnterTestPractice()
    {
        mChapterRun.FreshStartChapter(SceneConfMgr.Instance.GetChapterByIdx(PracticeChapter));
        Enter(new Battle_PVE(new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(PracticeScene) }));
    }

    static void Enter(GameMode mode)
    {
        GameContext.curGameMode = mode;
        mode.GameModeInit();
    }

    public void Exit() => UIView.CurView?.HideAllForms();

    /// <summary>Does nothing; scripts may call it.</summary>
    public void DebugDraw() { }
}
