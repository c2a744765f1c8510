/*
 * Describes a projectile that a cluster makes; nOffsetType chooses the axes in which _Create reads
 * vOffset.
 */
namespace Orvel;

public partial struct ShootCreateShoot
{
    public int nID;
    public Vector3 vOffset;
    public int nOffsetType;
    public Vector3 vLookAt;
}
