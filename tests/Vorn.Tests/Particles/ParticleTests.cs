/*
 * Tests a particle system on a node that the constructor leaves inactive, so that each test can
 * change settings before anything flies. A test then either activates the node and lets
 * Engine.Step drive the system, or calls Emit and Simulate on the system directly. Results are
 * copied out with Read into one shared buffer and compared there. The fixed seed makes the random
 * parts of a flight repeatable.
 */
namespace Vorn.Tests;

public class ParticleTests : World
{
    readonly Node node;
    readonly Particles system;
    readonly Particle[] buffer = new Particle[100];

    public ParticleTests()
    {
        node = new Node("fx") { Active = false };
        system = node.Add<Particles>();
        system.Seed = 7;
        system.Shape = ParticleShape.Cone;
        system.RateOverTime = 50;
        // Lifetimes of at least 0.5 s let the shorter tests count particles without any of them
        // dying; tests that need a death set a shorter one.
        system.StartLifetime = new(0.5f, 1);
        system.Bursts = [new() { Time = 0, Count = 10 }];
    }

    /// <summary>
    /// Overwrites the shared buffer and turns the live particles into text, so that two states can
    /// be compared as a whole.
    /// </summary>
    string Picture() => string.Join(' ', buffer.Take(system.Read(buffer)).Select(p => $"{p.Position} {p.Seed}"));

    [Fact]
    public void The_same_seed_gives_the_same_particles_without_using_the_games_random_numbers()
    {
        Rng.Seed(1);
        // The first number after seed 1. The generator is then seeded again, and if the system
        // drew from it during the steps, the later Next would give another number.
        uint expected = Rng.Next();
        Rng.Seed(1);
        node.Active = true;
        for (int i = 0; i < 10; i++)
            Engine.Step(0.02f);
        string first = Picture();
        Assert.Equal(20, system.Count); // the burst of 10, and 50 a second
        Assert.Equal(expected, Rng.Next());

        // The last argument restarts the system: both the particles and the clock go back to zero.
        system.Simulate(0, false, true);
        Assert.Equal((0, 0f), (system.Count, system.Time));
        // A simulated system stands still until it is played, so without this call the steps below
        // would leave it empty.
        system.Play(false);
        for (int i = 0; i < 10; i++)
            Engine.Step(0.02f);
        Assert.Equal(first, Picture());
        system.Seed = 8;
        system.Simulate(0.2f, false, true);
        Assert.NotEqual(first, Picture());
    }

    [Fact]
    public void Particles_stand_still_at_speed_0_while_inactive_and_after_a_simulated_leap()
    {
        node.Active = true;
        Engine.Step(0.1f);
        string held = Picture();
        // Steps the engine once and expects neither the particles nor the clock to have moved
        // since the first step of 0.1 s.
        void Hold()
        {
            Engine.Step(0.1f);
            Assert.Equal((held, 0.1f), (Picture(), system.Time));
        }
        system.Speed = 0;
        Hold();
        system.Speed = 1;
        node.Active = false;
        Hold();
        node.Active = true;
        // Advances by no time and does not restart, so its one effect here is to leave the system
        // paused. No step may come between activating the node and this call, or the clock would
        // move on.
        system.Simulate(0, false, false);
        Hold();
        system.Play();
        Engine.Step(0.1f);
        Assert.NotEqual(held, Picture());
        Assert.Equal(0.2f, system.Time, 3);
    }

    [Fact]
    public void Bursts_come_once_in_each_round_and_only_a_looping_system_begins_another()
    {
        system.RateOverTime = 0;
        system.Duration = 0.5f;
        // Each count is taken after 0.25 s. A lifetime of 0.3 s outlasts one count but not two, so
        // a burst shows up in exactly one of them.
        system.StartLifetime = 0.3f;
        node.Active = true;
        Assert.Equal([10, 0, 0, 0, 0, 0], Counts());
        // The first round has run out by now, so Play starts over and the burst at time 0 comes
        // again.
        system.Play();
        system.Loop = true;
        // Rounds last 0.5 s, which is two counts: the burst of a round shows in the first, and is
        // gone by the second.
        Assert.Equal([10, 0, 10, 0, 10, 0], Counts());

        int[] Counts() =>
            [
                .. Enumerable
                    .Range(0, 6)
                    .Select(_ =>
                    {
                        Engine.Step(0.2f);
                        Engine.Step(0.05f);
                        return system.Count;
                    }),
            ];
    }

    [Fact]
    public void Particles_emitted_by_a_halted_system_live_and_die()
    {
        system.StartLifetime = 0.3f;
        node.Active = true;
        // Halting before the first step keeps the burst and the steady rate from adding to the
        // three particles emitted by hand.
        system.Halt();
        system.Emit(3);
        Assert.Equal(3, system.Count);
        Engine.Step(0.31f);
        Assert.Equal(0, system.Count);
    }

