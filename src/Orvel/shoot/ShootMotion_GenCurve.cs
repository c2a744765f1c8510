/*
 * Holds a projectile's progress along a spline, which is null until assigned, with its last
 * position and frame.
 */
namespace Orvel;

public partial class ShootMotion_GenCurve : ShootMotion
{
    public ShootMotionConf_GenCurve? mConf;
    public ShootObj? mOwner;
    public Vector3 vLastPos;
    public float fLastFrame;
    public SplineV3t? mSpline;
    public float fTotalFrame;
}
