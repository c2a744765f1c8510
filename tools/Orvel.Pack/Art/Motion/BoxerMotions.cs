/*
 * Builds the clips whose names begin with 105, mainly from fixed poses that give angles and
 * offsets for the parts of the body. All sets these poses as keys on the frames of a Motion, with
 * an ease for the way to each, and yields the finished clips one by one. The standing loop is
 * computed from a time t instead, and the two running loops from a Gait. Many poses are copies of
 * Guard with some parts replaced, so a change to Guard reaches them too. Static fields are set in
 * the order they are written, so Guard must stay above its copies and squat above gather.
 */
namespace Orvel.Packing;

/// <summary>How Flint moves: low, round, always on his toes; every blow starts in the hips.</summary>
static class BoxerMotions
{
    /// <summary>
    /// Only the gaits in All read it; the poses below are used as written, without being fitted to
    /// a body.
    /// </summary>
    static readonly BodyPlan body = Flint.Body;

    /// <summary>
    /// The blows come back to this pose, and CarrierMotions ends its throw in it. The standing loop
    /// repeats the arm numbers by hand, so a change to ArmL or ArmR must be made there as well.
    /// </summary>
    public static readonly Pose Guard = new()
    {
        Body = new(0, -0.09f, 0),
        Hips = new(6, 26, 0),
        Spine = new(8, -4, 0),
        Chest = new(6, -4, 0),
        Head = new(-19, -16, 0),
        ArmL = new(-58, 14, -14, -84),
        ArmR = new(-30, -6, 22, -112),
        LegL = new(-0.05f, 0, 0.24f, 8, 0, 12),
        LegR = new(0.06f, 0, -0.24f, 52, 14, 12),
    };

    // The left hand shoots out over a long step.
    static readonly Pose jabBack = Guard with
    {
        Body = new(0, -0.15f, -0.08f),
        Hips = new(4, 40, 0),
        Spine = new(4, 10, 0),
        Chest = new(0, 14, 4),
        Head = new(-8, -52, 0),
        ArmL = new(-20, -10, -30, -125),
        ArmR = new(-40, -10, 16, -115),
        LegL = new(-0.04f, 0.05f, 0.2f, 0, -10, 10),
        LegR = new(0.08f, 0, -0.3f, 60, 8, 14),
    };
    /// <summary>
    /// Hips, Spine and Chest turn by 52 + 8 + 12 = 72 degrees and the head by -68, so the face
    /// stays to the front while the trunk goes into the blow. Keep that balance when changing a
    /// turn. FistL grows to 1.35 here, and the keys that follow bring it down again.
    /// </summary>
    static readonly Pose jab = Guard with
    {
        Body = new(0, -0.2f, 0.2f),
        Hips = new(12, 52, 0),
        Spine = new(10, 8, 0),
        Chest = new(4, 12, -6),
        Head = new(-16, -68, 0),
        ArmL = new(-98, -66, 0, -2),
        ArmR = new(-18, -20, 26, -125),
        FistL = 1.35f,
        LegL = new(-0.04f, 0, 0.58f, 0, 0, 8),
        LegR = new(0.08f, 0, -0.34f, 64, 34, 6),
    };

    // The right hand comes from behind with the whole hip.
    static readonly Pose crossBack = Guard with
    {
        Body = new(0, -0.16f, 0.02f),
        Hips = new(8, 56, 0),
        Spine = new(6, 16, 0),
        Chest = new(4, 20, 0),
        Head = new(-12, -76, 0),
        ArmL = new(-72, -50, -8, -60),
        ArmR = new(10, -10, 34, -128),
        LegL = new(-0.06f, 0, 0.4f, 0, 0, 8),
        LegR = new(0.08f, 0, -0.3f, 62, 10, 16),
    };
    /// <summary>
    /// The hips go from 56 in crossBack to -24, a swing of 80 degrees, and the head from -76 to 36
    /// against it.
    /// </summary>
    static readonly Pose cross = Guard with
    {
        Body = new(0.02f, -0.2f, 0.26f),
        Hips = new(14, -24, 0),
        Spine = new(10, -10, 0),
        Chest = new(6, -12, 4),
        Head = new(-20, 36, 0),
        ArmL = new(-20, 20, -22, -128),
        ArmR = new(-98, 48, 0, -2),
        FistR = 1.4f,
        LegL = new(-0.08f, 0, 0.52f, -10, 0, 10),
        LegR = new(0.04f, 0, -0.2f, 10, 46, 0),
    };

