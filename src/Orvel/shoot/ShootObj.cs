namespace Orvel;

public partial class ShootObj : GameSceneEntity
{
    public ShootCreateParam? mStartParam;
    public ShootAttackBoxMgr? mAttBoxMgr;
    public ShootMotion? mMotion;
    public ShootHitHistory? mHitHist;
    public ShootHitHistory? mHitShootHist;
    public PlayerTargetMgr? mTargetMgr;
    public ShootTarget? mTarget;
    public ShootStateConf? mCurStateConf;
    public float fCurFrame;
    public float fLastFrame;
    public List<EfObj> lstGoFlyEff = [];
    public Vector3 mvLastDir;
    public int nUniqueIDByPlayer;
    public float fTime;
    public bool bWaitDestroy;
    public string sTag = "";
    public ShootTimeCtrl? mTimeCtrl;
    public ShootAttackBoxConf? mLastHitBoxConf;
    public float mLastRepeatCallScriptEllaps;
    public ShootAttackBoxConf[] _arAttackBoxBuffer = [];

    public PlayerObj? Player => mStartParam?.mPlayer;
    /// <summary>It has hit.</summary>
    public void PostProcHitPlayer(PlayerObj pl) { }
}
