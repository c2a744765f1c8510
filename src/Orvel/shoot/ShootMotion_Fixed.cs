/*
 * Holds a projectile's progress along a configured line or curve, including its last position and
 * frame.
 */
namespace Orvel;

public partial class ShootMotion_Fixed : ShootMotion
{
    public float fTotalFrame;
    public ShootMotionConf_LineCurve? mConf;
    public ShootObj? mOwner;
    public Vector3 vLastPos;
    public float fLastFrame;
}
