/*
 * Measures the engine's basic work: idle frames, spawning, messages by name, resumed routines and
 * loading a bundle. Each method builds its own engine and scene, hands Bench the engine's way and
 * a plain way to do similar work, and disposes of the engine before the next method starts. The
 * small component classes at the top serve as passengers, as receivers of steps and messages, and
 * as hosts of routines.
 */
using System.IO.Compression;
using System.Text;

namespace Orvel.Bench;

/// <summary>Frames, nodes, messages, routines and bundles.</summary>
sealed class CoreBench : IBenchCases
{
    /// <summary>
    /// Has no OnStep of its own, so it stands for the components that a frame need not step.
    /// </summary>
    class Still : Component
    {
        public int nValue;
    }

    /// <summary>
    /// OnStep is protected, so Step opens it to the yardstick. Hear is found by its name in Send
    /// and called directly by the yardstick, so a new name must be changed in both places.
    /// </summary>
    sealed class Stepping : Still
    {
        protected override void OnStep() => nValue++;

        public void Hear() => nValue++;

        public void Step() => OnStep();
    }

    /// <summary>
    /// Never ends, so the same routine can be resumed in as many rounds as Bench asks for.
    /// </summary>
    static IEnumerator<Wait> Forever()
    {
        while (true)
            yield return Wait.Frame;
    }

    public void Run(Bench bench)
    {
        IdleFrame(bench);
        Spawn(bench);
        Messages(bench);
        Routines(bench);
        Bundles(bench);
    }

    static void IdleFrame(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var stepping = new Stepping[200];
        // Makes 300 roots with nine children each. Nodes 0 to 199 get a Stepping and 200 to 599 a
        // Still, which gives the 600 components of the label.
        for (int i = 0; i < 3000; i++)
        {
            var node = new Node("n", i % 10 == 0 ? null : Root(i));
            if (i < 200)
                stepping[i] = node.Add<Stepping>();
            else if (i < 600)
                node.Add<Still>();
        }
        bench.Measure(
            "idle frame: 3000 nodes, 600 components, 200 stepping",
            () => engine.Step(0.02f),
            "200 virtual calls",
            () =>
            {
                foreach (var c in stepping)
                    c.Step();
            }
        );

        // Finds the parent for node i: node 57 goes under roots[5], which is node 50. This relies
        // on Scenes.Roots listing the roots in the order of their creation.
        static Node Root(int i)
        {
            var roots = new List<Node>();
            Scenes.Roots(roots);
            return roots[i / 10];
        }
    }

    static void Spawn(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var template = new Node("template") { Active = false };
        // Children 1 to 9 hang on the template itself. The other 90 go to Child(i % 9), ten to
        // each: 10 goes under Child(1), 18 under Child(0). With the template that makes 100 nodes.
        for (int i = 1; i < 100; i++)
            new Node("child", i < 10 ? template : template.Child(i % 9)).Add<Still>();
        // Both sides destroy what they made within the timed call, so nodes don't pile up from
        // call to call and both include that cost.
        bench.Measure(
            "Spawn of 100 nodes",
            () => Engine.DestroyNow(Node.Spawn(template)),
            "new for the same objects",
            () =>
            {
                // Must build the same tree as the template above, or the ratio compares different
                // work.
                var root = new Node("template") { Active = false };
                for (int i = 1; i < 100; i++)
                    new Node("child", i < 10 ? root : root.Child(i % 9)).Add<Still>();
                Engine.DestroyNow(root);
            },
            per: 100
        );
    }

    static void Messages(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var ear = new Node("ear").Add<Stepping>();
        bench.Measure(
            "Send",
            () =>
            {
                for (int i = 0; i < 100; i++)
                    ear.Node.Send("Hear");
            },
            "a direct call",
            () =>
            {
                for (int i = 0; i < 100; i++)
                    ear.Hear();
            },
            per: 100
        );
    }

    static void Routines(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var host = new Node("host").Add<Still>();
        // A thousand routines wait for the next frame, so one step resumes each of them once. The
        // yardstick moves a single enumerator on a thousand times.
        for (int i = 0; i < 1000; i++)
            host.Run(Forever());
        var body = Forever();
        bench.Measure(
            "resume of a routine",
            () => engine.Step(0.02f),
            "MoveNext",
            () =>
            {
                for (int i = 0; i < 1000; i++)
                    body.MoveNext();
            },
            per: 1000
        );
    }

    /// <summary>
    /// Loads a bundle: half of its assets are templates of ten nodes, half texts of 4,000 characters.
    /// </summary>
    static void Bundles(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        string children = string.Join(
            ',',
            Enumerable
                .Range(0, 9)
                .Select(i =>
                    $$"""{ "name": "n{{i}}", "pos": [{{i}},0,0], "components": [ { "type": "Light", "Strength": 2, "Color": "#FF8800" } ] }"""
                )
        );
        var memory = new MemoryStream();
        // The archive must be closed before ToArray, since its directory is written on disposal;
        // leaveOpen keeps the memory stream usable. Each entry is closed before the next one is
        // created, as an archive in Create mode allows only one open at a time.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
            for (int i = 0; i < 200; i++)
                using (var entry = zip.CreateEntry(i % 2 == 0 ? $"{i}.node.json" : $"{i}.txt").Open())
                    entry.Write(
                        Encoding.UTF8.GetBytes(
                            i % 2 == 0
                                ? $$"""{ "name": "{{i}}", "nodes": [ {{children}} ] }"""
                                : string.Concat(Enumerable.Repeat("word ", 800))
                        )
                    );
        byte[] file = memory.ToArray();
        var assets = new List<EngineObject>();
        bench.Measure(
            "bundle of 200 assets, all loaded",
            () =>
            {
                // The list is shared by all calls, so it is emptied before each load.
                assets.Clear();
                Bundle.Open(file, "bench")!.LoadAll(assets);
            },
            "reading the same files",
            () =>
            {
                using var zip = new ZipArchive(new MemoryStream(file));
                foreach (var entry in zip.Entries)
                {
                    using var stream = entry.Open();
                    // Unpacks the entry in full and throws if it ends early, so the yardstick
                    // covers reading but no building of assets.
                    stream.ReadExactly(new byte[entry.Length]);
                }
            }
        );
    }
}
