using Vorn.Lua;

namespace Orvel;

/// <summary>
/// A character in the scene. It owns the parts that make up one character (state machine, attributes, ustates, model
/// and so on), steps them in a fixed order, and passes on to them what the <see cref="Battle"/> tells it.
/// </summary>
/// <remarks>
/// A <see cref="Player"/> builds this, and may replace it by a new one, for instance after a change of role. Code that
/// needs the character in a later frame should therefore keep the <see cref="Player"/> or the id. A part is null when
/// the template or the kind of character has none.
/// </remarks>
public partial class PlayerObj : GameSceneEntity
{
    /// <summary>The auto-attack radius of a character without one in its tables, in metres.</summary>
    protected const float DefaultAttackRadius = 3;

    /// <summary>
    /// The logical side, which built this character. May still be null in <see cref="OnCreated"/>; it is set before
    /// <see cref="InitComponents"/>.
    /// </summary>
    public Player mOwner = null!;

    /// <summary>The user whose hero this is in the battle; null for all others, such as summoned heroes.</summary>
    public BattleUser? mBattleUser;

    /// <summary>Scales the time of acts, for hit lag and ustates.</summary>
    public PlayerActTiming? mActTiming;

    /// <summary>The virtual controller that the screen or an AI writes to.</summary>
    public PlayerInput? mInput;

    /// <summary>The state machine, which plays the acts.</summary>
    public PlayerStateMgr? mStateMgr;

    /// <summary>Moves the body against ground and walls; without it <see cref="AddMove"/> acts at once.</summary>
    public PlayerCharCtrl? mCharCtrl;

    /// <summary>Flashes, tints and dissolves the model.</summary>
    public PlayerMaterialControl? mPlayerMtrlCtrl;

    /// <summary>HP, SP, fury and the battle attributes; null once the character is destroyed.</summary>
    public PlayerAttr? mAttr;

    /// <summary>The ustates that are on the character.</summary>
    public UstateMgr? mUstateMgr;

    /// <summary>The AI that was started last; it stays here, switched off, after <see cref="StopAI"/>.</summary>
    public PlayerAI? mAI;

    /// <summary>Changes between AIs; made by the first <see cref="StartAISwitcher"/>.</summary>
    public PlayerAISwitcher? mAISwitcher;

    /// <summary>The character's target, its latest victim and its latest attacker.</summary>
    public PlayerTargetMgr? mTargetMgr;

    /// <summary>The triggers: effects that events of the battle fire, such as a hit or a kill.</summary>
    public PlayerTriggerMgr? mTriggerMgr;

    /// <summary>Counts the hits taken lately, and protects a character that is hit again and again.</summary>
    public PlayerBehitRec? mBehitRec;

    /// <summary>
    /// The victims of the current act, so that one group of attack boxes hits each of them only once.
    /// </summary>
    public PlayerHitRec? mHitRec;

    /// <summary>
    /// The skill chains. Heroes get them in a battle; scripts can give them to other characters.
    /// </summary>
    public PlayerBattleSkillMgr? mBattleSkills;

    /// <summary>The effects that follow the character.</summary>
    public PlayerEffectMgr? mActEffectMgr;

    /// <summary>The afterimages.</summary>
    public PlayerGhostMgr? mGhostMgr;

    /// <summary>The body that is seen; it also gives the character its height and radius.</summary>
    public PlayerModel? mModel;

    /// <summary>The boxes with which the current act hits.</summary>
    public PlayerAttackBoxMgr? mAttBoxMgr;

    /// <summary>The HP bar and speech bubble over the head.</summary>
    public PlayerInfoBoard? mInfoBoard;

    /// <summary>The box in which the character is hit.</summary>
    public GameColliderBox? mHitBox;

    /// <summary>Levels that count in place of the role's; see <see cref="GetAttrLvl"/>.</summary>
    public PlayerAttrLvlOverride mAttrLvlOverride = new();

    /// <summary>Keeps the shadow on the ground.</summary>
    public PlayerShadow? mShadow;

    /// <summary>The template's own shadow.</summary>
    public Node? goOriShadow;

    /// <summary>The effect that <see cref="ReplaceShadow"/> put at the feet.</summary>
    public Node? goShadowEffect;

    /// <summary>Notifies listeners, scripts included, of the hits that the character deals and takes.</summary>
    public PlayerBattleEventNotifier mBattleEvNotifier = new();

    /// <summary>The bones that swing by themselves.</summary>
    public DynamicsGroup mDynGroup = new();

    /// <summary>The link to the character that this one carries, or is carried by; see <see cref="DoGrab"/>.</summary>
    public PlayerGrab? mGrab;

    /// <summary>The link to the character that this one holds during an act, or is held by.</summary>
    public PlayerGrab2? mGrab2;

