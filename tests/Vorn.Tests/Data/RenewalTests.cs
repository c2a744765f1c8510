/*
 * Checks that Node.Renew brings a used node back to the state of a fresh copy of its template. The
 * constructor loads a template that holds many kinds of component data. The main test takes pairs
 * from a table, an action that changes a copy and a function that reads a value, and compares the
 * value before the change with that after the renewal. Other tests cover guests below a copy,
 * trees without a template, names and texts that are looked up again, and memory use.
 */
namespace Vorn.Tests;

/// <summary>A used copy that is renewed is what a new one would be.</summary>
public class RenewalTests : World
{
    public sealed class Part : Component
    {
        public int nValue = 1;
        public string[] arWords = [];
        public Curve? curve;
        public Node? nodeBelow;
        public List<Node?> lstNodes = [];
        public Animator? animator;

        /// <summary>
        /// There is no setter, so the list object itself stays and its items have to be put back.
        /// </summary>
        [Data]
        public List<int> Own { get; } = [];

        /// <summary>
        /// Goes from 0 to 1 at the first step; OnRenewed sets it back to 0, so a 1 after a renewal
        /// shows that the first step ran again.
        /// </summary>
        protected internal override void OnFirstStep() => nFirstSteps++;

        [NotData]
        public int nFirstSteps;

        protected internal override void OnRenewed() => nFirstSteps = 0;
    }

    /// <summary>
    /// References that begin with @ start at the root of this tree, and those with # name an asset
    /// in the same bundle. The order of the components counts: the table reads the Animator as
    /// ComponentAt(2).
    /// </summary>
    const string Template = """
        { "name": "effect", "layer": "Ground", "tag": "t", "pos": [1, 2, 3], "euler": [0, 90, 0], "scale": [2, 2, 2],
          "components": [
            { "type": "Part", "nValue": 7, "arWords": ["a", "b"], "curve": [[0, 0], [1, 2]], "nodeBelow": "@arm/hand",
              "lstNodes": ["@arm", null], "animator": "@", "Own": [4, 5] },
            { "type": "ClipPlayer", "Default": "#swing" },
            { "type": "Animator", "States": "#states" },
            { "type": "Particles", "Bursts": [ { "Time": 0, "Count": 3 } ], "SizeOverLife": [[0, 1], [1, 0]] },
            { "type": "TweenScale", "Seconds": 0.1, "From": [1, 1, 1], "To": [3, 3, 3] },
            { "type": "MeshRenderer" } ],
          "nodes": [
            { "name": "arm", "pos": [0, 1, 0], "nodes": [ { "name": "hand", "components": [ { "type": "Part" } ] } ] },
            { "name": "leg", "active": false } ] }
        """;

    static readonly int color = Shader.Id("_Color");

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each one loads its own
    /// template.
    /// </summary>
    readonly Node template;

    public RenewalTests()
    {
        template = Pack.Open(
                ("effect.node.json", Template),
                ("swing.clip.json", """{ "length": 1, "end": "Once", "tracks": [] }"""),
                ("states.states.json", """{ "states": [ { "name": "Start" }, { "name": "End" } ] }""")
            )
            .Load<Node>("effect")!;
        // The template holds the shared material; a copy changes its colour through Own, and
        // renewing must bring the declared white back.
        template.Get<Renderer>()!.Shared = new Material(new Shader("paint").Declare("_Color", Color.White));
    }

    static Part PartOf(Node node) => node.Get<Part>()!;

