using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vorn;

// Queries of a mover. They ignore the solids that it carries.
sealed partial class SolidWorld
{
    DynamicTree? tree;
    float capsuleRadius;
    float capsuleHalf;

    /// <summary>
    /// Must be called before Sweep, LookDown and PushOut, which use what it sets. No other query may come in between.
    /// </summary>
    public void BeginMove(CapsuleMover mover, float radius, float half)
    {
        tree = Tree(AllLayers, mover);
        capsuleRadius = radius;
        capsuleHalf = half;
    }

    public bool Sweep(Vector3 from, Vector3 dir, float length, out RayHit hit, out bool inside)
    {
        hit = default;
        inside = false;
        return tree is not null && Sweep(tree, from, capsuleRadius, capsuleHalf, dir, length, out hit, out inside);
    }

    public bool LookDown(Vector3 from, float length, out RayHit hit)
    {
        hit = default;
        return tree is not null && Ray(tree, from, -Vector3.UnitY, length, out hit);
    }

    /// <summary>
    /// Pushes the capsule out of solids, with the margin to all sides if there is room, and returns its new position.
    /// For movers that were put into a solid, and solids that were moved into a mover.
    /// </summary>
    public Vector3 PushOut(Vector3 at, float margin)
    {
        if (tree is null)
            return at;

        var capsule = new SupportPrimitives.Capsule(capsuleRadius + margin, capsuleHalf);
        const int mostTries = 8;
        for (int tries = 0; tries < mostTries; tries++)
        {
            var reach = new Vector3(capsuleRadius + margin) + new Vector3(0, capsuleHalf, 0);
            tree.Query(near, new JBoundingBox(ToJ(at - reach), ToJ(at + reach)));
            float deepest = Same;
            var way = Vector3.Zero;
            for (int i = 0; i < near.Count; i++)
            {
                if (!Wants(near[i]))
                    continue;

                var shape = (RigidBodyShape)near[i];
                if (
                    !NarrowPhase.Collision(
                        capsule,
                        shape,
                        JQuaternion.Identity,
                        shape.RigidBody!.Orientation,
                        ToJ(at),
                        shape.RigidBody.Position,
                        out _,
                        out _,
                        out var normal,
                        out float depth
                    )
                    || depth <= deepest
                )
                    continue;

                deepest = depth;
                way = -FromJ(normal);
            }
            near.Clear();
            if (deepest <= Same)
                break;

            at += way * deepest;
        }
        return at;
    }
}
