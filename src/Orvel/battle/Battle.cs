using Vorn.Lua;

namespace Orvel;

/// <summary>A fight: it owns all that takes part, steps it in a fixed order, and tells the scripts of every turn.</summary>
public partial class Battle : GameMode, SetEventNotifier.Listener
{
    public enum State
    {
        not_start,
        run,
        end,
    }

    const int FirstNPCSerial = 20000;
    const int FirstHeroSerial = 30000;

    /// <summary>The screen of the fight.</summary>
    public UIBattle? mUIBattle { get; set; }

    // What GameModeInit makes is made anew by every change of the stage: read it from the fight each time.
    public BattleStatistic? mStatistics;
    public ShootMgr? mShootMgr { get; set; }
    public ForceFieldMgr? mForceFieldMgr { get; set; }
    public HitEffectMgr? mHitEffMgr { get; set; }
    public CColliderManager? mAttackCollision { get; set; }
    public BattleConditionCheckerList mCheckerList = new();

    /// <summary>In seconds. The first runs as long as the fight, the second stands still while something covers the stage.</summary>
    public float mBattleTimeEllaps;
    public float mFightTimeEllaps;
    public int mState { get; set; }

    /// <summary>Stops both clocks.</summary>
    public bool bStopBattleTime;

    /// <summary>The fight starts as soon as the stage is built.</summary>
    public bool bAutoStartBattle = true;

    /// <summary>For scripts.</summary>
    public bool bMenuTriggerPause = true;
    public bool bPauseAll;

    /// <summary>Characters stand and wait.</summary>
    public bool mHoldBattleLogic;
    public bool bAutoEndHoldLogicOnInput;

    /// <summary>Raised when a key ends the hold; 0 for none.</summary>
    public int nHoldLogicEndOnInputEvent;
    public BattleUser mBattleUserSelf = new();

    /// <summary>They act for the stage and are not to be seen.</summary>
    public List<NPCHidden> lstHiddenNPC = [];
    public List<WeaponObj> lstWeaponObj = [];

    /// <summary>Who still has NPCs to send.</summary>
    public List<IBattleNPCSpawnProcess> lstNPCSpawnProcess = [];

    /// <summary>Flags of the fight: "Star", "FirstTime", "KillBossByUltra" and those of scripts.</summary>
    public FunctionParamSet mFps = new();

    /// <summary>The last who has died, NPC or not.</summary>
    public PlayerObj? mLastKillNPC;
    public PickableUsableItemObjMgr? mPickableUsableItemObjMgr;
    public GameScenePathFinderProvider? mPathFinder;
    public ItemDropMgr mItemDropMgr = new();
    public int nShootIDGen;
    public int nCurSummonNPCSerial = FirstNPCSerial;
    public int nCurSummonPlayerMajorSerial = FirstHeroSerial;

    [NotForScripts]
    public SceneAttrRow? mSceneAttr;
    public SceneCateAttrClient? mSceneCateAttrClient { get; set; }
    public SceneChapterBase? mChapterConf;

    /// <summary>Out of the roster; released when the stage is cleared.</summary>
    public List<Player> lstDeadPlayers = [];
    public int nStoryStopEventParam = -1;
    public int nLastWayPointClosed = -1;
    public bool bIsPVE = true;

    /// <summary>How many NPCs the stage has planned, and what each is worth.</summary>
    public int nNPCCount_Cached;
    public int nBattleExpPerNPC;

    /// <summary>Where the camera looks, in degrees.</summary>
    public float fCurSceneRotationY;
    public bool bTriggerLevelPassOK;

    /// <summary>The base makes the scene in its constructor: whatever that needs is made by the initialisers above.</summary>
    public Battle(GameModeStartParam? gsp)
        : base(gsp) { }

    /// <summary>For previews.</summary>
    public Battle()
        : this(null) { }

    public static Battle? Cur => GameContext.mCurGameMode as Battle;

    public static Battle? GetCur() => Cur;

    public static UIBattle? UI => Cur?.mUIBattle;

    /// <summary>The battle has started, and is neither won nor lost; it may be paused.</summary>
    public bool IsRunning => CurState == State.run;

    /// <summary>The stage is won or lost.</summary>
    public bool HasEnded => CurState == State.end;

    State CurState
    {
        get => (State)mState;
        set => mState = (int)value;
    }

    /// <summary>What the run has gained so far.</summary>
    public static PlayerBattleItemMgr? BattleItemMgr => GameContext.mClient?.mChapterRun.mBattleItemMgr;
    public static PlayerBattleUsableItemMgr? BattleUsableItemMgr =>
        GameContext.mClient?.mChapterRun.mBattleUsableItemMgr;

    /// <summary>Always 0: nobody else takes part.</summary>
    public virtual int MultiplayerMode => 0;

    public float GetBattleTime() => mFightTimeEllaps;

    /// <summary>How fast the fight's time runs for what is shown of it.</summary>
    public float GetBattleEllapsTimeScale() => mHoldBattleLogic || bStopBattleTime ? 0 : mModeTiming.fOverallTimeScale;

    public float GetBattleEllapsTimeScaleF() => GetBattleEllapsTimeScale();

    public override float GetMusicVolume() => ClientSettings.fBattleMusicVolume;

    /// <summary>Adds to the fight's flags.</summary>
    public void SetFlags(object? fps) => mFps.MergeFrom(FunctionParamSet.AutoConvertFrom(fps));

    public virtual void OnSetEvent(SetEventRes res) { }
}
