/*
 * Gives zones their extents and overridable tests. Unless overridden, the circle test answers
 * false, and the clamp passes the new position through and returns false.
 */
namespace Orvel;

public partial class SceneZone : Component
{
    public virtual void DoUpdate(float dt) { }

    public float fRegionExtendX;
    public float fRegionExtendY;
    public float fRegionExtendZ;
    public bool bIsRotYZero;

    public virtual bool CheckCircleInZone2D(float x, float z, float radius) => false;
    public virtual bool ClampPosInside(float xold, float zold, float x, float z, float radius, out float xnew, out float znew) { (xnew, znew) = (x, z); return false; }
}
