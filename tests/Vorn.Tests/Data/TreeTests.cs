/*
 * Checks how trees of nodes and components are read from JSON and copied by Node.Spawn. The Tree
 * text sets many kinds of field on one Fields component, and Check compares a root with it, so the
 * same asserts serve the loaded template, a copy of it and a copy of that copy. Other tests feed
 * in bad values and expect one log line for each while the rest still loads. The last ones cover
 * models with additions to their bones, searches in a template, and forms whose buttons must call
 * their own copy.
 */
namespace Vorn.Tests;

public class TreeTests : World
{
    public enum Mood
    {
        Calm,
        /// <summary>
        /// The gap tells a member's value from its position: the data gives Wild once by name and
        /// once as 7.
        /// </summary>
        Wild = 7,
    }

    [Flags]
    public enum Parts
    {
        Head = 1,
        Hand = 2,
    }

    /// <summary>
    /// A class that holds more of its own kind, so a copy has to go down through the levels and
    /// share none of them.
    /// </summary>
    [Record]
    public class Step
    {
        public int nKind;
        public string[] arWords = [];
        public Node? nodeAt;
        public List<Step> lstNext = [];
    }

    /// <summary>
    /// A value type that holds a reference: copying the struct is not enough, as comp must point
    /// into the new tree.
    /// </summary>
    [Record]
    public struct Spot
    {
        public Vector3 vAt;
        public Fields? comp;
    }

    public class Fields : Component
    {
        /// <summary>
        /// Defaults other than zero show whether a field was left alone: a refused value keeps 5,
        /// and nAbsent, which no data names, keeps 42.
        /// </summary>
        public int nWhole = 5;
        public long nLong;
        public byte nByte;
        public float fReal;
        public double dReal;
        public bool bFlag;
        public string sText = "";
        public char cMark = '|';
        public Mood eMood;
        public Mood eByNumber;
        public Parts eParts;
        public Vector2 v2;
        public Vector3 v3;
        public Quaternion q;
        public Color cHex;
        public Color cList;
        public Rect rect;
        public FloatRange range;
        public Curve? curve;
        public Gradient? gradient;
        public Calls calls = new();
        public Node? nodeRoot;
        public Node? nodeBelow;
        public Node? nodeOutside;
        public Fields? compSelf;
        public Component? compNamed;
        public TextAsset? asset;
        public Step? step;
        public Spot spot;
        public int[] arWhole = [];
        public string[] arWords = [];
        public List<Step> lstSteps = [];
        public List<Node?> lstNodes = [];
        public List<Spot> lstSpots = [];
        public int nAbsent = 42;

        /// <summary>
        /// Loading reports nKept, any and Hidden as unknown fields, and spawning does not copy
        /// nKept or Hidden.
        /// </summary>
        [NotData]
        public int nKept = 1;
        public readonly int nFixed = 1;
        public Dictionary<string, int> map = [];
        public Action? call;
        public object? any;
        int hidden = 1;
        public int Hidden
        {
            get => hidden;
            set => hidden = value;
        }

        /// <summary>
        /// This is data although it has no setter: the list is filled in place.
        /// </summary>
        [Data]
        public List<int> Filled { get; } = [];
    }

    public sealed class Other : Component
    {
        public int nId;
    }

