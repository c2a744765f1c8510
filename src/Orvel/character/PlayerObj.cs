namespace Orvel;

/// <summary>A character in the scene.</summary>
public partial class PlayerObj : GameSceneEntity
{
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
    public PlayerBattleSkillMgr? mBattleSkills;
    public PlayerEffectMgr? mActEffectMgr;
    public PlayerModel? mModel;
    public PlayerAttackBoxMgr? mAttBoxMgr;
    public PlayerInfoBoard? mInfoBoard;
    public GameColliderBox? mHitBox;
    public PlayerShadow? mShadow;
    public PlayerBattleEventNotifier? mBattleEvNotifier;
    public PlayerGrab? mGrab;
    public WeaponObj? mWeaponPerm;
    public PetObj? mTechBall;
    public RoleReplaceMgr? mReplaceMgr;
    public BattlePlayerStatistics? mStatistics;
    public int nShootIDGen = 1;
    public string sDefaultAIName = "";
    public bool bEnableSound = true;
    public bool bIsLogicActive = true;
    public int nCurActType_Cached;
    public Vector3 _vLastPosLogic;
    public Vector3 _vLastPosVisual;
    public Vector3 _vLastSpeedVisual;
    public Vector3 _vLastGroundPos;
    public bool bAlreadyNotifyDead;
    public float fAttackRadius_Cached = 3f;
    public int nLastVisualUpdateState;
    public int nLastVisualUpdateStateParam;
    public Node? _trVRoot;
    public PlayerDieEffect? mDieEff;
    public ModelTagPoint? _tpHead;
    public static Vector3 _vTempPos;

    /// <summary>The logical character behind this one.</summary>
    public Player mOwner = null!;
    public virtual long GetID() => mOwner.lID;
}
