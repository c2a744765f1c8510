namespace Orvel;

/// <summary>
/// What a projectile is made with, and keeps for its life. The caller gives at least the required members;
/// <see cref="ShootMgr.Fire"/> adds <see cref="mPro"/>, and the target's position if there is no other point.
/// </summary>
public struct ShootCreateParam
{
    /// <summary>The character that fires it; null for what a stage does.</summary>
    public required PlayerObj? mPlayer;
    public ShootConf? mPro;
    public required Vector3 vInitPos;
    public required Vector3 vDir;

    /// <summary>Factor on the damage of its hits.</summary>
    public required float fDamageScale;
    public required Component? compTarget;

    /// <summary>Where the target was, or a point that a script has named.</summary>
    public Vector3 vTargetPos;
    public required SkillStartSrcSt mSkSS;

    /// <summary>
    /// "tx", "ty", "tz" and "OffsetByFace" move the point that it aims at. All parameters are copied to its
    /// <see cref="GameSceneEntity.mFps"/>.
    /// </summary>
    public required FunctionParamSet? fps;

    /// <summary>It is to fly to <see cref="vTargetPos"/>, and not after a target.</summary>
    internal bool HasPoint;
}
