/*
 * Makes shared clips for one body: moves, item use, dodge, hits, falls and death. The pose fields
 * are built once per instance from the constructor's arguments; Moves, Actions and Reactions turn
 * them into clips and can be taken separately. The pose fields on the feet pass through Fit, the
 * lying and rolling poses through Afloat, which also takes a lean and a height. The guard itself
 * is used as given. Clips meet in common poses: down and die end in flat, and up, lie, liehit and
 * dead start from it.
 */
namespace Orvel.Packing;

/// <summary>
/// Clips that fighters have in common, made for one body. Their names begin with <paramref name="group"/>.
/// </summary>
/// <param name="heavy">
/// Whether the right hand holds something so long that it could reach through the ground. The arm then stays as in the
/// guard while the fighter crouches or kneels, is raised while he flies or rolls up, and lies beside him on the ground.
/// </param>
/// <param name="stiff">Whether the fighter tips over when it dies, like a pot, instead of sinking to its knees.</param>
sealed class CommonMotions(string group, BodyPlan body, Pose guard, bool heavy = false, bool stiff = false)
{
    /// <summary>
    /// Takes the place of the right arm in rollUp and flung when heavy is set.
    /// </summary>
    static readonly Arm raisedR = new(-10, 0, 56, -40);

    /// <summary>
    /// An instance field cannot read another one while it is being set, so these poses start from
    /// the constructor's arguments. Poses that build on stand or crouch are made inside the methods
    /// instead.
    /// </summary>
    readonly Pose stand = new Pose
    {
        Body = new(0, -0.02f, 0),
        Hips = new(0, 8, 0),
        Spine = new(2, -2, 0),
        Chest = new(2, -2, 0),
        Head = new(-4, -4, 0),
        ArmL = new(4, 0, -14, -22),
        ArmR = new(-2, 0, 14, -26),
        LegL = new(-0.03f, 0, 0.07f, -8),
        LegR = new(0.05f, 0, -0.06f, 22),
    }.Fit(body);

    /// <summary>
    /// A lean of -88 lays the body on its back, and body.Lying is the height it rests at. Clips
    /// join here, so one that leaves this pose at its first or last key would show a jump.
    /// </summary>
    readonly Pose flat = new Pose
    {
        Chest = new(-6, 0, 0),
        Head = new(-10, 24, 0),
        ArmL = new(-10, 0, -14, -62, 75),
        // The hand is turned so that a weapon in it lies on the ground, too.
        ArmR = heavy ? new(new(10, 0, 26), -4, new(90, 0, 90)) : new(new(-2, 0, 14), -10, new(84, 0, 0)),
        LegL = Leg.Hang(-14, 30, -12, 30),
        LegR = Leg.Hang(-4, 12, 14, 40),
    }.Afloat(body, new(-88, 0, 0), body.Lying);

    /// <summary>
    /// Used in pick, dodge, up and born, so a change to its depth shows in all four.
    /// </summary>
    readonly Pose crouch = new Pose
    {
        Body = new(0, -0.4f, 0),
        Hips = new(34, 0, 0),
        Spine = new(14, 0, 0),
        Chest = new(10, 0, 0),
        Head = new(-30, 0, 0),
        ArmL = new(-40, 0, -20, -40),
        ArmR = heavy ? guard.ArmR : new(-60, 0, 20, -20),
        LegL = new(-0.06f, 0, 0.14f, -10, 0, 20),
        LegR = new(0.08f, 0, -0.18f, 16, 40, 20),
    }.Fit(body);

    // Struck in the chest: the trunk goes back at once, head and arms come after.
    readonly Pose struck = (
        guard with
        {
            Body = new(0, -0.1f, -0.12f),
            Hips = new(-10, 10, 0),
            Spine = new(-18, -8, 0),
            Chest = new(-20, -14, 6),
            Head = new(26, -10, 8),
            ArmL = new(-50, -20, -40, -40),
            ArmR = new(-40, 20, 46, -50),
            LegL = new(-0.06f, 0, 0.2f, 0, -12, 8),
            LegR = new(0.08f, 0, -0.32f, 40, 10, 14),
        }
    ).Fit(body);
    /// <summary>
    /// The trunk folds forward by 26 + 30 + 26 = 82 degrees, where struck bends it back by 10 + 18
    /// + 20 = 48. Besides hurt2, Collapse uses it on the way to the knees.
    /// </summary>
    readonly Pose doubled = (
        guard with
        {
            Body = new(0, -0.2f, -0.16f),
            Hips = new(26, 10, 0),
            Spine = new(30, 0, 0),
            Chest = new(26, 0, 0),
            Head = new(8, 0, 0),
            ArmL = new(-60, 24, 0, -70),
            ArmR = new(-50, -24, 0, -84),
            LegL = new(-0.1f, 0, 0.16f, -6, 0, 4),
            LegR = new(0.1f, 0, -0.3f, 30, 26, 4),
        }
    ).Fit(body);

