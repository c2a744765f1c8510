using Vorn.Lua;

namespace Orvel;

/// <summary>A plane that swinging bones stay above, on the side to which the node's up axis points.</summary>
[Script("OrvelDynamics.DrevinPlaneCollider")]
public sealed class DrevinPlaneCollider : DrevinDynamicBoneCollider
{
    [NotData]
    public Vector3 mWorldCenter;

    protected override void CollideImpl(ref Vector3 position, float particleRadius)
    {
        mWorldCenter = Node.Position;
        float height = Vector3.Dot(Node.Up, position - mWorldCenter);
        if (height <= particleRadius)
            position += Node.Up * (particleRadius - height);
    }
}
