namespace Orvel.Packing;

/// <summary>
/// Builds a clip of 50 frames a second from key poses, or from a pose for every frame. Feet that stand do not slide,
/// and what dangles swings by itself.
/// </summary>
sealed class Motion(string name, int frames)
{
    public const float Rate = 50;

    readonly record struct Key(int Frame, Pose Pose, Ease Ease, float Travel);

    readonly List<Key> keys = [];
    Func<float, Pose>? cycle;

    public string Name => name;
    public int Frames => frames;
    public bool Loop { get; init; }

    /// <summary>About how many frames the hips, the spine and the head are ahead of the other bones.</summary>
    public float Lead { get; init; }

    /// <summary>The wind on what dangles, such as that of a run.</summary>
    public Vector3 Wind { get; init; }

    /// <param name="travel">
    /// How far the fighter has gone since the start, in metres. Null stands for the value of the key before.
    /// </param>
    public Motion At(int frame, Pose pose, Ease ease = Ease.Both, float? travel = null)
    {
        keys.Add(new(frame, pose, ease, travel ?? (keys.Count > 0 ? keys[^1].Travel : 0)));
        return this;
    }

    /// <summary>
    /// A loop. <paramref name="pose"/> returns the pose for the fraction of the loop that has passed.
    /// </summary>
    public static Motion Round(string name, int frames, Func<float, Pose> pose, Vector3 wind = default) =>
        new(name, frames)
        {
            Loop = true,
            cycle = pose,
            Wind = wind,
        };

    /// <summary>How far the fighter has gone ahead by a frame, in metres.</summary>
    public float TravelAt(int frame)
    {
        if (cycle != null || keys.Count == 0)
            return 0;

        var (a, b, part) = Find(frame);
        return float.Lerp(a.Travel, b.Travel, b.Ease.At(part));
    }

    (Key From, Key To, float Part) Find(float frame)
    {
        int next = keys.FindIndex(k => k.Frame >= frame);
        if (next < 0)
            return (keys[^1], keys[^1], 0);
        if (next == 0)
            return (keys[0], keys[0], 0);

        var (a, b) = (keys[next - 1], keys[next]);
        return (a, b, (frame - a.Frame) / (b.Frame - a.Frame));
    }

    public Clip Build(BodyPlan plan)
    {
        var solver = new PoseSolver(plan);
        int count = plan.Bones.Count;
        var turns = new Quaternion[frames + 1][];
        var places = new Vector3[frames + 1];
        var fists = new Vector2[frames + 1];
        for (int f = 0; f <= frames; f++)
        {
            if (cycle != null)
            {
                var pose = cycle((float)(f % frames) / frames);
                (turns[f], places[f], fists[f]) = (solver.Solve(pose), pose.Body, new(pose.FistL, pose.FistR));
            }
            else
            {
                (turns[f], places[f]) = Between(solver, plan, f);
                var (a, b, part) = Find(f);
                fists[f] = Vector2.Lerp(
                    new(a.Pose.FistL, a.Pose.FistR),
                    new(b.Pose.FistL, b.Pose.FistR),
                    b.Ease.At(part)
                );
            }
        }
        if (plan.Dangles.Length > 0)
            new Dangling(plan, Wind, Loop).Swing(turns, places);

        var clip = new Clip(name, frames / Rate, Rate, Loop ? ClipEnd.Loop : ClipEnd.Hold);
        float[] times = [.. Enumerable.Range(0, frames + 1).Select(f => f / Rate)];
        clip.Add(plan.PathOf(1), TrackKind.Position, times, [.. places.Select(p => new Vector4(p, 0))]);
        for (int i = 1; i < count; i++)
            clip.Add(
                plan.PathOf(i),
                TrackKind.Rotation,
                times,
                [.. turns.Select(t => new Vector4(t[i].X, t[i].Y, t[i].Z, t[i].W))]
            );
        // Every clip sets the size of the fists, or a clip that is interrupted during a blow would leave them large.
        clip.Add(
            plan.PathOf(plan.IndexOf("HandL")),
            TrackKind.Scale,
            times,
            [.. fists.Select(f => new Vector4(f.X, f.X, f.X, 0))]
        );
        clip.Add(
            plan.PathOf(plan.IndexOf("HandR")),
            TrackKind.Scale,
            times,
            [.. fists.Select(f => new Vector4(f.Y, f.Y, f.Y, 0))]
        );
        return clip;
    }

    (Quaternion[] Turns, Vector3 Place) Between(PoseSolver solver, BodyPlan plan, int frame)
    {
        var (a, b, part) = Find(frame);
        float share = b.Ease.At(part);
        var turns = new Quaternion[plan.Bones.Count];
        var (from, to) = (solver.Solve(a.Pose), solver.Solve(b.Pose));
        for (int i = 0; i < turns.Length; i++)
            turns[i] = Quaternion.Slerp(from[i], to[i], share);

        // The bones that lead are already at a later moment of the motion.
        if (Lead != 0)
            foreach (var (bone, lead) in Leads(plan))
            {
                var (c, d, early) = Find(Math.Clamp(frame + lead * Lead, 0, frames));
                turns[bone] = Quaternion.Slerp(
                    solver.Solve(c.Pose)[bone],
                    solver.Solve(d.Pose)[bone],
                    d.Ease.At(early)
                );
            }

        Vector3 place = Vector3.Lerp(a.Pose.Body, b.Pose.Body, share);
        var between = new Pose { Body = place };
        Step("L", a.Pose.LegL, b.Pose.LegL, -1);
        Step("R", a.Pose.LegR, b.Pose.LegR, 1);
        return (turns, place);

        void Step(string side, Leg old, Leg next, int sign)
        {
            if (old.Free || next.Free)
                return;

            Vector3 way = next.At - old.At;
            float far = new Vector2(way.X, way.Z).Length();
            Vector3 at = old.At + way * share;
            if (far > 0.04f)
                at.Y += MathF.Sin(Math.Clamp(share, 0, 1) * MathF.PI) * MathF.Min(0.14f, far * 0.3f);
            var leg = new Leg(
                at,
                float.Lerp(old.Yaw, next.Yaw, share),
                float.Lerp(old.Pitch, next.Pitch, share),
                float.Lerp(old.KneeOut, next.KneeOut, share)
            );
            solver.SolveLeg(turns, between, side, leg, sign);
        }
    }

    static IEnumerable<(int Bone, float Lead)> Leads(BodyPlan plan)
    {
        yield return (plan.IndexOf("Pelvis"), 1.6f);
        yield return (plan.IndexOf("Spine"), 0.9f);
        yield return (plan.IndexOf("Head"), 0.8f);
    }
}
