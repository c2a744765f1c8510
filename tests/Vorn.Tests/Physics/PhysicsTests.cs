/*
 * Tests the queries of Physics, which are rays, swept spheres and overlaps, against boxes and
 * meshes placed by the helpers of Stage. A query answers from the solids as they are when it is
 * called: tests move, resize, switch off or destroy a solid and ask again at once. The thin mover
 * and the allocation test also bring in CapsuleMover.
 */
namespace Vorn.Tests;

public class PhysicsTests : Stage
{
    static readonly Vector3 down = -Vector3.UnitY;

    static void Near(Vector3 expected, Vector3 actual, float by = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= by, $"{expected} expected, not {actual}");

    [Fact]
    public void A_ray_meets_the_nearest_solid_of_its_layers_where_it_stands_now()
    {
        var land = Land(4, 5, (_, _) => 0);
        var box = Box(new(1, 1, 1), new(1, 2, 1), layer: "GUI");
        int ground = Layers.Mask("Ground"),
            all = Layers.Mask("Ground", "GUI");

        // The direction is three times unit length, yet the distance must come out as 8, measured
        // in world units and not in multiples of the direction.
        Assert.True(Physics.Ray(new(1, 10, 1), down * 3, 20, all, out var hit));
        Assert.Equal(box, hit.Solid);
        Near(new(1, 2, 1), hit.Point);
        Near(Vector3.UnitY, hit.Normal);
        Assert.Equal(8f, hit.Distance, 0.001f);

        Assert.True(Physics.Ray(new(1, 10, 1), down, 20, ground, out hit));
        Assert.Equal(land, hit.Solid);
        // The land is 10 below the start, just out of reach of 9.9.
        Assert.False(Physics.Ray(new(1, 10, 1), down, 9.9f, ground, out _));
        Assert.False(Physics.Ray(new(1, -10, 1), -down, 20, ground, out _)); // from behind

        box.Node.Position = new(1, 4, 1);
        Assert.True(Physics.Ray(new(1, 10, 1), down, 20, all, out hit));
        Near(new(1, 5, 1), hit.Point);
        // Scale and size multiply: 2 * 2 gives a height of 4 and a top at 4 + 2 = 6. With the size
        // cut to 1 below, the height is 2 and the top at 5.
        box.Node.LocalScale = new(1, 2, 1);
        Assert.True(Physics.Ray(new(1, 10, 1), down, 20, all, out hit));
        Near(new(1, 6, 1), hit.Point);
        box.Size = new(1, 1, 1);
        Assert.True(Physics.Ray(new(1, 10, 1), down, 20, all, out hit));
        Near(new(1, 5, 1), hit.Point);
    }

    [Fact]
    public void Queries_ignore_triggers_and_inactive_or_destroyed_solids()
    {
        var box = Box(Vector3.Zero, Vector3.One);
        // Asks a ray, an overlap and a swept sphere, which must agree. The overlap sphere reaches
        // down to 0.4 and so dips into the box, whose top is at 0.5.
        void AssertMet(bool expected)
        {
            Assert.Equal(expected, Physics.Ray(new(0, 5, 0), down, 10, -1, out _));
            Assert.Equal(expected, Physics.Overlaps(new(0, 0.7f, 0), 0.3f, -1));
            Assert.Equal(expected, Physics.Sphere(new(0, 5, 0), 0.3f, down, 10, -1, out _));
        }

        AssertMet(true);
        box.IsTrigger = true;
        AssertMet(false);
        box.IsTrigger = false;
        box.Node.Active = false;
        AssertMet(false);
        box.Node.Active = true;
        AssertMet(true);
        Engine.Destroy(box.Node);
        // A destroyed solid has to vanish from queries at once, and stay away after the engine's
        // next step.
        AssertMet(false);
        Engine.Step(0.02f);
        AssertMet(false);
    }

