/*
 * Builds the motions of Axe from a set of key poses held in static fields. Most of these copy
 * Guard or another field and change a few parts, and All places them on frames, samples loops from
 * functions of t, and adds the common reactions last. The poses are used as written, without a
 * call to Fit. Many blows carry an enlarged FistR, so a later key that should show the normal size
 * has to set it back to 1.
 */
namespace Orvel.Packing;

/// <summary>How Axe moves: the hammer leads and he follows; it is slow to start and slower to stop.</summary>
static class WoodcutterMotions
{
    /// <summary>
    /// Static fields are set in the order they are written, so a pose must stand below the one it
    /// copies: flight below high, crash below down. Copying a pose that is still null would throw
    /// when the class is first used, and reading along too early would silently give no turn at
    /// all.
    /// </summary>
    static readonly BodyPlan body = Axe.Body;

    /// <summary>The turn of the hand that brings the hammer in line with the arm, as at the end of a blow.</summary>
    static readonly Vector3 along = new(78, 0, 0);

    // The hammer rests on his shoulder.
    public static readonly Pose Guard = new()
    {
        Body = new(0, -0.05f, 0),
        Hips = new(4, -16, 0),
        Spine = new(4, 4, 0),
        Chest = new(4, 4, 0),
        Head = new(-12, 10, 0),
        ArmL = new(-24, 20, -26, -60),
        ArmR = new(new(-42, -20, 24), -118, new(-30, 0, 0)),
        LegL = new(-0.06f, 0, 0.18f, -10, 0, 14),
        LegR = new(0.08f, 0, -0.16f, 34, 0, 16),
    };

    /// <summary>
    /// Hips, spine and chest lean back by 38 degrees together and the arm is almost straight up.
    /// The trunk yaws by -44, and the head turns 36 back so that he still looks ahead.
    /// </summary>
    static readonly Pose high = Guard with
    {
        Body = new(0, -0.02f, -0.06f),
        Hips = new(-8, -26, 0),
        Spine = new(-14, -8, 0),
        Chest = new(-16, -10, 0),
        Head = new(14, 36, 0),
        ArmL = new(-160, 20, -6, -50),
        ArmR = new(new(-176, 0, 10), -46, new(-10, 0, 0)),
        LegL = new(-0.06f, 0.08f, 0.26f, 0, -16, 10),
        LegR = new(0.08f, 0, -0.26f, 40, 0, 16),
    };
    /// <summary>
    /// The trunk goes from 38 degrees back to 66 ahead, and the left foot steps from 0.26 to 0.5.
    /// The head's pitch of -44 keeps the face up.
    /// </summary>
    static readonly Pose down = Guard with
    {
        Body = new(0, -0.28f, 0.22f),
        Hips = new(34, 10, 0),
        Spine = new(18, 4, 0),
        Chest = new(14, 4, 0),
        Head = new(-44, -10, 0),
        ArmL = new(-66, 18, 10, -20),
        ArmR = new(new(-88, -4, -6), -6, new(24, 0, 0)),
        FistR = 1.12f,
        LegL = new(-0.1f, 0, 0.5f, -8, 0, 22),
        LegR = new(0.12f, 0, -0.3f, 36, 26, 20),
    };

    /// <summary>
    /// Hips, spine and chest yaw by 58, 18 and 22, about 98 degrees to the right. The head turns 84
    /// back, so he keeps looking ahead.
    /// </summary>
    static readonly Pose sideBack = Guard with
    {
        Body = new(0, -0.16f, -0.04f),
        Hips = new(8, 58, 0),
        Spine = new(6, 18, 0),
        Chest = new(4, 22, 0),
        Head = new(-10, -84, 0),
        ArmL = new(-70, -40, 0, -50),
        ArmR = new(new(10, 0, 80), -10, new(80, 0, 0)),
        LegL = new(-0.06f, 0, 0.3f, 0, 0, 14),
        LegR = new(0.12f, 0, -0.28f, 66, 0, 22),
    };
    /// <summary>
    /// The trunk's yaw is now about -92, so the sweep from sideBack covers some 190 degrees.
    /// </summary>
    static readonly Pose side = Guard with
    {
        Body = new(0, -0.2f, 0.16f),
        Hips = new(12, -52, 0),
        Spine = new(8, -18, 0),
        Chest = new(6, -22, 4),
        Head = new(-16, 76, 0),
        ArmL = new(20, 0, -60, -40),
        ArmR = new(new(-86, 44, 0), -4, along),
        FistR = 1.12f,
        LegL = new(-0.08f, 0, 0.42f, -20, 0, 16),
        LegR = new(0.08f, 0, -0.26f, 14, 40, 6),
    };

