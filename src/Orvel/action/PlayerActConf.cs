/*
 * Gathers what one act consists of: its id, its speed and a list for each kind of thing that can
 * happen in it. PlayerActTimeLine holds the act being played in mConf. The lists start empty
 * rather than null, so an act without sounds, say, can be looped over like any other.
 */
namespace Orvel;

public partial class PlayerActConf
{
    public int nID;
    /// <summary>
    /// PlayerActTimeLine.GetActConfTimeScale returns this as it is. Without an act it returns 1,
    /// but an act whose speed is never set gives 0.
    /// </summary>
    public float fActSpeed;
    public int nSkillChain;
    public List<PlayerSubActConf> arSubAct = [];
    public List<PlayerActAttackBoxConf> arAttackBox = [];
    public List<PlayerStateSwitchConf> arPlayerStateSwitch = [];
    public List<PlayerActShootConf> arShootConf = [];
    public List<PlayerActForceFieldConf> arFFieldConf = [];
    public List<PlayerActEffectConf> arEffectConf = [];
    public List<PlayerActSceneEffectConf> arSceneEffectConf = [];
    public List<PlayerModelEffectConf> arMEffectConf = [];
    public List<PlayerActScreenEffectConf> arScreenEffectConf = [];
    public List<PlayerActUIEffectConf> arUIEffectConf = [];
    public List<PlayerActScreenColorConf> arScreenColorEffConf = [];
    public List<PlayerActEffEventBroadcastConf> arEffEvBroadCastConf = [];
    public List<PlayerActCamShake> arCamShake = [];
    public List<PlayerActSlowMotion> arSlowMotion = [];
    public List<PlayerActAudio> arAudio = [];
    /// <summary>
    /// May also hold PlayerActBehitOverride records, since that class derives from the element
    /// type.
    /// </summary>
    public List<PlayerActScriptCallConf> arScriptCall = [];
    public List<PlayerActHideOthers> arHideOthers = [];
    public List<PlayerGhostConf> arGhostConf = [];
    public List<PlayerActPostEffectConf> arPostEff = [];
    public List<PlayerActWingConf> arWingConf = [];
    public List<PlayerActPetSkillConf> arPetSkillConf = [];
    public List<PlayerActStateExitConf> arExitConf = [];
    public List<PlayerActHitBoxOverrideConf> arHitBox = [];
    public List<PlayerActDynamicBoneConf> arDynBone = [];
}
