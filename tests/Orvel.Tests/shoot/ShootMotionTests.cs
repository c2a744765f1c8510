/*
 * Fires projectiles whose motions are written in the test itself, and checks where they are, when
 * they end and what is reused afterwards. Move wraps a motion in a one-state projectile and hands
 * it to Fire, Step advances the flight, and Near compares places within 2 mm. One Step is 0.02 s,
 * so 10 m/s is 0.2 m a frame. Step runs projectiles and their hits alone; where a test needs
 * destroyed nodes or ended projectiles cleared up, it calls engine.Step as well.
 */
namespace Orvel.Tests;

/// <summary>
/// Where projectiles are after some frames. All start a metre above the ground and look along z; the target stands five
/// metres ahead.
/// </summary>
public sealed class ShootMotionTests : ShootRange
{
    readonly SceneObj mark = new Node("mark") { Position = new(0, 1, 5) }.Add<SceneObj>();

    /// <summary>
    /// The motion text continues the opening tag, so it must close that tag itself before any keys.
    /// Each call also replaces the definitions of the call before, while projectiles already in
    /// flight go on.
    /// </summary>
    ShootObj Move(string motion, Component? target = null, string more = "") =>
        Fire($"""<State id="1" {more}><Motion {motion}</Motion></State>""", target ?? mark);

    /// <summary>
    /// The track motions change their speed before they move: with speedinit 0, accelerate 50 and
    /// speedfinal 2 the four steps run at 1, 2, 2 and 2 m/s, and 7 * 0.02 = 0.14. The first
    /// parabfix comes down to height 0, so its middle is 0.5 + 3 = 3.5; with ground 0 it ends as
    /// high as it began and reaches 1 + 3 = 4. The limited parabtarget flies 4 metres to height
    /// 0.5, so half way it is at (1 + 0.5) / 2 + 2 = 2.75. A damp of 25 halves 10 m/s in one step:
    /// 0.2 + 0.1 = 0.3.
    /// </summary>
    [Theory]
    // Lines go straight from key to key, and from the origin to the first one. The step that reaches the last key ends
    // the motion without a move.
    [InlineData("""type="line"><pt pos="0,0,0" f="0"/><pt pos="0,0,10" f="10"/>""", 9, 0, 1, 9)]
    [InlineData("""type="line"><pt pos="0,0,4" f="4"/><pt pos="4,0,4" f="8"/>""", 2, 0, 1, 2)]
    [InlineData("""type="line"><pt pos="0,0,4" f="4"/><pt pos="4,0,4" f="8"/>""", 6, 2, 1, 4)]
    [InlineData("""type="track" frame="99" speedinit="10">""", 3, 0, 1, 0.6f)]
    [InlineData("""type="track" frame="99" speedinit="100">""", 9, 0, 1, 5)]
    [InlineData("""type="track" frame="99" speedinit="100" trackonce="1">""", 4, 0, 1, 8)]
    [InlineData("""type="track" frame="99" speedinit="0" accelerate="50" speedfinal="2">""", 4, 0, 1, 0.14f)]
    [InlineData("""type="track" frame="99" speedinit="0" accelerate="50">""", 4, 0, 1, 0.2f)]
    [InlineData("""type="track" frame="99" speedinit="5" accelerate="-50" speedfinal="1">""", 5, 0, 1, 0.22f)]
    [InlineData("""type="trackmomentum" frame="99" speedinit="5" accelerate="0">""", 10, 0, 1, 1)]
    // The acceleration points along the offset to the target minus three times the velocity: 5 - 15, so it brakes.
    [InlineData("""type="trackmomentum" frame="99" speedinit="5" accelerate="50" startaim="1">""", 1, 0, 1, 0.08f)]
    [InlineData("""type="trackcurve" frame="10">""", 5, 0, 1, 2.5f)]
    [InlineData("""type="trackcurve" speed="25"><pt f="0"/><pt f="0.5" pos="0,2,0"/><pt f="1"/>""", 5, 0, 3, 2.5f)]
    [InlineData("""type="followandcurve"><pt f="0"/><pt f="9" pos="3,0,0"/><pt f="18"/>""", 9, 3, 1, 5)]
    [InlineData("""type="teleport" frame="9">""", 0, 0, 1, 5)]
    [InlineData("""type="parabfix" dist="10" midy="3" frame="20">""", 10, 0, 3.5f, 5)]
    [InlineData("""type="parabfix" dist="10" midy="3" frame="20" ground="0">""", 10, 0, 4, 5)]
    [InlineData("""type="parabtarget" midy="2" frame="20">""", 10, 0, 3, 2.5f)]
    [InlineData("""type="parabtarget" midy="2" frame="20" maxdistance="4" targetgroundy="0.5">""", 10, 0, 2.75f, 2)]
    // Each step moves at the speed before it: 0.1, 0.096 and 0.092 up.
    [InlineData("""type="parabfree" speed="0,5,10" frame="99">""", 3, 0, 1.288f, 0.6f)]
    [InlineData("""type="parabfree" speed="0,0,10" gravity="0" damp="25" frame="99">""", 2, 0, 1, 0.3f)]
    [InlineData("""type="physicscollision" speed="0,0,5" gravity="0" speeddampfly="0" frame="99">""", 10, 0, 1, 1)]
    public void A_projectile_is_where_its_motion_has_led_it(string motion, int frames, float x, float y, float z)
    {
        var shoot = Move(motion);
        Step(frames);
        Near(new(x, y, z), shoot.GetPos());
    }