    const string Tree = """
        { "name": "Root", "layer": "GUI", "tag": "t", "pos": [1,2,3], "euler": [0,90,0], "scale": [2,2,2],
          "components": [ { "type": "Fields", "nWhole": -3, "nLong": 123456789012345, "nByte": 255, "fReal": 0.5, "dReal": 2, "bFlag": true, "sText": "窑", "cMark": "窑",
              "eMood": "Wild", "eByNumber": 7, "eParts": "Head, Hand", "v2": [1,2], "v3": [1,2,3], "q": [0,90,0], "cHex": "#FF000080", "cList": [0,1,0],
              "rect": [1,2,3,4], "range": [1,3], "curve": [[0,0],[1,2]], "gradient": { "colors": [[0,"#000000"],[1,"#FFFFFF"]] },
              "calls": [ { "to": "@Below", "call": "Go", "arg": "x" } ],
              "nodeRoot": "@", "nodeBelow": "@Below/Deep", "compSelf": "@", "compNamed": "@Below:Other#1", "asset": "#words",
              "step": { "nKind": 1, "arWords": ["a","b"], "nodeAt": "@Below", "lstNext": [ { "nKind": 2 } ] },
              "spot": { "vAt": [1,0,0], "comp": "@" }, "arWhole": [1,2,3], "lstNodes": ["@Below", null, "@"], "lstSpots": [ { "comp": "@" } ], "Filled": [4,5] } ],
          "nodes": [ { "name": "Below", "active": false, "components": [ { "type": "Other", "nId": 1 }, { "type": "Other", "nId": 2, "Active": false } ],
                       "nodes": [ { "name": "Deep" } ] } ] }
        """;