    /// <summary>
    /// A deep crouch with the knees turned out by 30. The hammer stays near the shoulder, so this
    /// can lead into a leap, a charge or an overhead blow.
    /// </summary>
    static readonly Pose coil = Guard with
    {
        Body = new(0, -0.34f, -0.02f),
        Hips = new(30, -20, 0),
        Spine = new(16, -8, 0),
        Chest = new(12, -10, 0),
        Head = new(-40, 30, 0),
        ArmL = new(0, 0, -30, -70),
        ArmR = new(new(-50, -20, 24), -122, new(-30, 0, 0)),
        LegL = new(-0.14f, 0, 0.16f, -14, 0, 30),
        LegR = new(0.14f, 0, -0.14f, 24, 10, 30),
    };
    /// <summary>
    /// The legs hang by angles, so the solver does not pull the feet to the floor when the body
    /// rises. Body still has the low value of high, and whoever uses this pose sets the height.
    /// </summary>
    static readonly Pose flight = high with
    {
        LegL = Leg.Hang(-70, 100, -10, 20),
        LegR = Leg.Hang(-20, 80, 10, 40),
        Hips = new(-16, 0, 0),
        Chest = new(-22, 0, 0),
        Head = new(20, 0, 0),
    };
    /// <summary>
    /// The legs, spine and chest come from down, so he lands on standing feet. The trunk bends by
    /// about 80 degrees, which is why the arm needs -130: about 50 is left, and the hammer lands
    /// ahead of him.
    /// </summary>
    static readonly Pose crash = down with
    {
        Body = new(0, -0.42f, 0.2f),
        Hips = new(48, 0, 0),
        Head = new(-54, 0, 0),
        ArmL = new(-80, 14, 0, -10),
        ArmR = new(new(-130, -6, 0), -6, new(46, 0, 0)),
        FistR = 1.2f,
    };

    // He charges with the hammer ahead and his shoulder behind it.
    static readonly Pose ram = Guard with
    {
        Body = new(0, -0.2f, 0.14f),
        Hips = new(30, 24, 0),
        Spine = new(10, 8, 0),
        Chest = new(8, 10, 0),
        Head = new(-38, -40, 0),
        ArmL = new(-84, 20, 0, -50),
        ArmR = new(new(-70, -20, 10), -30, new(44, 0, 0)),
        LegL = Leg.Hang(-60, 70, -6, 20),
        LegR = new(0.08f, 0, -0.36f, 30, 50, 6),
    };
    /// <summary>
    /// Only the legs change places. Mirror would not do here, since it would also move the hammer
    /// to the left hand.
    /// </summary>
    static readonly Pose ramOther = ram with
    {
        LegL = new(-0.08f, 0, -0.36f, -10, 50, 6),
        LegR = Leg.Hang(-60, 70, 6, 20),
    };

    /// <summary>
    /// The trunk has no yaw of its own, because Spun gives the turn to the whole figure. The arm is
    /// rolled out by 88, nearly level, and the hand is turned to carry the hammer on in that line.
    /// </summary>
    static readonly Pose turning = Guard with
    {
        Body = new(0, -0.14f, 0),
        Hips = new(-6, 0, 0),
        Spine = new(-4, 0, 0),
        Chest = new(-4, 0, 8),
        Head = new(-4, 0, -4),
        ArmL = new(-30, 0, -80, -20),
        ArmR = new(new(-6, 0, 88), -4, new(84, 0, 0)),
        FistR = 1.1f,
        LegL = new(-0.12f, 0, 0.08f, -10, 0, 14),
        LegR = new(0.12f, 0, -0.08f, 20, 20, 14),
    };

