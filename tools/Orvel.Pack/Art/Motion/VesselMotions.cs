/*
 * Builds the named motions of four pots from key poses. Footman, Thrower, Brute and King share one
 * path: they take a body plan and an unfitted raw pose from Stand, derive the key poses from raw,
 * fit them to the plan's legs, and place them on frames with At. Stand, Breathe and Waddle supply
 * what the pots have in common, and CommonMotions adds the reactions at the end of each sequence.
 * Fitting scales distances, so a pose must pass through Fit once only, and offsets added with Plus
 * after that are not scaled. The methods are iterators, so a motion is built only when the caller
 * asks for the next one.
 */
namespace Orvel.Packing;

/// <summary>How pots move: they do not bend, but tip, roll over their feet and throw their whole weight.</summary>
static class VesselMotions
{
    /// <summary>
    /// The pose of a standing pot. It is not yet fitted to a body's legs, so that other poses can be derived from it.
    /// </summary>
    public static Pose Stand(float wide = 0.06f) =>
        new()
        {
            Body = new(0, -0.04f, 0),
            Hips = new(2, 6, 0),
            Chest = new(2, 0, 0),
            Head = new(-2, -4, 0),
            ArmL = new(-16, 0, -26, -40),
            ArmR = new(-12, 0, 26, -44),
            LegL = new(-wide, 0, 0.08f, -12),
            LegR = new(wide, 0, -0.08f, 18),
        };

    /// <summary>The pot looks about while it stands, so that its eyes can be seen whichever way it faces.</summary>
    public static Motion Breathe(string name, int frames, Pose pose, float rattle) =>
        Motion.Round(
            name,
            frames,
            t =>
            {
                // a makes one full wave per loop and b makes two. Both counts are whole, so the
                // pose at t = 1 equals the one at t = 0 and the loop has no seam, whatever the
                // phase of 0.6.
                float a = MathF.Sin(t * MathF.Tau),
                    b = MathF.Sin(t * MathF.Tau * 2 + 0.6f);
                // Turns are relative to the parent bone, so the head's 18 degrees of yaw come on
                // top of the hips' 10 when a is 1. The feet stay put meanwhile, because a standing
                // leg is solved from its place on the floor. Plus does not reach the arms, so they
                // are set apart: their pitches run against each other through 4 * b and -4 * b.
                return pose.Plus(
                    new(0.014f * a, 0.008f * b, 0),
                    new(1.2f * b, 10 * a, 2.6f * a),
                    new(0, 0, -1.2f * a),
                    new(0, 0, -1.5f * a),
                    new(rattle * b, 18 * a, rattle * a)
                ) with
                {
                    ArmL = pose.ArmL with { Upper = pose.ArmL.Upper + new Vector3(4 * b, 0, 3 * a) },
                    ArmR = pose.ArmR with { Upper = pose.ArmR.Upper + new Vector3(-4 * b, 0, 3 * a) },
                };
            }
        );

    /// <summary>The gait of a pot: it sways from side to side on its short legs.</summary>
    public static Gait Waddle(BodyPlan plan, float speed, int frames) =>
        new(plan, speed, frames)
        {
            Stance = 0.34f,
            Lift = 0.09f,
            Kick = 0.02f,
            Drop = 0.03f,
            Bounce = 0.022f,
            HipYaw = 12,
            Waddle = 9,
            Lean = 4,
            ChestYaw = 4,
            Narrow = 0,
            ArmSwing = 26,
            ArmBase = -12,
            Elbow = -40,
            ArmsOut = 30,
        };

