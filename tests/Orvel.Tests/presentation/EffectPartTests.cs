/*
 * Tests the small components that place, turn, throw, hide or delete parts of an effect, and those
 * that steer particles. Most tests create the component through Part, run some engine steps and
 * read the resulting transform, particles or node state. The particle tests switch emission off
 * and overwrite particles through Read and Write, so that the forces act on known positions.
 */
namespace Orvel.Tests;

/// <summary>The small parts of effect templates that run on their own.</summary>
public class EffectPartTests : EffectStage
{
    static T Part<T>(Action<T>? set = null)
        where T : Component, new()
    {
        // The component is set up on an inactive node and switched on afterwards, so whatever it
        // does on activation already sees the settings.
        var part = new Node("part") { Active = false }.Add<T>();
        set?.Invoke(part);
        part.Node.Active = true;
        return part;
    }

    /// <summary>
    /// The end lies 4 units from the target along +X. Looking from one to the other is therefore a
    /// turn of 90 degrees, and the distance to stretch over is 4.
    /// </summary>
    static (Node Target, Node End) Places() =>
        (new("target") { Position = new(0, 2, 3), Euler = new(0, 90, 0) }, new("end") { Position = new(4, 2, 3) });

    [Fact]
    public void EfBind_stands_at_its_target_and_looks_at_another()
    {
        var (target, end) = Places();
        var bind = Part<EfBind>(p => (p.eMode, p.trBindPos, p.trLook) = (EfBind.eBindMode.look_yup, target, end));
        Steps(3);
        Assert.Equal((target.Position, 90f), (bind.Node.Position, MathF.Round(bind.Node.Euler.Y, 3)));
    }

    [Fact]
    public void EfPersistBind_turns_with_its_target_or_stretches_to_another()
    {
        var (target, end) = Places();
        var stretched = Part<EfPersistBind>(p => (p.trBind, p.trBind_Link) = (target, end));
        var follows = Part<EfPersistBind>(p => p.trBind = target);
        Steps(3);
        Assert.Equal(4, stretched.Node.LocalScale.Z);
        Assert.Equal(90, MathF.Round(follows.Node.Euler.Y, 3));
    }

    [Fact]
    public void EfLockRotation_turns_with_the_main_camera_and_stays_level()
    {
        new Node("eye") { Euler = new(30, 45, 0) }
            .Add<Camera>()
            .IsMain = true;
        // The camera is pitched by 30 and turned by 45 degrees; the part takes the turn and drops
        // the pitch.
        var level = Part<EfLockRotation>(p => p.eType = EfLockRotation.eLockType.eMainCamXZ);
        Steps(3);
        Assert.Equal((0f, 45f), (MathF.Round(level.Node.Euler.X, 3), MathF.Round(level.Node.Euler.Y, 3)));
    }

    [Fact]
    public void EfStayOnGround_lies_just_above_the_ground_and_stays_where_there_is_none()
    {
        var grounded = Part<EfStayOnGround>(p => p.Node.Position = new(0, 3, 0));
        // There is no ground at x = 500, so the height must stay at 3; the other part settles 0.02
        // above ground level.
        var lost = Part<EfStayOnGround>(p => p.Node.Position = new(500, 3, 0));
        Steps(3);
        Assert.Equal(0.02f, MathF.Round(grounded.Node.Position.Y, 3));
        Assert.Equal(3, lost.Node.Position.Y);
    }

    [Fact]
    public void A_piece_is_turned_at_random_by_an_angle_of_its_list_or_within_its_range()
    {
        // A list with a single angle makes the random choice predictable. The range below can be
        // checked by its bounds alone, with a little room for rounding.
        var angle = Part<EfRandomPositionInList>(p => (p.mAxis, p.arAngles) = (EfRandomPositionInList.eAxis.z, [30]));
        var random = Part<EfRandomRotate>(p => (p.vRot1, p.vRot2) = (new(10, 0, 0), new(20, 0, 0)));
        Steps(3);
        Assert.Equal(30, angle.Node.LocalEuler.Z, 3);
        Assert.InRange(random.Node.LocalEuler.X, 9.99f, 20.01f);
    }

    [Fact]
    public void A_part_turns_with_the_face_of_its_owner()
    {
        var owner = new Node("owner").Add<GameSceneEntity>();
        var part = new Node("part", owner.Node).Add<EfTurnToParentFace>();
        owner.SetFace(120);
        Steps(1);
        Assert.Equal(120, part.Node.Euler.Y, 3);
    }

    [Fact]
    public void Particles_speed_up_towards_the_point_that_attracts_them_and_vanish_there()
    {
        var system = Part<Particles>(p =>
            (p.Emitting, p.Space, p.StartSpeed, p.StartLifetime) = (false, ParticleSpace.World, 0, 9)
        );
        system.Emit(3);
        var all = new Particle[system.MaxCount];
        system.Read(all);
        (all[0].Position, all[1].Position, all[2].Position) = (new(0.99f, 0, 0), new(1, 0, 0), new(0, 0, 5));
        system.Write(all, 3);
        var attract = system.Node.Add<EfParticleAttract>();
        attract.trAttract = new Node("goal");
        attract.fAttractForce = 1;
        Steps(2);
        Assert.Equal(2, system.Read(all));
        Assert.True(all[1].Velocity.Z < 0);
        // With this speed set, the fastest particle moves at 2.
        attract.fAttractSpeed = 2;
        Steps(1);
        Assert.Equal(2, all[..system.Read(all)].Max(p => p.Velocity.Length()), 3);
    }

