/*
 * Checks how a character controller turns velocity and pushes into movement. Mover builds a fresh
 * entity, and the solid pieces come from Ground in the base class. Some tests call the velocity
 * and rotation ticks directly to compare single steps with hand-worked numbers. The others queue
 * pushes with AddMove and then call DoUpdate once per simulated frame, because a push only takes
 * effect in an update.
 */
namespace Orvel.Tests;

public class EntityMotionTests : Arena
{
    /// <summary>
    /// The capsule goes on the node before the controller. Its centre is at half its height, so the
    /// node's position is the entity's feet.
    /// </summary>
    GameSceneEntityCharCtrl Mover(Vector3 at)
    {
        var node = new Node("mover") { Position = at };
        var capsule = node.Add<CapsuleMover>();
        capsule.Radius = 0.3f;
        capsule.Height = 1.8f;
        capsule.Center = new(0, 0.9f, 0);
        return node.Add<GameSceneEntityCharCtrl>();
    }

    [Fact]
    public void Friction_slows_an_entity_on_the_ground_and_gravity_and_drag_move_it_in_the_air()
    {
        var mover = Mover(default);
        mover.vVelocity = new(3, 0, 4); // 5 m/s, of which friction takes 20 m/s in a second
        mover._TickUpdateVelocity(true, 0.05f);
        // Friction takes 20 * 0.05 = 1 m/s off the length, so 5 becomes 4 and the direction stays:
        // (3, 0, 4) * 0.8.
        Assert.Equal(0, Vector3.Distance(new(2.4f, 0, 3.2f), mover.vVelocity), 0.0001);

        // The sideways speed of 0.3 is less than the 1 m/s that friction could take, so it must
        // end at zero and not turn round. The downward speed is left alone.
        mover.vVelocity = new(0.3f, -0.5f, 0);
        mover._TickUpdateVelocity(true, 0.05f);
        Assert.Equal(new Vector3(0, -0.5f, 0), mover.vVelocity);

        mover.vVelocity = default;
        mover._TickUpdateVelocity(false, 0.05f);
        Assert.Equal(-1 / (1 + 0.3f * 0.05f), mover.vVelocity.Y, 0.0001f); // gravity is 20, drag 0.3

        foreach (var (before, after) in new[] { (90f, 90 / (1 + 4 * 0.05f)), (0.005f, 0.005f) })
        {
            mover.fRotateSpeed = before;
            mover._TickUpdateRotationSpeed(true, 0.05f);
            Assert.Equal(after, mover.fRotateSpeed, 0.001f);
        }
    }

    [Theory]
    [InlineData(0.7f, true)]
    [InlineData(0.6f, false)]
    public void An_entity_slides_down_steep_ground(float normalY, bool stands)
    {
        // The slopes are about 45.6 and 53.1 degrees, so the limit for standing has to lie between
        // them.
        float angle = MathF.Acos(normalY) * 180 / MathF.PI;
        Ground(new(0, 20, 0), new(20, 1, 20), new(0, 0, angle));
        var mover = Mover(new(0, 21.5f, 0));
        // The first 0.75 s let the entity land and settle; only the next 0.5 s are measured.
        for (int i = 0; i < 15; i++)
            mover.DoUpdate(0.05f);
        var from = mover.Node.Position;
        for (int i = 0; i < 10; i++)
            mover.DoUpdate(0.05f);
        Assert.Equal(stands, mover.isGrounded);
        Assert.Equal(stands, Vector3.Distance(from, mover.Node.Position) < 0.1f);
    }

    [Theory]
    [InlineData(0.15f, 4)]
    [InlineData(0.3f, 4)]
    [InlineData(0.3f, 1)]
    public void An_entity_walks_up_a_low_step_without_a_fall_and_may_stop_at_its_edge(float height, float speed)
    {
        Ground(new(5, height / 2, 0), new(6, height, 20));
        var mover = Mover(new(1, 0.08f, 0));
        // The step begins at x = 2 and the capsule's radius is 0.3, so the first three stops leave
        // the entity resting partly over the edge.
        foreach (float stop in (float[])[1.7f, 1.8f, 1.9f, 3])
        {
            for (int i = 0; i < 120; i++)
            {
                if (mover.Node.Position.X < stop)
                    mover.AddMove(new(speed / 60, 0, 0));
                mover.DoUpdate(1 / 60f);
                Assert.True(mover.isGrounded, $"falls at {mover.Node.Position}");
            }
            // A push is given only while x is below the stop, so the overshoot is at most one
            // push, 4 / 60 = 0.067.
            Assert.InRange(mover.Node.Position.X, stop, stop + 0.1f);
        }
        Assert.Equal(height + 0.08f, mover.Node.Position.Y, 0.02f);
    }

    [Fact]
    public void The_edge_of_a_deep_drop_is_no_step_down()
    {
        Ground(new(-5, 1, 0), new(10, 2, 20));
        for (float speed = 1; speed < 10; speed += 0.5f)
        {
            var walker = Mover(new(-1, 2.08f, 0));
            var other = Mover(new(-1, 2.08f, 0));
            // A twin that cannot step serves as the reference. If the step logic pulled the walker
            // down at the edge, which is at x = 0, their paths would differ.
            other._controller!.StepHeight = 0;
            for (int i = 0; i < 120; i++)
                foreach (var mover in (GameSceneEntityCharCtrl[])[walker, other])
                {
                    mover.AddMove(new(speed / 60, 0, 0));
                    mover.DoUpdate(1 / 60f);
                }
            Assert.Equal(other.Node.Position, walker.Node.Position);
        }
    }

    [Fact]
    public void An_entity_that_walks_along_a_wall_gets_up_a_step()
    {
        Ground(new(5, 0.15f, 0), new(10, 0.3f, 20));
        // The wall's face is at z = 0.4, which leaves the capsule 0.1 of room, so the sideways
        // push presses it against the wall throughout the climb.
        Ground(new(0, 2, 0.6f), new(20, 4, 0.4f));
        var mover = Mover(new(-2, 0.08f, 0));
        for (int i = 0; i < 60; i++)
        {
            mover.AddMove(new(4 / 60f, 0, 1 / 60f));
            mover.DoUpdate(1 / 60f);
        }
        Assert.Equal(0, Vector3.Distance(new(2, 0.38f, 0), mover.Node.Position), 0.05f);
    }

    [Fact]
    public void Pushes_are_collected_until_the_motion_step()
    {
        var mover = Mover(new(0, 0.08f, 0));
        mover.AddMove(new(1, 0, 0));
        mover.AddMove(new(0, 0, 1));
        mover._controller!.Active = false;
        mover.DoUpdate(0.12f);
        Assert.Equal(0, mover.Node.Position.X);

        mover._controller.Active = true;
        mover.DoUpdate(0.12f);
        // The second update shows that a push is spent once used: both coordinates stay at 1.
        mover.DoUpdate(0.12f);
        Assert.Equal((1f, 1f), (MathF.Round(mover.Node.Position.X, 3), MathF.Round(mover.Node.Position.Z, 3)));
    }

    [Fact]
    public void SetVelocityYZero_leaves_the_small_speed_that_keeps_an_entity_on_the_ground()
    {
        var mover = Mover(default);
        mover.SetVelocityYZero();
        Assert.Equal(-0.5f, mover.vVelocity.Y);
    }
}
