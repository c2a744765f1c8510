using Vorn.Lua;

namespace Orvel;

/// <summary>A character in the scene: it owns all that belongs to one character, builds it in order, steps it and hands on what the fight tells it.</summary>
public partial class PlayerObj : GameSceneEntity
{
    /// <summary>Set before anything else runs.</summary>
    public Player mOwner = null!;

    /// <summary>None outside a fight.</summary>
    public BattleUser? mBattleUser;
    public PlayerActTiming? mActTiming;
    public PlayerInput? mInput;
    public PlayerStateMgr? mStateMgr;
    public PlayerCharCtrl? mCharCtrl;
    public PlayerMaterialControl? mPlayerMtrlCtrl;
    public PlayerAttr? mAttr;
    public UstateMgr? mUstateMgr;
    public PlayerAI? mAI;
    public PlayerAISwitcher? mAISwitcher;
    public PlayerTargetMgr? mTargetMgr;
    public PlayerTriggerMgr? mTriggerMgr;
    public PlayerBehitRec? mBehitRec;
    public PlayerHitRec? mHitRec;

    /// <summary>Only heroes in a fight have one.</summary>
    public PlayerBattleSkillMgr? mBattleSkills;
    public PlayerEffectMgr? mActEffectMgr;
    public PlayerGhostMgr? mGhostMgr;
    public PlayerModel? mModel;
    public PlayerAttackBoxMgr? mAttBoxMgr;
    public PlayerInfoBoard? mInfoBoard;
    public GameColliderBox? mHitBox;
    public PlayerAttrLvlOverride mAttrLvlOverride = new();
    public PlayerShadow? mShadow;

    /// <summary>The template's own shadow, and the effect that scripts put in its place.</summary>
    public Node? goOriShadow;
    public Node? goShadowEffect;
    public PlayerBattleEventNotifier mBattleEvNotifier = new();
    public DynamicsGroup mDynGroup = new();
    public PlayerGrab? mGrab;
    public PlayerGrab2? mGrab2;

    /// <summary>The own weapon, and one picked up in the scene.</summary>
    public WeaponObj? mWeaponPerm;
    public WeaponObj? mWeaponDropable;
    public PetObj? mTechBall;
    public RoleReplaceMgr mReplaceMgr = new();
    public BattlePlayerStatistics? mStatistics;
    public int nShootIDGen = 1;
    public string sDefaultAIName = "";
    public bool bEnableSound = true;

    /// <summary>Off while another hero of the same user has the focus.</summary>
    public bool bIsLogicActive = true;
    public int nCurActType_Cached;
    public Vector3 _vLastPosLogic;
    public Vector3 _vLastPosVisual;
    public Vector3 _vLastSpeedVisual;
    public Vector3 _vLastGroundPos;
    public bool bAlreadyNotifyDead;
    public float fAttackRadius_Cached = 3;
    public int nLastVisualUpdateState;
    public int nLastVisualUpdateStateParam;
    public Node? _trVRoot;
    public PlayerDieEffect? mDieEff;
    public ModelTagPoint? _tpHead;

    public PlayerDieEffect? DieEff => mDieEff;
    public LuaTable? mLuaClass => mScrObj?.GetTable();

    /// <summary>The class of acts: it follows weapons and grabs. The role's own class is that of the owner.</summary>
    public virtual int cls => nCurActType_Cached;
    public virtual int AnimationGroup => cls;
    public virtual int GroupID => 0;
    public virtual int DropPickItemGroup => 0;

    /// <summary>False for a figure shown by a screen.</summary>
    public virtual bool IsInScene => true;

    public Node GetVisualRoot() => Node.Find("v") ?? Node;

    /// <summary>The class of acts without weapon and grab.</summary>
    protected virtual int BareHandClass => PlayerDef.DEFAULT_EMPTYHAND_ACT;
}
