namespace Orvel;

public partial struct ShootCreateParam
{
    public PlayerObj? mPlayer;
    public ShootConf? mPro;
    public Vector3 vInitPos;
    public Vector3 vDir;
    public float fDamageScale;
    public Vector3 vTargetPos;
    public SkillStartSrcSt? mSkSS;
    public FunctionParamSet? fps;
}