    /// <summary>
    /// References are compared with nodes found below the given root, so a copy that still pointed
    /// into its source would fail.
    /// </summary>
    void Check(Node root)
    {
        var f = root.Get<Fields>()!;
        Assert.Equal(-3, f.nWhole);
        Assert.Equal(123456789012345, f.nLong);
        Assert.Equal(255, f.nByte);
        Assert.Equal(0.5f, f.fReal);
        Assert.Equal(2.0, f.dReal);
        Assert.True(f.bFlag);
        Assert.Equal("窑", f.sText);
        Assert.Equal('窑', f.cMark);
        Assert.Equal((Mood.Wild, Mood.Wild, Parts.Head | Parts.Hand), (f.eMood, f.eByNumber, f.eParts));
        Assert.Equal((new Vector2(1, 2), new Vector3(1, 2, 3)), (f.v2, f.v3));
        Assert.Equal(Num.Euler(0, 90, 0), f.q);
        // The last two hex digits are alpha, 0x80 = 128 of 255; a list of three numbers gives the
        // colour made without an alpha.
        Assert.Equal((new Color(1, 0, 0, 128 / 255f), new Color(0, 1, 0)), (f.cHex, f.cList));
        Assert.Equal((4f, 3f), (f.rect.Height, f.range.High));
        // Between (0, 0) and (1, 2) the curve gives 1 at 0.5, and past its last key it stays at 2.
        Assert.Equal((1f, 2f), (f.curve!.At(0.5f), f.curve.At(9)));
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f), f.gradient!.At(0.5f));
        var below = root.Find("Below")!;
        // Authored holds the calls from the data; a listener added in code must not appear here.
        var authored = Assert.Single(f.calls.Authored);
        Assert.Equal((below, "Go", "x"), (authored.to, authored.call, authored.arg));
        Assert.Equal((root, below.Child(0), f), (f.nodeRoot, f.nodeBelow, f.compSelf));
        Assert.Same(below.ComponentAt(1), f.compNamed);
        Assert.Equal(
            (1, 2, false),
            (((Other)below.ComponentAt(0)).nId, ((Other)below.ComponentAt(1)).nId, below.ComponentAt(1).Active)
        );
        Assert.Equal("spoken", f.asset!.Text);
        Assert.Equal(1, f.step!.nKind);
        Assert.Equal("b", f.step.arWords[1]);
        Assert.Same(below, f.step.nodeAt);
        Assert.Equal(2, f.step.lstNext[0].nKind);
        Assert.Equal((new Vector3(1, 0, 0), f, f), (f.spot.vAt, f.spot.comp, f.lstSpots[0].comp));
        Assert.Equal([1, 2, 3], f.arWhole);
        Assert.Equal([below, null, root], f.lstNodes);
        Assert.Equal([4, 5], f.Filled);
        Assert.Equal((42, 1, 1), (f.nAbsent, f.nKept, f.Hidden));
        Assert.Equal(("Root", "t"), (root.Name, root.Tag));
        // Only Root names a layer in the data; Below takes it from its parent.
        Assert.Equal((Layers.Number("GUI"), Layers.Number("GUI")), (root.Layer, below.Layer));
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2)), (root.LocalPosition, root.LocalScale));
        Assert.Equal((1, 1), (root.ChildCount, below.ChildCount));
        Assert.False(below.Active);
    }

    [Fact]
    public void Every_kind_of_field_is_loaded_spawned_and_spawned_again_from_the_live_copy()
    {
        var template = Pack.Open(("Root.node.json", Tree), ("words.txt", "spoken")).Load<Node>("Root")!;
        Assert.Empty(Log);
        Assert.False(template.IsLive);
        Check(template);
        var first = Node.Spawn(template)!;
        Check(first);
        Assert.True(first.IsLive);

        var outside = new Node("outside");
        var f = first.Get<Fields>()!;
        // This node lies outside the copied tree, so the copy keeps the same reference, while
        // references inside the tree move to the copy's own nodes.
        f.nodeOutside = outside;
        // Neither member is copied, so the 9 must not reach the second tree, where Check expects
        // 1.
        f.nKept = f.Hidden = 9;
        f.calls.Add(_ => { });
        var second = Node.Spawn(first, outside)!;
        Check(second);
        var g = second.Get<Fields>()!;
        Assert.Same(outside, g.nodeOutside);
        // Changes to the second copy's array, lists, record and curve would show in the first if
        // the two shared any of them.
        g.arWhole[0] = 7;
        g.step!.arWords[1] = "changed";
        g.step.lstNext.Clear();
        g.Filled.Clear();
        g.curve!.RemoveAt(0);
        f.nKept = f.Hidden = 1;
        Check(first);
    }

    [Fact]
    public void Spawn_places_the_copy_and_skips_a_child_that_is_being_destroyed()
    {
        var parent = new Node { LocalPosition = new(1, 0, 0) };
        var source = new Node("s") { LocalPosition = new(0, 5, 0), LocalScale = new(3) };
        new Node("stays", source);
        // Destroy does not remove the child at once, so the copy has to pass over it: of two
        // children one is copied.
        Engine.Destroy(new Node("goes", source));
        Assert.Equal(new Vector3(1, 5, 0), Node.Spawn(source, parent)!.Position);
        // The given place counts from the parent at (1, 0, 0), so (0, 0, 2) ends at (1, 0, 2) in
        // the world. The scale is still the source's.
        var placed = Node.Spawn(source, new(0, 0, 2), Num.Euler(0, 90, 0), parent)!;
        Assert.Equal(new Vector3(1, 0, 2), placed.Position);
        Assert.Equal(new Vector3(3), placed.LocalScale);
        Assert.Equal(1, placed.ChildCount);
        Assert.Equal("s", placed.Name);
    }

    [Fact]
    public void Each_piece_of_bad_data_logs_one_line_and_the_rest_loads()
    {
        var bundle = Pack.Open(
            (
                "bad.node.json",
                """
                { "name": "Bad", "colour": 1, "layer": "Nowhere", "components": [
                    { "type": "Missing" },
                    { "type": "Fields", "nWhole": "x", "nByte": 300, "cMark": "ab", "eMood": "Sad", "v3": [1,2], "nodeBelow": "@Gone", "asset": "#gone", "Hidden": 3, "nKept": 4, "any": 1,
                      "arWhole": [1, "two", 3], "step": { "nKind": 4, "nOther": 1 }, "compNamed": "@:Nothing", "sText": "fine" } ],
                  "nodes": [ 7, { "name": "Child", "pos": "up", "model": "#gone" } ] }
                """
            )
        );
        var root = bundle.Load<Node>("bad")!;
        var f = root.Get<Fields>()!;
        Assert.Equal(new Fields().nWhole, f.nWhole);
        Assert.Equal("fine", f.sText);
        Assert.Equal(4, f.step!.nKind);
        Assert.Equal(1, root.ChildCount);
        // The bad item leaves a 0, so the 3 keeps its index.
        Assert.Equal([1, 0, 3], f.arWhole);
        // In the order of the log: first the nodes of the whole tree, then the fields of the
        // components, which lets a path lead to a node that comes later in the text.
        string[] wanted =
        [
            "Bad: unknown key colour",
            "Bad: layer: there is no layer Nowhere",
            "Bad: unknown component Missing",
            "Bad: expected an object",
            "Child: there is no model #gone",
            "Bad/Child: pos: expected 3 numbers",
            "Bad: Fields.nWhole: expected a number, not \"x\"",
            "Fields.nByte",
            "Fields.cMark: expected a text of one character, not \"ab\"",
            "Fields.eMood",
            "Fields.v3",
            "Fields.nodeBelow",
            "Fields.asset: nothing is found for #gone",
            "Fields.Hidden: unknown field",
            "Fields.nKept: unknown field",
            "Fields.any: unknown field",
            "Fields.arWhole.1",
            "Fields.step.nOther",
            "Fields.compNamed",
        ];
        Assert.Equal(wanted.Length, Log.Count);
        for (int i = 0; i < wanted.Length; i++)
        {
            Assert.StartsWith("test.bytes: bad.node.json: ", Log[i]);
            Assert.Contains(wanted[i], Log[i]);
        }
    }

    /// <summary>
    /// 1e39 is beyond the largest float, about 3.4e38, and -1e999 beyond the range of a double,
    /// about 1.8e308, so a plain conversion could not give a finite number.
    /// </summary>
    [Theory]
    [InlineData("nWhole", "null", "expected a number, not null")]
    [InlineData("nWhole", "1e39", "expected a whole number, not 1e39")]
    [InlineData("fReal", "1e39", "expected a finite number, not 1e39")]
    [InlineData("dReal", "-1e999", "expected a finite number, not -1e999")]
    [InlineData("v3", "[0, 1e39, 0]", "expected a finite number, not 1e39")]
    [InlineData("range", "1e39", "expected a finite number, not 1e39")]
    [InlineData("sText", "null", "expected a text, not null")]
    [InlineData("calls", "null", "expected a list, not null")]
    [InlineData("Filled", "null", "expected a list, not null")]
    [InlineData("arWhole", "null", "expected a list, not null")]
    [InlineData("arWords", "[\"a\", null, \"b\"]", "expected a text, not null")]
    [InlineData("lstSteps", "[{ \"nKind\": 1 }, null, { \"nKind\": 2 }]", "expected an object, not null")]
    public void A_field_that_needs_a_value_refuses_null_and_infinity(string field, string value, string complaint)
    {
        // Besides the field under test, curve, step and an item of lstNodes are null. That is
        // allowed for them and must not log, so the single line belongs to the tested field.
        var f = Pack.Open(
                (
                    "a.node.json",
                    $$"""{ "components": [ { "type": "Fields", "{{field}}": {{value}}, "curve": null, "step": null, "lstNodes": [null] } ] }"""
                )
            )
            .Load<Node>("a")!
            .Get<Fields>()!;
        Assert.Contains($"Fields.{field}", Assert.Single(Log));
        Assert.EndsWith(complaint, Log[0]);
        Assert.Equal(new Fields().nWhole, f.nWhole);
        Assert.Equal((0, 0), (f.fReal, f.dReal));
        Assert.Equal(Vector3.Zero, f.v3);
        Assert.Equal(0, f.range.High);
        Assert.Equal("", f.sText);
        Assert.Equal((0, 0, 0), (f.calls.Authored.Count, f.Filled.Count, f.arWhole.Length));
        // A bad text becomes an empty one: code may rely on the indices of the others.
        Assert.Equal(field == "arWords" ? ["a", "", "b"] : [], f.arWords);
        // A null record is dropped and the list closes up to 1, 2, whereas a null node reference
        // keeps its item.
        Assert.Equal(field == "lstSteps" ? [1, 2] : [], f.lstSteps.Select(step => step.nKind));
        Assert.Equal((null, null), (f.curve, f.step));
        Assert.Equal([null], f.lstNodes);
    }

    [Fact]
    public void A_node_can_take_a_model_and_add_components_to_its_bones()
    {
        var bundle = Pack.Open(
            (
                "1051.node.json",
                """{ "name": "body", "pos": [0,1,0], "nodes": [ { "name": "Bip001", "nodes": [ { "name": "Head" } ] } ] }"""
            ),
            (
                "hero.node.json",
                """
                { "name": "Hero", "nodes": [ { "name": "v", "model": "#1051", "components": [ { "type": "Fields", "compNamed": "@v/Bip001/Head:Other" } ],
                  "at": { "Bip001/Head": { "components": [ { "type": "Other", "nId": 3 } ] }, "Tail": {} } } ] }
                """
            )
        );
        // The node v takes its children and position from the model 1051, and the keys of "at" are
        // paths below v. The reference to Head:Other needs those additions to be made first, and
        // the model itself must stay without them.
        var hero = bundle.Load<Node>("hero")!;
        Assert.Equal(3, ((Other)hero.Find("v")!.Get<Fields>()!.compNamed!).nId);
        Assert.Equal(new Vector3(0, 1, 0), hero.Child(0).LocalPosition);
        Assert.Contains("there is no Tail", Assert.Single(Log));
        Assert.Null(bundle.Load<Node>("1051")!.Find("Bip001/Head")!.Get<Other>());
    }

    [Fact]
    public void A_search_in_a_template_goes_by_the_active_flags_of_its_nodes()
    {
        var root = Pack.Open(
                (
                    "a.node.json",
                    """
                    { "nodes": [ { "name": "off", "active": false, "components": [ { "type": "Other", "nId": 1 } ] }, { "name": "on", "components": [ { "type": "Other", "nId": 2 } ] } ] }
                    """
                )
            )
            .Load<Node>("a")!;
        // The plain search passes over the node marked inactive and gives 2; with true it gives
        // the first in order, 1. A root without a name takes that of its file.
        Assert.Equal((2, 1, "a"), (root.Below<Other>()!.nId, root.Below<Other>(true)!.nId, root.Name));
        // A template's nodes are not part of the scene, so this finds nothing although the
        // template has a node called off.
        Assert.Null(Scenes.Find("off", true));
    }

    public sealed class Form : Component
    {
        /// <summary>
        /// Called by name from the button's data; the node and parent names in the trace tell which
        /// copy received the call.
        /// </summary>
        public void OnStart(string how) => Trace.Add($"{Node.Name} {Node.Parent?.Name} {how}");
    }

    [Fact]
    public void A_form_keeps_its_layout_and_its_buttons_call_their_own_copy()
    {
        var template = Pack.Open(
                (
                    "Form.node.json",
                    """
                    { "rect": { "anchors": [0,0,1,1] }, "components": [ { "type": "Form" } ],
                      "nodes": [ { "name": "Start", "rect": { "anchors": [1,1], "pivot": [1,1], "pos": [-20,-10], "size": [300,90] },
                        "components": [ { "type": "Image", "Kind": "Filled" }, { "type": "Button", "Clicked": [ { "to": "@", "call": "OnStart", "arg": "now" } ] } ] } ] }
                    """
                )
            )
            .Load<Node>("Form")!;
        var screen = new Node("screen").Add<UiRect>();
        screen.SizeOffset = new(1920, 1080);
        var first = Node.Spawn(template, screen.Node)!;
        // The second form is copied from the first live one, and its button must call its own
        // root, not the first's.
        foreach (var form in new[] { first, Node.Spawn(first, screen.Node)! })
        {
            // Start hangs on the top right corner, which lies (960, 540) from the middle of the
            // 1920 by 1080 screen; its position of (-20, -10) gives (940, 530).
            Assert.Equal(
                (new Vector3(940, 530, 0), 300f),
                (form.Child(0).LocalPosition, form.Child(0).Get<UiRect>()!.Rect.Width)
            );
            form.Name = "copy" + form.Index;
            form.Child(0).Get<Button>()!.Clicked.Invoke();
        }
        Assert.Equal("copy0 screen now copy1 screen now", TakeTrace());
        Assert.Empty(Log);
    }
}
