namespace Orvel;

/// <summary>What a projectile is made with, and keeps for its life.</summary>
public struct ShootCreateParam
{
    /// <summary>Who fires; none for what a stage does.</summary>
    public PlayerObj? mPlayer;
    public ShootConf? mPro;
    public Vector3 vInitPos;
    public Vector3 vDir;
    public float fDamageScale;
    public Component? compTarget;
    public Vector3 vTargetPos;
    public SkillStartSrcSt mSkSS;

    /// <summary>
    /// "tx", "ty", "tz" and "OffsetByFace" move the point that it aims at; all is found again in its named values.
    /// </summary>
    public FunctionParamSet? fps;
}