    [Fact]
    public void RayAll_gives_one_hit_for_each_solid_nearest_first_and_no_more_than_fit()
    {
        // The boxes stand at z = 6, 2, 8 and 4, out of order, so a result in order of creation
        // would fail.
        var boxes = new[] { 3f, 1f, 4f, 2f }.Select(z => Box(new(0, 0, z * 2), Vector3.One)).ToArray();
        var hits = new RayHit[4];
        Assert.Equal(4, Physics.RayAll(Vector3.Zero, Vector3.UnitZ, 20, -1, hits));
        Assert.Equal([boxes[1], boxes[3], boxes[0], boxes[2]], hits.Select(h => h.Solid));
        Near(new(0, 0, 1.5f), hits[0].Point);
        hits = new RayHit[2];
        // With room for two, the two nearest must be kept, not the first two found.
        Assert.Equal(2, Physics.RayAll(Vector3.Zero, Vector3.UnitZ, 20, -1, hits));
        Assert.Equal([boxes[1], boxes[3]], hits.Select(h => h.Solid));
        // The second box begins at z = 3.5, beyond a reach of 3.
        Assert.Equal(1, Physics.RayAll(Vector3.Zero, Vector3.UnitZ, 3, -1, hits));
    }

    [Fact]
    public void A_sphere_reports_the_way_of_its_centre_and_ignores_what_it_touches_at_its_start()
    {
        var floor = Box(new(0, -0.5f, 0), new(20, 1, 20));
        // The distance is how far the centre travels: from 2 down to 0.5, where the sphere touches
        // the floor.
        Assert.True(Physics.Sphere(new(0, 2, 0), 0.5f, down, 5, -1, out var hit));
        Assert.Equal((floor, 1.5f), (hit.Solid, MathF.Round(hit.Distance, 3)));
        Near(Vector3.UnitY, hit.Normal);
        Near(Vector3.Zero, hit.Point, 0.01f);

        var wall = Box(new(3, 1, 0), new(1, 4, 20));
        // The sphere starts 0.1 deep in the floor, which must not count as a hit. The wall's face
        // is at 2.5, so the centre travels 2.
        Assert.True(Physics.Sphere(new(0, 0.4f, 0), 0.5f, Vector3.UnitX, 5, -1, out hit));
        Assert.Equal((wall, 2f), (hit.Solid, MathF.Round(hit.Distance, 3)));
        Near(-Vector3.UnitX, hit.Normal);
    }

    [Fact]
    public void A_sphere_or_mover_without_a_radius_is_as_thin_as_a_ray()
    {
        Box(new(0, -0.5f, 0), new(20, 1, 20));
        Assert.True(Physics.Sphere(new(0, 2, 0), 0, down, 5, -1, out var hit));
        Assert.Equal(2, hit.Distance, 0.001f);

        var mover = new Node("thin") { Position = new(0, 1, 0) }.Add<CapsuleMover>()!;
        mover.Radius = 0;
        mover.Move(new(1, -3, 0));
        // The centre of this mover is left at its default, so the node is in the middle of the
        // capsule and rests half its height above the floor, plus the skin.
        Near(new(1, mover.Height / 2 + mover.Skin, 0), mover.Node.Position, 0.01f);
    }

    [Fact]
    public void Queries_allocate_nothing()
    {
        Land(20, 1, (x, z) => MathF.Sin(x + z));
        var mover = new Node("mover") { Position = new(0, 3, 0) }.Add<CapsuleMover>();
        var hits = new RayHit[4];
        void Ask()
        {
            Physics.Ray(new(1, 10, 1), down, 20, -1, out _);
            Physics.RayAll(new(1, 10, 1), down, 20, -1, hits);
            Physics.Sphere(new(1, 10, 1), 0.4f, down, 20, -1, out _);
            Physics.Overlaps(new(1, 0, 1), 0.4f, -1);
            mover.Move(new(0.01f, -0.1f, 0));
        }
        // Runs every query beforehand, so that one-time allocations do not count in the
        // measurement.
        for (int i = 0; i < 50; i++)
            Ask();
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 100; i++)
                    Ask();
            })
        );
    }
}