    [Fact]
    public void Only_the_particles_that_are_written_back_live_on()
    {
        node.Active = true;
        Engine.Step(0.02f);
        int n = system.Read(buffer);
        buffer[0].Position = new(5, 5, 5);
        buffer[0].Velocity = default;
        // Writing two particles drops the other nine. The step of zero seconds that follows
        // neither moves the two nor emits new ones.
        system.Write(buffer, 2);
        Engine.Step(0);
        // The first step gave 11 particles: the burst of 10 and 50 * 0.02 = 1. The tuple reads the
        // system again, which refills the buffer for the next check.
        Assert.Equal((11, 2), (n, system.Read(buffer)));
        Assert.Equal(new(5, 5, 5), buffer[0].Position);
    }

    [Fact]
    public void Only_particles_in_local_space_move_with_their_node_and_gravity_pulls_all_down()
    {
        node.Active = true;
        // The node's own axes are turned, so gravity applied along them would show up as a shift
        // in world X instead of Y.
        node.LocalEuler = new(0, 0, 90);
        foreach (var space in Enum.GetValues<ParticleSpace>())
        {
            system.Space = space;
            system.Shape = ParticleShape.Point;
            system.StartSpeed = 0;
            system.Gravity = 10;
            node.Position = default;
            system.Simulate(0, false, true);
            system.Emit(1);
            node.Position = new(3, 0, 0);
            // Keeps the burst and the steady rate out of the simulated time, so the buffer holds
            // only the particle emitted by hand. Emit works regardless of this switch, also in the
            // next rounds of the loop.
            system.Emitting = false;
            system.Simulate(0.1f, false, false);
            system.Read(buffer);
            var at = space == ParticleSpace.Local ? node.PointToWorld(buffer[0].Position) : buffer[0].Position;
            Assert.Equal(space == ParticleSpace.Local ? 3 : 0, at.X, 3);
            // The exact fall is 10 * 0.1² / 2 = 0.05 m, while one coarse step that adds speed
            // first gives 0.1 m. The range admits both.
            Assert.InRange(at.Y, -0.11f, -0.04f);
        }
    }

    [Fact]
    public void A_cone_without_an_angle_is_a_jet_as_wide_as_its_mouth()
    {
        system.ShapeAngle = 0;
        system.Emit(50);
        system.Read(buffer);
        Assert.All(buffer[..50], p => Assert.Equal(Vector3.UnitZ, p.Velocity));
        // With 50 particles spread over a mouth of radius 0.5, the outermost should come near the
        // rim but not pass it.
        Assert.InRange(buffer[..50].Max(p => p.Position.X), 0.3f, 0.5f);
        Assert.InRange(buffer[..50].Min(p => p.Position.Y), -0.5f, -0.3f);
    }

    [Fact]
    public void Particles_in_the_space_of_a_larger_node_fly_fall_and_stretch_as_in_the_world()
    {
        var large = new Node("large") { LocalScale = new(4) };
        system.Shape = ParticleShape.Point;
        system.StartSpeed = 3;
        system.Gravity = 10;
        system.Draw = ParticleDraw.Stretched;
        system.CustomSpace = large;
        var camera = new Node("camera") { LocalEuler = new(0, 90, 0) };
        // Restarts the system and flies the same 0.1 s in the given space, then returns the bounds
        // of the mesh it draws. The seed is unchanged, so the space is the only difference between
        // two calls.
        Box Flight(ParticleSpace space)
        {
            system.Space = space;
            system.Simulate(0, false, true);
            system.Emit(1);
            system.Simulate(0.1f, false, false);
            return new ParticleMesh().Build(system, camera).Bounds;
        }
        // Without allowance for the scale of 4, a speed of 3 in the custom space would be 12 in
        // the world. Stretched particles also show their velocity, so the bounds check both the
        // path and the drawn length.
        var (seen, expected) = (Flight(ParticleSpace.Custom), Flight(ParticleSpace.World));
        Assert.Equal(0, Vector3.Distance(expected.Min, seen.Min), 3);
        Assert.Equal(0, Vector3.Distance(expected.Max, seen.Max), 3);
    }

