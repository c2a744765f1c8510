namespace Orvel;

public partial class CamShakeMgr : Singleton<CamShakeMgr>
{
    public Vector3 vShakeDirNormalized;
    public float fShakeMagnitute;
    public float fShakeDuration;
    public float fShakeCurTime;
}
