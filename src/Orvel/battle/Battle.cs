using System.Diagnostics.CodeAnalysis;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// The game mode of a battle. It owns everything that takes part, steps it in a fixed order (Battle.Frame.cs), and
/// notifies the Lua object "BattleLua" of what happens. One battle can go through several stages
/// (Battle.SceneSwitch.cs).
/// </summary>
public partial class Battle : GameMode, SetEventNotifier.Listener
{
    public enum State
    {
        not_start,
        run,
        end,
    }

    /// <summary>The ids of NPCs count up from here, starting again in every stage.</summary>
    const int FirstNPCSerial = 20000;

    /// <summary>The ids of summoned and lent heroes count up from here, starting again in every stage.</summary>
    const int FirstHeroSerial = 30000;
    const long FriendId = 2;

    /// <summary>The battle's screen; null until the stage is built.</summary>
    public UIBattle? mUIBattle { get; set; }

    // GameModeInit replaces these in every stage: always read them from the battle, and never keep a reference.
    public BattleStatistic? mStatistics;
    public ShootMgr? mShootMgr { get; set; }
    public ForceFieldMgr? mForceFieldMgr { get; set; }
    public HitEffectMgr? mHitEffMgr { get; set; }
    public CColliderManager? mAttackCollision { get; set; }

    /// <summary>
    /// The time limit and the kill goals that scripts have set. Winning a stage removes them; changing to another stage
    /// does not.
    /// </summary>
    public BattleConditionCheckerList mCheckerList = new();

    /// <summary>
    /// The battle's clock: seconds since the stage began. It stops during pauses and holds, and runs slower in slow
    /// motion.
    /// </summary>
    public float mBattleTimeEllaps;

    /// <summary>
    /// Like <see cref="mBattleTimeEllaps"/>, but also stops during a <see cref="BattlePauseTimeComp"/>. Stars and time
    /// limits use it.
    /// </summary>
    public float mFightTimeEllaps;

    /// <summary>
    /// One of <see cref="State"/>. Change it with <see cref="BattleStart"/>, <see cref="TriggerLevelPass"/> or
    /// <see cref="SetLevelFail"/>, which do all that belongs to the change.
    /// </summary>
    public int mState { get; set; }

    /// <summary>If true, <see cref="mBattleTimeEllaps"/> and <see cref="mFightTimeEllaps"/> stand still.</summary>
    public bool bStopBattleTime;

    /// <summary>Whether <see cref="BattleStart"/> is called as soon as the first stage is built.</summary>
    public bool bAutoStartBattle = true;

    /// <summary>
    /// Whether opening the menu should pause the battle. It is there for scripts; the client ignores it.
    /// </summary>
    public bool bMenuTriggerPause = true;

    /// <summary>The player's heroes, combo and statistics.</summary>
    public BattleUser mBattleUserSelf = new();

    /// <summary>
    /// Invisible NPCs outside the roster. Their attributes are used for what the stage itself does to characters.
    /// </summary>
    public List<NPCHidden> lstHiddenNPC = [];

    /// <summary>Every weapon in the stage, held or lying.</summary>
    public List<WeaponObj> lstWeaponObj = [];

    /// <summary>The instructions that may still have NPCs to spawn.</summary>
    public List<IBattleNPCSpawnProcess> lstNPCSpawnProcess = [];

    /// <summary>
    /// Flags of the battle: "Star", "FirstTime", "KillBossByUltra" and those of scripts. Setting null (nil in Lua)
    /// clears them.
    /// </summary>
    [AllowNull]
    public FunctionParamSet mFps
    {
        get;
        set => field = value ?? new();
    } = new();

    /// <summary>The character that died last, NPC or not.</summary>
    public PlayerObj? mLastKillNPC;

    /// <summary>The <see cref="Friend"/> who has died since the battle started; null for none.</summary>
    Player? fallenFriend;

    /// <summary>The usable items that lie on the ground.</summary>
    public PickableUsableItemObjMgr? mPickableUsableItemObjMgr;
    public GameScenePathFinderProvider? mPathFinder;

    /// <summary>
    /// Coins and the like that fly out of dead enemies. They are only a display: the player gains nothing by them.
    /// </summary>
    public ItemDropMgr mItemDropMgr = new();
    public int nShootIDGen;

