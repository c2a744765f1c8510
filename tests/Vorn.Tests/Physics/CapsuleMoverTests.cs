/*
 * Tests how a CapsuleMover travels through solids: resting, slopes, steps, walls, corners, edges,
 * ceilings and being freed from overlap. Each test builds its ground with Box or Land, places a
 * mover with Stand and calls Move directly, often many times through Go. The position afterwards
 * is the main result, next to the contact sides that Move returns and the hits that an Ear on the
 * same node collects. No engine steps are needed, since Move works at once.
 */
namespace Vorn.Tests;

public class CapsuleMoverTests : Stage
{
    /// <summary>
    /// The gap a mover keeps from what it touches. The expected positions include it, so it has to
    /// match the mover's default skin.
    /// </summary>
    const float Skin = 0.08f;

    /// <summary>
    /// Collects the hits reported to its node. The list grows with every move, so a test that
    /// counts the hits of one move clears it first.
    /// </summary>
    sealed class Ear : Component, IMoveHit
    {
        public readonly List<MoveHit> Heard = [];

        public void OnMoveHit(in MoveHit hit) => Heard.Add(hit);
    }

    static CapsuleMover Stand(float x, float y, float z)
    {
        var mover = new Node("mover") { Position = new(x, y, z) }.Add<CapsuleMover>();
        // Lifts the capsule, 2 high and 0.5 in radius, so that its lowest point is at the node. A
        // mover at rest on ground of height 0 thus has its node at Skin.
        mover.Center = new(0, 1, 0);
        return mover;
    }

    /// <summary>
    /// Walks as a character does: some way along the ground and a little press down, again and again.
    /// </summary>
    static ContactSides Go(CapsuleMover mover, Vector3 way, int times, float press = 0.025f)
    {
        // Only the contacts of the last move are returned, and None if there was no move.
        var touch = ContactSides.None;
        for (int i = 0; i < times; i++)
            touch = mover.Move(way - new Vector3(0, press, 0));
        return touch;
    }

    static void Near(Vector3 expected, Vector3 actual, float by = 0.005f) =>
        Assert.True(Vector3.Distance(expected, actual) <= by, $"{expected} expected, not {actual}");

