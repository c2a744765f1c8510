namespace Orvel.Packing;

/// <summary>
/// Lets scarves, hair and aprons swing after the body: chains of weights that gravity and air pull at, and that the
/// trunk pushes away.
/// </summary>
sealed class Dangling
{
    const float Step = 1 / Motion.Rate;
    const float Drag = 0.05f;
    const float Gravity = 9f;
    const float Stiffness = 0.012f;
    const int Rounds = 12;

    /// <summary>
    /// Bones that hang one below the other. <see cref="At"/> has the point where the chain is attached, then the end of
    /// each bone.
    /// </summary>
    sealed record Chain(int First, int Count)
    {
        public readonly Vector3[] At = new Vector3[Count + 1];
        public readonly Vector3[] Before = new Vector3[Count + 1];
    }

    readonly BodyPlan plan;
    readonly Vector3 wind;
    readonly bool loop;
    readonly List<Chain> chains = [];
    readonly (Vector3 At, Quaternion Turn)[] worlds;
    readonly int first;

    public Dangling(BodyPlan plan, Vector3 wind, bool loop)
    {
        this.plan = plan;
        this.wind = wind;
        this.loop = loop;
        worlds = new (Vector3, Quaternion)[plan.Bones.Count];
        first = plan.Bones.Count - plan.Dangles.Length;
        for (int i = first, start = first; i < plan.Bones.Count; i++)
            if (i + 1 == plan.Bones.Count || plan.Bones[i + 1].Parent != i)
            {
                chains.Add(new(start, i - start + 1));
                start = i + 1;
            }
    }

    public void Swing(Quaternion[][] turns, Vector3[] places)
    {
        int frames = turns.Length;
        // The chains settle before the clip's first frame: a loop goes round a few times, any other clip stays in its
        // first pose.
        int runUp = loop ? (frames - 1) * (1 + 200 / frames) : 80;
        for (int n = -runUp; n < frames; n++)
        {
            int f =
                n >= 0 ? n
                : loop ? Mod(n, frames - 1)
                : 0;
            Stand(turns[f], places[f]);
            foreach (var chain in chains)
                Move(chain, n, n == -runUp, n >= 0 ? turns[f] : null);
        }
        if (loop)
            for (int i = first; i < plan.Bones.Count; i++)
                turns[^1][i] = turns[0][i];
    }

    void Move(Chain chain, int time, bool fresh, Quaternion[]? result)
    {
        var (at, turn) = worlds[plan.Bones[chain.First].Parent];
        var (p, before) = (chain.At, chain.Before);
        p[0] = at + Vector3.Transform(plan.Bones[chain.First].Offset, turn);
        Vector3 hang = p[0];
        for (int i = 1; i < p.Length; i++)
        {
            hang += Vector3.Transform(Reach(chain, i - 1), turn);
            if (fresh)
                p[i] = before[i] = hang;
            Vector3 speed = (p[i] - before[i]) * (1 - Drag);
            float flutter = MathF.Sin(time * 0.5f - i * 1.1f) * 0.35f;
            before[i] = p[i];
            p[i] +=
                speed
                + (new Vector3(0, -Gravity, 0) + wind + new Vector3(0, flutter, 0) * wind.Length()) * (Step * Step)
                + (hang - p[i]) * Stiffness;
        }
        for (int round = 0; round < Rounds; round++)
        for (int i = 1; i < p.Length; i++)
        {
            KeepOut(ref p[i]);
            Vector3 way = p[i] - p[i - 1];
            Vector3 excess = way - Num.Unit(way) * Reach(chain, i - 1).Length();
            if (i > 1)
                p[i - 1] += excess * 0.5f;
            p[i] -= excess * (i > 1 ? 0.5f : 1);
        }

        for (int i = 0; i < chain.Count; i++)
        {
            var own = Num.FromTo(Vector3.Transform(Reach(chain, i), turn), p[i + 1] - p[i]) * turn;
            if (result != null)
                result[chain.First + i] = Quaternion.Normalize(Quaternion.Inverse(turn) * own);
            turn = own;
        }
    }

    Vector3 Reach(Chain chain, int i) => i + 1 < chain.Count ? plan.Bones[chain.First + i + 1].Offset : plan.DangleEnd;

    /// <summary>
    /// Keeps a point out of the trunk, which is a rod from the hips to the chest, and out of the floor.
    /// </summary>
    void KeepOut(ref Vector3 point)
    {
        Vector3 low = worlds[2].At - new Vector3(0, 0.1f, 0),
            way = worlds[4].At - low;
        float along = Math.Clamp(Vector3.Dot(point - low, way) / way.LengthSquared(), 0, 1);
        Vector3 near = low + way * along,
            off = point - near;
        if (off.Length() < plan.Girth)
            point = near + Num.Unit(off) * plan.Girth;
        point.Y = MathF.Max(point.Y, 0.03f);
    }

    void Stand(Quaternion[] turns, Vector3 place)
    {
        for (int i = 0; i < first; i++)
        {
            var (offset, parent) = (plan.Bones[i].Offset + (i == 1 ? place : default), plan.Bones[i].Parent);
            worlds[i] =
                parent < 0
                    ? (offset, turns[i])
                    : (
                        worlds[parent].At + Vector3.Transform(offset, worlds[parent].Turn),
                        worlds[parent].Turn * turns[i]
                    );
        }
    }

    static int Mod(int a, int b) => (a % b + b) % b;
}
