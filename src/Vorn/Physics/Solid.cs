using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorn;

/// <summary>A shape that rays, spheres and movers meet.</summary>
public abstract class Solid : Component
{
    RigidBody? handle;
    int placed;
    Vector3 builtScale;
    bool known;
    bool outdated = true;

    [Data]
    public bool IsTrigger { get; set; }

    /// <summary>The prop to which it belongs: on its own node or above.</summary>
    public Body? Body => Node?.Get<Body>() ?? Node?.Above<Body>();

    /// <summary>The mover that carries it, and is not stopped by it.</summary>
    internal CapsuleMover? Carrier { get; private set; }

    internal bool IsMet(int mask) => Enabled && !IsTrigger && (mask >> Node.Layer & 1) != 0 && InPicture;

    private protected abstract Vector3 Middle { get; }
    private protected abstract RigidBodyShape[] MakeShapes(Vector3 scale);

    private protected void Set<T>(ref T field, T value)
    {
        field = value;
        outdated = true;
    }

    /// <summary>Brings the shape to where the node is now.</summary>
    internal void Refresh(SolidWorld world)
    {
        var place = Node.ToWorld;
        if (!outdated && placed == Node.PlacedCount)
            return;

        placed = Node.PlacedCount;

        var scale = Node.WorldScale;
        if (outdated || !SameScale(scale))
        {
            outdated = false;
            builtScale = scale;
            Drop(world);
            handle = world.Make(this, MakeShapes(scale));
        }
        Carrier = Node.Get<CapsuleMover>() ?? Node.Above<CapsuleMover>();
        var at = Vector3.Transform(Middle, place);
        var turn = Node.Rotation;
        handle!.Position = new JVector(at.X, at.Y, at.Z);
        handle.Orientation = new JQuaternion(turn.X, turn.Y, turn.Z, turn.W);
    }

    /// <summary>Allows for rounding: the scale of a turned node is never quite the same twice.</summary>
    bool SameScale(Vector3 scale) => Vector3.DistanceSquared(scale, builtScale) <= 1e-8f * builtScale.LengthSquared();

    internal void Drop(SolidWorld world)
    {
        if (handle is not null)
            world.Remove(handle);
        handle = null;
    }

    /// <summary>
    /// Adds the solid to the list. It stays there with its shape even while it is inactive: barriers of many triangles
    /// are activated in play, and take long to build.
    /// </summary>
    internal override void Join()
    {
        if (known)
            return;

        known = true;
        Engine.Current!.Solids.Add(this);
    }
}