    [Fact]
    public void A_whirl_pushes_particles_around_its_centre()
    {
        var system = Part<Particles>(p =>
            (p.Emitting, p.Space, p.StartSpeed, p.StartLifetime) = (false, ParticleSpace.World, 0, 9)
        );
        system.Emit(1);
        Steps(1);
        var all = new Particle[system.MaxCount];
        system.Read(all);
        var whirl = system.Node.Add<EfParticleWhirl>();
        whirl.trCenter = new("center");
        (all[0].Position, all[0].Velocity) = (new(2, 0, 0), default);
        system.Write(all, 1);
        whirl.fWhirlForce = 1;
        // Without attraction nothing pulls along X, so a particle at +X is pushed purely sideways,
        // towards -Z.
        whirl.fAttrForce = 0;
        Steps(1);
        system.Read(all);
        Assert.True(all[0].Velocity.Z < 0);
        Assert.Equal(0, all[0].Velocity.X);
    }

    [Fact]
    public void Particles_stay_on_the_line_between_moving_ends()
    {
        var system = Part<Particles>(p => (p.Emitting, p.Space, p.StartLifetime) = (false, ParticleSpace.World, 9));
        var line = system.Node.Add<EfParticleEmitFromChildren>();
        (line.trStart, line.trEnd) = (new("a") { Position = new(0, 7, 0) }, new("b") { Position = new(10, 7, 0) });
        system.Emit(5);
        Steps(1);
        var all = new Particle[5];
        system.Read(all);
        Assert.All(
            all,
            p =>
            {
                Assert.Equal(7, p.Position.Y, 0.001f);
                // The seed of a particle, as a fraction of the largest uint, fixes its share of
                // the way from start to end. It thus keeps its place on the line when the ends
                // move.
                Assert.Equal(10 * (p.Seed / (float)uint.MaxValue), p.Position.X, 0.001f);
            }
        );
    }

    [Fact]
    public void Copies_are_thrown_one_after_the_other()
    {
        // The prefab itself is inactive, yet its copies must be live. The first copy appears after
        // step 24 and by step 27.
        var emit = Part<EfPrefabEmit>(p =>
            (p.goPrefab, p.EmitSize) = ([new Node("shard") { Active = false }], new(1, 0, 0))
        );
        Steps(24);
        Assert.Equal(0, emit.Node.ChildCount);
        Steps(3);
        Assert.Equal((1, true), (emit.Node.ChildCount, emit.Node.Child(0).IsLive));
        Steps(100);
        Assert.Equal(2, emit.Node.ChildCount);
        // Switching the emitter off also removes the copies already thrown; the removal is
        // complete after one more engine step.
        emit.Node.Active = false;
        engine.Step(Frame);
        Assert.Equal(0, emit.Node.ChildCount);
    }

    [Theory]
    [InlineData(100)]
    [InlineData(20)]
    public void A_thrown_piece_flies_alike_at_any_frame_rate(int rate)
    {
        // Equal bounds turn the random share of inherited speed into a fixed 1. Both vectors
        // passed to Fly are longer than 5 (9 and about 13.2), so fMaxInitSpeed has to cap the
        // launch.
        var piece = Part<FreeFly>(p => (p.vrInheritSpeed, p.fMaxInitSpeed) = (new() { v1 = 1, v2 = 1 }, 5));
        piece.Fly(new(0, 9, 0), new(10, 5, 7));
        Assert.Equal(0, piece.mCurSpeed.Z);
        Assert.Equal(5, piece.mCurSpeed.Length(), 3);
        // Both rates cover exactly one second and must slow the piece from 5 to 3.5, so the
        // braking has to depend on time and not on the number of frames.
        for (int i = 0; i < rate; i++)
            engine.Step(1f / rate);
        Assert.Equal(3.5f, piece.mCurSpeed.Length(), 2);
        // The piece follows the clock of the game mode: at scale 0 it hangs still although the
        // engine steps on.
        mode.mModeTiming.fOverallTimeScale = 0;
        var at = piece.Node.Position;
        Steps(5);
        Assert.Equal(at, piece.Node.Position);
    }

    [Fact]
    public void DisableByPerformanceLimit_switches_its_object_off_on_a_weak_device()
    {
        // The level is set before the component is switched on, because the check below follows
        // without any engine step.
        ClientSettings.nOverallLOD = 2;
        Assert.False(Part<DisableByPerformanceLimit>().Node.Active);
    }

    [Fact]
    public void Objects_appear_and_are_deleted_after_their_delays()
    {
        var target = new Node("target");
        // The target starts active, and the component hides it until 0.5 s have passed, hence the
        // check after the first step.
        var open = Part<AutoOpen>(p => (p.fDelay, p.goTarget) = (0.5f, target));
        var gone = Part<AutoDel>();
        var also = Part<DelayDestorySelf>(p => p.m_DelayTime = 1);
        for (int i = 0; i < 4; i++)
        {
            engine.Step(0.25f);
            if (i == 0)
                Assert.False(target.Active);
        }
        // After 1 s the target is shown and the object with a delay of 1 is gone. AutoDel keeps
        // its default delay, which ends by the fifth step, while AutoOpen outlives its work.
        Assert.Equal((true, true, false), (target.Active, gone.IsAlive(), also.IsAlive()));
        engine.Step(0.25f);
        Assert.False(gone.IsAlive());
        Assert.True(open.IsAlive());
    }
}