    public static IEnumerable<Motion> Footman()
    {
        // raw stays unfitted so that the attack poses can copy it and be fitted once. Copying
        // stand instead and calling Fit again would multiply its body and foot offsets by
        // plan.Step twice.
        var plan = Vessels.Amphora;
        Pose raw = Stand(),
            stand = raw.Fit(plan);
        // Breathe and the reactions take the fitted stand, since neither call here fits it again.
        yield return Breathe("201stand", 60, stand, 2);
        yield return Waddle(plan, 3.3f, 20).Round("201walk");

        // The fist goes up behind the head, where it is seen from either side. If the hips turned, the pot would show
        // its back when it faces one of the two sides.
        var back = (
            raw with
            {
                Body = new(0, -0.06f, -0.14f),
                Hips = new(-20, 0, 0),
                Chest = new(-10, 0, 0),
                Head = new(16, 0, 0),
                ArmR = new(-206, 0, 30, -4),
                ArmL = new(14, 0, -14, -50),
                FistR = 1.5f,
                LegL = new(-0.08f, 0.04f, 0.16f, -6),
                LegR = new(0.1f, 0, -0.24f, 40),
            }
        ).Fit(plan);
        // The right arm comes from -206, which is 26 degrees past straight up, to -100, nearly
        // straight ahead. Hips and chest yaw by -24 and -16, and the head turns 30 the other way,
        // so the face stays within about 10 degrees of the front.
        var hit = (
            raw with
            {
                Body = new(0, -0.12f, 0.22f),
                Hips = new(18, -24, 0),
                Chest = new(14, -16, 0),
                Head = new(-16, 30, 0),
                ArmR = new(-100, 32, 0, -4),
                ArmL = new(40, 0, -24, -20),
                LegL = new(-0.1f, 0, 0.4f, -10),
                LegR = new(0.08f, 0, -0.2f, 20, 30),
                FistR = 1.5f,
            }
        ).Fit(plan);
        // Fourteen frames of winding up, then the blow lands in three. The fist keeps its scale of
        // 1.5 up to the hit, shrinks to 1.1 by frame 23, and reaches 1 with stand. The last
        // argument stays at 0.4 through the recovery, so it does not fall back to its start.
        yield return new Motion("201att1", 34) { Lead = 1 }
            .At(0, stand)
            .At(11, back, Ease.Out)
            .At(14, back.Plus(new(0, -0.01f, -0.01f), new(-3, 0, 0)), Ease.Out)
            .At(17, hit, Ease.Snap, 0.35f)
            .At(23, hit.Plus(new(0, -0.01f, 0.01f)) with { FistR = 1.1f }, Ease.Out, 0.4f)
            .At(34, stand, Ease.Both, 0.4f);

        // The pot crouches, then throws its belly at the hero.
        var load = (
            raw with
            {
                Body = new(0, -0.34f, -0.24f),
                Hips = new(-32, 0, 0),
                Chest = new(-8, 0, 0),
                Head = new(10, 0, 0),
                ArmL = new(0, 0, -120, -20),
                ArmR = new(0, 0, 120, -20),
            }
        ).Fit(plan);
        // Afloat overwrites Body and Lean, so neither is set here. It puts the hips 0.75 high and
        // 0.1 ahead after a lean of 52 degrees. The legs must be hung by angles: a standing leg
        // aims at a point on the floor whatever the height of the body, and would stretch down to
        // it. Fit is left out because it would scale that height.
        var leap = (
            raw with
            {
                Hips = new(10, 0, 0),
                Chest = new(6, 0, 0),
                Head = new(-20, 0, 0),
                ArmL = new(50, 0, -80, -10),
                ArmR = new(50, 0, 80, -10),
                LegL = Leg.Hang(30, 40, -8, 40),
                LegR = Leg.Hang(40, 30, 8, 40),
            }
        ).Afloat(plan, new(52, 0, 0), 0.75f, 0.1f);
        // The legs are not set, so they come from raw as standing legs and the feet are on the
        // floor again after the hanging legs of the leap.
        var land = (
            raw with
            {
                Body = new(0, -0.2f, 0.05f),
                Hips = new(20, 0, 0),
                Chest = new(10, 0, 0),
                ArmL = new(-50, 0, -40, -10),
                ArmR = new(-50, 0, 40, -10),
            }
        ).Fit(plan);
        // The pot is in the air at frames 25 and 29, and the second key has already sunk by 0.1,
        // to hips at 0.65. The last argument grows from 0.02 to 1.6 between frames 19 and 33, then
        // holds while the pot gets up.
        yield return new Motion("201att2", 46)
            .At(0, stand)
            .At(12, load, Ease.Out)
            .At(19, load.Plus(new(0, -0.02f, -0.02f)), Ease.Out, 0.02f)
            .At(25, leap, Ease.Out, 0.9f)
            .At(29, leap.Plus(new(0, -0.1f, 0)), Ease.In, 1.35f)
            .At(33, land, Ease.In, 1.6f)
            .At(46, stand, Ease.Over, 1.6f);
        foreach (var motion in new CommonMotions("201", plan, stand, stiff: true).Reactions())
            yield return motion;
    }