    [Theory]
    [InlineData("""type="line"><pt f="0"/><pt pos="0,0,10" f="10"/>""", 10)]
    [InlineData("""type="line">""", 1)]
    [InlineData("""type="track" speedinit="100">""", 1)]
    [InlineData("""type="track" frame="99" speedinit="100">""", 4)]
    [InlineData("""type="trackmomentum" frame="99" arrivedist="4.95" speedinit="5" accelerate="0">""", 2)]
    [InlineData("""type="trackcurve">""", 1)]
    [InlineData("""type="trackcurve" speed="25">""", 10)]
    [InlineData("""type="followandcurve"><pt f="0"/><pt f="9"/>""", 9)]
    [InlineData("""type="teleport" frame="9">""", 9)]
    [InlineData("""type="parabfix" frame="9">""", 9)]
    [InlineData("""type="gencurve" function="Nobody.Knows">""", 1)]
    public void A_motion_ends_the_projectile_in_time(string motion, int frames)
    {
        var shoot = Move(motion);
        // Stopping one step short makes a motion that ends too early fail as well as one that ends
        // too late. At 100 m/s the steps lead to 2, 4 and 5, and the fourth ends the flight. With
        // arrivedist 4.95 the first step leaves 4.9 to go, yet only the second one ends it, so the
        // distance is tested before the move.
        Step(frames - 1);
        Assert.False(shoot.bWaitDestroy);
        Step();
        Assert.True(shoot.bWaitDestroy);
        Assert.Empty(Shoots.lstShoot);
    }

    [Fact]
    public void A_motion_follows_its_target_and_ends_or_flies_on_when_the_target_is_gone()
    {
        ShootObj[] all =
        [
            Move("""type="track" frame="99" speedinit="10">"""),
            Move("""type="track" frame="99" speedinit="10" trackonce="1">"""),
            Move("""type="followandcurve" frame="99">"""),
        ];
        Step();
        // The new z is the one the first projectile has after a step, so its next 0.2 must go
        // along x alone. The second keeps the direction of its start and moves on along z.
        mark.Node.Position = new(5, 1, 0.2f);
        Step();
        Near(new(0.2f, 1, 0.2f), all[0].GetPos());
        Near(new(0, 1, 0.4f), all[1].GetPos());
        Near(new(5, 1, 0.2f), all[2].GetPos());
        Engine.Destroy(mark.Node);
        engine.Step(Frame);
        Step();
        Assert.Equal([false, false, true], all.Select(static shoot => shoot.bWaitDestroy));
        Near(new(0.4f, 1, 0.2f), all[0].GetPos()); // on to where the target was last

        // The destroyed mark is still passed as the target; the motion finds it gone and goes
        // notargetz metres ahead instead.
        Near(new(0, 1, 3), Move("""type="teleport" frame="9" notargetz="3">""").GetPos());
    }

