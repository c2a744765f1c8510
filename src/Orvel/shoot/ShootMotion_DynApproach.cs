/*
 * Holds the state of an approach towards vTo; fFactor starts at 1, so it is neutral as a
 * multiplier.
 */
namespace Orvel;

public partial class ShootMotion_DynApproach : ShootMotion
{
    public Vector3 vTo;
    public ShootObj? mOwner;
    public float fFactor = 1f;
    public float fTotalFrame;
}