    [Fact]
    public void A_mover_rests_a_skin_above_the_floor_and_never_trembles()
    {
        Land(10, 2, (_, _) => 0);
        var mover = Stand(0.3f, 2, 0.1f);
        Assert.Equal(ContactSides.None, mover.Move(new(0, -1, 0)));
        Assert.Equal(ContactSides.Below, mover.Move(new(0, -50, 0)));
        Near(new(0.3f, Skin, 0.1f), mover.Node.Position);

        var rest = mover.Node.Position;
        for (int i = 0; i < 200; i++)
        {
            Assert.Equal(ContactSides.Below, mover.Move(new(0, -0.025f, 0)));
            // Compares with the first rest position, not the previous one, so even a tiny drift
            // would add up over 200 moves and fail.
            Near(rest, mover.Node.Position, 0.0005f);
        }
        for (int i = 0; i < 60; i++) // over the edges of the triangles
        {
            Go(mover, new(0.1f, 0, 0.06f), 1);
            Assert.Equal(Skin, mover.Node.Position.Y, 0.001f);
        }
        Near(rest + new Vector3(6, 0, 3.6f), mover.Node.Position);
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(44, true)]
    [InlineData(50, false)]
    public void A_mover_walks_up_ground_that_is_not_too_steep(float degrees, bool goes)
    {
        float rise = MathF.Tan(degrees * Num.DegToRad);
        // Level up to x = 2, then a ramp. The row of corners at x = 2 makes the bend exact.
        Land(40, 0.5f, (x, _) => MathF.Max(x - 2, 0) * rise);
        var mover = Stand(0, 0.1f, 0);
        Go(mover, new(0.1f, 0, 0), 50);
        var at = mover.Node.Position;
        if (!goes)
        {
            // The round side of the capsule meets the ramp before its middle reaches x = 2, so it
            // may stop well short of the bend.
            Assert.InRange(at.X, 1.3f, 2.1f);
            Assert.InRange(at.Y, 0, 0.2f);
            return;
        }
        Assert.Equal(5, at.X, 0.05f); // as far as on level ground
        // The ground at x = 5 is 3 * rise high. A round base on a slope touches beside its middle
        // and so stands higher: at 44 degrees by 0.58 / cos 44° - 0.5, about 0.31.
        Assert.InRange(at.Y, 3 * rise, 3 * rise + 0.4f);
        // At 44 degrees the ground drops almost 0.1 for each move, so the usual press of 0.025
        // would not keep the mover on it.
        Go(mover, new(-0.1f, 0, 0), 50, 0.2f);
        Near(new(0, Skin, 0), mover.Node.Position, 0.05f);
    }

    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.29f, true)]
    [InlineData(0.35f, false)]
    [InlineData(3f, false)]
    public void A_mover_climbs_steps_up_to_its_step_height(float height, bool goes)
    {
        Box(new(0, -0.5f, 0), new(40, 1, 10));
        // The step begins at x = 2 and its top is at the given height.
        Box(new(6, height * 0.5f, 0), new(8, height, 10));
        // Each speed covers the same 5 m, in 250, 50 or 10 moves. The movers of earlier rounds
        // stay where they are, which does no harm because movers pass through each other.
        foreach (float speed in new[] { 0.02f, 0.1f, 0.5f })
        {
            var mover = Stand(0, 0.1f, 0);
            Go(mover, new(speed, 0, 0), (int)(5 / speed));
            if (goes)
                Near(new(5, height + Skin, 0), mover.Node.Position, 0.05f);
            else
                Near(new(2 - 0.5f - Skin, Skin, 0), mover.Node.Position, 0.06f);
        }
    }

    [Fact]
    public void A_mover_goes_up_and_down_a_stair()
    {
        Box(new(0, -0.5f, 0), new(60, 1, 10));
        // Each box starts 0.4 further on and is 0.2 higher than the one before, from x = 2.4 up to
        // a top of 2 at x = 6. The boxes overlap behind their front edges, so there are no gaps.
        for (int i = 1; i <= 10; i++)
            Box(new(2 + i * 0.4f + 10, i * 0.1f, 0), new(20, i * 0.2f, 10));
        var mover = Stand(0, 0.1f, 0);
        Go(mover, new(0.08f, 0, 0), 125);
        Near(new(10, 2 + Skin, 0), mover.Node.Position, 0.05f);
        Go(mover, new(-0.08f, 0, 0), 125, 0.1f);
        Near(new(0, Skin, 0), mover.Node.Position, 0.05f);
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.5f)]
    [InlineData(30f)]
    public void A_wall_stops_a_mover_at_any_speed_and_is_reported_once_a_move(float speed)
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100));
        var wall = Box(new(3, 5, 0), new(0.1f, 10, 100));
        var mover = Stand(0, 0.1f, 0);
        var ear = mover.Node.Add<Ear>();
        // Gives 80 moves at the two lower speeds and one single move of 30 m at the highest, which
        // has to stop at a wall only 0.1 thick.
        int times = (int)Math.Clamp(40 / speed, 1, 80);
        for (int i = 0; i < times; i++)
        {
            ear.Heard.Clear();
            mover.Move(new(speed, -0.02f, speed));
            Assert.True(ear.Heard.Count(h => h.Solid == wall) <= 1);
        }
        Assert.Equal(2.95f - 0.5f - Skin, mover.Node.Position.X, 0.02f);
        Assert.Equal(Skin, mover.Node.Position.Y, 0.002f);
        Assert.InRange(mover.Node.Position.Z, times * speed - 0.1f, times * speed + 0.1f); // it slides along
        // The list was cleared before each move, so this is the one report of the last move.
        Near(-Vector3.UnitX, Assert.Single(ear.Heard, h => h.Solid == wall).Normal);

        ear.Heard.Clear();
        // Moving away from the wall or along it is no contact, although the mover still stands at
        // skin distance from both wall and floor.
        Assert.Equal(ContactSides.None, mover.Move(new(-0.1f, 0, 0)));
        Assert.Equal(ContactSides.None, mover.Move(new(0, 0, -0.1f)));
        Assert.Empty(ear.Heard);
    }

    [Fact]
    public void A_mover_stays_in_a_corner_without_trembling()
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100));
        Box(new(3, 5, 0), new(1, 10, 100));
        Box(new(0, 5, 3), new(100, 10, 1), new(0, 20, 0)); // a sharp corner
        var mover = Stand(0, 0.1f, 0);
        // Lets the mover settle in the corner first; the position it has then is the one it must
        // keep while pushing on.
        Go(mover, new(0.1f, 0, 0.07f), 100);
        var at = mover.Node.Position;
        for (int i = 0; i < 100; i++)
        {
            Go(mover, new(0.1f, 0, 0.07f), 1);
            Near(at, mover.Node.Position, 0.004f);
        }
    }

    [Fact]
    public void At_the_edge_of_a_hole_a_mover_stands_while_its_middle_is_over_ground_and_falls_when_it_is_past()
    {
        Land(10, 1, (_, _) => 0, (x, _) => x >= 7); // ground up to x = 2
        Land(10, 10, (_, _) => -5);
        var mover = Stand(1.9f, 0.1f, 0);
        Go(mover, default, 50);
        Near(new(1.9f, Skin, 0), mover.Node.Position);

        // Clear of the edge by the radius, the skin and 0.02 more, so nothing holds it. Thirty
        // moves of 0.3 are more than the 5 m to the lower floor.
        mover.Node.Position = new(2 + 0.5f + Skin + 0.02f, 0.1f, 0);
        Go(mover, default, 30, 0.3f);
        Assert.Equal(-5 + Skin, mover.Node.Position.Y, 0.002f);

        // Between these two positions it leans on the edge. The slanted normal tells its owner to slip off.
        mover.Node.Position = new(2.45f, 0.1f, 0);
        var ear = mover.Node.Add<Ear>();
        Assert.Equal(ContactSides.Below, Go(mover, default, 30, 0.05f));
        // The middle is 0.45 beyond the edge. With 0.58 from the capsule's lower centre to the
        // edge, the normal's Y is about 0.63, well short of upright.
        Assert.InRange(ear.Heard[^1].Normal.Y, 0.1f, 0.65f);
        Assert.True(ear.Heard[^1].Normal.X > 0);
    }

    [Fact]
    public void A_ceiling_stops_a_mover_from_below()
    {
        Box(new(0, 3.5f, 0), new(10, 1, 10));
        var mover = Stand(0, 0.1f, 0);
        Assert.Equal(ContactSides.Above, mover.Move(new(0, 20, 0)));
        // The underside of the ceiling is at 3 and the capsule is 2 high, which leaves the node at
        // 0.92.
        Assert.Equal(3 - 2 - Skin, mover.Node.Position.Y, 0.002f);
    }

    [Fact]
    public void A_mover_inside_a_solid_comes_out_with_its_next_move()
    {
        Land(10, 2, (_, _) => 0);
        var wall = Box(new(3, 2, 0), new(1, 4, 20));
        var mover = Stand(0, -0.3f, 0);
        mover.Move(new(0, -0.02f, 0));
        Assert.Equal(Skin, mover.Node.Position.Y, 0.01f);

        // The wall now begins at x = 0.3 and reaches 0.2 into the capsule, whose side is at 0.5.
        // The next move has to push it out to the left, skin included.
        wall.Node.Position = new(0.8f, 2, 0); // a wall that comes closer pushes it away
        mover.Move(new(0, -0.02f, 0));
        Assert.Equal(0.3f - 0.5f - Skin, mover.Node.Position.X, 0.02f);
    }

    [Fact]
    public void A_mover_passes_through_other_movers_and_its_own_solids()
    {
        Box(new(0, -0.5f, 0), new(100, 1, 100));
        var mover = Stand(0, 0.1f, 0);
        mover.Node.Add<BoxSolid>();
        // A solid of radius 2 on a child node would hold the mover fast if it counted as an
        // obstacle.
        new Node("part", mover.Node).Add<SphereSolid>().Radius = 2;
        Stand(1, 0.1f, 0);
        Go(mover, new(0.1f, 0, 0), 30);
        Near(new(3, Skin, 0), mover.Node.Position, 0.01f);
    }

    [Fact]
    public void An_inactive_mover_does_not_move()
    {
        var mover = Stand(3, Skin, 0);
        mover.Active = false;
        Assert.Equal(ContactSides.None, mover.Move(new(1, -1, 0)));
        Near(new(3, Skin, 0), mover.Node.Position, 0.01f);
    }

    [Fact]
    public void A_mover_thrown_about_a_room_never_ends_inside_anything()
    {
        // The fixed seed repeats the same room and the same path in each run, so a failing step
        // number can be looked up again.
        var random = new Random(56);
        float Any(float size) => (random.NextSingle() - 0.5f) * size;
        Land(40, 1, (x, z) => MathF.Sin(x) * 0.3f + MathF.Cos(z) * 0.4f);
        foreach (int side in new[] { -1, 1 })
        {
            Box(new(side * 15, 0, 0), new(1, 80, 40));
            Box(new(0, 0, side * 15), new(40, 80, 1));
        }
        for (int i = 0; i < 25; i++)
            Box(
                new(Any(24), Any(2), Any(24)),
                new(2 + Any(3), 2 + Any(3), 2 + Any(3)),
                new(i % 3 * Any(60), Any(360), 0)
            );

        var mover = Stand(0, 8, 0);
        var way = Vector3.Zero;
        for (int i = 0; i < 3000; i++)
        {
            if (i % 30 == 0)
                way = new Vector3(Any(1), Any(0.3f), Any(1)) * (i % 300 == 0 ? 6 : 0.5f);
            mover.Move(way - new Vector3(0, 0.1f, 0));
            var at = mover.Node.Position;
            // The walls' inner faces are at 14.5, which leaves 14 for the middle of a capsule of
            // radius 0.5.
            Assert.True(MathF.Abs(at.X) < 14 && MathF.Abs(at.Z) < 14 && at.Y > -1, $"step {i}: out at {at}");
            // Five spheres along the capsule's core cover its height. Their radius is 0.01 smaller
            // than the capsule's, so mere touching is not taken for overlap.
            for (float height = 0.5f; height <= 1.5f; height += 0.25f)
                Assert.False(
                    Physics.Overlaps(at + new Vector3(0, height, 0), 0.49f, -1),
                    $"step {i}: inside something at {at}"
                );
        }
    }
}