    [Fact]
    public void A_bouncing_throw_comes_to_rest_on_the_ground()
    {
        var shoot = Move("""type="physicscollision" frame="9999">""", more: """ColliderRadius="0.2" """);
        float highest = 0;
        int frames = 0;
        // Heights count only from the first fall below 0.3, otherwise the start at 1 would be the
        // highest. The limit of 500 ends the loop for a throw that does not rest, which then fails
        // the range of frames below.
        for (bool fell = false; !shoot.bWaitDestroy && frames < 500; frames++)
        {
            Step();
            fell |= shoot.GetPos().Y < 0.3f;
            if (fell)
                highest = MathF.Max(highest, shoot.GetPos().Y);
        }
        Assert.InRange(frames, 40, 200);
        Assert.InRange(highest, 0.4f, 0.7f);
        Assert.InRange(shoot.GetPos().Y, 0.19f, 0.35f);
    }

    /// <summary>
    /// The cases: a strong bounce, and a start that is nearer to the floor and the wall than the radius. Each is also
    /// tried at a low frame rate.
    /// </summary>
    [Theory]
    [InlineData("""bouncestr="0.9">""", 0.2f, 1, 1)]
    [InlineData("""bouncestr="0.9">""", 0.2f, 1, 2.5f)]
    [InlineData("""speed="0,0,4">""", 0.5f, 0.2f, 1)]
    [InlineData("""speed="0,0,4">""", 0.5f, 0.2f, 2.5f)]
    public void A_throw_goes_through_neither_floor_nor_wall_and_rests(
        string motion,
        float radius,
        float height,
        float frames
    )
    {
        var shoot = Move(
            $"""type="physicscollision" frame="9999" {motion}""",
            more: FormattableString.Invariant($"""ColliderRadius="{radius}" """)
        );
        // In the last two cases the centre is at 0.2 with a radius of 0.5, so the projectile
        // begins inside both floor and wall. It has to be pushed out of them, to a height of 0.5
        // and back to z = -0.2 or less.
        shoot.SetPos(new(0, height, 0));
        Ground(new(0, 2, 0.8f), new(9, 4, 1)); // a wall 0.3 ahead
        for (float passed = 0; !shoot.bWaitDestroy && passed < 700; passed += frames)
            Step(1, frames);
        Assert.True(shoot.bWaitDestroy);
        Assert.InRange(shoot.GetPos().Y, radius, radius + 0.06f);
        Assert.InRange(shoot.GetPos().Z, -9, 0.3f - radius);
    }

    [Fact]
    public void A_projectile_that_falls_straight_down_keeps_its_face()
    {
        var shoot = Move("""type="line"><pt f="0"/><pt pos="0,-1,0" f="50"/>""");
        shoot.SetDirection(Vector3.UnitX);
        Step(2);
        // A fall has no horizontal part to take a face from, so the 90 degrees of the x axis must
        // stay.
        Assert.Equal(90, shoot.GetFace(), 0.01f);
    }

    [Fact]
    public void A_spread_draws_one_value_for_each_axis_that_has_one()
    {
        // After the rewind this shot draws the first values of the cache. The y axis has a spread
        // of 0 and must draw none, otherwise z would get a later value than the one computed
        // below.
        fight.mRandCache.Rewind();
        var shoot = Move("""type="parabfree" speed="0,0,0" speedrand="1,0,2" gravity="0" frame="99">""");
        fight.mRandCache.GetInternalState(out _, out int drawn);
        Assert.Equal(2, drawn);
        Step(50);
        Near(new(fight.mRandCache.At(0) * 2 - 1, 1, fight.mRandCache.At(1) * 4 - 2), shoot.GetPos());
    }

