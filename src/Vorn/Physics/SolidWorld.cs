using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorn;

/// <summary>
/// The solids of one engine, in a tree of boxes. The physics library only answers queries and simulates nothing.
/// </summary>
sealed partial class SolidWorld
{
    /// <summary>Metres. Boxes, capsules and spheres are at least this thick.</summary>
    public const float Thinnest = 0.001f;
    public const int AllLayers = -1;

    readonly List<Solid> solids = [];
    World? world;

    // The query that is running. It is kept in fields because the filters are made only once: a closure for each query
    // would be garbage.
    int mask;
    CapsuleMover? asking;
    RayHit[] found = [];
    int foundCount;

    readonly DynamicTree.RayCastFilterPre rayWants;
    readonly DynamicTree.RayCastFilterPost rayIsOutside;
    readonly DynamicTree.RayCastFilterPost rayGathers;
    readonly DynamicTree.FindNearestFilterPre nearestWants;

    public SolidWorld()
    {
        rayWants = Wants;
        nearestWants = Wants;
        rayIsOutside = hit => hit.Lambda > 0;
        rayGathers = Gather;
    }

    public void Add(Solid solid) => solids.Add(solid);

    public RigidBody Make(Solid owner, RigidBodyShape[] shapes)
    {
        world ??= new World();
        var body = world.CreateRigidBody();
        body.MotionType = MotionType.Static;
        body.Tag = owner;
        body.AddShapes(shapes, MassInertiaUpdateMode.Preserve);
        return body;
    }

    public void Remove(RigidBody body) => world?.Remove(body);

    public void Close()
    {
        world?.Dispose();
        world = null;
        solids.Clear();
    }

    /// <summary>
    /// Begins a query: notes what it wants, and brings the shapes of all live solids up to date. Null until the first
    /// shape is made.
    /// </summary>
    DynamicTree? Tree(int mask, CapsuleMover? asking = null)
    {
        this.mask = mask;
        this.asking = asking;
        for (int i = 0; i < solids.Count; i++)
        {
            if (solids[i].Enabled)
                solids[i].Refresh(this);
            else if (!solids[i].IsAlive())
                Forget(i--);
        }
        return world?.DynamicTree;
    }

    void Forget(int i)
    {
        solids[i].Drop(this);
        solids[i] = solids[^1];
        solids.RemoveAt(solids.Count - 1);
    }

    static Solid Owner(IDynamicTreeProxy proxy) => (Solid)((RigidBodyShape)proxy).RigidBody!.Tag!;

    bool Wants(IDynamicTreeProxy proxy)
    {
        var solid = Owner(proxy);
        return solid.IsMet(mask) && (asking is null || solid.Carrier != asking);
    }

    public bool Ray(Vector3 from, Vector3 dir, float length, int mask, out RayHit hit)
    {
        hit = default;
        dir = Num.Unit(dir);
        return dir != Vector3.Zero && Tree(mask) is { } tree && Ray(tree, from, dir, length, out hit);
    }

    bool Ray(DynamicTree tree, Vector3 from, Vector3 dir, float length, out RayHit hit)
    {
        hit = default;
        if (
            !tree.RayCast(
                ToJ(from),
                ToJ(dir),
                length,
                rayWants,
                rayIsOutside,
                out var proxy,
                out var normal,
                out float way
            )
        )
            return false;

        hit = new RayHit
        {
            Point = from + dir * way,
            Normal = FromJ(normal),
            Distance = way,
            Solid = Owner(proxy!),
        };
        return true;
    }

    public int RayAll(Vector3 from, Vector3 dir, float length, int mask, RayHit[] hits)
    {
        dir = Num.Unit(dir);
        if (dir == Vector3.Zero || hits.Length == 0 || Tree(mask) is not { } tree)
            return 0;

        found = hits;
        foundCount = 0;
        tree.RayCast(ToJ(from), ToJ(dir), length, rayWants, rayGathers, out _, out _, out _);
        for (int i = 0; i < foundCount; i++)
            hits[i].Point = from + dir * hits[i].Distance;
        found = [];
        return foundCount;
    }

    /// <summary>Refuses every hit, so that the ray goes on, but notes the nearest of each solid.</summary>
    bool Gather(DynamicTree.RayCastResult hit)
    {
        if (hit.Lambda <= 0)
            return false;

        var solid = Owner(hit.Entity!);
        int at = 0;
        while (at < foundCount && found[at].Solid != solid)
            at++;

        // The hit takes the slot of an earlier hit on the same solid, else a free one, else that of the farthest hit.
        bool isFull = foundCount == found.Length;
        if (at == foundCount && isFull)
            at--;
        if (at == foundCount)
            foundCount++;
        else if (found[at].Distance <= hit.Lambda)
            return false;

        for (; at > 0 && found[at - 1].Distance > hit.Lambda; at--)
            found[at] = found[at - 1];
        found[at] = new RayHit
        {
            Normal = FromJ(hit.Normal),
            Distance = hit.Lambda,
            Solid = solid,
        };
        return false;
    }

    public bool Sphere(Vector3 from, float radius, Vector3 dir, float length, int mask, out RayHit hit)
    {
        hit = default;
        dir = Num.Unit(dir);
        return dir != Vector3.Zero
            && Tree(mask) is { } tree
            && Sweep(tree, from, radius, 0, dir, length, out hit, out _);
    }

    public bool Overlaps(Vector3 at, float radius, int mask) =>
        Tree(mask) is { } tree
        && tree.FindNearestSphere(
            radius,
            ToJ(at),
            0.001f,
            nearestWants,
            null,
            out _,
            out _,
            out _,
            out _,
            out float distance
        )
        && distance <= 0;

    static JVector ToJ(Vector3 v) => new(v.X, v.Y, v.Z);

    static Vector3 FromJ(in JVector v) => new(v.X, v.Y, v.Z);
}
