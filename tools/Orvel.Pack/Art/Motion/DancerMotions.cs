/*
 * Builds the 106 clips from key poses and from loops that compute keys, and takes dodge, hits and
 * death from CommonMotions. Turns are made by Spun, which adds degrees to Lean; within a clip the
 * angle keeps adding up, and the closing key holds the full sum. Several poses are copies:
 * cutBack, cut, cutBackhand and dip of Guard, returnBack of cut, both throws of aloft. Static
 * fields are set in written order, so a source must stand above its copies.
 */
namespace Orvel.Packing;

/// <summary>How Kite moves: on her toes, in turns, the fans drawing long arcs.</summary>
static class DancerMotions
{
    /// <summary>
    /// Goes to the Gait and to CommonMotions; the poses below are used as written.
    /// </summary>
    static readonly BodyPlan body = Kite.Body;

    /// <summary>
    /// CommonMotions gets it too, so the dodge and the hits start and end in it. The standing loop
    /// repeats its arm numbers, which must be changed together with these.
    /// </summary>
    public static readonly Pose Guard = new()
    {
        Body = new(0, -0.05f, 0),
        Hips = new(2, 42, 0),
        Spine = new(2, -8, 0),
        Chest = new(-2, -12, 0),
        Head = new(-4, -20, 3),
        ArmL = new(-70, -6, -10, -28),
        ArmR = new(24, 10, 46, -64),
        LegL = new(-0.02f, 0, 0.24f, -6, 0, 4),
        LegR = new(0.05f, 0, -0.2f, 66, 0, 10),
    };

    // The right fan cuts across, from the hip to the far shoulder.
    static readonly Pose cutBack = Guard with
    {
        Body = new(0, -0.1f, -0.04f),
        Hips = new(6, 62, 0),
        Spine = new(4, 14, 0),
        Chest = new(2, 20, 0),
        Head = new(-6, -80, 0),
        ArmL = new(-60, -50, -20, -50),
        ArmR = new(40, -10, 62, -30),
        LegR = new(0.06f, 0, -0.28f, 66, 0, 12),
    };
    /// <summary>
    /// The hips swing from 62 in cutBack to -30, 92 degrees in all, and the head turns from -80 to
    /// 58 against them. The longer form of ArmR also gives the hand a turn of its own.
    /// </summary>
    static readonly Pose cut = Guard with
    {
        Body = new(0, -0.13f, 0.2f),
        Hips = new(8, -30, 0),
        Spine = new(6, -16, 0),
        Chest = new(4, -22, 6),
        Head = new(-12, 58, 0),
        ArmL = new(14, 0, -58, -40),
        ArmR = new(new(-94, 40, 0), -4, new(0, 0, -20)),
        FistR = 1.25f,
        LegL = new(-0.04f, 0, 0.54f, 0, 0, 6),
        LegR = new(0.05f, 0, -0.28f, 30, 44, 0),
    };

    // The left fan comes back with the turn of the hips.
    static readonly Pose returnBack = cut with
    {
        Body = new(0, -0.12f, 0.12f),
        Hips = new(8, -52, 0),
        ArmL = new(-50, 60, 20, -70),
        ArmR = new(-60, 50, 0, -40),
        FistR = 1,
    };
    /// <summary>
    /// The opposite swing: the hips go from -52 in returnBack to 50, and now the left arm cuts.
    /// </summary>
    static readonly Pose cutBackhand = Guard with
    {
        Body = new(0, -0.11f, 0.24f),
        Hips = new(6, 50, 0),
        Spine = new(4, 12, 0),
        Chest = new(2, 18, -8),
        Head = new(-10, -70, 0),
        ArmL = new(new(-92, -50, -6), -4, new(0, 0, 20)),
        ArmR = new(10, 10, 70, -30),
        FistL = 1.25f,
        LegL = new(-0.05f, 0, 0.5f, 0, 0, 6),
        LegR = new(0.05f, 0, -0.26f, 60, 36, 4),
    };