    /// <summary>The character's own weapon; null without one. <see cref="SetPermanentWeapon"/> changes it.</summary>
    public WeaponObj? mWeaponPerm;

    /// <summary>
    /// A weapon that the character can drop, mostly one picked up in the scene. While it is held, its acts override all
    /// others. <see cref="PickWeapon"/> and <see cref="DropWeapon"/> change it.
    /// </summary>
    public WeaponObj? mWeaponDropable;

    /// <summary>The pet that follows the character. Scripts set it; the character steps it.</summary>
    public PetObj? mTechBall;

    /// <summary>Effects, projectiles and hit properties that this character uses in place of others.</summary>
    public RoleReplaceMgr mReplaceMgr = new();

    /// <summary>Counts the damage given and taken.</summary>
    public BattlePlayerStatistics? mStatistics;

    /// <summary>The number of the character's next projectile; only <see cref="ShootMgr"/> counts it up.</summary>
    public int nShootIDGen = 1;

    /// <summary>The AI that <see cref="StartAIDefault"/> starts; empty for none.</summary>
    public string sDefaultAIName = "";

    /// <summary>The names of the AIs that ustates and the stage lend the character.</summary>
    internal readonly Holders<string> mLentAI = new();

    /// <summary>False mutes the sounds of its acts.</summary>
    public bool bEnableSound = true;

    /// <summary>
    /// False while another hero of the same user has the focus: input, AI, boxes and skills are then not stepped.
    /// </summary>
    public bool bIsLogicActive = true;

    /// <summary>The value of <see cref="cls"/>; <see cref="RefreshStateMgr"/> updates it.</summary>
    public int nCurActType_Cached;

    /// <summary>The position at the start of the last logic frame.</summary>
    public Vector3 _vLastPosLogic;

    /// <summary>The position in the last visual frame.</summary>
    public Vector3 _vLastPosVisual;

    /// <summary>Metres a second, measured between the last two visual frames.</summary>
    public Vector3 _vLastSpeedVisual;

    /// <summary>
    /// How many metres the character has moved down between the last two visual frames; below 0 if it has moved up. A
    /// jump to a position that was set by <see cref="GameSceneEntity.SetPos"/> does not count.
    /// </summary>
    internal float LastDrop { get; private set; }

    /// <summary>The part of the next <see cref="LastDrop"/> that the logic frames have already brought.</summary>
    float drop;

    /// <summary>Where the character last stood on the ground.</summary>
    public Vector3 _vLastGroundPos;

    /// <summary>Whether the character's death has been handled; <see cref="ReliveByBattle"/> clears it.</summary>
    public bool bAlreadyNotifyDead;

    /// <summary>The auto-attack radius without ustates, in metres.</summary>
    public float fAttackRadius_Cached = DefaultAttackRadius;

    /// <summary>The <see cref="ePlayerState"/> in which the model was last posed.</summary>
    public int nLastVisualUpdateState;

    /// <summary>The act in which the model was last posed.</summary>
    public int nLastVisualUpdateStateParam;

    /// <summary>The last result of <see cref="GetVisualRoot"/>.</summary>
    public Node? _trVRoot;

    /// <summary>The special way in which an NPC dies; null for a plain death.</summary>
    public PlayerDieEffect? mDieEff;

    /// <summary>The model's "Head" point, over which the info board stands.</summary>
    public ModelTagPoint? _tpHead;

    /// <inheritdoc cref="mDieEff"/>
    public PlayerDieEffect? DieEff => mDieEff;

    /// <summary>The instance of the character's Lua class; null without one.</summary>
    public LuaTable? mLuaClass => mScrObj?.GetTable();

    /// <summary>
    /// The act class, which changes with weapons and grabs. Use <see cref="Player.RoleCls"/> to look up tables of
    /// roles.
    /// </summary>
    public virtual int cls => nCurActType_Cached;

    /// <summary>The group in which its acts and clips are found while it holds nothing.</summary>
    public virtual int AnimationGroup => cls;

    /// <summary>The NPC group (a wave, mostly) to which it belongs; 0 for none.</summary>
    public virtual int GroupID => 0;

    /// <summary>The group of usable items from which it may drop one at its death; 0 for none.</summary>
    public virtual int DropPickItemGroup => 0;

    /// <summary>The mode of its <see cref="Player"/>; null for a figure shown by a screen.</summary>
    internal override GameMode? Mode => mOwner?.mParentMode;

    /// <summary>False for a figure shown by a screen.</summary>
    public virtual bool IsInScene => true;

    /// <summary>The act class to which it returns when it has no weapon and carries nobody.</summary>
    protected virtual int BareHandClass => PlayerDef.DEFAULT_EMPTYHAND_ACT;

    /// <summary>The node above model, shadow and effects: the child "v", else the character's own.</summary>
    public Node GetVisualRoot() => Node.Find("v") ?? Node;
}