    // He ducks almost to the ground, then strikes upward with his whole body.
    static readonly Pose upperBack = Guard with
    {
        Body = new(0, -0.36f, 0.04f),
        Hips = new(26, 44, 0),
        Spine = new(16, 12, 0),
        Chest = new(12, 16, -8),
        Head = new(-34, -58, 0),
        ArmL = new(-66, -30, -8, -80),
        ArmR = new(26, 0, 26, -84),
        LegL = new(-0.1f, 0, 0.34f, -6, 0, 22),
        LegR = new(0.1f, 0, -0.26f, 50, 30, 22),
    };
    /// <summary>
    /// Starts from an empty pose and sets no Body, so the keys in 105att3 each give the height
    /// themselves.
    /// </summary>
    static readonly Pose upper = new Pose
    {
        Hips = new(-6, -46, 0),
        Spine = new(-12, -14, 0),
        Chest = new(-14, -20, 6),
        Head = new(-16, 50, 0),
        ArmL = new(-10, 10, -34, -110),
        ArmR = new(-172, 30, 6, -14),
        FistR = 1.45f,
        LegL = Leg.Hang(-64, 96, -4, 20),
        LegR = Leg.Hang(14, 20, 6, 50),
    };

    // A kick with a turn of the whole body.
    static readonly Pose spinLoad = Guard with
    {
        Body = new(0, -0.2f, 0.05f),
        Hips = new(8, 70, 0),
        Spine = new(6, 20, 0),
        Chest = new(4, 26, 0),
        Head = new(-8, -60, 0),
        ArmL = new(-60, -30, -30, -70),
        ArmR = new(-10, -20, 40, -90),
    };
    /// <summary>
    /// The kicking leg is Free and posed by thigh, knee and pitch; the left leg keeps the form used
    /// in the standing poses.
    /// </summary>
    static readonly Pose spinKick = new Pose
    {
        Body = new(0, -0.03f, 0.1f),
        Hips = new(-6, -76, 26),
        Spine = new(0, 18, -10),
        Chest = new(6, 24, -14),
        Head = new(0, 44, -6),
        ArmL = new(-30, 0, -56, -50),
        ArmR = new(10, 10, 50, -60),
        LegL = new(0.06f, 0, 0.1f, -60, 8),
        LegR = new()
        {
            Free = true,
            Thigh = new(-20, 0, 88),
            Knee = 4,
            Pitch = 24,
        },
    };

    /// <summary>
    /// Serves as the crouch before a jump in 105sk2 and 105win and as the landing in 105att3;
    /// gather is a copy of it. Where less depth is wanted, the clip replaces Body.
    /// </summary>
    static readonly Pose squat = new Pose
    {
        Body = new(0, -0.34f, 0),
        Hips = new(30, 0, 0),
        Spine = new(14, 0, 0),
        Chest = new(10, 0, 0),
        Head = new(-34, 0, 0),
        ArmL = new(20, 0, -24, -70),
        ArmR = new(20, 0, 24, -70),
        LegL = new(-0.12f, 0, 0.04f, -16, 0, 26),
        LegR = new(0.12f, 0, 0.04f, 16, 0, 26),
    };
    /// <summary>
    /// The height of 0.55 counts in 105sk2 only; 105ult puts its own Body in.
    /// </summary>
    static readonly Pose leap = new Pose
    {
        Body = new(0, 0.55f, 0.1f),
        Hips = new(-8, 0, 0),
        Spine = new(-14, 0, 0),
        Chest = new(-18, 0, 0),
        Head = new(10, 0, 0),
        ArmL = new(-168, -10, -10, -50),
        ArmR = new(-168, 10, 10, -50),
        FistL = 1.2f,
        FistR = 1.2f,
        LegL = Leg.Hang(-50, 105, -10, 30),
        LegR = Leg.Hang(-30, 110, 10, 30),
    };
    /// <summary>
    /// Both clips that use it set the fists back from 1.5 to 1 in a later key, before the guard.
    /// </summary>
    static readonly Pose slam = new Pose
    {
        Body = new(0, -0.4f, 0.1f),
        Hips = new(52, 0, 0),
        Spine = new(22, 0, 0),
        Chest = new(16, 0, 0),
        Head = new(-50, 0, 0),
        ArmL = new(-76, 8, -4, -8),
        ArmR = new(-76, -8, 4, -8),
        FistL = 1.5f,
        FistR = 1.5f,
        LegL = new(-0.16f, 0, 0.24f, -16, 0, 30),
        LegR = new(0.16f, 0, -0.2f, 20, 30, 30),
    };

