/*
 * Holds the tuning values and the running state of a battle camera; lfDist, lfPitch and lfYaw are
 * null until assigned.
 */
namespace Orvel;

public partial class BattleMainCamCtrl : Component
{
    public float m_fCamXHalfSize;
    public Camera? m_CamForInit;
    public float fCamPushSpeedMul = 1f;
    public float fMoveDamp = 0.5f;
    public float fPlayerCamOffset = 1f;
    public Vector3 vTargetPosCached;
    public Vector3 vRefDeltaPos;
    public LinearFloat? lfDist;
    public LinearFloat? lfPitch;
    public LinearFloatAngle? lfYaw;
}
