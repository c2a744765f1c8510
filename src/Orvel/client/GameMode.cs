using Vorn.Lua;

namespace Orvel;

/// <summary>The base of login, lobby and fights: it owns its scene, its characters and its random stream, and is stepped while it is the current one.</summary>
public partial class GameMode : PlayerBuildNotifier.Listener
{
    public const int CELL_MAX = 100;

    public GameModeStartParam? mStartParam;
    /// <summary>None in a mode that was started without a scene row.</summary>
    public PlayerManager? mPlayerManager { get; set; }
    public SceneLogicRun? mLogicRun { get; set; }
    /// <summary>Everything that must come out the same when the fight is repeated draws from here.</summary>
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
    public int nPubEffIDGen, nFocusSectionIndex;
    public List<SceneObj> lstSceneObj = [];
    /// <summary>The mode's engine scene is loaded, and what stands in it is built.</summary>
    public bool bLevelSceneBuildComplete;
    public float fCharacterGravity = -20, fCharacterFlyDrag = 0.3f, fCharacterGroundFriction = 20;

    /// <summary>Makes the scene too, through the derived mode's ConstructScene, whose own constructor has not run by then.</summary>
    public GameMode(GameModeStartParam? gsp)
    {
        mStartParam = gsp;
    }

    public LuaTable? mLuaClass => mScrObj?.GetTable();
    /// <summary>Another mode has taken over: whoever is still inside a step of this one should leave.</summary>
    public bool IsReleased { get; private set; }

    public virtual void GameModeInit() { }
    public virtual void OnVornLoadLevel(string sceneName) { }
    public virtual void Release() => IsReleased = true;
    public virtual void OnPreLoadScene() { }
    public virtual void OnSceneComplete() { }
    public virtual void OnPlayerComplete(Player player) { }
    public virtual void OnPlayerBornOK(PlayerObj plo) { }
    public virtual void ConstructScene() { }
    public virtual void OnUpdate() { }
    public virtual void OnLateUpdate() { }
    public virtual void OnModeExit(GameMode? newMode) { }

    /// <summary>What the loading scene has to load for this mode.</summary>
    public virtual PreloadResList? GetPreloadRes() => new();
    public virtual bool LoadLevelCompleteCheck() => true;
    public virtual float GetMusicVolume() => 1;
    public virtual void DrawGizmos() { }
    public virtual string GetDebugInfo() => "";
}