    // Both fans open upward while she leaps off one leg.
    static readonly Pose dip = Guard with
    {
        Body = new(0, -0.34f, 0.04f),
        Hips = new(24, 0, 0),
        Spine = new(14, 0, 0),
        Chest = new(10, 0, 0),
        Head = new(-34, 0, 0),
        ArmL = new(34, 0, -34, -20),
        ArmR = new(34, 0, 34, -20),
        LegL = new(-0.08f, 0, 0.22f, -8, 0, 16),
        LegR = new(0.1f, 0, -0.26f, 24, 34, 14),
    };
    /// <summary>
    /// Sets no Body; 106att3 and 106ult give it a height at each use.
    /// </summary>
    static readonly Pose bloom = new()
    {
        Hips = new(-8, 0, 0),
        Spine = new(-14, 0, 0),
        Chest = new(-18, 0, 0),
        Head = new(-6, 0, 0),
        ArmL = new(-166, 0, -26, -4),
        ArmR = new(-166, 0, 26, -4),
        FistL = 1.3f,
        FistR = 1.3f,
        LegL = Leg.Hang(-70, 96, -4, 40),
        LegR = Leg.Hang(22, 12, 4, 60),
    };

    // A swallow: almost flat over the ground, fans swept back like wings.
    static readonly Pose swallow = new()
    {
        Hips = new(46, 0, 0),
        Spine = new(14, 0, 0),
        Chest = new(10, 0, 0),
        Head = new(-56, 0, 0),
        ArmL = new(40, 0, -64, -4),
        ArmR = new(40, 0, 64, -4),
        FistL = 1.2f,
        FistR = 1.2f,
        LegL = Leg.Hang(-50, 70, -2, 40),
        LegR = Leg.Hang(34, 8, 2, 60),
        Body = new(0, -0.1f, 0.1f),
    };

    /// <summary>
    /// She stands on the right leg with the left one drawn up. 106ult uses the same pose in the air
    /// and therefore replaces the right leg by a hanging one.
    /// </summary>
    static readonly Pose wheel = new()
    {
        Body = new(0, -0.02f, 0),
        Spine = new(-2, 0, 0),
        Chest = new(-4, 0, 8),
        Head = new(0, 0, -6),
        ArmL = new(-20, 0, -86, -4),
        ArmR = new(-20, 0, 92, -4),
        FistL = 1.35f,
        FistR = 1.35f,
        LegL = Leg.Hang(-64, 100, -10, 40),
        LegR = new(-0.08f, 0, 0, 0, 38, 0),
    };
    /// <summary>
    /// The legs here are also those of both throws, which replace only the upper body and the hips.
    /// </summary>
    static readonly Pose aloft = new()
    {
        Hips = new(14, 0, 0),
        Spine = new(8, 0, 0),
        Chest = new(6, 0, 0),
        Head = new(-16, 0, 0),
        ArmL = new(-150, 0, -40, -30),
        ArmR = new(-30, 0, 60, -60),
        LegL = Leg.Hang(-60, 90, -6, 40),
        LegR = Leg.Hang(-10, 60, 6, 50),
    };
    /// <summary>
    /// throwRight and throwLeft mirror each other: hips -40 and 40, throwing arm -70, 30 and -70,
    /// -30. Change them as a pair, or the throws in 106sk3 will look uneven.
    /// </summary>
    static readonly Pose throwRight = aloft with
    {
        Hips = new(20, -40, 0),
        Chest = new(14, -20, 0),
        Head = new(-24, 50, 0),
        ArmR = new(-70, 30, 0, -4),
        ArmL = new(20, 0, -60, -50),
        FistR = 1.4f,
    };
    static readonly Pose throwLeft = aloft with
    {
        Hips = new(20, 40, 0),
        Chest = new(14, 20, 0),
        Head = new(-24, -50, 0),
        ArmL = new(-70, -30, 0, -4),
        ArmR = new(20, 0, 60, -50),
        FistL = 1.4f,
    };

    /// <summary>The pose turned about the upright axis, by more than a full round if need be.</summary>
    static Pose Spun(Pose pose, float degrees) => pose with { Lean = pose.Lean + new Vector3(0, degrees, 0) };

