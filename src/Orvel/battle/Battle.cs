namespace Orvel;

public partial class Battle(GameModeStartParam? gsp) : GameMode(gsp)
{
    public virtual Node? SpawnPubEffect_Sync(string sRes, Vector3 pos, float face, int id) => null;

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

    public SceneCateAttrClient? mSceneCateAttrClient { get; set; }
    public PlayerBattleItemMgr BattleItemMgr => GameContext.mClient!.mChapterRun.mBattleItemMgr;
    public PlayerBattleUsableItemMgr BattleUsableItemMgr => GameContext.mClient!.mChapterRun.mBattleUsableItemMgr;

    public PlayerObj? _ScanOneTarget(PlayerTargetSelectParam param) => null;
    public PlayerList? ScanMultipleTarget(int nScannerTeam, Vector3 vpos, float rad, object? oFps) => null;
    public void EmitAurora(PlayerObj mCaster, Vector3 pos, int targ, int nUstate, float fDur, float fStr, float fRadius, int nOverlap) { }
    public virtual void PostProcPlayerDead(PlayerObj plo) { }
    public virtual void DeactivatePlayerAndWaitRelease(PlayerObj plo) { }
    public void PlayerForceBehit(PlayerObj plTarget, int nHitPro, SkillItem? skit, PlayerObj? plAttacker, float fDamageScale) { }
    public PlayerObj? GetPlayerMajorSelfByCls(int cls) => null;

    public enum State { none, run }
    public void NotifyPlayerFall(PlayerObj plo, int nFallProc) { }
    public void NotifyPlayerDeadOver(Player pl) { }
}
