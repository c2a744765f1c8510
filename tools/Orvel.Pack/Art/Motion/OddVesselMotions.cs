/*
 * Builds the clips of two vessels from named poses. Each method varies one base pose, fits poses
 * to its body plan and strings them together as keys of a Motion, which mixes the poses in
 * between. Keys must be added in rising frame order, because the search takes the first key at or
 * after a frame. A key's ease shapes the way to that key, and its travel is the total since the
 * start, so closing keys repeat the last value to keep the ground gained.
 */
using static Orvel.Packing.VesselMotions;

namespace Orvel.Packing;

/// <summary>The clips of <see cref="OddVessels"/>. Each attack has a wind-up that looks like no other.</summary>
static class OddVesselMotions
{
    public static IEnumerable<Motion> Fencer()
    {
        BodyPlan plan = OddVessels.Kettle;
        // Stays unfitted, since the attack poses replace parts of it and are then fitted
        // themselves.
        Pose raw = Stand(0.05f) with
        {
            Body = new(0, -0.09f, 0),
            ArmR = new(-40, 0, 14, -62),
            ArmL = new(30, 0, -70, -80),
            LegL = new(-0.05f, 0, -0.18f, -40),
            LegR = new(0.05f, 0, 0.2f, 6),
        };
        Pose guard = raw.Fit(plan);
        yield return Breathe("271stand", 40, guard, 4);
        Gait trot = Waddle(plan, 4.2f, 20) with { Waddle = 4, Lift = 0.13f };
        // The right arm is replaced in the pose of every frame, so it stays still while the rest
        // of the body trots.
        yield return Motion.Round("271walk", 20, t => trot.At(t) with { ArmR = raw.ArmR });

        Pose coiled = (
            raw with
            {
                Body = new(0, -0.2f, -0.2f),
                Hips = new(-10, 35, 0),
                Head = new(-14, 0, 0),
                ArmR = new(30, -30, 24, -118),
            }
        ).Fit(plan);
        Pose thrust = (
            raw with
            {
                Body = new(0, -0.26f, 0.2f),
                Hips = new(18, -40, 0),
                ArmR = new(-104, 40, 0, -2),
                ArmL = new(70, 0, -40, -10),
                LegL = new(-0.05f, 0, -0.42f, -40),
                LegR = new(0.05f, 0, 0.56f, 6),
            }
        ).Fit(plan);
        // Draws back 0.2 m by frame 24, then covers 2.2 m in 8 frames, or 0.16 s. At frame 28 half
        // that time has passed, Out gives 0.75, and the travel is already -0.2 + 2.2 * 0.75 = 1.45
        // m.
        yield return new Motion("271lunge", 62) { Lead = 1 }
            .At(0, guard)
            .At(14, coiled, Ease.Out, -0.15f)
            .At(24, coiled.Plus(new(0, -0.02f, -0.03f)), Ease.Out, -0.2f)
            .At(32, thrust, Ease.Out, 2)
            .At(50, thrust.Plus(new(0, -0.01f, 0.01f)), Ease.Out, 2.15f)
            .At(62, guard, Ease.Both, 2.15f);

        Pose left = (raw with { Hips = new(4, -35, 0), ArmR = new(-100, -50, 0, -40) }).Fit(plan);
        Pose right = (raw with { Hips = new(8, 30, 0), ArmR = new(-84, 50, 10, -6) }).Fit(plan);
        // Snap does the cut from left to right in 5 frames: after 2 of them it is 1 - 0.6^5, or
        // about 0.92, of the way. The same pose at 17 and 23 holds the end of the cut.
        yield return new Motion("271flick", 34) { Lead = 1 }
            .At(0, guard)
            .At(12, left, Ease.Out)
            .At(17, right, Ease.Snap, 0.1f)
            .At(23, right, Ease.Out, 0.1f)
            .At(34, guard, Ease.Both, 0.1f);

        Pose aloft = (
            raw with
            {
                LegL = Leg.Hang(-50, 70, -8, 20),
                LegR = Leg.Hang(-70, 60, 8, 20),
                Head = new(-24, 0, 0),
            }
        ).Afloat(plan, new(-18, 0, 0), 1.15f);
        // Travel is negative because the hop goes backwards. Out before the highest pose and In
        // after it make the body slowest around frame 11.
        yield return new Motion("271hop", 26)
            .At(0, guard)
            .At(4, coiled, Ease.Out)
            .At(11, aloft, Ease.Out, -1.4f)
            .At(19, coiled, Ease.In, -2.5f)
            .At(26, guard, Ease.Both, -2.5f);

        // It comes to the boil: the lid dances.
        Pose upright = (raw with { Body = default, ArmR = new(-165, 0, 14, -6) }).Fit(plan);
        Motion boil = new Motion("271boil", 44).At(0, guard);
        // The beats fall on frames 8, 11 and so on up to 32. The last must stay below 44, where
        // the guard returns, or the keys would be out of order.
        for (int beat = 0; beat < 9; beat++)
        {
            // Even beats give -1 and odd beats 1, so body and head change sides with each beat.
            float side = beat % 2 * 2 - 1;
            boil.At(8 + beat * 3, upright.Plus(new(side * 0.02f, 0, 0), head: new(-12, 0, side * 20)));
        }
        yield return boil.At(44, guard);
        foreach (Motion motion in new CommonMotions("271", plan, guard, heavy: true, stiff: true).Reactions())
            yield return motion;
    }