    // His dodge. He is too heavy to roll, so he ducks under his hammer and rushes on.
    static readonly Pose duck = Guard with
    {
        Body = new(0, -0.32f, 0.04f),
        Hips = new(40, -16, 0),
        Spine = new(14, 0, 0),
        Chest = new(10, 0, 0),
        Head = new(-48, 10, 0),
        ArmL = new(10, 0, -40, -50),
        LegL = new(-0.1f, 0, 0.42f, -10, 0, 18),
        LegR = new(0.1f, 0, -0.4f, 24, 40, 10),
    };
    /// <summary>
    /// The feet change places and the free arm swings, while the right arm stays as in Guard with
    /// the hammer on the shoulder.
    /// </summary>
    static readonly Pose duckOther = duck with
    {
        Hips = new(40, 14, 0),
        Head = new(-48, -14, 0),
        ArmL = new(-50, 0, -30, -60),
        LegL = new(-0.1f, 0, -0.4f, -10, 40, 10),
        LegR = new(0.1f, 0, 0.42f, 10, 0, 18),
    };

    // He uses items with his left hand, since the right one holds the hammer.
    static readonly Pose raised = Guard with
    {
        Spine = new(-2, 0, 0),
        Chest = new(-10, 0, 0),
        Head = new(-10, 6, 0),
        ArmL = new(-168, 0, -14, -20),
    };
    /// <summary>
    /// The left arm comes down from -168 to -104 as hips and chest turn right by 40 together, which
    /// brings the left shoulder forward.
    /// </summary>
    static readonly Pose lobbed = Guard with
    {
        Body = new(0, -0.1f, 0.06f),
        Hips = new(12, 24, 0),
        Chest = new(10, 16, 0),
        Head = new(-22, -34, 0),
        ArmL = new(-104, -34, 0, -6),
    };

    /// <summary>
    /// Adds to the yaw of Lean without wrapping it, so turns can be counted past 360.
    /// </summary>
    static Pose Spun(Pose pose, float degrees) => pose with { Lean = pose.Lean + new Vector3(0, degrees, 0) };

