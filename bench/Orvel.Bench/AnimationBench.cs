/*
 * Measures what animation and particles cost in a frame, each case against a yardstick that Bench
 * times in alternation with it. Poses builds 40 characters whose nodes match the paths that Clip
 * writes, then steps the engine with two clips blending or with one playing. Flying fills 50
 * particle systems first and then times the engine's steps on them. Poses and Flying each own an
 * engine and dispose of it on return, because only one can exist at a time.
 */
namespace Orvel.Bench;

/// <summary>Poses and particles.</summary>
sealed class AnimationBench : IBenchCases
{
    const int Bones = 60;

    public void Run(Bench bench)
    {
        Poses(bench);
        Flying(bench);
    }

    static void Poses(Bench bench)
    {
        // Only one engine can exist at a time, so the yardstick "10 characters" runs with the same 40, 30 of them
        // inactive.
        using var engine = new Engine(new EngineOptions());
        var clips = new[] { Clip("a", 0), Clip("b", 1) };
        var players = new ClipPlayer[40];
        for (int i = 0; i < players.Length; i++)
            players[i] = Character(clips);

        void Blending(int count)
        {
            // Rounds of this and of Single alternate on the same players, so each call sets the
            // whole state again: which nodes are active and which clips are on.
            for (int i = 0; i < players.Length; i++)
            {
                players[i].Node.Active = i < count;
                players[i].Find("a")!.On = true;
                if (i < count)
                    players[i].Blend("b", 1e6f);
            }
            engine.Step(0.02f);
        }
        void Single()
        {
            // Blending(10) leaves 30 nodes inactive, so all 40 are switched on again before the
            // step.
            foreach (var player in players)
            {
                player.Node.Active = true;
                player.Play("a");
            }
            engine.Step(0.02f);
        }
        bench.Measure("40 characters of 60 bones, blending", () => Blending(40), "one clip each", Single, per: 40);
        bench.Measure("40 characters, blending", () => Blending(40), "10 characters", () => Blending(10), per: 40);
    }

    /// <summary>A clip that turns all bones and moves one, with a key in each frame.</summary>
    static Clip Clip(string name, float angle)
    {
        var clip = new Clip(name, 1.2f, 50, ClipEnd.Loop);
        // Keys 0 to 60 at 50 a second give times from 0 to 60 / 50 = 1.2, the length passed to the
        // clip.
        float[] times = Enumerable.Range(0, 61).Select(f => f / 50f).ToArray();
        string path = "";
        for (int bone = 0; bone < Bones; bone++)
        {
            // Every sixth bone starts a new chain, so bone 8 has the path "bone6/bone7/bone8".
            // Character must parent its nodes by the same rule, or the paths lead to no node.
            path = bone % 6 == 0 ? $"bone{bone}" : $"{path}/bone{bone}";
            var turns = Array.ConvertAll(
                times,
                t => Num.Euler(angle * 20 + MathF.Sin(t * 5) * 30, bone, 0).AsVector4()
            );
            clip.Add(path, TrackKind.Rotation, times, turns);
        }
        clip.Add("bone0", TrackKind.Position, times, Array.ConvertAll(times, t => new Vector4(0, t, 0, 0)));
        return clip;
    }

    static ClipPlayer Character(Clip[] clips)
    {
        var root = new Node("character");
        var above = root;
        for (int bone = 0; bone < Bones; bone++)
            above = new Node($"bone{bone}", bone % 6 == 0 ? root : above);
        var player = root.Add<ClipPlayer>();
        foreach (var clip in clips)
            player.AddClip(clip, clip.Name);
        return player;
    }

    static void Flying(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        for (int i = 0; i < 50; i++)
        {
            // The node stays inactive until the system is set up, so it starts with these values.
            var node = new Node("fx") { Active = false };
            var system = node.Add<Particles>();
            system.Seed = (uint)i + 1;
            system.Loop = true;
            system.RateOverTime = 1000;
            system.Gravity = 10;
            node.Active = true;
        }
        // 100 steps of 0.02 let the systems run for 2 simulated seconds before timing. The timed
        // step is only 0.0001, so many calls add little to that.
        for (int i = 0; i < 100; i++)
            engine.Step(0.02f);

        var same = new Particle[5000];
        bench.Measure(
            "5000 particles in 50 systems",
            () => engine.Step(0.0001f),
            "a plain loop over such an array",
            () =>
            {
                for (int i = 0; i < same.Length; i++)
                {
                    // By reference, so that the changes land in the array. The speed changes by
                    // gravity times step: 10 * 0.0001 = 0.001.
                    ref var p = ref same[i];
                    p.Age += 0.0001f;
                    p.Velocity.Y -= 0.001f;
                    p.Position += p.Velocity * 0.0001f;
                }
            },
            per: 5000
        );
    }
}
