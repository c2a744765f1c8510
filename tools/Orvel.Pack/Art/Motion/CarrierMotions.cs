/*
 * Builds the 101 clips of a hero with a load above him: stand, run, jog, lift and throw. Loaded
 * raises both arms of a pose, and braced, which has been through it, is the base of the standing,
 * lifting and throwing keys. It must stay above squatting and leaningBack, since static fields are
 * set in written order.
 */
namespace Orvel.Packing;

/// <summary>
/// How any hero moves while he carries somebody over his head. The carried character does not follow his hands.
/// </summary>
static class CarrierMotions
{
    static readonly BodyPlan body = Flint.Body;

    static readonly Pose braced = Loaded(
        new Pose
        {
            Body = new(0, -0.08f, 0),
            Chest = new(-6, 0, 0),
            LegL = new(-0.12f, 0, 0.14f, -12, 0, 16),
            LegR = new(0.12f, 0, -0.14f, 16, 0, 16),
        }
    );

    /// <summary>
    /// Both copies take the raised arms from braced and change only height and lean.
    /// </summary>
    static readonly Pose squatting = braced with { Body = new(0, -0.42f, 0.1f), Lean = new(22, 0, 0) };
    static readonly Pose leaningBack = braced with { Body = new(0, -0.14f, -0.05f), Lean = new(-14, 0, 0) };

    static readonly Pose hurling = new()
    {
        Body = new(0, -0.22f, 0.2f),
        Hips = new(30, 0, 0),
        Spine = new(16, 0, 0),
        Chest = new(10, 0, 0),
        Head = new(-40, 0, 0),
        ArmL = new(-130, 0, -10, -6),
        ArmR = new(-130, 0, 10, -6),
        FistL = 1.25f,
        FistR = 1.25f,
        LegL = new(-0.1f, 0, 0.52f, -6, 0, 12),
        LegR = new(0.1f, 0, -0.32f, 30, 36, 8),
    };

    static Pose Loaded(Pose pose) => pose with { ArmL = new(-170, 0, -16, -14), ArmR = new(-170, 0, 16, -14) };

    public static IEnumerable<Motion> All()
    {
        yield return Motion.Round("101stand", 60, t => braced.Plus(new(0, 0.015f * MathF.Sin(t * MathF.Tau), 0)));

        var run = new Gait(body, 6, 28)
        {
            Stance = 0.34f,
            Lift = 0.14f,
            Kick = 0.2f,
            Drop = 0.06f,
            Bounce = 0.04f,
            Waddle = 6,
            Lean = 3,
        };
        var jog = run with { Speed = 4.5f, Frames = 30, Stance = 0.36f };
        // Loaded replaces the arms of the Gait at each t, so no arm swing is set above.
        yield return Motion.Round("101run", run.Frames, t => Loaded(run.At(t)));
        yield return Motion.Round("101jog", jog.Frames, t => Loaded(jog.At(t)));

        yield return new Motion("101lift", 16)
            .At(0, squatting)
            .At(9, braced.Plus(new(0, 0.06f, 0)), Ease.Out)
            .At(16, braced);
        // hurling has its own arms and skips Loaded, because the load leaves him here. The clip
        // ends in the boxer's guard.
        yield return new Motion("101throw", 30)
            .At(0, braced)
            .At(7, leaningBack, Ease.Out)
            .At(11, hurling, Ease.Snap, 0.3f)
            .At(19, hurling.Plus(chest: new(6, 0, 0)), Ease.Out, 0.35f)
            .At(30, BoxerMotions.Guard, Ease.Both, 0.35f);
    }
}