    /// <summary>Standing, walking, running, posing, and picking something up.</summary>
    public IEnumerable<Motion> Moves()
    {
        yield return Motion.Round(
            group + "stand",
            60,
            t =>
            {
                // b runs 0.8 radians behind a, about an eighth of the cycle, so the breath follows
                // the sway.
                float a = MathF.Sin(t * MathF.Tau),
                    b = MathF.Sin(t * MathF.Tau - 0.8f);
                // At t = 0 b is about -0.72, so the loop begins close to stand but not exactly in
                // it.
                return stand.Plus(
                    new(0.01f * a, -0.004f * b, 0),
                    new(0, a, 0),
                    new(1.2f * b, 0, 0),
                    new(1.6f * b, 0, 0),
                    new(-2 * b, 3 * a, 0)
                );
            }
        );
        // Lift, Bounce, Lean and the other values not set here stay at the defaults of Gait. The
        // calmer pace is in the constructor: 2.1 over 36 frames, where the run has 6 over 28.
        yield return new Gait(body, 2.1f, 36)
        {
            Stance = 0.6f,
            Kick = 0.05f,
            Drop = 0.035f,
            ArmSwing = 24,
        }.Round(group + "walk", new(0, 0, -4));
        yield return new Gait(body, 6, 28)
        {
            Stance = 0.34f,
            Lift = 0.15f,
            Kick = 0.28f,
            Drop = 0.05f,
            Bounce = 0.045f,
            HipYaw = 12,
            Waddle = 4,
            Lean = 11,
            ChestYaw = 20,
            Narrow = 0.06f,
            ArmSwing = 52,
            Elbow = -80,
            ArmsOut = 12,
        }.Round(group + "run", new(0, 2, -30));
        // The keys at 16 and 60 have the same arms, so the hands stay in place while chest and
        // head drift. Change the arms in both or they will slide.
        yield return new Motion(group + "pose", 80)
            .At(0, stand)
            .At(
                16,
                stand with
                {
                    ArmL = new(16, 34, -40, -104),
                    ArmR = new(16, -34, 40, -104),
                    Chest = new(-8, 0, 0),
                },
                Ease.Over
            )
            .At(
                60,
                stand with
                {
                    ArmL = new(16, 34, -40, -104),
                    ArmR = new(16, -34, 40, -104),
                    Chest = new(-10, 0, 0),
                    Head = new(-8, 6, 0),
                }
            )
            .At(80, stand);
        // The same crouch at 10 and 14 keeps him down for four frames before he rises.
        yield return new Motion(group + "pick", 25)
            .At(0, stand)
            .At(10, crouch, Ease.Both)
            .At(14, crouch, Ease.Both)
            .At(25, stand, Ease.Both);
    }

