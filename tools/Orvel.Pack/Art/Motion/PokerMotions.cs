/*
 * Builds two kinds of clip around one ready pose: loops that compute a pose for each moment, and
 * blows that pass through a few key poses. The loops keep the right arm in its carrying position,
 * while the blows move it and come back to ready.
 */
namespace Orvel.Packing;

/// <summary>How anybody of a hero's build moves with the poker in the right hand.</summary>
static class PokerMotions
{
    static readonly BodyPlan body = ClayGuard.Body;

    /// <summary>
    /// Static fields are set from top to bottom, so each pose must stand below those it is made
    /// from.
    /// </summary>
    static readonly Arm carrying = new(-20, -10, 24, -85);
    static readonly Pose ready = BoxerMotions.Guard with { ArmR = carrying };

    // From high behind the head down in front.
    static readonly Pose raised = ready with
    {
        Body = new(0, -0.08f, -0.1f),
        Hips = new(-4, 44, 0),
        Chest = new(-14, 20, 0),
        Head = new(4, -56, 0),
        ArmL = new(-80, -40, -10, -30),
        ArmR = new(-150, 0, 30, -50),
    };
    /// <summary>
    /// The trunk turns -28 - 10 - 14 = -52 degrees, and the head turns 48 back to keep facing
    /// ahead.
    /// </summary>
    static readonly Pose chopped = ready with
    {
        Body = new(0, -0.22f, 0.24f),
        Hips = new(18, -28, 0),
        Spine = new(14, -10, 0),
        Chest = new(10, -14, 0),
        Head = new(-30, 48, 0),
        ArmL = new(20, 10, -30, -90),
        ArmR = new(new(-85, 48, 0), -4, new(40, 0, 0)),
        LegL = new(-0.08f, 0, 0.54f, -10, 0, 10),
        LegR = new(0.04f, 0, -0.22f, 10, 44, 0),
    };

    // From the left hip out to the right.
    static readonly Pose wound = chopped with { Chest = new(8, -34, 0), ArmR = new(-70, -60, 0, -60) };
    /// <summary>
    /// The wind-up keeps the hips of the chop at -28 degrees, so the sweep turns them 52 degrees to
    /// reach 24. A change to the chop's hips changes this blow too.
    /// </summary>
    static readonly Pose swept = ready with
    {
        Body = new(0, -0.18f, 0.2f),
        Hips = new(10, 24, 0),
        Chest = new(2, 18, 0),
        Head = new(-14, -36, 0),
        ArmL = new(10, 0, -50, -50),
        ArmR = new(new(-98, 10, 0), -4, new(50, 0, 0)),
        LegL = new(-0.06f, 0, 0.48f, 0, 0, 10),
    };

    public static IEnumerable<Motion> All()
    {
        yield return Motion.Round("104stand", 60, Breathe);
        yield return Stride("104walk", 4.5f, 30);
        yield return Stride("104run", 6, 28);
        yield return Blow("104chop", 26, raised, chopped, lands: 10);
        yield return Blow("104sweep", 26, wound, swept, lands: 9);
        yield return Blow("104throw", 32, raised.Plus(hips: new(-8, 14, 0)), chopped, lands: 13);
    }

    /// <summary>
    /// The sine is zero at both ends of the round, so the loop closes without a jump.
    /// </summary>
    static Pose Breathe(float round)
    {
        float breath = MathF.Sin(round * MathF.Tau);
        return ready.Plus(body: new(0, 0.012f * breath, 0), chest: new(2 * breath, 0, 0));
    }

    /// <summary>
    /// Gait and loop need the same frame count, because the stride is worked out from it: 4.5 * 30
    /// / 50 * 0.35 = 0.945 m for the walk. With another length the feet would slide.
    /// </summary>
    static Motion Stride(string name, float speed, int frames)
    {
        var gait = new Gait(body, speed, frames)
        {
            Stance = 0.35f,
            Lift = 0.15f,
            Kick = 0.22f,
            Bounce = 0.04f,
            Lean = 9,
            ArmSwing = 46,
            Elbow = -80,
        };
        return Motion.Round(name, frames, round => gait.At(round) with { ArmR = carrying });
    }

    /// <summary>
    /// Needs lands above 3 and lands + 6 below frames, or the keys collide. For the chop they fall
    /// on 0, 7, 10, 16 and 26. The last key gives no travel and so keeps 0.34 m.
    /// </summary>
    static Motion Blow(string name, int frames, Pose windUp, Pose strike, int lands) =>
        new Motion(name, frames) { Lead = 1 }
            .At(0, ready)
            .At(lands - 3, windUp, Ease.Out)
            .At(lands, strike, Ease.Snap, 0.3f)
            .At(lands + 6, strike, Ease.Out, 0.34f)
            .At(frames, ready);
}