    /// <summary>The id that the last NPC got.</summary>
    public int nCurSummonNPCSerial = FirstNPCSerial;

    /// <summary>The id that the last summoned or lent hero got.</summary>
    public int nCurSummonPlayerMajorSerial = FirstHeroSerial;

    [NotForScripts]
    public SceneAttrRow? mSceneAttr;
    public SceneCateAttrClient? mSceneCateAttrClient { get; set; }

    /// <summary>The chapter of the stage; null for a stage outside all chapters.</summary>
    public SceneChapterBase? mChapterConf;

    /// <summary>
    /// Characters that <see cref="_ReleaseGonePlayers"/> has taken out of the roster.
    /// <see cref="ClearMidSceneObjects"/> destroys what is left of them.
    /// </summary>
    public List<Player> lstDeadPlayers = [];
    public int nStoryStopEventParam = -1;

    /// <summary>The last way point to which an AI has taken the hero; -1 for none.</summary>
    public int nLastWayPointClosed = -1;
    public bool bIsPVE = true;

    /// <summary>
    /// The stage's number of NPCs, for the HUD and the battle experience. <see cref="_CalcMaxNPC"/> sets it, and
    /// scripts may add to it.
    /// </summary>
    public int nNPCCount_Cached;

    /// <summary>The stage's battle experience, divided by <see cref="nNPCCount_Cached"/>.</summary>
    public int nBattleExpPerNPC;

    /// <summary>The yaw of the main camera, in degrees.</summary>
    public float fCurSceneRotationY;

    /// <summary>The stage is won.</summary>
    public bool bTriggerLevelPassOK;

    StepGuard steps = new();
    readonly Action<Player, float> rebuild;

    /// <summary>
    /// The base constructor already creates the scene, so fields that the scene needs are set by initialisers.
    /// </summary>
    public Battle(GameModeStartParam? gsp)
        : base(gsp) => rebuild = Rebuild;

    /// <summary>A battle without a stage, such as a <see cref="MiniBattle"/>.</summary>
    public Battle()
        : this(null) { }

    /// <summary>
    /// The battle that is the current game mode; null in the lobby. For screens, cameras and scripts only: characters
    /// and other participants use <see cref="GameSceneEntity.Battle"/>, which may be another battle.
    /// </summary>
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

    /// <summary>The battle items that the chapter run has gained.</summary>
    public static PlayerBattleItemMgr? BattleItemMgr => GameContext.mClient?.mChapterRun.mBattleItemMgr;

    /// <summary>The usable items that the chapter run has in stock.</summary>
    public static PlayerBattleUsableItemMgr? BattleUsableItemMgr =>
        GameContext.mClient?.mChapterRun.mBattleUsableItemMgr;

    /// <summary>One of <see cref="SyncDef"/>; always local, as nobody else takes part.</summary>
    public virtual int MultiplayerMode => SyncDef.SYNCM_LOCAL;

    /// <summary>Returns <see cref="mFightTimeEllaps"/>, despite the name.</summary>
    public float GetBattleTime() => mFightTimeEllaps;

    /// <summary>How fast the battle's clocks run: 0 while they stand, below 1 in slow motion.</summary>
    public float GetBattleEllapsTimeScale() => mHoldBattleLogic || bStopBattleTime ? 0 : mModeTiming.fOverallTimeScale;

    public float GetBattleEllapsTimeScaleF() => GetBattleEllapsTimeScale();

    public override float GetMusicVolume() => ClientSettings.fBattleMusicVolume;

    /// <summary>Merges a parameter text or set into <see cref="mFps"/>.</summary>
    public void SetFlags(object? fps) => mFps.MergeFrom(FunctionParamSet.AutoConvertFrom(fps));

    /// <summary>Receives what <see cref="SetEventNotifier"/> passes on. Does nothing in this class.</summary>
    public virtual void OnSetEvent(SetEventRes res) { }

    /// <summary>Calls a member of "BattleLua", if there is one of that name. The call may release the battle.</summary>
    void Tell(string member, object?[] args) => mScrObj?.CallMember(member, args);

    void Tell(string member) => Tell(member, ScriptUtils.GetParams0());

    void Raise(ClientDef.SceneEvent sceneEvent, int argument = 0) => InvokeSceneEvent((int)sceneEvent, argument);
}