    /// <summary>A hero's dodge, and how he uses or throws an item.</summary>
    public IEnumerable<Motion> Actions()
    {
        // Shared by two clips: use reaches it at frame 5 and lob starts in it, so a throw can go
        // on from the raised arm.
        var raised = stand with { ArmR = new(-168, 0, 14, -20), Chest = new(-10, 0, 0), Head = new(-18, 0, 0) };
        yield return new Motion(group + "use", 20)
            .At(0, guard)
            .At(5, raised, Ease.Snap)
            .At(12, raised.Plus(new(0, 0.02f, 0)))
            .At(20, guard);
        // Legs, height and left arm stay those of the guard. Hips and chest turn by -30 and -16
        // and the head by 40 against them, which keeps the face forward.
        var lobbed = guard with
        {
            Hips = new(12, -30, 0),
            Chest = new(10, -16, 0),
            Head = new(-20, 40, 0),
            ArmR = new(-110, 40, 0, -6),
        };
        yield return new Motion(group + "lob", 20)
            .At(0, raised)
            .At(4, lobbed, Ease.Snap)
            .At(11, lobbed.Plus(chest: new(4, -4, 0)))
            .At(20, guard);

        // The dodge is a roll: the shoulders touch the ground first, then the back.
        var tuck = new Pose
        {
            Hips = new(16, 0, 0),
            Spine = new(44, 0, 0),
            Chest = new(44, 0, 0),
            Neck = new(20, 0, 0),
            Head = new(36, 0, 0),
            ArmL = new(-60, 30, 0, -110),
            ArmR = new(-60, -30, 0, -110),
            LegL = Leg.Hang(-116, 130, -6, 20),
            LegR = Leg.Hang(-108, 134, 6, 20),
        };
        // The roll turns through 70, 130, 195 and 260 degrees, two frames apart, with Ease.Even so
        // that it does not slow down at each key. Meanwhile the height falls from 0.76 to 0.18.
        // tuck is only the shape; Afloat gives each key its turn and height. From frame 3 on, the
        // last argument grows with each key, up to 2.9.
        yield return new Motion(group + "dodge", 22) { Wind = new(0, 0, -20) }
            .At(0, guard)
            .At(3, crouch.Plus(new(0, 0, 0.1f), new(16, 0, 0)), Ease.Out, 0.25f)
            .At(6, tuck.Afloat(body, new(70, 0, 0), 0.76f), Ease.Even, 0.9f)
            .At(8, tuck.Afloat(body, new(130, 0, 0), 0.6f), Ease.Even, 1.35f)
            .At(10, tuck.Afloat(body, new(195, 0, 0), 0.36f), Ease.Even, 1.75f)
            .At(12, tuck.Afloat(body, new(260, 0, 0), 0.18f), Ease.Even, 2.15f)
            .At(15, crouch.Plus(new(0, -0.02f, 0)), Ease.Even, 2.6f)
            .At(22, guard, Ease.Out, 2.9f);
    }

