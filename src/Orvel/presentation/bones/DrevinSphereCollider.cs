/*
 * Recomputes the world centre at each collision, so the sphere follows its node, and lets PushOut
 * move the joint.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>A sphere that swinging bones stay out of.</summary>
[Script("OrvelDynamics.DrevinSphereCollider")]
public sealed class DrevinSphereCollider : DrevinDynamicBoneCollider
{
    public float radius;
    public Vector3 center;

    [NotData]
    public Vector3 mWorldCenter;

    protected override void CollideImpl(ref Vector3 position, float particleRadius)
    {
        mWorldCenter = Node.PointToWorld(center);
        // The joint's own radius widens the distance, so its surface stays outside too.
        PushOut(ref position, mWorldCenter, radius + particleRadius);
    }
}
