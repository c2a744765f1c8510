using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorn;

/// <summary>A shape that rays, spheres and movers meet.</summary>
public abstract class Solid : Component
{
    RigidBody? handle;
    Matrix4x4 placed;
    Vector3 builtScale;
    int builtShape;

    [Data] public bool IsTrigger { get; set; }

    /// <summary>The prop to which it belongs: on its own node or above.</summary>
    public Body? Body => Node?.Get<Body>() ?? Node?.Above<Body>();

    /// <summary>The mover that carries it, and is not stopped by it.</summary>
    internal CapsuleMover? Carrier { get; private set; }

    internal bool IsMet(int mask) => Enabled && !IsTrigger && (mask >> Node.Layer & 1) != 0 && InPicture;

    /// <summary>Grows or differs when the shape must be made anew.</summary>
    private protected abstract int ShapeStamp { get; }
    private protected abstract Vector3 Middle { get; }
    private protected abstract RigidBodyShape[] MakeShapes(Vector3 scale);

    /// <summary>Brings the shape to where the node is now.</summary>
    internal void Refresh(SolidWorld world)
    {
        var place = Node.ToWorld;
        var stamp = ShapeStamp;
        if (handle is not null && stamp == builtShape && place == placed) return;
        placed = place;

        var scale = Node.WorldScale;
        if (handle is null || stamp != builtShape || !SameScale(scale))
        {
            builtShape = stamp;
            builtScale = scale;
            Drop(world);
            handle = world.Make(this, MakeShapes(scale));
            Carrier = Node.Get<CapsuleMover>() ?? Node.Above<CapsuleMover>();
        }
        var at = Vector3.Transform(Middle, place);
        var turn = Node.Rotation;
        handle.Position = new JVector(at.X, at.Y, at.Z);
        handle.Orientation = new JQuaternion(turn.X, turn.Y, turn.Z, turn.W);
    }

    /// <summary>The scale of a turned node is never quite the same twice.</summary>
    bool SameScale(Vector3 scale) => Vector3.DistanceSquared(scale, builtScale) <= 1e-8f * builtScale.LengthSquared();

    internal void Drop(SolidWorld world)
    {
        if (handle is not null) world.Remove(handle);
        handle = null;
    }

    internal override void Join() => Engine.Part<SolidWorld>()?.Add(this);
    internal override void Leave() => Engine.Part<SolidWorld>()?.Leave(this);
}
