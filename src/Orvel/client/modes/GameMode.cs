using Vorn.Lua;

namespace Orvel;

/// <summary>
/// The base of login, lobby and battles: it owns its scene, its characters and its random stream, and is stepped while
/// it is the current one.
/// </summary>
public partial class GameMode : PlayerBuildNotifier.Listener
{
    public const int CELL_MAX = 100;

    public GameModeStartParam? mStartParam;

    /// <summary>Null if the mode's start parameters have no scene row.</summary>
    public PlayerManager? mPlayerManager { get; set; }
    public SceneLogicRun? mLogicRun { get; set; }

    /// <summary>
    /// Everything that must come out the same when the battle is repeated takes its random numbers from here.
    /// </summary>
    public RandomCached mRandCache = new();
    public BattlePubEffectContainer? mPubEffContainer;
    public SceneEventProc mEventProc = new();
    public ScriptObject? mScrObj;
    public GameSceneBlockMgr mBlockerMgr = new();
    public GameModeTiming mModeTiming = new();
    public CamSlowMotionMgr mSlowMotion = new();
    public RoleReplaceMgr mEffectReplaceMgr = new();
    public EffectEventBroadcastMgr? mEffEventBroadCast;
    public GameSceneCarrierMgr? mSceneCarrierMgr;
    public GameScene? mGameScene;
    public int nPubEffIDGen;
    public int nFocusSectionIndex;
    public List<SceneObj> lstSceneObj = [];

    /// <summary>
    /// Whether the mode's engine scene has loaded. Already true while the stage is being built in it.
    /// </summary>
    public bool bLevelSceneBuildComplete;
    public float fCharacterGravity = -20;
    public float fCharacterFlyDrag = 0.3f;
    public float fCharacterGroundFriction = 20;

    /// <summary>
    /// Calls <see cref="ConstructScene"/> to make the scene, before the derived class's own constructor has run.
    /// </summary>
    public GameMode(GameModeStartParam? gsp)
    {
        mStartParam = gsp;
        mEventProc.mMode = this;
        if (gsp is { mSceneConf: null })
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "gsp.mSceneConf==null");
            return;
        }
        BattlePauseTimeMgr.Clear();
        mPlayerManager = new(this);
        mSlowMotion.mMode = this;
        mEffEventBroadCast = new(this);
        mSceneCarrierMgr = new(this);
        ResetMotion();
        ConstructScene();
    }

    /// <summary>Has characters fall and slide as the client's settings say.</summary>
    internal void ResetMotion()
    {
        fCharacterGravity = ClientSettings.fCharacterGravity;
        fCharacterFlyDrag = ClientSettings.fCharacterFlyDrag;
        fCharacterGroundFriction = ClientSettings.fCharacterGroundFriction;
    }

    public LuaTable? mLuaClass => mScrObj?.GetTable();

    /// <summary>Whether the mode is over. Code that is still inside one of its steps should return then.</summary>
    public bool IsReleased { get; protected set; }

    /// <summary>Makes the mode's scene; may rely on nothing but the start parameters.</summary>
    public virtual void ConstructScene() { }

    /// <summary>Starts the mode. A battle calls it again for each further stage.</summary>
    public virtual void GameModeInit()
    {
        PlayerBuildNotifier.Instance.RegisterListener(this);
        mRandCache.Init(GameTime.CurServerTime);
    }

    /// <summary>An engine scene has loaded; when it is the mode's own, the stage is built in it.</summary>
    public virtual void OnVornLoadLevel(string sceneName)
    {
        if (mGameScene is not { } scene || sceneName != scene.GetVornSceneName())
            return;

        bLevelSceneBuildComplete = true;
        scene.InitSceneRoots();
        scene.BuildSceneModel(SceneConf);
        scene.InitMainCamera();
        scene.CreatePostEffectMgr();
        OnSceneComplete();
    }

    public virtual void OnSceneComplete()
    {
        PlayerMgr?.OnSceneComplete();
        _EnsurePubEffectRoot();
        GameAudioSettings.Instance.ApplyAudioSetting();
    }

    /// <summary>Called just before the loading scene gives way to the mode's own.</summary>
    public virtual void OnPreLoadScene() { }

    /// <summary>What the loading scene has to load for this mode.</summary>
    public virtual PreloadResList? GetPreloadRes() => new();

    /// <summary>Whether the loading scene may end. Asked every frame after everything is loaded.</summary>
    public virtual bool LoadLevelCompleteCheck() => true;

    public virtual void OnPlayerComplete(Player player) { }

    public virtual void OnPlayerBornOK(PlayerObj plo) { }

    /// <summary>
    /// A step of the mode. Any call that reaches a script may replace the mode: check <see cref="IsReleased"/> after
    /// it, and skip the rest.
    /// </summary>
    public virtual void OnUpdate()
    {
        float dt = Clock.Delta;
        mSlowMotion.Update(dt);
        mModeTiming.SetEngineTimeUpdateDefault(dt);
        if (mGameScene is not { } scene)
            return;

        scene.LogicFramePreUpdate();
        if (IsReleased)
            return;

        mEventProc.OnUpdate(dt);
        if (IsReleased)
            return;

        mPlayerManager?.Update(dt);
        if (IsReleased)
            return;

        scene.LogicFramePostUpdate();
        mSceneCarrierMgr?.ProcPlayerCarry(dt);
        scene.VisualFrameUpdate();
        _UpdateAudioListenerPos();
        scene.mPostEffMgr?.DoUpdate(dt);
    }

    public virtual void OnLateUpdate() => mPlayerManager?.OnLateUpdate();

    /// <summary>In a battle, moves the point from which sounds are heard to where the camera looks.</summary>
    protected void _UpdateAudioListenerPos()
    {
        if (mPlayerManager == null || GameAudioPlayer.GetCurrent()?.mAudListener is not { } listener)
            return;

        if (Battle.Cur?.mGameScene?.mMainCamDirector is { } director)
            listener.Node.Position = director.vLookTarget;
    }

    /// <summary>Called before <see cref="Release"/>, when another mode, or none, takes over.</summary>
    public virtual void OnModeExit(GameMode? newMode) { }

    public virtual void Release()
    {
        IsReleased = true;
        PlayerBuildNotifier.Instance.RemoveListener(this);
        GameAudioMgr.Instance.Clear();
        CamShakeMgr.Instance.Stop();
        try
        {
            ReleaseScene();
        }
        catch (Exception e)
        {
            LogMgr.LogException(e); // the scripts of the mode have to end all the same
        }
    }

    void ReleaseScene()
    {
        mGameScene?.OnExit();
        // A copy of the list, because a released object removes itself from it.
        foreach (var thing in lstSceneObj.FindAll(static thing => thing.IsAlive()))
        {
            thing.ReleaseEntity();
            Engine.Destroy(thing.Node);
        }
        lstSceneObj.Clear();
    }

    public virtual float GetMusicVolume() => 1;

    public virtual void DrawGizmos() { }

    public virtual string GetDebugInfo() => "";
}