    public static IEnumerable<Motion> Thrower()
    {
        var plan = Vessels.Tall;
        // The right arm is changed in raw, before Fit, so stand and what is built on it hold the
        // hand up with the elbow bent by 80. Arms are angles and Fit leaves them alone.
        Pose raw = Stand(0.04f) with { ArmR = new(-50, 10, 16, -80) },
            stand = raw.Fit(plan);
        yield return Breathe("202stand", 60, stand, 2);
        // This walk sways less than the common one, 6 instead of 9, and its arms are held higher
        // and more bent.
        yield return (Waddle(plan, 2.8f, 22) with { Waddle = 6, ArmBase = -30, Elbow = -60 }).Round("202walk");
        // The left foot is lifted by 0.16 and the body moves back over the right one, so that the
        // foot can step from 0.26 to 0.46 ahead in the throw. The chest's yaw of 34 undoes the
        // hips' -24 and leaves the trunk about 10 degrees to the right.
        var reach = (
            raw with
            {
                Body = new(0, -0.04f, -0.1f),
                Hips = new(-12, -24, 0),
                Chest = new(-14, 34, 0),
                Head = new(12, -10, 0),
                ArmR = new(-150, 0, 40, -70),
                ArmL = new(-50, -30, -12, -40),
                LegL = new(-0.06f, 0.16f, 0.26f, -10, -20),
                LegR = new(0.06f, 0, -0.2f, 70),
            }
        ).Fit(plan);
        // Hips and chest now both yaw by -30, so the trunk swings from about 10 to -60 degrees.
        // The head's 50 the other way keeps the face near the front.
        var fling = (
            raw with
            {
                Body = new(0, -0.1f, 0.2f),
                Hips = new(20, -30, -4),
                Chest = new(24, -30, 0),
                Head = new(-22, 50, 0),
                ArmR = new(-70, 40, 0, -4),
                ArmL = new(30, 0, -50, -50),
                LegL = new(-0.08f, 0, 0.46f, -6),
                LegR = new(0.06f, 0, -0.2f, 16, 40),
                FistR = 1.2f,
            }
        ).Fit(plan);
        // The trunk goes on bending and turning for seven frames after the throw, which is why
        // frame 29 adds to fling instead of repeating it. FistR is set after Plus because Plus
        // only changes the trunk.
        yield return new Motion("202throw", 44) { Lead = 1 }
            .At(0, stand)
            .At(14, reach, Ease.Both)
            .At(18, reach.Plus(new(0, 0, -0.02f), new(-3, 4, 0)), Ease.Out)
            .At(22, fling, Ease.Snap, 0.1f)
            .At(29, fling.Plus(new(0, -0.02f, 0.02f), chest: new(6, -6, 0)) with { FistR = 1 }, Ease.Out, 0.12f)
            .At(44, stand, Ease.Both, 0.12f);
        // Both elbows are bent by 110, which leaves the push almost the whole length of the arms
        // to cover.
        var draw = (
            raw with
            {
                Body = new(0, -0.08f, -0.1f),
                Hips = new(-8, 0, 0),
                ArmL = new(-40, 10, -20, -110),
                ArmR = new(-40, -10, 20, -110),
            }
        ).Fit(plan);
        // Only the left foot is given, and it steps from 0.08 to 0.36 ahead. The right one keeps
        // its place from raw, so it stays planted as the body moves forward.
        var push = (
            raw with
            {
                Body = new(0, -0.1f, 0.2f),
                Hips = new(18, 0, 0),
                Chest = new(12, 0, 0),
                Head = new(-20, 0, 0),
                ArmL = new(-94, 6, 0, -4),
                ArmR = new(-94, -6, 0, -4),
                LegL = new(-0.06f, 0, 0.36f, -6),
                FistL = 1.3f,
                FistR = 1.3f,
            }
        ).Fit(plan);
        // The same pose at frames 14 and 19 holds the arms out for five frames, with the fists
        // still at 1.3.
        yield return new Motion("202push", 30)
            .At(0, stand)
            .At(9, draw, Ease.Out)
            .At(14, push, Ease.Snap, 0.2f)
            .At(19, push, Ease.Out, 0.2f)
            .At(30, stand, Ease.Both, 0.2f);
        foreach (var motion in new CommonMotions("202", plan, stand, stiff: true).Reactions())
            yield return motion;
    }