    public static IEnumerable<Motion> All()
    {
        yield return Motion.Round(
            "106stand",
            60,
            t =>
            {
                // The waves follow each other 0.8 radians apart: a leads in the hips, b comes
                // after in the trunk, and c last in the bend of the arms, so the movement runs
                // outward to the fans.
                float a = MathF.Sin(t * MathF.Tau),
                    b = MathF.Sin(t * MathF.Tau - 0.8f),
                    c = MathF.Sin(t * MathF.Tau - 1.6f);
                // The arms are set whole after Plus, hence the guard's numbers here. At c = 1 the
                // last number of the left arm goes from -28 to -48.
                return Guard.Plus(
                    new(0.035f * a, 0.02f * b, 0),
                    new(0, 5 * a, 3.5f * a),
                    new(3.5f * b, 0, -3.5f * a),
                    new(3.5f * b, 5 * b, 0),
                    new(-5 * b, -5 * a, 5 * b)
                ) with
                {
                    ArmL = new(-70 + 12 * b, -6, -10, -28 - 20 * c),
                    ArmR = new(24 + 10 * c, 10, 46 + 10 * b, -64 - 14 * c),
                };
            }
        );
        // ArmBase and ArmsOut hold the arms back and away from her, and an ArmSwing of only 12
        // hardly moves them, so the fans trail instead of pumping.
        var run = new Gait(body, 6.6f, 24)
        {
            Stance = 0.3f,
            Lift = 0.14f,
            Kick = 0.34f,
            Drop = 0.03f,
            Bounce = 0.05f,
            HipYaw = 12,
            Waddle = 3,
            Lean = 18,
            ChestYaw = 14,
            Narrow = 0.07f,
            ArmSwing = 12,
            ArmBase = 44,
            Elbow = -14,
            ArmsOut = 34,
        };
        yield return run.Round("106run", new(0, 3, -34));
        yield return (run with { Speed = 4.8f, Frames = 26, Stance = 0.34f, Kick = 0.26f, Lean = 12 }).Round(
            "106jog",
            new(0, 3, -26)
        );

        // The cut lands at 7. The key at 11 turns the chest on from -22 to -30, in the direction
        // of the blow, so that the fan runs out instead of stopping.
        yield return new Motion("106att1", 20) { Lead = 0.9f }
            .At(0, Guard)
            .At(4, cutBack, Ease.Out)
            .At(7, cut, Ease.Snap, 0.34f)
            .At(11, cut.Plus(new(0, -0.01f, 0.02f), chest: new(2, -8, 0)) with { FistR = 1.1f }, Ease.Out, 0.38f)
            .At(20, Guard, Ease.Both, 0.38f);
        // Starts in the cut of 106att1 with FistR back at 1, so the two blows join; 106att3 starts
        // in this clip's backhand in the same way.
        yield return new Motion("106att2", 20) { Lead = 0.9f }
            .At(0, cut with { FistR = 1 })
            .At(4, returnBack, Ease.Both, 0.05f)
            .At(7, cutBackhand, Ease.Snap, 0.34f)
            .At(11, cutBackhand.Plus(new(0, -0.01f, 0.02f), chest: new(2, 8, 0)) with { FistL = 1.1f }, Ease.Out, 0.38f)
            .At(20, Guard, Ease.Both, 0.38f);
        // One full turn: 180 in the air, 360 at the landing. The guard stays at 360 although it
        // looks the same as at 0, because a key at 0 would turn her all the way back.
        yield return new Motion("106att3", 29) { Lead = 0.8f }
            .At(0, cutBackhand with { FistL = 1 })
            .At(7, dip, Ease.Both, 0.1f)
            .At(11, bloom with { Body = new(0, 0.3f, 0.1f) }, Ease.Snap, 0.36f)
            .At(17, Spun(bloom with { Body = new(0, 0.4f, 0.1f) }, 180), Ease.Out, 0.42f)
            .At(23, Spun(dip with { Body = new(0, -0.2f, 0) }, 360), Ease.In, 0.46f)
            .At(29, Spun(Guard, 360), Ease.Both, 0.46f);

        // The last argument first dips to -0.05 with the crouch, then runs from 0.6 to 2.6 between
        // frames 10 and 18 at an even rate. Spun by 0 leaves the cut unturned.
        yield return new Motion("106sk1", 34) { Wind = new(0, 0, -24) }
            .At(0, Guard)
            .At(6, dip, Ease.Both, -0.05f)
            .At(10, swallow, Ease.Snap, 0.6f)
            .At(18, swallow.Plus(new(0, 0.02f, 0), chest: new(-6, 0, 0)), Ease.Even, 2.6f)
            .At(23, Spun(cut.Plus(new(0, -0.06f, -0.1f)), 0), Ease.Snap, 2.9f)
            .At(34, Guard, Ease.Both, 2.95f);
        var whirl = new Motion("106sk2", 42).At(0, Guard).At(6, cutBack, Ease.Both);
        // Nine keys from frame 9 to 33, each 135 degrees further: 8 * -135 = -1080, three full
        // turns. The first snaps into the wheel; the others use Ease.Even so that the turn keeps
        // its speed. The sine moves her up or down by at most 0.03.
        for (int i = 0; i <= 8; i++)
            whirl.At(
                9 + i * 3,
                Spun(wheel.Plus(new(0, 0.03f * MathF.Sin(i * 0.8f), 0)), i * -135),
                i == 0 ? Ease.Snap : Ease.Even,
                0.1f + i * 0.06f
            );
        // -1080 is the angle of the loop's last key. If the step or the number of rounds changes,
        // this must change with it.
        yield return whirl.At(42, Spun(Guard, -1080), Ease.Out, 0.6f);
        var petals = new Motion("106sk3", 37)
            .At(0, Guard)
            .At(5, dip, Ease.Out)
            .At(11, aloft with { Body = new(0, 0.9f, 0) }, Ease.Out, 0.2f);
        // Throws right, left, right, left at frames 14, 18, 22 and 26. The height is 1.02, 0.99,
        // 0.9 and 0.75: because i is squared, she hangs at first and then drops faster and faster.
        for (int i = 0; i < 4; i++)
            petals.At(
                14 + i * 4,
                (i % 2 == 0 ? throwRight : throwLeft) with
                {
                    Body = new(0, 1.02f - 0.03f * i * i, 0),
                },
                Ease.Snap,
                0.2f
            );
        yield return petals.At(32, dip, Ease.In, 0.3f).At(37, Guard, Ease.Both, 0.3f);

        // Keeps the legs and the depth of dip and only folds the arms in and lowers the gaze, so
        // that bloom can burst open from it.
        var folded = dip with { ArmL = new(-52, 50, 0, -90), ArmR = new(-52, -50, 0, -90), Head = new(-44, 0, 0) };
        var rain = new Motion("106ult", 76)
            .At(0, Guard)
            .At(10, folded, Ease.Both)
            .At(20, folded.Plus(new(0, -0.04f, 0), chest: new(6, 0, 0)), Ease.Both)
            .At(26, bloom with { Body = new(0, 0.7f, 0) }, Ease.Snap)
            .At(32, bloom with { Body = new(0, 0.85f, 0) }, Ease.Out);
        // Starts at 1 because the key at 32 is the unturned bloom. Eight half turns up to frame 56
        // make -1440 degrees, four rounds, while she sinks from 0.84 to 0.77.
        for (int i = 1; i <= 8; i++)
            rain.At(
                32 + i * 3,
                Spun(wheel with { Body = new(0, 0.85f - 0.01f * i, 0), LegR = Leg.Hang(14, 16, 4, 60) }, i * -180),
                Ease.Even
            );
        // Landing and guard both keep the -1440 the loop ended with, so she comes down without
        // turning.
        yield return rain.At(62, Spun(dip, -1440), Ease.In).At(76, Spun(Guard, -1440), Ease.Both);

        var bow = new Pose
        {
            Body = new(0, -0.04f, 0),
            Hips = new(-2, 30, 0),
            Spine = new(-4, -6, 0),
            Chest = new(-8, -8, 0),
            Head = new(2, -16, 9),
            ArmL = new(new(-64, 46, 0), -104, new(0, 0, 30)),
            ArmR = new(10, 0, 84, -20),
            LegL = new(-0.02f, 0, 0.1f, -10),
            LegR = new(0.06f, 0, -0.12f, 60, 26, 0),
        };
        // The turn slows into the bow: 120 degrees in the six frames up to 20, then 60 in the ten
        // up to 30. The keys after that stay at 360, and the clip ends in the bow, not in the
        // guard.
        yield return new Motion("106win", 68)
            .At(0, Guard)
            .At(8, cutBack, Ease.Both)
            .At(14, Spun(wheel, 180), Ease.Snap)
            .At(20, Spun(wheel, 300), Ease.Even)
            .At(30, Spun(bow, 360), Ease.Over)
            .At(52, Spun(bow.Plus(chest: new(-2, 0, 0), head: new(0, 0, -3)), 360))
            .At(68, Spun(bow, 360));
        // heavy and stiff keep their default of false, so she dies by way of her knees. Moves is
        // not taken, as it would yield a second 106stand and 106run.
        var common = new CommonMotions("106", body, Guard);
        foreach (Motion motion in common.Actions().Concat(common.Reactions()))
            yield return motion;
    }
}
