namespace Orvel.Packing;

/// <summary>
/// Computes how each bone of a body is turned in a pose, relative to its parent. Legs that stand are bent so that their
/// feet are where the pose has them.
/// </summary>
sealed class PoseSolver(BodyPlan plan)
{
    readonly int pelvis = plan.IndexOf("Pelvis");

    public Quaternion[] Solve(Pose pose)
    {
        var turns = new Quaternion[plan.Bones.Count];
        Array.Fill(turns, Quaternion.Identity);
        void Set(string bone, Quaternion turn) => turns[plan.IndexOf(bone)] = turn;

        Set("Body", Num.Euler(pose.Lean));
        Set("Pelvis", Num.Euler(pose.Hips));
        Set("Spine", Num.Euler(pose.Spine));
        Set("Chest", Num.Euler(pose.Chest));
        Set("Neck", Num.Euler(pose.Neck));
        Set("Head", Num.Euler(pose.Head));
        SetArm("L", pose.ArmL);
        SetArm("R", pose.ArmR);
        SolveLeg(turns, pose, "L", pose.LegL, -1);
        SolveLeg(turns, pose, "R", pose.LegR, 1);
        return turns;

        void SetArm(string side, Arm arm)
        {
            Set("Arm" + side, Num.Euler(arm.Upper) * Num.Euler(0, arm.Twist, 0));
            Set("Fore" + side, Num.Euler(arm.Elbow, 0, 0));
            Set("Hand" + side, Num.Euler(arm.Hand));
        }
    }

    /// <summary>
    /// Turns the bones of a leg so that its foot is where it should be. Between two poses this is done for each frame,
    /// so that a foot that stands does not slide.
    /// </summary>
    public void SolveLeg(Quaternion[] turns, Pose pose, string side, Leg leg, int sign)
    {
        int thigh = plan.IndexOf("Thigh" + side),
            shin = thigh + 1,
            foot = thigh + 2;
        if (leg.Free)
        {
            turns[thigh] = Num.Euler(leg.Thigh);
            turns[shin] = Num.Euler(leg.Knee, 0, 0);
            turns[foot] = Num.Euler(leg.Pitch, 0, 0);
            return;
        }

        var lean = turns[pelvis - 1];
        var hips = lean * turns[pelvis];
        Vector3 from =
            pose.Body
            + Vector3.Transform(plan.Bones[pelvis].Offset, lean)
            + Vector3.Transform(plan.Bones[thigh].Offset, hips);
        // The foot turns about its ball, so lifting the heel lifts the ankle.
        var footTurn = Num.Euler(leg.Pitch, leg.Yaw, 0);
        float ball = plan.Shin * 0.3f;
        var toBall = new Vector3(0, -plan.AnkleHeight, ball);
        Vector3 to =
            new Vector3(sign * plan.HipWidth, plan.AnkleHeight, 0)
            + leg.At
            + Vector3.Transform(toBall, Num.Euler(0, leg.Yaw, 0))
            - Vector3.Transform(toBall, footTurn);

        float a = plan.Thigh,
            b = plan.Shin;
        Vector3 way = to - from;
        float length = Math.Clamp(way.Length(), MathF.Abs(a - b) + 0.01f, a + b - 0.001f);
        Vector3 down = Num.Unit(way);
        if (down == Vector3.Zero)
            down = -Vector3.UnitY;
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Num.Euler(0, leg.Yaw * 0.7f + sign * leg.KneeOut, 0));
        ahead = Num.Unit(ahead - down * Vector3.Dot(ahead, down));
        float cos = (a * a + length * length - b * b) / (2 * a * length);
        float angle = MathF.Acos(Math.Clamp(cos, -1, 1));
        Vector3 knee = down * MathF.Cos(angle) + ahead * MathF.Sin(angle);
        Vector3 shinWay = Num.Unit(down * length - knee * a);

        var thighTurn = Aim(knee, ahead);
        var shinTurn = Aim(shinWay, ahead);
        turns[thigh] = Quaternion.Inverse(hips) * thighTurn;
        turns[shin] = Quaternion.Inverse(thighTurn) * shinTurn;
        turns[foot] = Quaternion.Inverse(shinTurn) * footTurn;
    }

    /// <summary>The turn that makes a leg's bone point along "way" and face "front". Unturned, it hangs down.</summary>
    static Quaternion Aim(Vector3 way, Vector3 front) => Num.LookRotation(front - way * Vector3.Dot(front, way), -way);
}
