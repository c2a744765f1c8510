/*
 * Gives Solid a capsule, which the next Refresh builds again after a setter has run.
 */
using Jitter2.Collision.Shapes;

namespace Vorn;

/// <summary>Stands along the node's own y axis; the height includes both ends.</summary>
public sealed class CapsuleSolid : Solid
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

    [Data]
    public float Height
    {
        get;
        set => Set(ref field, value);
    } = 2f;

    private protected override Vector3 Middle => Center;

    private protected override RigidBodyShape[] MakeShapes(Vector3 scale)
    {
        var size = Vector3.Abs(scale);
        // The cross-section stays round, so the larger of the x and z scales counts.
        float radius = MathF.Max(Radius * MathF.Max(size.X, size.Z), SolidWorld.Thinnest);
        // The shape takes the length between its round ends: height 2 and radius 0.5 give 1.
        return [new CapsuleShape(radius, MathF.Max(Height * size.Y - 2 * radius, SolidWorld.Thinnest))];
    }
}
