namespace Orvel;

/// <summary>What a projectile is made with.</summary>
public struct ShootCreateParam
{
    public PlayerObj? mPlayer;
    public ShootConf? mPro;
    public Vector3 vInitPos, vDir;
    public float fDamageScale;
    public Component? compTarget;
    public Vector3 vTargetPos;
    public SkillStartSrcSt mSkSS;
    public FunctionParamSet? fps;
}