    public static IEnumerable<Motion> Brute()
    {
        var plan = Vessels.Vat;
        // The feet stand 0.1 to each side here, against 0.06 by default, before the plan's scale.
        Pose raw = Stand(0.1f) with { ArmL = new(-14, 0, -24, -34), ArmR = new(-10, 0, 24, -38) },
            stand = raw.Fit(plan);
        yield return Breathe("203stand", 60, stand, 3);
        // The gait is kept in a variable because the loop below samples it with At and adds to the
        // head. The added pitch peaks where t * 2 - 0.1 is whole, at t = 0.05 and 0.55. The fourth
        // power makes each peak short: an eighth of a wave away, only a quarter of the 7 degrees
        // is left.
        var walk = Waddle(plan, 2.2f, 28) with { Waddle = 7, Bounce = 0.03f, ArmSwing = 16 };
        // The lid jumps each time a foot comes down.
        yield return Motion.Round(
            "203walk",
            28,
            t =>
                walk.At(t)
                    .Plus(
                        head: new(
                            7 * MathF.Pow(MathF.Max(0, MathF.Cos((t * 2 - 0.1f) * MathF.Tau)), 4),
                            0,
                            6 * MathF.Sin(t * MathF.Tau)
                        )
                    )
        );

        // Both arms are 8 degrees short of straight up and the trunk leans back. The body is at
        // 0.02 instead of -0.04, so the pot rises before it comes down.
        var high = (
            raw with
            {
                Body = new(0, 0.02f, -0.1f),
                Hips = new(-14, 0, 0),
                Chest = new(-10, 0, 0),
                Head = new(-16, 0, 0),
                ArmL = new(-172, 0, -24, -16),
                ArmR = new(-172, 0, 24, -16),
                LegL = new(-0.1f, 0, 0.2f, -10),
                LegR = new(0.12f, 0, -0.2f, 20, 20),
            }
        ).Fit(plan);
        // Hips and chest bend by 50 degrees together while the body sinks by 0.26. The last number
        // of each leg turns its knee outward by 10, to the leg's own side, as the legs fold.
        var slam = (
            raw with
            {
                Body = new(0, -0.26f, 0.2f),
                Hips = new(34, 0, 0),
                Chest = new(16, 0, 0),
                Head = new(14, 0, 0),
                ArmL = new(-78, 14, 0, -6),
                ArmR = new(-78, -14, 0, -6),
                LegL = new(-0.14f, 0, 0.34f, -10, 0, 10),
                LegR = new(0.16f, 0, -0.14f, 16, 24, 10),
                FistL = 1.4f,
                FistR = 1.4f,
            }
        ).Fit(plan);
        // After the slam the body rebounds by 0.04 and the head goes from 14 to -16, so the lid is
        // tossed as the pot hits. The fists stay large until the rebound is over and are back at 1
        // by frame 40.
        yield return new Motion("203slam", 56)
            .At(0, stand)
            .At(16, high, Ease.Both)
            .At(23, high.Plus(new(0, 0.01f, -0.02f), new(-4, 0, 0)), Ease.Both)
            .At(28, slam, Ease.In, 0.5f)
            .At(31, slam.Plus(new(0, 0.04f, 0), head: new(-30, 0, 0)), Ease.Out, 0.5f)
            .At(40, slam.Plus(head: new(-6, 0, 0)) with { FistL = 1, FistR = 1 }, Ease.Both, 0.5f)
            .At(56, stand, Ease.Both, 0.5f);

        // The charge is a shorter, faster gait that leans by 22 degrees with the arms held ahead.
        // It is sampled into keys below, not yielded as a loop.
        var ram = Waddle(plan, 3.6f, 16) with { Lean = 22, ArmSwing = 10, ArmBase = -70, Waddle = 4, Lift = 0.12f };
        var charge = new Motion("203charge", 60)
            .At(0, stand)
            .At(10, stand.Plus(new(0, -0.06f, -0.1f), new(-10, 0, 0)), Ease.Out)
            .At(18, stand.Plus(new(0, -0.1f, -0.12f), new(-14, 0, 0)), Ease.Both, -0.1f);
        // At changes the motion it is called on, so its result can be dropped here. The step cycle
        // lasts 16 frames and wraps: f = 30 gives phase 0.5, f = 38 gives 0 again, and f = 44 ends
        // at 0.375. The last argument grows evenly by 0.3 per key, from 0.3 to 3.6, so the pace
        // does not change within the run.
        for (int f = 22; f <= 44; f += 2)
            charge.At(f, ram.At((f - 22) / 16f % 1), Ease.Even, (f - 20) * 0.15f);
        // The run ends in the slam pose, raised by 0.1. Its fists are set to 1 because slam
        // carries 1.4.
        yield return charge
            .At(50, slam.Plus(new(0, 0.1f, 0)) with { FistL = 1, FistR = 1 }, Ease.Out, 4)
            .At(60, stand, Ease.Both, 4);
        foreach (var motion in new CommonMotions("203", plan, stand, stiff: true).Reactions())
            yield return motion;
    }