    /// <summary>Changes to a copy, and the value that must be as at first once the copy was renewed.</summary>
    static readonly Dictionary<string, (Action<Node> Use, Func<Node, object?> Seen)> uses = new()
    {
        ["a value"] = (n => PartOf(n).nValue = 9, n => PartOf(n).nValue),
        ["an item"] = (n => PartOf(n).arWords[1] = "x", n => string.Join(' ', PartOf(n).arWords)),
        ["another array"] = (n => PartOf(n).arWords = [], n => string.Join(' ', PartOf(n).arWords)),
        ["a list that stays"] = (n => PartOf(n).Own.Add(6), n => string.Join(' ', PartOf(n).Own)),
        ["a curve"] = (n => PartOf(n).curve!.Add(2, 9), n => PartOf(n).curve!.At(2)),
        ["a reference"] = (n => PartOf(n).nodeBelow = null, n => PartOf(n).nodeBelow == n.Find("arm/hand")),
        ["a list of references"] = (n => PartOf(n).lstNodes[0] = n, n => PartOf(n).lstNodes[0] == n.Find("arm")),
        ["the place"] = (n => n.Position = default, n => n.Position),
        ["the turn and size"] = (n => n.Find("arm")!.LocalScale = default, n => n.Find("arm")!.ToWorld),
        ["the layer"] = (n => n.Layer = n.Find("arm")!.Layer = 0, n => (n.Layer, n.Find("arm")!.Layer)),
        ["the tag"] = (n => n.Tag = "", n => n.Tag),
        ["a node's flag"] = (n => n.Find("leg")!.Active = true, n => n.Find("leg")!.Active),
        ["a hidden node"] = (n => n.Find("arm")!.Hidden = true, n => n.Find("arm")!.Hidden),
        ["a component's flag"] = (n => n.Get<ClipPlayer>()!.Active = false, n => n.Get<ClipPlayer>()!.Active),
        ["an added component"] = (n => n.Add<Body>(), n => n.Get<Body>()),
        ["a destroyed component"] = (
            n => Engine.Destroy(n.Get<Animator>()),
            n => (n.ComponentAt(2) as Animator)?.State != null && PartOf(n).animator == n.ComponentAt(2)
        ),
        ["an added node"] = (n => new Node("more", n).MoveUnder(n.Find("arm"), false), n => n.Find("arm/more")),
        ["a destroyed node"] = (n => Engine.DestroyNow(n.Find("arm")), n => PartOf(n).nodeBelow == n.Find("arm/hand")),
        ["a node elsewhere"] = (n => n.Find("arm")!.MoveUnder(null, false), n => n.Find("arm")!.Index),
        ["the order"] = (n => n.Find("leg")!.Index = 0, n => n.Find("leg")!.Index),
        ["the parent"] = (n => n.MoveUnder(new("bone"), false), n => n.Parent),
        ["the renderer's colour"] = (
            n => n.Get<Renderer>()!.Own!.Set(color, Color.Black),
            n => n.Get<Renderer>()!.Own!.GetColor(color)
        ),
        ["a property block"] = (n => n.Get<Renderer>()!.Block.Set(color, 1), n => n.Get<Renderer>()!.UsedBlock),
        ["an animator's state"] = (n => n.Get<Animator>()!.Play("End"), n => n.Get<Animator>()!.State),
        ["an added clip"] = (
            n => n.Get<ClipPlayer>()!.AddClip(new("other", 1), "swing"),
            n => n.Get<ClipPlayer>()!.GetClip("swing")!.Name
        ),
        ["a clip's speed"] = (n => n.Get<ClipPlayer>()!.At(0).Speed = 5, n => n.Get<ClipPlayer>()!.At(0).Speed),
        ["particles"] = (_ => { }, n => n.Get<Particles>()!.Count),
        ["a tween"] = (_ => { }, n => n.LocalScale),
        ["the first step"] = (n => PartOf(n).nFirstSteps = 5, n => PartOf(n).nFirstSteps),
    };

    /// <summary>
    /// Only the names are test data; the test looks up the two delegates by name.
    /// </summary>
    public static TheoryData<string> Uses => [.. uses.Keys];

    [Theory, MemberData(nameof(Uses))]
    public void A_renewed_copy_is_as_new_whatever_was_done_to_it(string what)
    {
        var (use, seen) = uses[what];
        var node = Node.Spawn(template)!;
        // 0.06 s lies inside the tween of 0.1 s, so the scale is seen on its way. The step after
        // each renewal has the same length, so that both values are read at the same point.
        Engine.Step(0.06f);
        object? atFirst = seen(node);
        // The second round shows that a renewed copy can itself be renewed.
        for (int i = 0; i < 2; i++)
        {
            use(node);
            // Two seconds in all: longer than the tween and the clip of length 1, and time for
            // Engine.Destroy, which unlike DestroyNow does not act at once.
            for (int frame = 0; frame < 20; frame++)
                Engine.Step(0.1f);
            node.Active = false;
            node.Renew();
            // Renew must not switch the copy on: its hooks wait until the caller sets Active.
            Assert.False(node.Active);
            node.Active = true;
            Engine.Step(0.06f);
            Assert.Equal(atFirst, seen(node));
        }
        Assert.Empty(Log);
    }

