/*
 * Keeps one direction, magnitude, duration and current time, so its fields describe a single shake
 * at a time.
 */
namespace Orvel;

public partial class CamShakeMgr : Singleton<CamShakeMgr>
{
    public Vector3 vShakeDirNormalized;
    public float fShakeMagnitute;
    public float fShakeDuration;
    public float fShakeCurTime;

    public void AddCamShake(Vector3 vShake, float fDuration, Vector3 vSrcPos) { }
}
