namespace Orvel;

/// <summary>
/// One move of a character: its parts, and what happens at which frame. Read once and shared by all who play it; nobody
/// changes it.
/// </summary>
public sealed class PlayerActConf
{
    public int nID;
    public float fActSpeed = 1;

    /// <summary>The skill slot whose speed counts too; 0 for none.</summary>
    public int nSkillChain;
    public PlayerSubActConf[] arSubAct = [];
    public PlayerActAttackBoxConf[] arAttackBox = [];
    public PlayerStateSwitchConf[] arPlayerStateSwitch = [];
    public PlayerActShootConf[] arShootConf = [];
    public PlayerActForceFieldConf[] arFFieldConf = [];
    public PlayerActAurora[] arAuroraConf = [];
    public PlayerActEffectConf[] arEffectConf = [];
    public PlayerActSceneEffectConf[] arSceneEffectConf = [];
    public PlayerModelEffectConf[] arMEffectConf = [];
    public PlayerActScreenEffectConf[] arScreenEffectConf = [];
    public PlayerActUIEffectConf[] arUIEffectConf = [];
    public PlayerActScreenColorConf[] arScreenColorEffConf = [];
    public PlayerActEffEventBroadcastConf[] arEffEvBroadCastConf = [];
    public PlayerActUstate[] arUstateConf = [];
    public PlayerActSkillUstate[] arSkUstateConf = [];
    public PlayerActCamShake[] arCamShake = [];
    public PlayerActSlowMotion[] arSlowMotion = [];
    public PlayerActAudio[] arAudio = [];
    public PlayerActTargetSelect[] arTargetSel = [];
    public PlayerActBehitOverride[] arBehitOverride = [];
    public PlayerActScriptCallConf[] arScriptCall = [];
    public PlayerActInvincipal[] arInvincipal = [];
    public PlayerActBati[] arBati = [];
    public PlayerActHideBody[] arHideBody = [];
    public PlayerActHideOthers[] arHideOthers = [];
    public PlayerActCheckPlayerCollide[] arCheckCol = [];
    public PlayerActFreeMove[] arFreeMove = [];
    public PlayerActKillSelf[] arKillSelf = [];
    public PlayerActHidePart[] arHidePart = [];
    public PlayerActChangeShadow[] arChangeShadow = [];
    public PlayerActSetFace[] arSetFace = [];
    public PlayerActRotateFaceToTarget[] arRotateToTarget = [];
    public PlayerActDialog[] arDlg = [];
    public PlayerGhostConf[] arGhostConf = [];

    // The time line plays neither post effects nor pet skills.
    public PlayerActPostEffectConf[] arPostEff = [];
    public PlayerActWingConf[] arWingConf = [];
    public PlayerActPetSkillConf[] arPetSkillConf = [];
    public PlayerActStateExitConf[] arExitConf = [];
    public PlayerActHitBoxOverrideConf[] arHitBox = [];
    public PlayerActDynamicBoneConf[] arDynBone = [];
}