    static readonly Pose open = new Pose
    {
        Body = new(0, -0.06f, 0),
        Hips = new(-6, 0, 0),
        Spine = new(-10, 0, 0),
        Chest = new(-16, 0, 0),
        Head = new(-14, 0, 0),
        ArmL = new(-30, -20, -96, -14),
        ArmR = new(-30, 20, 96, -14),
        FistL = 1.3f,
        FistR = 1.3f,
        LegL = new(-0.18f, 0, 0.06f, -20, 0, 14),
        LegR = new(0.18f, 0, 0.02f, 20, 0, 14),
    };
    /// <summary>
    /// Legs, hips and height stay those of squat; only the arms and the chest differ.
    /// </summary>
    static readonly Pose gather = squat with
    {
        ArmL = new(-64, 40, 0, -100),
        ArmR = new(-64, -40, 0, -100),
        Chest = new(20, 0, 0),
    };

    /// <summary>
    /// Runs lazily: a clip is built when the caller asks for the next one, and a second enumeration
    /// builds them all anew.
    /// </summary>
    public static IEnumerable<Motion> All()
    {
        yield return Motion.Round(
            "105stand",
            60,
            t =>
            {
                // The three waves repeat when t grows by 1, so the loop closes. b runs 0.9 radians
                // behind a, about a seventh of the cycle, so the upper body trails the hips.
                // bounce has double the rate: two hops to one sway.
                float a = MathF.Sin(t * MathF.Tau),
                    b = MathF.Sin(t * MathF.Tau - 0.9f),
                    bounce = MathF.Sin(t * MathF.Tau * 2);
                // Plus adds offsets to the guard, but the arms are then set whole, which is why
                // the guard's numbers appear again. At b = 1 the left arm is -48, 14, -19, -94.
                return Guard.Plus(
                    new(0.03f * a, 0.035f * bounce, 0),
                    new(0, 5 * a, 0),
                    new(3 * b, 0, 0),
                    new(3 * b, 5 * b, 0),
                    new(-4 * b, -7 * a, 0)
                ) with
                {
                    ArmL = new(-58 + 10 * b, 14, -14 - 5 * b, -84 - 10 * b),
                    ArmR = new(-30 + 10 * b, -6, 22 + 5 * b, -112 - 10 * b),
                };
            }
        );
        var run = new Gait(body, 6, 28)
        {
            Stance = 0.32f,
            Lift = 0.16f,
            Kick = 0.3f,
            Drop = 0.05f,
            Bounce = 0.045f,
            HipYaw = 14,
            Waddle = 4,
            Lean = 13,
            ChestYaw = 22,
            Narrow = 0.06f,
            ArmSwing = 58,
            ArmBase = 6,
            Elbow = -88,
            ArmsOut = 14,
        };
        yield return run.Round("105run", new(0, 2, -30));
        // The copy keeps what it does not list, such as Lift, Bounce and HipYaw, so tuning those
        // in run changes the jog too.
        yield return (
            run with
            {
                Speed = 4.5f,
                Frames = 30,
                Stance = 0.36f,
                Kick = 0.22f,
                Lean = 9,
                ArmSwing = 46,
            }
        ).Round("105jog", new(0, 2, -24));

        // Drawn back at 4, struck at 8, carried on a little until 13 so that the blow does not
        // stop dead, then home. The keyed clips here begin at frame 0 and end with a key at their
        // own length, 24 in this case. The last argument holds 0.34 to the end.
        yield return new Motion("105att1", 24) { Lead = 1 }
            .At(0, Guard)
            .At(4, jabBack, Ease.Out)
            .At(8, jab, Ease.Snap, 0.3f)
            .At(13, jab.Plus(new(0, -0.01f, 0.02f), chest: new(2, 2, 0)) with { FistL = 1.1f }, Ease.Out, 0.34f)
            .At(24, Guard, Ease.Both, 0.34f);
        // Starts in the jab of 105att1 with the fist back at 1, not in the guard, so that the
        // second blow can follow from the first.
        yield return new Motion("105att2", 24) { Lead = 1.2f }
            .At(0, jab with { FistL = 1 })
            .At(5, crossBack, Ease.Both, 0.06f)
            .At(9, cross, Ease.Snap, 0.4f)
            .At(14, cross.Plus(new(0, -0.01f, 0.02f), chest: new(2, -3, 0)) with { FistR = 1.1f }, Ease.Out, 0.44f)
            .At(24, Guard, Ease.Both, 0.44f);
        // Starts in the cross of 105att2 in the same way. The rise is in the Body values, 0.3 and
        // then 0.38, and the squat at 26 catches the landing at -0.24 instead of its own -0.34.
        yield return new Motion("105att3", 34) { Lead = 1 }
            .At(0, cross with { FistR = 1 })
            .At(8, upperBack, Ease.Both, 0.12f)
            .At(10, upperBack.Plus(new(0, -0.02f, 0)), Ease.Out, 0.12f)
            .At(14, upper with { Body = new(0, 0.3f, 0.12f) }, Ease.Snap, 0.4f)
            .At(20, upper with { Body = new(0, 0.38f, 0.14f), FistR = 1.15f }, Ease.Out, 0.45f)
            .At(26, squat with { Body = new(0, -0.24f, 0.05f) }, Ease.In, 0.5f)
            .At(34, Guard, Ease.Both, 0.5f);

        // The hips wind up to 70, then 78, and snap to -76 within four frames, a turn of 154
        // degrees; the key at 21 takes them on to -90. The mirrored guard at 30 is a stop on the
        // way back to the guard.
        yield return new Motion("105sk1", 40)
            .At(0, Guard)
            .At(8, spinLoad, Ease.Both, 0.1f)
            .At(11, spinLoad.Plus(new(0, -0.03f, 0), new(0, 8, 0)), Ease.Out, 0.15f)
            .At(15, spinKick, Ease.Snap, 0.7f)
            .At(21, spinKick.Plus(new(0, 0.01f, 0), new(0, -14, 2)), Ease.Out, 0.9f)
            .At(30, Guard.Mirror().Plus(new(0, -0.1f, 0)), Ease.Both, 0.95f)
            .At(40, Guard, Ease.Both, 0.95f);
        // After the slam he springs up by 0.05 and settles at 0.02, so the impact is seen before
        // he rises.
        yield return new Motion("105sk2", 50)
            .At(0, Guard)
            .At(8, squat, Ease.Out)
            .At(18, leap, Ease.Out, 0.8f)
            .At(22, leap.Plus(new(0, 0.03f, 0), spine: new(-6, 0, 0)), Ease.Out, 0.95f)
            .At(26, slam, Ease.In, 1.2f)
            .At(29, slam.Plus(new(0, 0.05f, 0)), Ease.Out, 1.2f)
            .At(38, slam.Plus(new(0, 0.02f, 0)) with { FistL = 1, FistR = 1 }, Ease.Both, 1.2f)
            .At(50, Guard, Ease.Both, 1.2f);
        // Kept in a variable because a loop supplies the middle keys. The loop drops what At
        // returns, so it relies on At adding the key to this same Motion.
        var flurry = new Motion("105sk3", 44) { Lead = 0.5f }
            .At(0, Guard)
            .At(4, crossBack, Ease.Out);
        // Gives cross, jab, cross, jab, cross at frames 8, 13, 18, 23 and 28, with the last
        // argument rising from 0.15 to 0.55. For the jabs i % 2 is 1, which lifts them by 0.03 and
        // bends the chest by -6. A sixth round would fall on frame 33, past the next key at 32.
        for (int i = 0; i < 5; i++)
            flurry.At(
                8 + i * 5,
                (i % 2 == 0 ? cross : jab).Plus(new(0, 0.03f * (i % 2), -0.08f), chest: new(i % 2 * -6, 0, 0)),
                Ease.Snap,
                0.15f + i * 0.1f
            );
        // The closing cross is the strongest: FistR is 1.6 instead of 1.4, and the last argument
        // jumps from 0.6 to 1 in three frames.
        yield return flurry
            .At(32, upperBack.Plus(new(0, 0.1f, 0)), Ease.Both, 0.6f)
            .At(35, cross.Plus(new(0, -0.03f, 0.1f)) with { FistR = 1.6f }, Ease.Snap, 1)
            .At(44, Guard, Ease.Both, 1);

        // He gathers until 26, throws his arms open at 30, then leaps and slams. The keys at 34
        // and 44 shift the open pose slightly so that he does not freeze. The last argument is
        // left out until the leap at 52.
        yield return new Motion("105ult", 90)
            .At(0, Guard)
            .At(12, gather, Ease.Both)
            .At(
                26,
                gather.Plus(new(0, -0.06f, 0), chest: new(8, 0, 0), head: new(10, 0, 0)) with
                {
                    FistL = 1.2f,
                    FistR = 1.2f,
                },
                Ease.Both
            )
            .At(30, open, Ease.Snap)
            .At(34, open.Plus(new(0, 0.06f, 0), chest: new(-6, 0, 0)), Ease.Out)
            .At(44, open.Plus(new(0, 0.03f, 0), chest: new(-3, 0, 0), head: new(-8, 0, 0)), Ease.Both)
            .At(52, leap with { Body = new(0, 0.7f, 0.1f) }, Ease.Out, 0.5f)
            .At(58, leap with { Body = new(0, 0.75f, 0.1f) }, Ease.Out, 0.7f)
            .At(62, slam, Ease.In, 1.1f)
            .At(65, slam.Plus(new(0, 0.06f, 0)), Ease.Out, 1.1f)
            .At(76, slam.Plus(new(0, 0.03f, 0)) with { FistL = 1, FistR = 1 }, Ease.Both, 1.1f)
            .At(90, Guard, Ease.Both, 1.1f);

        var proud = new Pose
        {
            Hips = new(0, 14, 0),
            Spine = new(-4, 0, 0),
            Chest = new(-8, 4, 0),
            Head = new(-4, -14, 4),
            ArmL = new(14, 30, -38, -100),
            ArmR = new(-176, 0, 8, -8),
            LegL = new(-0.06f, 0, 0.06f, -10),
            LegR = new(0.08f, 0, -0.06f, 30),
        };
        // Ends in proud and not in the guard. proud has no Body of its own, so the hop of 0.12 and
        // the dip of -0.07 count from the default height.
        yield return new Motion("105win", 80)
            .At(0, Guard)
            .At(14, squat with { Body = new(0, -0.2f, 0) }, Ease.Both)
            .At(20, proud.Plus(new(0, 0.12f, 0)) with { FistR = 1.3f }, Ease.Snap)
            .At(27, proud.Plus(new(0, -0.07f, 0)), Ease.In)
            .At(36, proud, Ease.Over)
            .At(60, proud.Plus(chest: new(-3, 0, 0)), Ease.Both)
            .At(80, proud, Ease.Both);
    }
}
