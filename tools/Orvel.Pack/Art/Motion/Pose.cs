namespace Orvel.Packing;

/// <summary>
/// An arm as angles: the upper arm's turn (-90 pitch points ahead, roll lifts it aside) and its twist about its own
/// length, the elbow's bend, and the hand's turn.
/// </summary>
readonly record struct Arm(Vector3 Upper, float Elbow = 0, Vector3 Hand = default, float Twist = 0)
{
    public Arm(float pitch, float yaw, float roll, float elbow, float twist = 0)
        : this(new(pitch, yaw, roll), elbow, default, twist) { }
}

/// <summary>
/// A leg that stands or steps: the offset of its foot from the point on the floor below the hip, and the foot's turn. A
/// free leg hangs from the hip instead, and is given by angles.
/// </summary>
readonly record struct Leg(Vector3 At, float Yaw = 0, float Pitch = 0, float KneeOut = 0)
{
    public bool Free { get; init; }
    public Vector3 Thigh { get; init; }
    public float Knee { get; init; }

    public Leg(float x, float y, float z, float yaw = 0, float pitch = 0, float kneeOut = 0)
        : this(new(x, y, z), yaw, pitch, kneeOut) { }

    /// <param name="pitch">Negative lifts the knee ahead.</param>
    /// <param name="knee">Positive bends it.</param>
    public static Leg Hang(float pitch, float knee, float roll = 0, float foot = 0) =>
        new()
        {
            Free = true,
            Thigh = new(pitch, 0, roll),
            Knee = knee,
            Pitch = foot,
        };
}

/// <summary>
/// A fighter in one moment. Angles in degrees: pitch bends ahead, yaw turns to the right, roll leans to the left.
/// </summary>
sealed record Pose
{
    /// <summary>
    /// The offset of the whole figure from its position on the floor. <see cref="Lean"/> turns the figure about its new
    /// position.
    /// </summary>
    public Vector3 Body { get; init; }
    public Vector3 Lean { get; init; }
    public Vector3 Hips { get; init; }
    public Vector3 Spine { get; init; }
    public Vector3 Chest { get; init; }
    public Vector3 Neck { get; init; }
    public Vector3 Head { get; init; }
    public Arm ArmL { get; init; }
    public Arm ArmR { get; init; }
    public Leg LegL { get; init; }
    public Leg LegR { get; init; }

    /// <summary>The scale of the fist. It grows while it strikes, so that the blow is easy to see.</summary>
    public float FistL { get; init; } = 1;
    public float FistR { get; init; } = 1;

    /// <summary>The pose with left and right exchanged.</summary>
    public Pose Mirror()
    {
        static Vector3 Turn(Vector3 v) => new(v.X, -v.Y, -v.Z);
        static Vector3 Move(Vector3 v) => v with { X = -v.X };
        static Arm OfArm(Arm a) => new(Turn(a.Upper), a.Elbow, Turn(a.Hand), -a.Twist);
        static Leg OfLeg(Leg l) => l with { At = Move(l.At), Yaw = -l.Yaw, Thigh = Turn(l.Thigh) };
        return new Pose
        {
            Body = Move(Body),
            Lean = Turn(Lean),
            Hips = Turn(Hips),
            Spine = Turn(Spine),
            Chest = Turn(Chest),
            Neck = Turn(Neck),
            Head = Turn(Head),
            ArmL = OfArm(ArmR),
            ArmR = OfArm(ArmL),
            LegL = OfLeg(LegR),
            LegR = OfLeg(LegL),
            FistL = FistR,
            FistR = FistL,
        };
    }

    /// <summary>The pose with something added to the trunk: breath, sway, a shiver.</summary>
    public Pose Plus(
        Vector3 body = default,
        Vector3 hips = default,
        Vector3 spine = default,
        Vector3 chest = default,
        Vector3 head = default
    ) =>
        this with
        {
            Body = Body + body,
            Hips = Hips + hips,
            Spine = Spine + spine,
            Chest = Chest + chest,
            Head = Head + head,
        };

    /// <summary>The pose, which is written for default legs, fitted to the length of this body's legs.</summary>
    public Pose Fit(BodyPlan plan) =>
        this with
        {
            Body = Body * plan.Step,
            LegL = LegL with { At = LegL.At * plan.Step },
            LegR = LegR with { At = LegR.At * plan.Step },
        };

    /// <summary>
    /// Lets the figure float, or lie: turned as a whole, with its hips at this height and this far ahead.
    /// </summary>
    public Pose Afloat(BodyPlan plan, Vector3 lean, float high, float ahead = 0) =>
        this with
        {
            Lean = lean,
            Body = new Vector3(0, high, ahead) - Vector3.Transform(new(0, plan.Hips, 0), Num.Euler(lean)),
        };
}
