/*
 * Compares showing a pooled effect again with spawning a fresh one. Run writes the template to a
 * temporary folder that serves as the engine's content, puts one spawned effect into the pool, and
 * then times taking it out, starting it and returning it against spawning, starting and
 * destroying.
 */
namespace Orvel.Bench;

/// <summary>The cost of an effect in a fight: one from the pool against a new one.</summary>
sealed class EffectBench : IBenchCases
{
    const string Name = "flash";

    const string Template = """
        { "components": [ { "type": "EfObj" }, { "type": "ClipPlayer" } ], "nodes": [
          { "components": [ { "type": "Particles", "Bursts": [ { "Time": 0, "Count": 9 } ], "SizeOverLife": [[0, 1], [1, 0]] }, { "type": "ParticleRenderer" } ] },
          { "components": [ { "type": "Particles", "Bursts": [ { "Time": 0, "Count": 1 } ], "SizeOverLife": [[0, 1], [1, 0]] }, { "type": "ParticleRenderer" } ] },
          { "components": [ { "type": "MeshRenderer" } ] } ] }
        """;

    public void Run(Bench bench)
    {
        if (!bench.Wants("effect: "))
            return;

        string folder = Directory.CreateTempSubdirectory("effect-bench-").FullName;
        File.WriteAllText(Path.Combine(folder, Name + ".node.json"), Template);
        using var engine = new Engine(new() { Components = [typeof(EfObj).Assembly], Content = folder });
        var pool = new Node("pool").Add<BattlePubEffectContainer>();
        // Again takes an effect out without a check for null, so the pool must hold one before the
        // first call.
        pool.RefInactivePubEffect(EffectResourceMgr.Instance.SpawnEffect(Name, default, Quaternion.Identity));

        void Again()
        {
            var effect = pool.RetriveFromInActivePool(Name)!;
            effect.EffectStart();
            effect.Node.Active = false;
            // Returning the effect leaves the pool as it was, ready for the next call.
            pool.RefInactivePubEffect(effect);
        }
        void New()
        {
            var effect = EffectResourceMgr.Instance.SpawnEffect(Name, default, Quaternion.Identity)!;
            effect.EffectStart();
            // Destroyed at once, so that effects don't pile up over the rounds.
            Engine.DestroyNow(effect.Node);
        }
        bench.Measure("effect: shown again", Again, "a new one", New);
        Directory.Delete(folder, true);
    }
}