    [Fact]
    public void A_strangers_node_below_a_renewed_copy_is_set_free_and_inactive()
    {
        // One guest comes from a loaded template and one from a live node made in code. The first
        // is put below an arm that the template has, the second below a hook that was added to the
        // copy.
        var row = new Node("row", new("list"));
        foreach (var source in (Node[])[template, row])
        {
            var node = Node.Spawn(template)!;
            var guest = Node.Spawn(source)!;
            guest.MoveUnder(source == row ? new("hook", node) : node.Find("arm"), true);
            var place = guest.Position;
            node.Renew();
            // The guest does not belong to the copy, so it is neither destroyed nor kept: it comes
            // out as a root at the same place in the world.
            Assert.True(guest.IsAlive());
            Assert.False(guest.Active);
            Assert.Null(guest.Parent);
            Assert.Equal(place, guest.Position);
        }
    }

    [Fact]
    public void A_renewed_tree_without_a_template_keeps_its_values_and_begins_anew()
    {
        var part = new Node("made").Add<Part>();
        part.nValue = 9;
        Engine.Step(0.1f);
        // There is no template to reset nValue from, so 9 stays, while the hooks start over and
        // nFirstSteps ends at 1, not 2. The argument becomes the new parent.
        part.Node.Renew(new Node("above"));
        part.Node.Active = true;
        Engine.Step(0.1f);
        Assert.Equal((9, 1, "above"), (part.nValue, part.nFirstSteps, part.Node.Parent!.Name));
    }

    /// <summary>A text that is translated. It also listens to the <see cref="Toggle"/> on its node.</summary>
    public sealed class Word : Component, UILocalizationBase
    {
        public string sText = "";

        public void OnSwitched(bool on) => Trace.Add($"switched {on}");

        public string TranslationGetOriginal() => "";

        public void TranslationSetOriginal(string s) { }

        public string TranslationGetOuput() => sText;

        public void TranslationSetOutput(string s) => sText = s;
    }

    sealed class Signs : UiResources
    {
        /// <summary>
        /// 8 * 8 pixels of 4 bytes make the 256.
        /// </summary>
        readonly Atlas atlas = new(new(8, 8, new byte[256]));

        public Signs() => atlas.Add(new("star", atlas.Texture, new(0, 0, 8, 8)));

        public override Atlas? InstanceGetAtlas(string name) => atlas;

        /// <summary>
        /// Adds to the text on each call, so a second translation without a reset would show as a
        /// doubled ending.
        /// </summary>
        public override void Translate(UILocalizationBase widget) =>
            widget.TranslationSetOutput(widget.TranslationGetOuput() + " (star)");
    }

    [Fact]
    public void A_renewed_copy_looks_up_its_names_and_texts_again_without_notifying_listeners()
    {
        const string Sign = """
            { "name": "sign", "components": [
              { "type": "Image", "SpriteName": "Signs/star" }, { "type": "Camera", "MaskLayers": ["Ground"] },
              { "type": "Word", "sText": "星" }, { "type": "Toggle", "Changed": [ { "to": "@", "call": "OnSwitched" } ] } ] }
            """;
        UiResources.Current = new Signs();
        var node = Node.Spawn(Pack.Open(("sign.node.json", Sign)).Load<Node>("sign"))!;
        for (int use = 0; use < 3; use++)
        {
            Assert.Equal("star", node.Get<Image>()!.Sprite?.Name);
            Assert.Equal(Layers.Mask("Ground"), node.Get<Camera>()!.Mask);
            Assert.Equal("星 (star)", node.Get<Word>()!.sText);
            Assert.False(node.Get<Toggle>()!.On);
            node.Get<Toggle>()!.On = true;
            Assert.Equal("switched True", TakeTrace());
            node.Renew();
            node.Active = true;
            // The toggle goes back to off, as the next round checks, yet OnSwitched is not called.
            Assert.Equal("", TakeTrace());
        }

        // Without a template the text is not reset, so it must not be translated a second time.
        var made = new Node("made").Add<Word>();
        made.Node.Renew();
        Assert.Equal(" (star)", made.sText);
    }

    [Fact]
    public void Renewing_allocates_nothing()
    {
        var node = Node.Spawn(template)!;
        void Use()
        {
            node.Renew();
            node.Active = true;
            node.Get<Renderer>()!.Own!.Set(color, Color.Black);
            Engine.Step(0.02f);
        }
        // The first use may still create what later uses take again, so it runs before the
        // measured ones.
        Use();
        Assert.Equal(0, Steady.Bytes(Use));
    }
}
