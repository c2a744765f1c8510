namespace Orvel;

/// <summary>
/// One state of a projectile: where it aims, how it moves, whom it hits, and what happens when. Frames are counted from
/// the start of the state, 50 a second.
/// </summary>
public sealed class ShootStateConf
{
    public int id;

    /// <summary>The effect that flies with the projectile.</summary>
    public ShootEffConf eff;

    /// <summary>A second effect that flies with the projectile.</summary>
    public ShootEffConf eff2;

    /// <summary>Whether the effects start again even if the previous state showed the same ones.</summary>
    public bool bEffectRestart;
    public float fCollideRadius = 0.25f;
    public Vector3 vHitBoxHalf;
    public ShootTargetConf? target;
    public ShootMotionConf? motion;
    public ShootHitLagConf hitlag = new();
    public ShootAttackBoxConf[] arAttBox = [];
    public ShootRaycastConf[] arRaycast = [];

    /// <summary>
    /// Carried out in each step after the motion has ended. Without this cluster, the projectile ends then.
    /// </summary>
    public ShootActionClust? Action_TimeEnd;

    /// <summary>Carried out at the start of a state that has no motion.</summary>
    public ShootActionClust? Action_MotionFail;
    public ShootTimeTriggerActionConf[] arTimeTrigger = [];

    /// <summary>After every hit.</summary>
    public ShootActionClust? HitTrigger;
    public ShootHitTriggerActionConf[] arHitNTrigger = [];

    /// <summary>Projectiles don't hit each other yet, so nothing runs these.</summary>
    public ShootHitTriggerActionConf[] arHitShootNTrigger = [];
    public ShootForceFieldConf[] arForceField = [];

    /// <summary>In seconds; 0 for never.</summary>
    public float fRepeatCallScriptInterval;
    public ShootCallScript RepeatCallScript;
    public ShootFreeMoveConf? FreeMove;

    /// <summary>Whether the projectile's sounds move with it. Repeating ones never do.</summary>
    public bool bUpdateAudioPos;
}
