/*
 * Holds the settings of one state of a projectile, filled by ShootConfMgr._ParseShootState and
 * read by ShootObj while it is in that state. All projectiles of a kind share the object, so a
 * change during battle would reach each of them.
 */
namespace Orvel;

public partial class ShootStateConf
{
    public int id;
    public ShootEffConf? eff;
    public ShootEffConf? eff2;
    public bool bEffectRestart;
    public float fCollideRadius;
    public Vector3 vHitBoxHalf;
    public ShootTargetConf? target;
    public ShootMotionConf? motion;
    public ShootHitLagConf? hitlag;
    public ShootAttackBoxConf[] arAttBox = [];
    public ShootRaycastConf[] arRaycast = [];
    public ShootActionClust? Action_TimeEnd;
    public ShootActionClust? Action_MotionFail;
    public ShootTimeTriggerActionConf[] arTimeTrigger = [];
    public ShootActionClust? HitTrigger;
    public ShootHitTriggerActionConf[] arHitNTrigger = [];
    public ShootHitTriggerActionConf[] arHitShootNTrigger = [];
    public ShootForceFieldConf[] arForceField = [];
    /// <summary>
    /// Seconds between calls of RepeatCallScript; at 0 or below there are none.
    /// </summary>
    public float fRepeatCallScriptInterval;
    public ShootCallScript? RepeatCallScript;
    public ShootFreeMoveConf? FreeMove;
    public bool bUpdateAudioPos;
}