    /// <summary>What happens to a fighter, such as hits, falls and death, and how he gets up again.</summary>
    public IEnumerable<Motion> Reactions()
    {
        // The sine is 0 at t = 0, so the loop starts in flat itself and joins the clips that end
        // there.
        yield return Motion.Round(group + "lie", 60, t => flat.Plus(chest: new(-2 * MathF.Sin(t * MathF.Tau), 0, 0)));
        // A stage between lying and crouching: the lean of -34 is on the way up from -88, with the
        // legs drawn in.
        var rollUp = new Pose
        {
            Hips = new(20, 0, 0),
            Spine = new(24, 0, 0),
            Chest = new(20, 0, 0),
            Head = new(20, 0, 0),
            ArmL = new(-60, 0, -20, -60),
            ArmR = heavy ? raisedR : new(30, 0, 40, -10),
            LegL = Leg.Hang(-96, 110, -8, 10),
            LegR = Leg.Hang(-80, 120, 8, 10),
        }.Afloat(body, new(-34, 0, 0), 0.3f, -0.1f);
        // crouch has already been through Fit, so the lift added afterwards is scaled by body.Step
        // here. The -14 brings the bend of the hips from 34 to 20, as he is already rising.
        yield return new Motion(group + "up", 30)
            .At(0, flat)
            .At(11, rollUp, Ease.In)
            .At(19, crouch.Plus(new(0, 0.12f * body.Step, 0), new(-14, 0, 0), chest: new(-8, 0, 0)), Ease.Both)
            .At(30, guard, Ease.Over);
        // Two equal keys hold him crouched for 18 frames, with the head down at 30 instead of
        // crouch's -30. Then he snaps up, chest out, and settles into the guard.
        yield return new Motion(group + "born", 45)
            .At(0, crouch with { Head = new(30, 0, 0) })
            .At(18, crouch with { Head = new(30, 0, 0) })
            .At(32, stand.Plus(new(0, 0.02f, 0), chest: new(-12, 0, 0), head: new(-8, 0, 0)), Ease.Snap)
            .At(45, guard, Ease.Both);
        // Goes through neither Fit nor Afloat and sets no Body; held builds on it as well and adds
        // its own lift.
        var fall = new Pose
        {
            Hips = new(8, 0, 0),
            Spine = new(4, 0, 0),
            Chest = new(-4, 0, 0),
            Head = new(10, 0, 0),
            ArmL = new(-30, 0, -112, -30),
            ArmR = new(-30, 0, 112, -30),
            LegL = Leg.Hang(-50, 76, -8, 30),
            LegR = Leg.Hang(-10, 50, 8, 40),
        };
        // First and last key are the same, so the clip can repeat without a jump; in between the
        // arms spread by 16 degrees more.
        yield return new Motion(group + "fall", 20)
            .At(0, fall)
            .At(10, fall with { ArmL = new(-30, 0, -128, -20), ArmR = new(-30, 0, 128, -20) })
            .At(20, fall);
        // The head goes from 26 in struck to 26 - 34 = -8 four frames later, so it whips forward
        // after the chest has gone back.
        yield return new Motion(group + "hurt", 15)
            .At(0, guard)
            .At(2, struck, Ease.Snap)
            .At(6, struck.Plus(new(0, 0, -0.02f), chest: new(4, 0, 0), head: new(-34, 0, 0)), Ease.Out)
            .At(15, guard, Ease.Both);
        yield return new Motion(group + "hurt2", 18)
            .At(0, guard)
            .At(3, doubled, Ease.Snap)
            .At(9, doubled.Plus(new(0, -0.03f, -0.04f), chest: new(6, 0, 0)), Ease.Out)
            .At(18, guard, Ease.Both);
        // Only the shape in flight; fly, down and carried each give it lean and height through
        // Afloat.
        var flung = new Pose
        {
            Hips = new(-8, 0, 0),
            Spine = new(-14, 0, 0),
            Chest = new(-16, 0, 0),
            Head = new(24, 0, 0),
            ArmL = new(-96, 0, -30, -10),
            ArmR = heavy ? raisedR : new(-110, 0, 24, -14),
            LegL = Leg.Hang(-46, 20, -10, 30),
            LegR = Leg.Hang(-30, 36, 10, 40),
        };
        // The last key has the lean (-58, 0, 4) with which down begins, at height 0.5 against 0.3
        // there. Change the two together, or the landing will not fit the flight.
        yield return new Motion(group + "fly", 25)
            .At(0, struck)
            .At(4, flung.Afloat(body, new(-46, 0, 0), 0.9f), Ease.Snap)
            .At(14, flung.Afloat(body, new(-66, 0, 8), 0.8f), Ease.Out)
            .At(25, flung.Afloat(body, new(-58, 0, 4), 0.5f), Ease.Both);
        // He hits the ground at 3, pressed 0.03 below flat with his legs still up, bounces by 0.16
        // at 8 and lies at 13. The equal key at 20 keeps him still.
        yield return new Motion(group + "down", 20)
            .At(0, flung.Afloat(body, new(-58, 0, 4), 0.3f))
            .At(
                3,
                flat.Plus(new(0, -0.03f, 0)) with
                {
                    LegL = Leg.Hang(-60, 40, -10, 30),
                    LegR = Leg.Hang(-50, 30, 10, 30),
                },
                Ease.In
            )
            .At(8, flat.Plus(new(0, 0.16f, 0), new(-16, 0, 0)), Ease.Out)
            .At(13, flat, Ease.In)
            .At(20, flat);
        // Begins and ends in flat, so it can interrupt the lying loop and lead back to it.
        yield return new Motion(group + "liehit", 12)
            .At(0, flat)
            .At(2, flat.Plus(new(0, 0.12f, 0), new(-30, 0, 0), chest: new(24, 0, 0)), Ease.Snap)
            .At(7, flat, Ease.In)
            .At(12, flat);
        // Both ways give a clip with the same name and length that ends in flat, so dead can
        // follow either.
        yield return stiff ? TipOver() : Collapse();
        // Two equal keys make a still clip.
        yield return new Motion(group + "dead", 60).At(0, flat).At(60, flat);
        yield return Motion.Round(
            group + "carried",
            20,
            t =>
            {
                float kick = MathF.Sin(t * MathF.Tau);
                // At kick = 1 the left leg is at 0 and the right at -60, at kick = -1 the other
                // way round, while the arms swing to -90 and -30. Both arms are replaced, so heavy
                // makes no difference here.
                var kicking = flung with
                {
                    LegL = Leg.Hang(-30 + 30 * kick, 50, -8, 30),
                    LegR = Leg.Hang(-30 - 30 * kick, 50, 8, 30),
                    ArmL = new(-60 - 30 * kick, 0, -50, -20),
                    ArmR = new(-60 + 30 * kick, 0, 50, -20),
                };
                // On the back like flat, but 0.1 higher, and rocking by up to 4 degrees with the
                // kicks.
                return kicking.Afloat(body, new(-88, 0, 4 * kick), body.Lying + 0.1f);
            }
        );
        yield return Motion.Round(
            group + "held",
            20,
            t =>
            {
                float a = MathF.Sin(t * MathF.Tau);
                // The legs are set whole after Plus: at a = 1 they stand at 4 and -44, so they
                // paddle in turn.
                return fall.Plus(new(0, 0.2f, 0), new(6 * a, 0, 0), head: new(20 + 6 * a, 0, 0)) with
                {
                    LegL = Leg.Hang(-20 + 24 * a, 50, 0, 30),
                    LegR = Leg.Hang(-20 - 24 * a, 50, 0, 30),
                };
            }
        );
    }