    [Fact]
    public void A_script_writes_the_curve_of_a_projectile()
    {
        Lua("Curve = {}; function Curve.Up(shoot, keys) keys:AddPointF(0, 1, 0, 0); keys:AddPointF(0, 4, 0, 30) end");
        var shoot = Move("""type="gencurve" function="Curve.Up">""");
        Step(15);
        Near(new(0, 2.5f, 0), shoot.GetPos());
    }

    [Fact]
    public void A_script_gives_a_projectile_another_motion()
    {
        var shoot = Move("""type="teleport" frame="999">""");
        Lua("function Push(shoot, kind, total, fps) shoot:CreateDynMotion(kind, total, fps) end");
        void Push(string kind, string fps) =>
            ScriptMgr.Instance.ScriptStaticCall("Push", ScriptUtils.GetParams4(shoot, kind, 99f, fps));
        shoot.SetPos(default);
        Push("DynLinear", "x=1;speed=2;accelerate=10;speedmax=5");
        Step(10);
        Near(new(0.58f, 0, 0), shoot.GetPos()); // 0.2 s at 2 m/s and faster
        Step(50);
        // The speed reaches 5 after 15 steps and 1.02 m, and 45 steps of 0.1 make it 5.52 in all.
        // Without speedmax it would be 9.48.
        Assert.InRange(shoot.GetPos().X, 5, 6);
        shoot.SetPos(default);
        Push("DynApproach", "z=10");
        Step(1, 20);
        Near(new(0, 0, 2), shoot.GetPos());
        Push("Else", "");
        Step(9, 20);
        Assert.Equal((new Vector3(0, 0, 2), false), (shoot.GetPos(), shoot.bWaitDestroy));
    }

    [Fact]
    public void A_script_bends_the_curve_of_one_projectile_alone()
    {
        Lua(
            """
            Curve = {}
            function Curve.Arc(shoot, keys)
              for i, y in ipairs({1, 3, 1}) do keys:AddPointF(0, y, i, (i - 1) * 10) end
              keys.fTension = bend or keys.fTension
            end
            """
        );
        Vector3 Fly(string bend)
        {
            Lua("bend = " + bend);
            var shoot = Move("""type="gencurve" function="Curve.Arc">""");
            Step(5);
            var place = shoot.GetPos();
            // The last key is at frame 20, so 25 frames end the projectile, and the engine step
            // clears it up. The next flight can then get reused objects, and the third one would
            // show a tension that the second had left in them.
            Step(20);
            engine.Step(Frame);
            return place;
        }
        var usual = Fly("nil");
        Assert.NotEqual(usual, Fly("3"));
        Assert.Equal(usual, Fly("nil"));
    }

    [Fact]
    public void The_motion_of_a_projectile_is_reused_after_its_end()
    {
        var shoot = Move("""type="trackcurve" frame="5">""");
        var motion = shoot.mMotion;
        Step(5);
        engine.Step(Frame);
        Assert.Same(motion, Move("""type="trackcurve" frame="9">""").mMotion);
    }

    [Fact]
    public void An_arc_is_mirrored_at_a_wall()
    {
        var shoot = Fire("""<State id="1"><Motion type="parabfix" dist="6" frame="10" ground="0"/></State>""");
        Step(5);
        shoot.mMotion!.OnWallBounce(new(0, 0, 4), 3);
        Step();
        // The wall at z = 4 mirrors the arc: in frame 6 it is at z = 8 - 3.6. The projectile jumps there from z = 3 in
        // one step.
        Near(new(0, 1, 4.4f), shoot.GetPos());
        Step(3);
        // Without the mirror, frame 9 would be at 9 * 0.6 = 5.4, and 8 - 5.4 = 2.6: the mirror
        // holds for the later frames too.
        Near(new(0, 1, 2.6f), shoot.GetPos());
    }
}