    public static IEnumerable<Motion> Hugger()
    {
        BodyPlan plan = OddVessels.Urn;
        Pose raw = Stand(0.08f) with { Hips = new(8, 0, 0), ArmL = new(-34, 0, -34, -40), ArmR = new(-34, 0, 34, -40) };
        Pose stand = raw.Fit(plan);
        yield return Breathe("272stand", 60, stand, 3);
        // Both arms stay stretched ahead: the swing of 10 around a base of -50 keeps them between
        // -60 and -40 degrees.
        yield return (Waddle(plan, 2.6f, 24) with { ArmBase = -50, ArmSwing = 10, ArmsOut = 36 }).Round("272walk");

        Pose back = (raw with { Hips = new(-14, 0, 0), ArmR = new(-190, 0, 40, -4), ArmL = new(14, 0, -20, -30) }).Fit(
            plan
        );
        Pose slap = (
            raw with
            {
                Body = new(0, -0.1f, 0.14f),
                Hips = new(12, -40, -4),
                ArmR = new(-84, 30, 6, -10),
                FistR = 1.3f,
            }
        ).Fit(plan);
        // The right fist swells to 1.3 on the way to the hit and is back at 1 by frame 30, before
        // the arm returns.
        yield return new Motion("272slap", 42) { Lead = 1.4f }
            .At(0, stand)
            .At(17, back, Ease.Out)
            .At(22, slap, Ease.Snap, 0.25f)
            .At(30, slap with { FistR = 1 }, Ease.Out, 0.3f)
            .At(42, stand, Ease.Both, 0.3f);

        // Arms high and wide for a long moment, then they snap shut. A hero whom they miss has time to strike back.
        Pose wide = (
            raw with
            {
                Body = new(0, 0, -0.14f),
                Hips = new(-14, 0, 0),
                ArmL = new(-20, 0, -135, -24),
                ArmR = new(-20, 0, 135, -24),
                FistL = 1.5f,
                FistR = 1.5f,
            }
        ).Fit(plan);
        // To mirror an arm, the second, third and fifth values change sign, while the first and
        // the elbow's bend keep theirs.
        Pose shut = (
            raw with
            {
                Body = new(0, -0.08f, 0.1f),
                Hips = new(14, 0, 0),
                ArmL = new(-88, -14, 0, -50, 70),
                ArmR = new(-88, 14, 0, -50, -70),
            }
        ).Fit(plan);
        // The open pose lasts from frame 14 to 32, or 0.36 s, and then the arms close in 8 frames
        // while the body goes 1.6 m ahead.
        yield return new Motion("272reach", 80)
            .At(0, stand)
            .At(14, wide, Ease.Out)
            .At(32, wide.Plus(hips: new(-5, 0, 0)), Ease.Both, -0.1f)
            .At(40, shut, Ease.Out, 1.5f)
            .At(64, shut.Plus(new(0, -0.08f, 0), new(16, 0, 0)), Ease.Out, 1.7f)
            .At(80, stand, Ease.Both, 1.7f);

        Pose lifted = shut with { Body = default, Hips = new(-14, 0, 0) };
        Pose squeezed = lifted.Plus(new(0, -0.07f, 0), new(-12, 0, 0));
        // Starts with the arms already shut, not from the stand, so it can take over from the
        // closed pose of the reach. Two quick squeezes land at frames 22 and 42; then the body
        // leans far back and pitches forward within 6 frames, with In so that it is fastest at the
        // end.
        yield return new Motion("272hug", 92)
            .At(0, shut with { Hips = default })
            .At(12, lifted, Ease.Out)
            .At(22, squeezed, Ease.Snap)
            .At(34, lifted)
            .At(42, squeezed, Ease.Snap)
            .At(60, lifted.Plus(hips: new(-26, 0, 0)))
            .At(66, shut with { Hips = new(6, 0, 0) }, Ease.In, 0.2f)
            .At(72, shut.Plus(new(0, -0.08f, 0), new(18, 0, 0)), Ease.Out, 0.3f)
            .At(92, stand, Ease.Both, 0.3f);
        foreach (Motion motion in new CommonMotions("272", plan, stand, stiff: true).Reactions())
            yield return motion;
    }
}