    /// <summary>
    /// Starts in struck and so takes the blow as already landed, while TipOver starts in the guard
    /// and plays the blow itself.
    /// </summary>
    Motion Collapse()
    {
        // Both legs are Free because he rests on his knees: the thighs are nearly upright and the
        // knees bent by 100.
        var knees = new Pose
        {
            Body = new(0, -0.42f, -0.1f),
            Hips = new(4, 0, 0),
            Spine = new(12, 0, 0),
            Chest = new(20, 0, 0),
            Head = new(30, 0, 0),
            ArmL = new(6, 0, -10, -10),
            ArmR = heavy ? guard.ArmR : new(6, 0, 10, -10),
            LegL = new()
            {
                Free = true,
                Thigh = new(-8, 0, -6),
                Knee = 100,
                Pitch = 60,
            },
            LegR = new()
            {
                Free = true,
                Thigh = new(-8, 0, 6),
                Knee = 100,
                Pitch = 60,
            },
        }.Fit(body);
        // He sits down on his heels before he falls back. Without this pose he would rise on the way from his knees.
        var seated = new Pose
        {
            Hips = new(4, 0, 0),
            Spine = new(10, 0, 0),
            Chest = new(14, 0, 0),
            Head = new(30, 0, 0),
            ArmL = new(10, 0, -20, -14),
            ArmR = heavy ? guard.ArmR : new(10, 0, 20, -14),
            LegL = Leg.Hang(-84, 150, -8, 50),
            LegR = Leg.Hang(-76, 146, 10, 50),
        }.Afloat(body, new(-24, 0, 0), 0.26f, -0.12f);
        // The lean grows from seated's -24 to flat's -88 within six frames. At 43 the head is
        // still turned by 40; the small lift of 0.03 at 46 is the bounce before he lies still.
        return new Motion(group + "die", 50)
            .At(0, struck)
            .At(5, struck.Plus(new(0, 0, -0.06f), chest: new(-8, 0, 0)), Ease.Out)
            .At(16, doubled, Ease.Both)
            .At(24, knees, Ease.In)
            .At(32, knees.Plus(new(0, 0.01f, 0), chest: new(4, 0, 0)), Ease.Both)
            .At(37, seated, Ease.In)
            .At(43, flat with { Head = new(0, 40, 0) }, Ease.Even)
            .At(46, flat.Plus(new(0, 0.03f, 0)), Ease.Out)
            .At(50, flat, Ease.Both);
    }

    /// <summary>
    /// Rocks about flat's lean of -88: to -96, -64, -94, -77 and home. The swings shrink, 32, 30,
    /// 17 and 11 degrees, so he comes to rest. Ease.In goes with each fall and Ease.Out with each
    /// rise.
    /// </summary>
    Motion TipOver() =>
        new Motion(group + "die", 50)
            .At(0, guard)
            .At(3, struck, Ease.Snap)
            .At(20, Lying(-96), Ease.In)
            .At(26, Lying(-64), Ease.Out)
            .At(32, Lying(-94), Ease.In)
            .At(37, Lying(-77), Ease.Out)
            .At(42, flat, Ease.In)
            .At(50, flat);

    /// <summary>The fighter lies on its back, with its upper end tipped up or down.</summary>
    Pose Lying(float lean) => flat.Afloat(body, new(lean, 0, 0), body.Lying);
}
