using Vorn.Lua;

namespace Orvel;

/// <summary>Base of the shapes that swinging bones stay out of.</summary>
[Script("OrvelDynamics.DrevinDynamicBoneCollider")]
public abstract class DrevinDynamicBoneCollider : Component
{
    public void Collide(ref Vector3 position, float particleRadius) => CollideImpl(ref position, particleRadius);

    protected abstract void CollideImpl(ref Vector3 position, float particleRadius);

    /// <summary>
    /// Moves a point that is too close to a centre out to the given distance. A point exactly at the centre stays, as
    /// it has no direction to go.
    /// </summary>
    protected static void PushOut(ref Vector3 position, Vector3 center, float distance)
    {
        var way = position - center;
        float length = way.Length();
        if (length > 0 && length < distance)
            position = center + way * (distance / length);
    }
}
