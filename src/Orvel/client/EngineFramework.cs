namespace Orvel;

/// <summary>
/// Hosts the client for the whole run: it fills <see cref="GameContext"/>, and passes the engine's calls on to the
/// client. It steps before all other components, and takes its late step after theirs. Even <see cref="BattleKeys"/>
/// steps later, although it has a smaller step number: see <see cref="StepOrderAttribute"/>.
/// </summary>
[StepOrder(int.MinValue + 1, int.MaxValue)]
public sealed class EngineFramework : Component
{
    const float HeartBeatInterval = 60;

    protected override void OnCreated()
    {
        Node.Persist();
        Clock.TargetRate = ClientSettings.nLoginFrameRate;
        GameContext.mEngineFramework = this;
        GameContext.mClient = new();
        GameContext.mNetControl = new();
        GameContext.mNetPackSessionMgr = new();
        GameContext.mNetworkManager = new();
        GameContext.mNetworkManager.AddEventListener(GameContext.mNetControl);
        GameContext.mMsgHandler = new(GameContext.mNetworkManager.m_handler);
        LogMgr.SetFilter(LogMgr.LOG_DEBUG | LogMgr.LOG_PERFORMANCE | LogMgr.LOG_BATTLE, false);
        LogMgr.nLogOutType = LogMgr.LOGTARG_NONE;
        UIResLoader.CreateInstance();
        Scenes.Loaded += OnSceneLoaded;
        Engine.Paused += OnPaused;
        Engine.Quitting += OnQuit;
    }

    protected override void OnFirstStep()
    {
        StartHeartBeat();
        GameContext.mClient?.GameInit();
        Settings.Set("StartUpOK", "1");
    }

    public void StartHeartBeat() => Every(0, HeartBeatInterval, HeartBeat);

    public void HeartBeat()
    {
        if (GameContext.mClient != null)
            ServerEchoFlag.Instance.SendHeartBeat();
    }

    protected override void OnStep()
    {
        float dt = Clock.Delta;
        GameContext.mClient?.Update();
        if (GameContext.mCurGameMode != null && GameContext.mNetworkManager?.IsConnected() == true)
            ServerEchoFlag.Instance.DoUpdateHeartBeat(dt);
        GameContext.mNetPackSessionMgr?.DoUpdate(dt);
        PlatformInterface.DoUpdate(dt);
    }

    protected override void OnLateStep()
    {
        if (!LoadLevel.Cur.IsAlive())
            GameContext.mClient?.LateUpdate();
    }

    protected override void OnRemoved()
    {
        Scenes.Loaded -= OnSceneLoaded;
        Engine.Paused -= OnPaused;
        Engine.Quitting -= OnQuit;
    }

    static void OnSceneLoaded(string scene) => GameContext.mClient?.OnSceneLoadDone(scene);

    static void OnPaused(bool paused) =>
        ScriptMgr.Instance.ScriptStaticCall("ClientLua.OnApplicationPause", ScriptUtils.GetParams1(paused));

    void OnQuit()
    {
        ScriptMgr.Instance.ScriptStaticCall("SysPush.AppQuit", ScriptUtils.GetParams0());
        OnExit();
        LogMgr.Log(LogMgr.LOG_SYSTEM, "Game quits normally.");
    }

    public void OnExit()
    {
        GameContext.mClient?.Exit();
        GameContext.mNetworkManager?.Exit();
    }

    /// <summary>Runs a routine that goes on when the scene changes.</summary>
    public Routine? StartRoutine(IEnumerator<Wait> body) => Run(body);
}