    [Fact]
    public void A_fast_node_leaves_an_even_trail_except_while_it_is_inactive_or_does_not_emit()
    {
        system.Space = ParticleSpace.World;
        system.Shape = ParticleShape.Point;
        system.StartSpeed = 0;
        system.RateOverTime = 0;
        system.RateOverDistance = 10;
        system.Bursts.Clear();
        node.Active = true;
        for (int i = 0; i <= 12; i++) // 15 m/s
        {
            node.Position = new(i * 0.25f, 0, 0);
            Engine.Step(1f / 60);
        }
        // Sorted by X, because the gaps make sense only between neighbours and the order of the
        // buffer is not what is tested.
        float[] trail = [.. buffer.Take(system.Read(buffer)).Select(p => p.Position.X).Order()];
        // Twelve moves of 0.25 m make 3 m, at 10 particles a metre. Emitting them at the node's
        // place in each step would give clumps 0.25 m apart instead of gaps near 0.1 m.
        Assert.Equal(30, trail.Length);
        Assert.All(trail.Zip(trail.Skip(1)), gap => Assert.InRange(gap.Second - gap.First, 0.07f, 0.13f));

        // A node that moves while it is inactive, or a system while it does not emit, leaves no trail.
        node.Active = false;
        node.Position = new(6, 0, 0);
        node.Active = true;
        Engine.Step(1f / 60);
        system.Emitting = false;
        Engine.Step(1f / 60);
        node.Position = new(9, 0, 0);
        // This step takes in the move to 9 while emission is off, so there is no distance left to
        // fill once it is on again.
        Engine.Step(1f / 60);
        system.Emitting = true;
        Engine.Step(1f / 60);
        // All 17 steps together last under 0.3 s, less than the shortest lifetime, so the 30 of
        // the trail are still alive and any extra one would show.
        Assert.Equal(30, system.Count);
    }

    [Fact]
    public void Shards_bounce_off_the_ground_below_them()
    {
        var floor = new Node("floor") { Layer = Layers.Number("Ground"), Position = new(0, -2, 0) };
        // The box is 2 high and centred at -2, so its top lies at -1, the lowest point expected
        // below.
        floor.Add<BoxSolid>().Size = new(9, 2, 9);
        system.Shape = ParticleShape.Point;
        system.StartSpeed = 0;
        // Outlasts the 0.68 s of the test, so no particle dies while index 0 is being followed.
        system.StartLifetime = 9;
        system.Gravity = 10;
        system.Bounce = 0.5f;
        node.Active = true;
        float lowest = 0,
            last = 0;
        // A shard falls 1 m in 0.45 s. With half its speed it then rises to a quarter of that, in 0.22 s.
        for (int i = 0; i < 34; i++)
        {
            Engine.Step(0.02f);
            system.Read(buffer);
            last = buffer[0].Position.Y;
            lowest = Math.Min(lowest, last);
        }
        Assert.Equal(-1, lowest, 0.001f);
        // The top of the first bounce is at -1 + 0.25 = -0.75, and 34 steps of 0.02 s end close to
        // it.
        Assert.InRange(last, -0.78f, -0.72f);
    }

    [Fact]
    public void Particles_are_drawn_as_squares_that_face_the_camera()
    {
        var camera = new Node("camera") { Position = new(0, 0, -5) }.Add<Camera>();
        system.Shape = ParticleShape.Point;
        system.StartSpeed = 0;
        system.StartSize = 1;
        system.SheetColumns = system.SheetRows = 2;
        node.Add<ParticleRenderer>().Shared = new Material((Shader?)null);
        node.Active = true;
        Engine.Step(0.02f);
        var mesh = node.Get<ParticleRenderer>()!.MeshFor(camera)!;
        Assert.Equal((44, 66), (mesh.VertexCount, mesh.IndexCount)); // 11 particles of 2 triangles
        // The first vertex is the lower left corner of a square of size 1. On a sheet of 2 by 2
        // its V of 0.5 is the lower edge of the upper row, where the first picture lies.
        Assert.Equal((new Vector3(-0.5f, -0.5f, 0), new Vector2(0, 0.5f)), (mesh.Vertices[0], mesh.Uvs[0]));
        // Clockwise as the camera sees it, so the cross product points towards the camera.
        var (a, b, c) = (
            mesh.Vertices[mesh.Triangles[0]],
            mesh.Vertices[mesh.Triangles[1]],
            mesh.Vertices[mesh.Triangles[2]]
        );
        Assert.True(Vector3.Cross(b - a, c - a).Z < 0);
    }

    [Fact]
    public void Flying_and_drawing_allocate_nothing()
    {
        system.Loop = true;
        node.Add<ParticleRenderer>().Shared = new Material((Shader?)null);
        new Node("camera") { Position = new(0, 0, -5) }.Add<Camera>();
        node.Active = true;
        // Four seconds of warm-up, longer than any lifetime here, let births and deaths balance
        // before allocations are measured.
        for (int i = 0; i < 200; i++)
            Engine.Step(0.02f);
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 50; i++)
                    Engine.Step(0.02f);
            })
        );
    }
}
