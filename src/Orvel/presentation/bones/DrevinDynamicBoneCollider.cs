using Vorn.Lua;

namespace Orvel;

/// <summary>Something that loose parts of a model do not go through.</summary>
[Script("OrvelDynamics.DrevinDynamicBoneCollider")]
public abstract class DrevinDynamicBoneCollider : Component
{
    public void Collide(ref Vector3 position, float particleRadius) => CollideImpl(ref position, particleRadius);

    protected abstract void CollideImpl(ref Vector3 position, float particleRadius);

    /// <summary>
    /// Brings a point that is too near to a centre to the distance from it; one right in the centre has no way out.
    /// </summary>
    protected static void PushOut(ref Vector3 position, Vector3 center, float distance)
    {
        var way = position - center;
        float length = way.Length();
        if (length > 0 && length < distance)
            position = center + way * (distance / length);
    }
}
