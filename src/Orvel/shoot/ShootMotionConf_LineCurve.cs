/*
 * Adds a curve to the shared settings; bIsCurve starts true while mCurve is still null.
 */
namespace Orvel;

public partial class ShootMotionConf_LineCurve : ShootMotionConf
{
    public bool bIsCurve = true;
    public SplineV3t? mCurve;
}
