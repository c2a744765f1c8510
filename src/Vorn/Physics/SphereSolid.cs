/*
 * Turns a centre and a radius into one collision sphere for the base class, and passes each new
 * value through Set.
 */
using Jitter2.Collision.Shapes;

namespace Vorn;

public sealed class SphereSolid : Solid
{
    [Data]
    public Vector3 Center
    {
        get;
        set => Set(ref field, value);
    }

    [Data]
    public float Radius
    {
        get;
        set => Set(ref field, value);
    } = 0.5f;

    private protected override Vector3 Middle => Center;

    private protected override RigidBodyShape[] MakeShapes(Vector3 scale)
    {
        // A sphere cannot stretch, so the largest axis counts, whatever its sign: radius 0.5 at
        // scale (1, -3, 2) gives 1.5.
        var size = Vector3.Abs(scale);
        return [new SphereShape(MathF.Max(Radius * MathF.Max(size.X, MathF.Max(size.Y, size.Z)), SolidWorld.Thinnest))];
    }
}
