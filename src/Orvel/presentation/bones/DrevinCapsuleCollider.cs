/*
 * Pushes a joint away from the nearest point on the segment between two centres, which are taken
 * from the node's space anew at each collision.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>A capsule that swinging bones stay out of.</summary>
[Script("OrvelDynamics.DrevinCapsuleCollider")]
public sealed class DrevinCapsuleCollider : DrevinDynamicBoneCollider
{
    public float radius;
    public Vector3 center0;
    public Vector3 center1;

    [NotData]
    public Vector3 mWorldCenter0;

    [NotData]
    public Vector3 mWorldCenter1;

    protected override void CollideImpl(ref Vector3 position, float particleRadius)
    {
        mWorldCenter0 = Node.PointToWorld(center0);
        mWorldCenter1 = Node.PointToWorld(center1);
        var axis = mWorldCenter1 - mWorldCenter0;
        float length = axis.LengthSquared();
        // Centres 2 apart and a projection of 6 give 6 / 4, clamped to 1, the second centre; equal
        // centres give 0 and avoid dividing by zero.
        float t = length > 0 ? Math.Clamp(Vector3.Dot(position - mWorldCenter0, axis) / length, 0, 1) : 0;
        PushOut(ref position, mWorldCenter0 + axis * t, radius + particleRadius);
    }
}
