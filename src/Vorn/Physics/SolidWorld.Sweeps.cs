using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vorn;

// Sweeps of spheres and upright capsules. The general search for the moment of contact is slow. But nearly always a
// capsule meets the inside of a triangle, which takes only one division to find. So that is tried first, and its result
// makes most of the searches unnecessary.
sealed partial class SolidWorld
{
    enum Meeting
    {
        None,
        Face,
        Unsure,
    }

    /// <summary>Lengths that differ by less count as equal.</summary>
    const float Same = 1e-4f;

    readonly List<IDynamicTreeProxy> near = new(256);
    readonly List<(RigidBodyShape Shape, float Earliest)> unsure = new(256);

    /// <param name="inside">Something was touched at the start already, and is ignored.</param>
    bool Sweep(
        DynamicTree tree,
        Vector3 from,
        float radius,
        float half,
        Vector3 dir,
        float length,
        out RayHit hit,
        out bool inside
    )
    {
        hit = new RayHit { Distance = length };
        inside = false;
        radius = MathF.Max(radius, Same); // the general search refuses a radius of 0
        var to = from + dir * length;
        var reach = new Vector3(radius, radius + half, radius);
        tree.Query(near, new JBoundingBox(ToJ(Vector3.Min(from, to) - reach), ToJ(Vector3.Max(from, to) + reach)));
        bool met = false;
        for (int i = 0; i < near.Count; i++)
        {
            if (!Wants(near[i]))
                continue;

            float earliest = 0f;
            if (near[i] is TriangleShape triangle)
            {
                var meeting = Meet(triangle, from, radius, half, dir, out earliest, out var normal, out var point);
                if (meeting == Meeting.None || earliest > hit.Distance)
                    continue;

                if (meeting == Meeting.Face)
                {
                    met = true;
                    hit = new RayHit
                    {
                        Point = point,
                        Normal = normal,
                        Distance = earliest,
                        Solid = Owner(triangle),
                    };
                    continue;
                }
            }
            unsure.Add(((RigidBodyShape)near[i], earliest));
        }
        near.Clear();

        var capsule = new SupportPrimitives.Capsule(radius, half);
        for (int i = 0; i < unsure.Count; i++)
        {
            var (shape, earliest) = unsure[i];
            if (met && earliest > hit.Distance - Same)
                continue;
            if (
                !shape.Sweep(
                    capsule,
                    JQuaternion.Identity,
                    ToJ(from),
                    ToJ(dir),
                    out _,
                    out var point,
                    out var normal,
                    out float way
                )
            )
                continue;

            if (way <= 0)
                inside = true;
            else if (way < hit.Distance)
            {
                met = true;
                hit = new RayHit
                {
                    Point = FromJ(point),
                    Normal = -FromJ(normal),
                    Distance = way,
                    Solid = Owner(shape),
                };
            }
        }
        unsure.Clear();
        return met;
    }

    /// <summary>
    /// Finds how far the capsule goes until it reaches the triangle's plane: it cannot touch the triangle earlier. If
    /// it touches the inside of the triangle there, that is the contact.
    /// </summary>
    static Meeting Meet(
        TriangleShape triangle,
        Vector3 from,
        float radius,
        float half,
        Vector3 dir,
        out float way,
        out Vector3 normal,
        out Vector3 point
    )
    {
        triangle.GetWorldVertices(out var ja, out var jb, out var jc);
        Vector3 a = FromJ(ja);
        Vector3 b = FromJ(jb);
        Vector3 c = FromJ(jc);
        normal = Num.Unit(Vector3.Cross(b - a, c - a));
        point = default;
        way = 0;
        float distance = Vector3.Dot(normal, from - a);
        if (distance < 0)
        {
            normal = -normal;
            distance = -distance;
        }
        float gap = distance - radius - half * MathF.Abs(normal.Y);
        if (gap <= 0 || normal == Vector3.Zero)
            return Meeting.Unsure;

        float closing = -Vector3.Dot(normal, dir);
        if (closing <= 0)
            return Meeting.None;

        way = gap / closing;
        point = from + dir * way - normal * radius;
        if (MathF.Abs(normal.Y) > Same)
        {
            point.Y -= half * MathF.Sign(normal.Y);
            return IsInside(point, a, b, c, normal) ? Meeting.Face : Meeting.Unsure;
        }
        // Against an upright wall the whole side of the capsule touches.
        var up = new Vector3(0, half, 0);
        return
            IsInside(point, a, b, c, normal)
            || IsInside(point + up, a, b, c, normal)
            || IsInside(point - up, a, b, c, normal)
            ? Meeting.Face
            : Meeting.Unsure;
    }

    static bool IsInside(Vector3 point, Vector3 a, Vector3 b, Vector3 c, Vector3 normal)
    {
        float first = Vector3.Dot(Vector3.Cross(b - a, point - a), normal);
        float second = Vector3.Dot(Vector3.Cross(c - b, point - b), normal);
        float third = Vector3.Dot(Vector3.Cross(a - c, point - c), normal);
        return (first >= 0 && second >= 0 && third >= 0) || (first <= 0 && second <= 0 && third <= 0);
    }
}
