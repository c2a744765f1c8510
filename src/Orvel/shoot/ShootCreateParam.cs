namespace Orvel;

/// <summary>
/// The values with which a projectile starts. The caller sets at least the required members;
/// <see cref="ShootMgr.Fire"/> sets <see cref="mPro"/>, and takes <see cref="vTargetPos"/> from the target if the
/// caller has not set it.
/// </summary>
public struct ShootCreateParam
{
    /// <summary>The character that fires the projectile; null if no character does.</summary>
    public required PlayerObj? mPlayer;
    public ShootConf? mPro;
    public required Vector3 vInitPos;
    public required Vector3 vDir;

    /// <summary>Factor on the damage of its hits.</summary>
    public required float fDamageScale;
    public required Component? compTarget;

    /// <summary>
    /// The position of the target when the projectile was fired, or the point that a script has named.
    /// </summary>
    public Vector3 vTargetPos;
    public required SkillStartSrcSt mSkSS;

    /// <summary>
    /// Parameters, which are copied to the projectile's <see cref="GameSceneEntity.mFps"/>. "tx", "ty" and "tz" are the
    /// offset from the target at which the projectile aims, until a state has a <see cref="ShootStateConf.target"/> of
    /// its own. With "OffsetByFace=1", the offset is in the target's axes.
    /// </summary>
    public required FunctionParamSet? fps;

    /// <summary>
    /// Whether the projectile aims at <see cref="vTargetPos"/>, unless its state gives it a living target.
    /// </summary>
    internal bool HasPoint;
}