    public static IEnumerable<Motion> All()
    {
        yield return Motion.Round(
            "107stand",
            60,
            t =>
            {
                // Both waves run once per loop, so its ends meet. The phase of 0.8 lets the sway
                // lead the breath, so the two do not peak together.
                float a = MathF.Sin(t * MathF.Tau + 0.8f),
                    b = MathF.Sin(t * MathF.Tau);
                // The numbers in the arms repeat those of Guard, with the breath added. If the
                // arms of Guard change, these must change with them, or he will jump when he comes
                // to rest.
                return Guard.Plus(
                    new(0.03f * a, -0.016f * b, 0),
                    new(0, 3 * a, 0),
                    new(4 * b, 0, 0),
                    new(5 * b, 0, 0),
                    new(-6 * b, 6 * a, 0)
                ) with
                {
                    ArmL = new(-24 + 10 * b, 20, -26 - 8 * b, -60),
                    ArmR = new(new(-42 + 8 * b, -20, 24), -118 - 5 * b, new(-30, 0, 0)),
                };
            }
        );
        // The jog below is a copy of this gait, so a value it does not name is shared by both.
        var run = new Gait(body, 5.4f, 32)
        {
            Stance = 0.34f,
            Lift = 0.12f,
            Kick = 0.2f,
            Drop = 0.06f,
            Bounce = 0.05f,
            HipYaw = 12,
            Waddle = 7,
            Lean = 12,
            ChestYaw = 14,
            ArmSwing = 36,
            Elbow = -70,
            ArmsOut = 18,
        };
        // The right arm of the gait is replaced, so the hammer stays on the shoulder and ArmSwing
        // shows only in the left arm. The hammer nods by 8 degrees twice per cycle, once for each
        // step.
        foreach (
            var (name, gait) in new[]
            {
                ("107run", run),
                ("107jog", run with { Speed = 4, Frames = 36, Stance = 0.38f, Kick = 0.14f, Lean = 9 }),
            }
        )
            yield return Motion.Round(
                name,
                gait.Frames,
                t =>
                    gait.At(t) with
                    {
                        ArmR = new(new(-46 + 8 * MathF.Sin(t * MathF.Tau * 2), -20, 24), -116, new(-30, 0, 0)),
                    },
                new(0, 2, -22)
            );

        // The hammer falls in four frames. The key at 21 is down with a normal fist, the same pose
        // that the second attack starts from.
        yield return new Motion("107att1", 31) { Lead = 1.4f }
            .At(0, Guard)
            .At(9, high, Ease.Both)
            .At(11, high.Plus(chest: new(-4, 0, 0)), Ease.Out)
            .At(15, down, Ease.Snap, 0.3f)
            .At(17, down.Plus(new(0, 0.04f, 0)), Ease.Out, 0.32f)
            .At(21, down with { FistR = 1 }, Ease.Both, 0.32f)
            .At(31, Guard, Ease.Both, 0.32f);
        // This starts in the pose of the first blow and not in Guard, so it can follow without a
        // return to rest.
        yield return new Motion("107att2", 31) { Lead = 1.4f }
            .At(0, down with { FistR = 1 })
            .At(9, sideBack, Ease.Both, 0.04f)
            .At(11, sideBack.Plus(new(0, -0.02f, 0), new(0, 6, 0)), Ease.Out, 0.04f)
            .At(15, side, Ease.Snap, 0.34f)
            .At(20, side.Plus(new(0, 0, 0.02f), new(0, -14, 0), chest: new(0, -10, 0)), Ease.Out, 0.36f)
            .At(31, Guard, Ease.Both, 0.36f);
        // This starts from the sweep of the second attack. The body is about 0.5 up at frames 18
        // and 21, and the chest bends further back before the hammer comes down in four frames.
        yield return new Motion("107att3", 44) { Lead = 1 }
            .At(0, side with { FistR = 1 })
            .At(10, coil, Ease.Both, 0.05f)
            .At(18, flight with { Body = new(0, 0.5f, 0.1f) }, Ease.Out, 0.4f)
            .At(21, flight with { Body = new(0, 0.52f, 0.1f), Chest = new(-28, 0, 0) }, Ease.Out, 0.5f)
            .At(25, crash, Ease.In, 0.75f)
            .At(28, crash.Plus(new(0, 0.07f, 0)), Ease.Out, 0.75f)
            .At(34, crash with { FistR = 1 }, Ease.Both, 0.75f)
            .At(44, Guard, Ease.Both, 0.75f);

        var charge = new Motion("107sk1", 52) { Wind = new(0, 0, -20) }
            .At(0, Guard)
            .At(10, coil, Ease.Both, -0.1f);
        // Six strides, four frames apart, at frames 15 to 35. Even i takes ram and odd i ramOther,
        // so the legs alternate. Only the first key snaps, to break out of the crouch. The last
        // argument grows by 0.55 per stride, from 0.3 to 3.05.
        for (int i = 0; i < 6; i++)
            charge.At(15 + i * 4, i % 2 == 0 ? ram : ramOther, i == 0 ? Ease.Snap : Ease.Even, 0.3f + i * 0.55f);
        yield return charge.At(39, side, Ease.Snap, 3.5f).At(52, Guard, Ease.Both, 3.6f);
        // He stays down from frame 33 to 50 and needs 15 more to stand up, far longer than the
        // four frames of the blow.
        yield return new Motion("107sk2", 65) { Lead = 1 }
            .At(0, Guard)
            .At(14, coil, Ease.Both)
            .At(24, high with { Body = new(0, 0.06f, 0) }, Ease.Both)
            .At(29, high.Plus(new(0, 0.02f, 0), chest: new(-6, 0, 0)), Ease.Out)
            .At(33, crash, Ease.Snap, 0.2f)
            .At(36, crash.Plus(new(0, 0.09f, 0)), Ease.Out, 0.2f)
            .At(50, crash with { FistR = 1 }, Ease.Both, 0.2f)
            .At(65, Guard, Ease.Both, 0.2f);
        var whirl = new Motion("107sk3", 57).At(0, Guard).At(9, sideBack, Ease.Both);
        // Ten keys, three frames apart, each 130 degrees further to the left. The last, at frame
        // 40, stands at -1170.
        for (int i = 0; i <= 9; i++)
            whirl.At(13 + i * 3, Spun(turning, i * -130), i == 0 ? Ease.Both : Ease.Even, 0.05f + i * 0.09f);
        // -1440 is four whole turns, so he faces ahead again. Guard is spun by the same amount,
        // because a plain Guard would put 1440 degrees between the last two keys.
        yield return whirl.At(46, Spun(side, -1440), Ease.Out, 1).At(57, Spun(Guard, -1440), Ease.Both, 1);

        // One whole turn in 12 frames, so the pose at t = 1 matches the one at t = 0 and the spin
        // can repeat.
        yield return Motion.Round("107spin", 12, t => Spun(turning, -360 * t));

        // The arm is 25 degrees higher than in crash and the hand is turned 25 further back.
        // Together they still come to about -84, so the larger hammer meets the ground at the same
        // angle.
        var giant = crash with { ArmR = new(new(-155, -6, 0), -6, new(71, 0, 0)), FistR = 2.2f };
        // The close-up shows him with the whole hammer before him. He looks up, or the brim of his hat would cover his
        // eyes.
        var planted = coil with
        {
            Head = new(-62, 15, 0),
            ArmR = new(new(-40, 0, 10), -90, new(60, 0, 0)),
        };
        // The fist grows step by step, 1.5, 1.9, 2.1 and 2.2, so that the hammer swells through
        // the leap and is largest when it lands at frame 75. It is back at 1 by frame 98, before
        // he rises.
        yield return new Motion("107ult", 117)
            .At(0, Guard)
            .At(16, planted, Ease.Both)
            .At(30, planted.Plus(new(0, -0.04f, 0), chest: new(6, 0, 0)), Ease.Both)
            .At(42, high, Ease.Both)
            .At(52, high.Plus(new(0, 0.03f, 0), chest: new(-6, 0, 0)) with { FistR = 1.5f }, Ease.Both)
            .At(62, flight with { Body = new(0, 1, 0.1f), FistR = 1.9f }, Ease.Out, 0.5f)
            .At(70, flight with { Body = new(0, 1.08f, 0.1f), FistR = 2.1f }, Ease.Out, 0.8f)
            .At(75, giant, Ease.In, 1.2f)
            .At(79, giant.Plus(new(0, 0.12f, 0)), Ease.Out, 1.2f)
            .At(86, giant, Ease.Both, 1.2f)
            .At(98, crash with { FistR = 1 }, Ease.Both, 1.2f)
            .At(117, Guard, Ease.Both, 1.2f);

        // Two changes of feet, five frames apart, make the rush. The even easing between them
        // keeps him from slowing at each key.
        yield return new Motion("107dodge", 22) { Wind = new(0, 0, -20) }
            .At(0, Guard)
            .At(3, duck, Ease.Out, 0.25f)
            .At(8, duckOther, Ease.Even, 1.35f)
            .At(13, duck, Ease.Even, 2.3f)
            .At(22, Guard, Ease.Out, 2.9f);
        yield return new Motion("107use", 20)
            .At(0, Guard)
            .At(5, raised, Ease.Snap)
            .At(12, raised.Plus(new(0, 0.02f, 0)))
            .At(20, Guard);
        // This starts from the raised arm that the use motion reaches at frame 5, so a throw can
        // go on from there.
        yield return new Motion("107lob", 20)
            .At(0, raised)
            .At(4, lobbed, Ease.Snap)
            .At(11, lobbed.Plus(chest: new(4, 4, 0)))
            .At(20, Guard);

        // He puts the hammer down on its head and leans on it.
        var lean = new Pose
        {
            Hips = new(-2, -10, -4),
            Spine = new(-4, 0, 2),
            Chest = new(-6, 4, 0),
            Head = new(-4, 8, 5),
            ArmL = new(20, 40, -40, -96),
            ArmR = new(new(-34, 0, 34), -30, new(112, 0, 0)),
            LegL = new(-0.06f, 0, 0.1f, -16),
            LegR = new(0.08f, 0, -0.04f, 30),
        };
        // lean is a new pose and not a copy of Guard, so the body is at its full height. He sinks
        // 0.06 below it as his weight comes down, then rises into it. The motion ends leaning and
        // does not return to Guard.
        yield return new Motion("107win", 104)
            .At(0, Guard)
            .At(18, high, Ease.Both)
            .At(32, lean.Plus(new(0, -0.06f, 0)), Ease.In)
            .At(42, lean, Ease.Over)
            .At(74, lean.Plus(chest: new(-4, 0, 0), head: new(-8, 4, 0)), Ease.Both)
            .At(104, lean, Ease.Both);
        foreach (Motion motion in new CommonMotions("107", body, Guard, heavy: true).Reactions())
            yield return motion;
    }
}