    public static IEnumerable<Motion> King()
    {
        var plan = Vessels.Dome;
        // The arms hang lower than in the common stand. They are set in raw, so a pose below that
        // names no arms would take them over.
        Pose raw = Stand(0.1f) with { ArmL = new(-10, 0, -20, -30), ArmR = new(-8, 0, 20, -32) },
            stand = raw.Fit(plan);
        yield return Breathe("209stand", 80, stand, 2);
        yield return (Waddle(plan, 2.4f, 36) with { Waddle = 5, Bounce = 0.035f, ArmSwing = 18, Lift = 0.14f }).Round(
            "209walk"
        );

        // At -190 the arm is 10 degrees past straight up, and a roll of 40 holds it out to the
        // side.
        var back = (
            raw with
            {
                Body = new(0, -0.06f, -0.1f),
                Hips = new(-14, 0, 0),
                Chest = new(-6, 0, 0),
                ArmR = new(-190, 0, 40, -4),
                ArmL = new(14, 0, -20, -30),
                FistR = 1.35f,
                LegL = new(-0.1f, 0, 0.2f, -6),
                LegR = new(0.14f, 0, -0.2f, 40),
            }
        ).Fit(plan);
        // Hips and chest yaw by -42 together, so the blow crosses the body while the left foot
        // steps from 0.2 to 0.32 ahead.
        var swing = (
            raw with
            {
                Body = new(0, -0.14f, 0.14f),
                Hips = new(14, -26, 0),
                Chest = new(10, -16, 0),
                ArmR = new(-88, 34, 6, -6),
                ArmL = new(30, 0, -30, -30),
                LegL = new(-0.14f, 0, 0.32f, -12),
                LegR = new(0.12f, 0, -0.16f, 10, 24),
                FistR = 1.35f,
            }
        ).Fit(plan);
        // The hips turn on from -26 to -34 after the hit while the fist shrinks, so the weight of
        // the arm seems to carry through.
        yield return new Motion("209swing", 48) { Lead = 1.4f }
            .At(0, stand)
            .At(14, back, Ease.Both)
            .At(20, back.Plus(hips: new(-4, 0, 0)), Ease.Both)
            .At(24, swing, Ease.Snap, 0.4f)
            .At(33, swing.Plus(hips: new(2, -8, 0)) with { FistR = 1 }, Ease.Out, 0.45f)
            .At(48, stand, Ease.Both, 0.45f);

        // The body shifts 0.12 to the right, and the negative roll leans it the same way, over the
        // right foot, which stays on the floor. That frees the left foot to rise by 0.5.
        var rear = (
            raw with
            {
                Body = new(0.12f, 0.04f, -0.06f),
                Hips = new(-12, 0, -14),
                Chest = new(-6, 0, -6),
                ArmL = new(-30, 0, -84, -20),
                ArmR = new(-30, 0, 84, -20),
                LegL = new(-0.1f, 0.5f, 0.3f, -10, -10),
                LegR = new(0.12f, 0, -0.05f, 20),
            }
        ).Fit(plan);
        // The left foot returns to height 0 as the body drops by 0.28 from rear, so foot and
        // weight come down together.
        var stomp = (
            raw with
            {
                Body = new(0, -0.24f, 0.1f),
                Hips = new(20, 0, 4),
                Chest = new(10, 0, 0),
                ArmL = new(-30, 0, -40, -20),
                ArmR = new(-30, 0, 40, -20),
                LegL = new(-0.14f, 0, 0.34f, -14, 0, 14),
                LegR = new(0.16f, 0, -0.16f, 20, 14, 14),
            }
        ).Fit(plan);
        // The body bounces up by 0.06 at frame 36 and settles back into the same pose at 44. Only
        // the trunk moves in this, and the solver bends the legs so that the feet stay down.
        yield return new Motion("209stomp", 60)
            .At(0, stand)
            .At(20, rear, Ease.Both)
            .At(27, rear.Plus(new(0, 0.03f, 0)), Ease.Both)
            .At(32, stomp, Ease.In, 0.3f)
            .At(36, stomp.Plus(new(0, 0.06f, 0)), Ease.Out, 0.3f)
            .At(44, stomp, Ease.Both, 0.3f)
            .At(60, stand, Ease.Both, 0.3f);

        // This breath in, leaning back with the arms spread, also opens the roar and the death.
        var gulp = (
            raw with
            {
                Body = new(0, -0.04f, -0.14f),
                Hips = new(-18, 0, 0),
                Chest = new(-14, 0, 0),
                Head = new(-10, 0, 0),
                ArmL = new(20, 0, -60, -30),
                ArmR = new(20, 0, 60, -30),
            }
        ).Fit(plan);
        // The hips have no yaw here, so the fan and the roar can add their own to either side
        // evenly.
        var blow = (
            raw with
            {
                Body = new(0, -0.14f, 0.16f),
                Hips = new(20, 0, 0),
                Chest = new(14, 0, 0),
                Head = new(10, 0, 0),
                ArmL = new(-10, 0, -80, -10),
                ArmR = new(-10, 0, 80, -10),
                LegL = new(-0.14f, 0, 0.3f, -10),
                LegR = new(0.14f, 0, -0.2f, 20),
            }
        ).Fit(plan);
        // The hips sweep from -22 to 22 degrees, left to right, in the 18 frames between 30 and
        // 48, while the feet stay where blow has them.
        yield return new Motion("209fan", 64)
            .At(0, stand)
            .At(18, gulp, Ease.Both)
            .At(25, gulp.Plus(hips: new(-4, 0, 0)), Ease.Both)
            .At(30, blow.Plus(hips: new(0, -22, 0)), Ease.Snap)
            .At(48, blow.Plus(hips: new(0, 22, 0)), Ease.Both)
            .At(64, stand, Ease.Both);

        var roar = new Motion("209roar", 70)
            .At(0, stand.Plus(new(0, -0.2f, 0)))
            .At(16, gulp, Ease.Both)
            .At(22, blow, Ease.Snap);
        // The step of 3 is odd, so f is odd and even by turns: 25, 28, 31 and on to 52. That
        // parity throws the body and the roll from side to side. With an even step each key would
        // lean the same way and the shake would be gone. The head tips by 10 on odd frames and by
        // 0 on even ones.
        for (int f = 25; f <= 52; f += 3)
            roar.At(
                f,
                blow.Plus(
                    new(f % 2 == 0 ? 0.03f : -0.03f, 0.02f, 0),
                    new(0, 0, f % 2 == 0 ? 3 : -3),
                    head: new(f % 2 * 10, 0, 0)
                ),
                Ease.Both
            );
        yield return roar.At(70, stand, Ease.Both);

        // The kiln sways, then comes down.
        var slump = (
            raw with
            {
                Body = new(0, -0.3f, 0),
                Hips = new(10, 0, 10),
                Chest = new(12, 0, 6),
                Head = new(10, 0, 0),
                ArmL = new(10, 0, -8, -6),
                ArmR = new(10, 0, 8, -6),
            }
        ).Fit(plan);
        // The body shifts right and leans right, then does the same to the left, before it falls.
        // The last two keys both add to slump, not to each other, so the hips end at a pitch of 30
        // and a roll of 18. The motion ends there and does not return to stand.
        yield return new Motion("209die", 90)
            .At(0, stand)
            .At(8, gulp, Ease.Snap)
            .At(20, stand.Plus(new(0.1f, 0, 0), new(0, 0, -12)), Ease.Both)
            .At(32, stand.Plus(new(-0.1f, 0, 0), new(0, 0, 12)), Ease.Both)
            .At(48, slump, Ease.In)
            .At(52, slump.Plus(new(0, 0.03f, 0)), Ease.Out)
            .At(64, slump.Plus(new(0, -0.02f, 0), new(16, 0, 6)), Ease.Both)
            .At(90, slump.Plus(new(0, -0.04f, 0), new(20, 0, 8)), Ease.Both);
        // The king has his own death above, so a common motion of that name is left out and the
        // name is not yielded twice.
        foreach (var motion in new CommonMotions("209", plan, stand).Reactions())
            if (motion.Name != "209die")
                yield return motion;
    }
}
