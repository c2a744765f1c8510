namespace Orvel;

public partial class Battle(GameModeStartParam? gsp) : GameMode(gsp)
{
    public static Battle? Cur => GameContext.mCurGameMode as Battle;
    public static UIBattle? UI => Cur?.mUIBattle;

    public UIBattle? mUIBattle;
    public BattleStatistic? mStatistics;
    public ShootMgr? mShootMgr;
    public ForceFieldMgr? mForceFieldMgr;
    public HitEffectMgr? mHitEffMgr;
    public CColliderManager? mAttackCollision;
    public BattleConditionCheckerList? mCheckerList;
    public float mBattleTimeEllaps;
    public float mFightTimeEllaps;
    public int mState;
    public bool bStopBattleTime;
    public bool bAutoStartBattle;
    public bool bMenuTriggerPause;
    public bool bPauseAll;
    public bool mHoldBattleLogic;
    public bool bAutoEndHoldLogicOnInput;
    public int nHoldLogicEndOnInputEvent;
    public BattleUser? mBattleUserSelf;
    public List<NPCHidden> lstHiddenNPC = [];
    public List<WeaponObj> lstWeaponObj = [];
    public List<IBattleNPCSpawnProcess> lstNPCSpawnProcess = [];
    public FunctionParamSet? mFps;
    public PlayerObj? mLastKillNPC;
    public PickableUsableItemObjMgr? mPickableUsableItemObjMgr;
    public GameScenePathFinderProvider? mPathFinder;
    public ItemDropMgr? mItemDropMgr;
    public int nShootIDGen;
    public int nCurSummonNPCSerial;
    public int nCurSummonPlayerMajorSerial;
    public SceneAttrRow? mSceneAttr;
    public SceneChapterBase? mChapterConf;
    public List<Player> lstDeadPlayers = [];
    public int nStoryStopEventParam;
    public int nLastWayPointClosed;
    public bool bIsPVE;
    public int nNPCCount_Cached;
    public int nBattleExpPerNPC;
    public float fCurSceneRotationY;
    public bool bTriggerLevelPassOK;
    public List<Player> _lstRemove = [];
    public PlayerTargetSelectParam? _TargetSelParam_Prealloc;

    /// <summary>How fast the fight's time runs for what is shown of it.</summary>
    public float GetBattleEllapsTimeScaleF() => mHoldBattleLogic || bStopBattleTime ? 0 : mModeTiming.fOverallTimeScale;
}
