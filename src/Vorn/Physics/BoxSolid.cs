/*
 * Gives Solid a box; setting Center or Size marks it outdated, so the next Refresh builds it
 * again.
 */
using Jitter2.Collision.Shapes;

namespace Vorn;

public sealed class BoxSolid : Solid
{
    [Data]
    public Vector3 Center
    {
        get;
        set => Set(ref field, value);
    }

    [Data]
    public Vector3 Size
    {
        get;
        set => Set(ref field, value);
    } = Vector3.One;

    private protected override Vector3 Middle => Center;

    private protected override RigidBodyShape[] MakeShapes(Vector3 scale)
    {
        // Mirroring scales would make sizes negative; flat boxes still get the least thickness.
        var size = Vector3.Max(Vector3.Abs(Size * scale), new Vector3(SolidWorld.Thinnest));
        return [new BoxShape(size.X, size.Y, size.Z)];
    }
}
