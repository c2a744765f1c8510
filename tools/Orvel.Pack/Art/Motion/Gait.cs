namespace Orvel.Packing;

/// <summary>
/// Walking and running: feet that stay on the ground while they carry, and a body that falls and rises over them.
/// </summary>
sealed record Gait(BodyPlan Plan, float Speed, int Frames)
{
    /// <summary>
    /// The fraction of the cycle for which each foot is on the ground. Below a half, the body is in the air between the
    /// steps.
    /// </summary>
    public float Stance { get; init; } = 0.6f;
    public float Lift { get; init; } = 0.1f;

    /// <summary>How far the heel comes up behind.</summary>
    public float Kick { get; init; } = 0.05f;
    public float Drop { get; init; } = 0.04f;
    public float Bounce { get; init; } = 0.02f;

    /// <summary>
    /// How far the hips turn, in degrees. <see cref="Waddle"/> is how far they tip sideways, <see cref="Lean"/> how far
    /// they lean ahead.
    /// </summary>
    public float HipYaw { get; init; } = 8;
    public float Waddle { get; init; } = 3;
    public float Lean { get; init; } = 4;
    public float ChestYaw { get; init; } = 10;

    /// <summary>How many metres each foot is nearer to the middle than its hip.</summary>
    public float Narrow { get; init; } = 0.03f;
    public float ArmSwing { get; init; } = 25;
    public float ArmBase { get; init; }
    public float Elbow { get; init; } = -25;
    public float ArmsOut { get; init; } = 8;

    public Motion Round(string name, Vector3 wind = default) => Motion.Round(name, Frames, At, wind);

    public Pose At(float t)
    {
        float stride = Speed * Frames / Motion.Rate * Stance;
        float left = Wave(t, 0),
            fall = MathF.Cos((t - Stance / 2) * 2 * MathF.Tau);
        return new Pose
        {
            Body = new(0.02f * Waddle / 3 * -Wave(t, 0.25f - Stance / 2), -Drop - Bounce * fall, 0),
            Hips = new(Lean, HipYaw * left, Waddle * Wave(t, 0.25f - Stance / 2)),
            Spine = new(Lean * 0.5f, -HipYaw * left, 0),
            Chest = new(Lean * 0.6f + 2 * fall, -ChestYaw * left, -Waddle * 0.6f * Wave(t, 0.25f - Stance / 2)),
            Head = new(-Lean * 1.6f - 2 * fall, ChestYaw * left, 0),
            ArmL = Arm(-left, -1),
            ArmR = Arm(left, 1),
            LegL = Foot(t, stride, -1),
            LegR = Foot(t + 0.5f, stride, 1),
        };

        Arm Arm(float ahead, int side) =>
            new(ArmBase - ArmSwing * ahead, 4 * side * ahead, ArmsOut * side, Elbow - ArmSwing * 0.35f * ahead);
    }

    static float Wave(float t, float phase) => MathF.Cos((t + phase) * MathF.Tau);

    Leg Foot(float t, float stride, int side)
    {
        t -= MathF.Floor(t);
        float x = -side * Narrow;
        if (t < Stance)
        {
            float part = t / Stance;
            // On the heel first, then flat, then off over the toes.
            float pitch =
                part < 0.2f ? -18 * (1 - part / 0.2f)
                : part > 0.55f ? 42 * (part - 0.55f) / 0.45f
                : 0;
            return new Leg(x, 0, stride * (0.5f - part), side * 4, pitch);
        }
        float swing = (t - Stance) / (1 - Stance),
            way = swing * swing * (3 - 2 * swing);
        float up = MathF.Sin(MathF.Pow(swing, 0.8f) * MathF.PI);
        float behind = MathF.Sin(Math.Min(1, swing * 1.7f) * MathF.PI);
        return new Leg(
            x,
            Lift * up + Kick * behind,
            stride * (way - 0.5f),
            side * 4,
            float.Lerp(42, -18, way) + 32 * behind * Kick / 0.2f
        );
    }
}
