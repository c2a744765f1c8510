/*
 * Checks how named assets are read from zip files built in memory, and from built-in files in a
 * temporary content folder. A test packs a few entries, loads them by name and type, and often
 * reads the log to see that bad data costs one line and leaves the rest usable. Node data may
 * refer to other assets, within a bundle, across bundles or in the folder. Later loads and scenes
 * need Engine.Step before their results are checked.
 */
using System.Text;

namespace Vorn.Tests;

public class BundleTests : World
{
    /// <summary>
    /// Made once for the class and shared by its tests, so only its subfolders are deleted after a
    /// test; Write has to put its files into a subfolder.
    /// </summary>
    static readonly string folder = Directory.CreateTempSubdirectory("vorn-test-").FullName;

    public BundleTests()
        : base(new EngineOptions { Content = folder, Components = [typeof(World).Assembly] }) { }

    public override void Dispose()
    {
        base.Dispose();
        // This hook is static and would otherwise carry over into the next test.
        Assets.OpenOther = null;
        foreach (string sub in Directory.GetDirectories(folder))
            Directory.Delete(sub, true);
    }

    static void Write(string path, string text)
    {
        path = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public void Assets_have_exact_names_keep_their_order_and_are_made_once()
    {
        // The name is the last part of the path without its ending, so z/b.lua gives b and
        // UIRef.v2.tsv gives UIRef.v2. The type tells a.txt and a.node.json apart. A leading byte
        // order mark is dropped from the text.
        var bundle = Pack.Open(
            ("z/b.lua", "two"),
            ("a.txt", "one"),
            ("a.node.json", "{}"),
            ("noending", "three"),
            ("UIRef.v2.tsv", "\uFEFFfour")
        );
        var texts = new List<TextAsset>();
        bundle.LoadAll(texts);
        Assert.Equal(
            ["b:two", "a:one", "noending:three", "UIRef.v2:four"],
            texts.ConvertAll(t => $"{t.Name}:{t.Text}")
        );
        Assert.Same(texts[1], bundle.Load<TextAsset>("a"));
        Assert.NotNull(bundle.Load<Node>("a"));
        // Case counts in a bundle, and a name asked for with another type finds nothing; neither
        // is logged.
        Assert.Null(bundle.Load<TextAsset>("A"));
        Assert.Null(bundle.Load<Node>("b"));

        // A destroyed asset is made anew by the next load, while closing the bundle leaves loaded
        // assets alive but ends loading.
        Engine.DestroyNow(texts[1]);
        Assert.Equal("one", bundle.Load<TextAsset>("a")!.Text);
        bundle.Close();
        Assert.False(bundle.IsAlive());
        Assert.True(texts[0].IsAlive());
        Assert.Null(bundle.Load<TextAsset>("a"));
        Assert.Empty(Log);
    }

    [Fact]
    public void A_file_that_is_no_bundle_is_refused_with_one_line()
    {
        Assert.Null(Bundle.Open([1, 2, 3], "cut.bytes"));
        Assert.Null(Bundle.Open([], "empty.bytes"));
        Assert.Equal(2, Log.Count);
        Assert.All(Log, line => Assert.Matches("^(cut|empty).bytes is no bundle", line));
    }

    [Fact]
    public void A_damaged_asset_is_logged_once_and_the_others_load()
    {
        // Random bytes hardly shrink when zipped, so bad.txt takes up about the first 4000 bytes
        // of the file. Overwriting bytes 60 to 2059 then hits its data and spares the later
        // entries and the directory at the end. The fixed seed keeps the bytes the same in each
        // run.
        byte[] noise = new byte[4000];
        new Random(1).NextBytes(noise);
        byte[] file = Pack.Zip(
            ("bad.txt", noise),
            ("tree.node.json", Encoding.UTF8.GetBytes("{ \"name\": ")),
            ("good.txt", "fine"u8.ToArray())
        );
        Array.Fill(file, (byte)0xFF, 60, 2000);
        var bundle = Bundle.Open(file, "b.bytes")!;
        Assert.Null(bundle.Load<Node>("tree"));
        // The second try gives null too, but adds no line.
        Assert.Null(bundle.Load<Node>("tree"));
        Assert.StartsWith("b.bytes: tree.node.json: ", Assert.Single(Log));
        Assert.Equal("fine", bundle.Load<TextAsset>("good")!.Text);
        Assert.Null(bundle.Load<TextAsset>("bad"));
        Assert.StartsWith("b.bytes: bad.txt: ", Log[1]);
    }

    [Theory]
    [InlineData("tree.node.json", "{ \"name\": \"t\", \"nodes\": [ { \"name\": ")]
    [InlineData("hero.glb", "glTF\u0002\0\0\0")]
    [InlineData("wall.png", "\u0089PNG\r\n\u001a\n")]
    [InlineData("hit.ogg", "OggS\0\u0002")]
    [InlineData("step.wav", "RIFF\u0010\0\0\0WAVEfmt ")]
    [InlineData("glow.shader.json", "{ \"name\": \"Glow\", \"source\": \"none.glsl\" }")]
    [InlineData("clay.mat.json", "{ \"shader\": ")]
    [InlineData("run.clip.json", "{ \"length\": [ ")]
    [InlineData("icons.atlas.json", "[")]
    public void A_damaged_asset_of_any_kind_logs_one_line_that_names_its_file(string file, string start)
    {
        var bundle = Bundle.Open(
            Pack.Zip((file, Encoding.Latin1.GetBytes(start)), ("good.txt", "fine"u8.ToArray())),
            "b.bytes"
        )!;
        // The second pass shows that a failed asset is not reported again.
        for (int i = 0; i < 2; i++)
        {
            var all = new List<EngineObject>();
            bundle.LoadAll(all);
            Assert.Equal("fine", ((TextAsset)Assert.Single(all)).Text);
        }
        Assert.StartsWith($"b.bytes: {file}: ", Assert.Single(Log));
        Assert.DoesNotContain('\n', Log[0]);
    }

    [Fact]
    public void LoadLater_ends_in_a_later_frame_and_a_routine_can_wait_for_it()
    {
        var bundle = Pack.Open(("a.txt", "one"), ("t.node.json", "{ \"name\": \"T\" }"));
        var text = bundle.LoadLater("a", typeof(TextAsset));
        var tree = bundle.LoadLater("t", typeof(Node));
        var missing = bundle.LoadLater("none", typeof(TextAsset));
        Make("t").Run(Waits());
        // Time alone must not finish a load: after 50 ms without a step even the missing asset is
        // not yet done.
        Thread.Sleep(50);
        Assert.False(text.IsDone);
        Assert.False(tree.IsDone);
        Assert.False(missing.IsDone);
        // At most 200 frames, so a load that never ends fails the assert below instead of hanging
        // the test.
        for (int i = 0; i < 200 && !Trace.Contains("loaded"); i++)
        {
            Engine.Step(0.02f);
            Thread.Sleep(5);
        }
        Assert.Contains("loaded", Trace);
        Assert.Equal("T", ((Node)tree.Result!).Name);
        Assert.Same(bundle.Load<TextAsset>("a"), text.Result);
        Assert.Null(missing.Result);

        IEnumerator<Wait> Waits()
        {
            yield return Wait.For(text);
            yield return Wait.For(tree);
            yield return Wait.For(missing);
            Trace.Add("loaded");
        }
    }

    public sealed class Holder : Component
    {
        public TextAsset? near;
        public TextAsset? far;
        public TextAsset? own;
        public Node? tree;
    }

    [Fact]
    public void References_lead_to_the_same_bundle_another_one_and_built_in_files()
    {
        Write("Prefab/Note.txt", "built in");
        var other = Pack.Open(("far.txt", "other"));
        // The part before # names another bundle, which this hook supplies; a bare # means the
        // same bundle, and ! a built-in file, found here without its ending and in another case.
        Assets.OpenOther = name => name == "ui/other.bytes" ? other : null;
        var bundle = Pack.Open(
            ("near.txt", "same"),
            (
                "h.node.json",
                """{ "components": [ { "type": "Holder", "near": "#near", "far": "ui/other.bytes#far", "own": "!prefab/note" } ] }"""
            )
        );
        var holder = bundle.Load<Node>("h")!.Get<Holder>()!;
        Assert.Equal(("same", "other", "built in"), (holder.near!.Text, holder.far!.Text, holder.own!.Text));
        // Asking for a component type gives the component on the loaded node.
        Assert.Same(holder, bundle.Load<Holder>("h"));
        Assert.Empty(Log);
    }

    [Fact]
    public void An_asset_that_refers_to_itself_is_logged_and_loads_without_that()
    {
        // The reference asks for self while self is still being made, so it stays null instead of
        // recursing without end.
        var bundle = Pack.Open(("self.node.json", """{ "components": [ { "type": "Holder", "tree": "#self" } ] }"""));
        Assert.Null(bundle.Load<Node>("self")!.Get<Holder>()!.tree);
        Assert.Contains("needs itself", Assert.Single(Log));
    }

    [Fact]
    public void Unused_assets_are_forgotten_and_used_ones_stay_the_same()
    {
        var bundle = Pack.Open(("kept.txt", "a"), ("free.txt", "b"));
        var kept = bundle.Load<TextAsset>("kept");
        var free = LoadFree(bundle);
        Assets.DropUnused();
        Assert.False(free.TryGetTarget(out _));
        Assert.Same(kept, bundle.Load<TextAsset>("kept"));
        Assert.Equal("b", bundle.Load<TextAsset>("free")!.Text);

        // Inlining could leave a strong reference in the test's own frame, which could keep the
        // asset alive.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference<TextAsset> LoadFree(Bundle bundle) => new(bundle.Load<TextAsset>("free")!);
    }

    [Fact]
    public void A_stored_scene_is_complete_before_its_first_hook()
    {
        Write(
            "Scene/Login.scene.json",
            """
            { "fog": { "On": true, "Color": "#6B5A7E", "End": 50 },
              "roots": [ { "name": "A", "components": [ { "type": "Seeker", "compOther": "@B/Inner" } ] }, { "name": "B", "nodes": [ { "name": "Inner", "components": [ { "type": "Seeker" } ] } ] } ] }
            """
        );
        Scenes.Load("login");
        Engine.Step(0.02f);
        Assert.Equal("A sees Inner, Inner sees Inner", string.Join(", ", Trace));
        Assert.Equal(("login", 50f, true), (Scenes.ActiveName, Draw.Fog.End, Draw.Fog.On));
    }

    [Fact]
    public void A_broken_scene_file_is_logged_and_the_old_scene_stays()
    {
        Write("Scene/Broken.scene.json", "{ ");
        Make("A");
        Scenes.Load("Broken");
        Engine.Step(0.02f);
        Assert.NotNull(Scenes.Find("A"));
        Assert.StartsWith("Scene/Broken.scene.json: ", Log[0]);
    }

    public sealed class Seeker : Component
    {
        public Seeker? compOther;

        /// <summary>
        /// Inner lies below the second root, yet A finds it here, so the hooks must wait until both
        /// roots are made.
        /// </summary>
        protected internal override void OnCreated() => Trace.Add($"{Node.Name} sees {Scenes.Find("Inner")?.Name}");
    }
}
