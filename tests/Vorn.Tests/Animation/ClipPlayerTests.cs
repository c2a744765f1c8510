/*
 * Checks how ClipPlayer poses nodes from clips, and how clip and shader files are read. The
 * fixture is a chain root, body, arm with the player on the root; Move and Runner supply clips
 * whose poses are easy to work out. Tests usually add clips, call Play or Blend, let Engine.Step
 * pass time and compare the nodes with the expected pose. Messages gather in Log and events in
 * Trace, both kept outside this class, so tests clear or take them before checking what comes
 * next.
 */
namespace Vorn.Tests;

public class ClipPlayerTests : World
{
    /// <summary>Has what tracks can set, and a method for events.</summary>
    public sealed class Prop : Component
    {
        public float fAngle;
        public Vector3 vTurn;
        public Color Tint { get; set; }
        public int nFrame;
        public bool bOpen;

        /// <summary>
        /// Clip events find this method by its name, so it must match "call" in the clip text.
        /// </summary>
        public void OnMark(string text) => Trace.Add(text);
    }

    readonly Node root;
    readonly Node bone;
    readonly ClipPlayer player;

    public ClipPlayerTests()
    {
        root = new Node("root");
        // The player sits on the root and tracks count their path from there, which makes this
        // node "body/arm".
        bone = new Node("arm", new Node("body", root));
        player = root.Add<ClipPlayer>();
    }

    /// <summary>Moves the bone along x by 1 a second and turns it by 90 degrees a second.</summary>
    static Clip Move(string name, ClipEnd end = ClipEnd.Hold, float start = 0)
    {
        // Runs for 1 second at rate 50. With start 10, half a second gives x = 10.5 and 45
        // degrees, so position and turn both tell the time.
        var clip = new Clip(name, 1, 50, end);
        clip.Add("body/arm", TrackKind.Position, [0, 1], [new(start, 0, 0, 0), new(start + 1, 0, 0, 0)]);
        clip.Add(
            "body/arm",
            TrackKind.Rotation,
            [0, 1],
            [Quaternion.Identity.AsVector4(), Num.Euler(0, 90, 0).AsVector4()]
        );
        return clip;
    }

    [Fact]
    public void A_clip_that_could_not_be_read_is_skipped()
    {
        // "{" is no complete JSON, so the first clip can't be read, yet the player lists it and
        // even names it as its default.
        var pack = Pack.Open(
            ("broken.clip.json", "{"),
            ("whole.clip.json", """{ "length": 1, "tracks": [] }"""),
            (
                "effect.node.json",
                """{ "components": [ { "type": "ClipPlayer", "Clips": ["#broken", "#whole"], "Default": "#broken" } ] }"""
            )
        );
        var player = Node.Spawn(pack.Load<Node>("effect"))!.Get<ClipPlayer>()!;
        // Drops what loading has reported, so the check below shows that the player itself adds no
        // message while it runs.
        Log.Clear();
        Engine.Step(0.1f);
        Assert.Equal((1, "whole"), (player.Count, player.At(0).Name));
        Assert.Empty(Log);
    }

    [Fact]
    public void A_clip_whose_time_is_set_by_hand_is_posed_every_frame_and_stays_on()
    {
        player.AddClip(Move("hit", ClipEnd.Once), "hit");
        Assert.True(player.Play("hit"));
        var state = player.Find("hit")!;
        state.Speed = 0;
        // Frame 12 at rate 50 is 0.24 seconds. Speed 0 keeps the engine from moving that time on.
        state.Time = 12f / state.Clip.Rate;
        Engine.Step(0.1f);
        Near(0.24f, bone.LocalPosition.X);
        Near(21.6f, bone.LocalEuler.Y); // 0.24 of 90 degrees

        // Stands for other code that moves the bone; the clip must win it back in the next frame
        // although its time has not changed.
        bone.LocalPosition = new(9, 9, 9);
        Engine.Step(0.1f);
        Near(0.24f, bone.LocalPosition.X);
        // A time beyond the length gives the end pose. The clip stays on despite ClipEnd.Once,
        // because the time was set by hand and did not run out.
        state.Time = 5;
        Engine.Step(0.1f);
        Near(1, bone.LocalPosition.X);
        Assert.True(state.On);
        state.Clip.End = ClipEnd.Loop;
        // In a loop a time before the start wraps round: -0.25 becomes 0.75. Sample poses at once,
        // without an engine step.
        state.Time = -0.25f;
        player.Sample();
        Near(0.75f, bone.LocalPosition.X);
    }

    [Fact]
    public void A_blend_runs_on_engine_time_and_ends_with_one_clip()
    {
        player.AddClip(Move("a"), "a");
        player.AddClip(Move("b", start: 10), "b");
        player.Play("a");
        // With both speeds at 0 only the weights change. Clip a stands at 0 and b at 11, so x is
        // 11 times the weight of b: 0.1 of 0.4 seconds gives 0.25, after 0.3 it is 0.75, and after
        // 0.5 the blend is over and a is off.
        player.Blend("b", 0.4f);
        for (int i = 0; i < player.Count; i++)
            player.At(i).Speed = 0;
        player.Find("b")!.Time = 1;
        Engine.Step(0.1f);
        Near(0.25f, player.Find("b")!.Weight);
        Near(11 * 0.25f, bone.LocalPosition.X);
        Engine.Step(0.2f);
        Near(11 * 0.75f, bone.LocalPosition.X);
        Engine.Step(0.2f);
        Near(11, bone.LocalPosition.X);
        Near(90, bone.LocalEuler.Y);
        Assert.False(player.Find("a")!.On);
        Assert.False(player.Blend("none", 1));
        Assert.False(player.Play("none"));
    }

    [Fact]
    public void Nodes_that_the_new_clip_does_not_move_keep_their_last_pose()
    {
        player.AddClip(Move("a", start: 10), "a");
        // Has no tracks, so after the blend nothing poses the bone; it must stay at 11 and not
        // fall back to 0.
        player.AddClip(new("unmoved", 1), "unmoved");
        player.Play("a");
        Engine.Step(1);
        Near(11, bone.LocalPosition.X);
        player.Blend("unmoved", 0.1f);
        Engine.Step(0.2f);
        Near(11, bone.LocalPosition.X);
    }

    /// <summary>
    /// A model from a GLB, as other programs write it: in "run" the leg and the belt move, in "wave" only the arm. At
    /// rest the leg is turned by 10 degrees.
    /// </summary>
    static ClipPlayer Runner()
    {
        var body = new Node("runner");
        _ = new Node("arm", body);
        _ = new Node("belt", body);
        _ = new Node("leg", body) { LocalPosition = new(0, 1, 0), LocalEuler = new(10, 0, 0) };
        // Each track has a single key, so the pose is the same at any time and results depend on
        // weights alone.
        var run = new Clip("run", 1);
        run.Add("leg", TrackKind.Rotation, [0], [Num.Euler(70, 0, 0).AsVector4()]);
        run.Add("leg", TrackKind.Position, [0], [new(0, 3, 0, 0)]);
        run.Add("belt", TrackKind.Scale, [0], [new(2, 2, 2, 0)]);
        var wave = new Clip("wave", 1);
        wave.Add("arm", TrackKind.Rotation, [0], [Num.Euler(0, 0, 40).AsVector4()]);
        // Written and read back, because the rest pose that the tests look for has to come with
        // the model file. The first model is then destroyed, so that only the one read from the
        // file is used.
        var file = GltfReader.Read(GltfWriter.Write(body, run, wave), "runner");
        Engine.DestroyNow(body);

        var runner = Node.Spawn((Node)file[0])!;
        var player = runner.Add<ClipPlayer>()!;
        foreach (var clip in file.OfType<Clip>())
            player.AddClip(clip, clip.Name);
        return player;
    }

    /// <summary>
    /// Rounds the values so that they can be compared exactly; the angles have gone through
    /// quaternions and the file. At rest this gives (10, 1, 1, 0).
    /// </summary>
    static (float Turn, float Height, float Belt, float Arm) Pose(ClipPlayer player) =>
        (
            MathF.Round(player.Node.Find("leg")!.LocalEuler.X),
            MathF.Round(player.Node.Find("leg")!.LocalPosition.Y, 2),
            MathF.Round(player.Node.Find("belt")!.LocalScale.X, 2),
            MathF.Round(player.Node.Find("arm")!.LocalEuler.Z)
        );

    [Fact]
    public void Bones_that_a_clip_of_a_model_file_leaves_out_are_at_rest_in_it()
    {
        var player = Runner();
        player.Play("run");
        Engine.Step(0.1f);
        Assert.Equal((70, 3, 2, 0), Pose(player));
        player.Play("wave");
        Engine.Step(0.1f);
        // "wave" has no tracks for the leg and the belt, so both must return to rest instead of
        // keeping the pose of "run".
        Assert.Equal((10, 1, 1, 40), Pose(player));

        // Fades in both directions are even, also when both clips run for the first time.
        player = Runner();
        player.Play("wave");
        player.Blend("run", 0.4f);
        Engine.Step(0.1f);
        // A quarter of the fade is over: height 1 + 0.25 * 2 = 1.5, belt 1 + 0.25 = 1.25, arm 0.75
        // * 40 = 30. Bones that one of the clips leaves out fade to or from their rest, not from a
        // bare 0.
        Assert.Equal((1.5f, 1.25f, 30), (Pose(player).Height, Pose(player).Belt, Pose(player).Arm));
        Engine.Step(0.3f);
        Assert.Equal((70, 3, 2, 0), Pose(player));
        player.Blend("wave", 0.4f);
        Engine.Step(0.2f);
        // Half of the way back: leg (70 + 10) / 2 = 40, height (3 + 1) / 2 = 2, arm 40 / 2 = 20.
        Assert.Equal((40, 2, 1.5f, 20), Pose(player));

        // A clip that is written by hand adds to the pose before it, until the next of a model file.
        const string Hop = """{ "tracks": [ { "node": "leg", "set": "pos", "keys": [[0, 0, 9, 0]] } ] }""";
        player.AddClip(ClipReader.ReadClip(Hop, "hop"), "hop");
        player.Play("run");
        Engine.Step(0.1f);
        player.Play("hop");
        Engine.Step(0.1f);
        // Only the height comes from "hop"; the turn of 70 and the belt of 2 are left over from
        // "run".
        Assert.Equal((70, 9, 2, 0), Pose(player));
        player.Play("wave");
        Engine.Step(0.1f);
        Assert.Equal((10, 1, 1, 40), Pose(player));
    }

    [Fact]
    public void The_rest_of_a_bone_is_known_whatever_has_moved_it_or_was_destroyed_since()
    {
        var player = Runner();
        player.Play("run");
        Engine.Step(0.1f);
        // The belt goes away while a clip that moves it is playing. The bones that remain must
        // still find their rest when "wave" follows.
        Engine.Destroy(player.Node.Find("belt")!);
        Engine.Step(0.1f);
        Engine.Step(0.1f);
        player.Play("wave");
        Engine.Step(0.1f);
        Near(10, player.Node.Find("leg")!.LocalEuler.X);

        // The game turns the heads of figures that are shown.
        player = Runner();
        // The arm is turned before any clip has run. "run" leaves the arm out, so it must end at
        // the 0 of the model; a rest taken from the pose at the first play would give 90.
        player.Node.Find("arm")!.LocalEuler = new(0, 0, 90);
        player.Play("wave");
        Engine.Step(0.1f);
        player.Play("run");
        Engine.Step(0.1f);
        Near(0, player.Node.Find("arm")!.LocalEuler.Z);
    }

    [Fact]
    public void The_default_clip_is_on_before_its_node_is_first_shown_and_keeps_a_time_that_was_set_by_hand()
    {
        var effect = new Node("effect") { Active = false };
        var anim = effect.Add<ClipPlayer>();
        anim.Default = Move("fx", ClipEnd.Once);
        var state = anim.At(0);
        // Setting Default is enough to turn the clip on, even while the node is inactive, so code
        // can take hold of its state before it is shown.
        Assert.True(state.On);
        state.Speed = 0;
        effect.Active = true;
        // With speed 0 the time belongs to the caller, so hiding and showing the node must not set
        // it back.
        state.Time = 0.7f;
        effect.Active = false;
        effect.Active = true;
        Assert.Equal((true, 0.7f, 0f), (state.On, state.Time, state.Speed));
    }

    [Fact]
    public void The_default_clip_starts_over_whenever_its_node_is_shown_again()
    {
        var effect = new Node("effect");
        var anim = effect.Add<ClipPlayer>();
        anim.Default = Move("fx", ClipEnd.Once);
        var state = anim.At(0);
        // Here the speed is not 0, so showing the node again drops this time. Kept, it would reach
        // 1.3 in the first step and the clip of 1 second would already be off; from 0 it is on at
        // 0.6 and off at 1.2.
        state.Time = 0.7f;
        effect.Active = false;
        effect.Active = true;
        Engine.Step(0.6f);
        Assert.True(state.On);
        Engine.Step(0.6f);
        Assert.False(state.On);
        effect.Active = false;
        effect.Active = true;
        Assert.Equal((true, 0f), (state.On, state.Time));
        // After Halt, Play without a name starts the default clip again.
        anim.Halt();
        anim.Play();
        Assert.True(state.On);
    }

    [Fact]
    public void A_default_clip_that_does_not_start_by_itself_waits_to_be_played()
    {
        // Comes before Default, since setting that would otherwise turn the clip on at once.
        player.AutoPlay = false;
        player.Default = Move("fx");
        Engine.Step(0.5f);
        Near(0, bone.LocalPosition.X);
        Assert.True(player.Play());
        Engine.Step(0.5f);
        // The half second of waiting is not counted; time begins with Play.
        Near(0.5f, bone.LocalPosition.X);
    }

    [Fact]
    public void Tracks_set_fields_material_properties_and_flags_and_send_events()
    {
        var prop = bone.Add<Prop>();
        // A second Prop beside the player. The field tracks name the arm and must set the one
        // there, and a single "start" in the trace shows that an event reaches just one of the
        // two.
        root.Add<Prop>();
        var renderer = bone.Add<MeshRenderer>();
        renderer.Shared = new Material(new Shader("toon").Declare("_Color", Color.White).Declare("_Cut", 0f));
        // No length is given, so the last key at 1 second ends the loop. The events stand in the
        // text out of time order on purpose of the check: "start" must still come first.
        var clip = ClipReader.ReadClip(
            """
            { "end": "Loop", "rate": 50, "tracks": [
                { "node": "body/arm", "set": "Prop.fAngle", "keys": [[0, 10], [1, 20]] },
                { "node": "body/arm", "set": "Prop.vTurn", "keys": [[0, 1, 2, 3], [1, 1, 2, 5]] },
                { "node": "body/arm", "set": "Prop.Tint", "keys": [[0, 1, 1, 1, 1], [1, 1, 1, 1, 0]] },
                { "node": "body/arm", "set": "Prop.nFrame", "ease": "step", "keys": [[0, 1], [0.5, 2]] },
                { "node": "body/arm", "set": "Prop.bOpen", "keys": [[0, 0], [1, 1]] },
                { "node": "body/arm", "set": "material._Color", "keys": [[0, 1, 0, 0, 1], [1, 0, 0, 0, 1]] },
                { "node": "body/arm", "set": "material._Cut", "keys": [[0, 0], [1, 1]] },
                { "node": "body", "set": "active", "keys": [[0, 1], [0.9, 0]] },
                { "node": "body", "set": "euler", "keys": [[0, 0, 0, 0], [1, 0, 0, 720]] } ],
              "events": [ { "time": 0.3, "call": "OnMark", "text": "late" }, { "time": 0, "call": "OnMark", "text": "start" } ] }
            """,
            "fx"
        );
        player.AddClip(clip, "fx");
        player.Play("fx");
        Engine.Step(0.25f);
        // A quarter of the second has passed: 10 + 0.25 * 10 = 12.5, and Z is 3 + 0.25 * 2 = 3.5.
        // The stepped nFrame keeps its first key until 0.5.
        Near(12.5f, prop.fAngle);
        Near(3.5f, prop.vTurn.Z);
        Near(0.75f, prop.Tint.A);
        Assert.Equal((1, false), (prop.nFrame, prop.bOpen));
        // The keys are blended as angles, 0.25 * 720 = 180. Blended as rotations they would not
        // turn at all, as 720 degrees equals 0.
        Near(180, root.Child(0).LocalEuler.Z);
        var block = new PropertyBlock();
        renderer.GetBlock(block);
        Near(0.75f, block.GetColor(Shader.Id("_Color")).R);
        Near(0.25f, block.GetFloat(Shader.Id("_Cut")));
        // Material tracks write to the renderer's property block. The shared material must stay
        // white, or other renderers that use it would change too.
        Assert.Equal(Color.White, renderer.Shared.GetColor(Shader.Id("_Color")));
        Assert.Equal("start", TakeTrace());

        Engine.Step(0.7f);
        // The time is 0.95, past the key at 0.9 that turns the body off. The player sits on the
        // root, so it goes on running and can turn the body on again.
        Assert.Equal((2, true, false), (prop.nFrame, prop.bOpen, root.Child(0).Active));
        Assert.Equal("late", TakeTrace());
        // 1.05 wraps to 0.05: the body is active again and the event at 0 is sent a second time.
        Engine.Step(0.1f);
        Assert.True(root.Child(0).Active);
        Assert.Equal("start", TakeTrace());
        Assert.Empty(Log);
    }

    /// <summary>
    /// The rows use single quotes for legibility and the test turns them into the double ones that
    /// JSON needs. Messages count tracks, keys and events from 1, so "track 2: key 1" is the first
    /// key of the second track.
    /// </summary>
    [Theory]
    [InlineData(
        "{ 'tracks': [ { 'set': 'scale', 'keys': [[0, 1, 1, 1]] }, { 'set': 'scale', 'keys': [[0, 1]] } ] }",
        "track 2: key 1 has 1 values"
    )]
    [InlineData("{ 'tracks': [ { 'set': 'size', 'keys': [[0, 1]] } ] }", "track 1: nothing is set by \"size\"")]
    [InlineData(
        "{ 'tracks': [ { 'set': 'active', 'keys': [[1, 1], [0, 1]] } ] }",
        "track 1: key 2 is not later than the one before"
    )]
    [InlineData("{ 'events': [ { 'time': 1 } ] }", "event 1: no member \"call\"")]
    [InlineData("{ 'rate': 0 }", "rate must be above 0, not 0")]
    public void The_error_of_a_bad_clip_file_says_where_the_fault_is(string text, string fault) =>
        Assert.Equal(
            fault,
            Assert.Throws<FormatException>(() => ClipReader.ReadClip(text.Replace('\'', '"'), "bad")).Message
        );

    [Fact]
    public void A_clip_member_of_the_wrong_type_is_logged_and_its_default_used()
    {
        // Unlike a fault in the tracks, a wrong type here does not stop the reading. A path is
        // passed as well, and it is what the messages begin with.
        var clip = ClipReader.ReadClip(
            """{ "rate": null, "length": "long", "tracks": [ { "set": "scale", "keys": [[2, 1, 1, 1]] } ] }""",
            "bad",
            "fx/bad.clip.json"
        );
        Assert.Equal((30, 2), (clip.Rate, clip.Length)); // the usual rate, and the time of the last key
        Assert.Equal(
            [
                "fx/bad.clip.json: \"rate\" is no number, its default is used",
                "fx/bad.clip.json: \"length\" is no number, its default is used",
            ],
            Log
        );
    }

    [Fact]
    public void A_shader_member_of_the_wrong_type_is_logged_once_even_if_several_passes_use_it()
    {
        // "blend" stands outside the passes and serves all three, yet it may be logged just once;
        // "cull" belongs to the second pass alone.
        var shader = ShaderFile.Read(
            """{ "name": "Glow", "source": "glow.glsl", "blend": 5, "passes": [ {}, { "cull": null }, {} ] }""",
            _ => "",
            "glow.shader.json"
        );
        Assert.Equal(3, shader.Passes.Count);
        Assert.Equal(
            [
                "glow.shader.json: \"blend\" is no text, its default is used",
                "glow.shader.json: \"cull\" is no text, its default is used",
            ],
            Log
        );
    }

    [Fact]
    public void Tracks_without_a_target_are_logged_once()
    {
        var clip = Move("x");
        // The body has no Prop, so this track finds no target, while the scale track on the same
        // node works and must log nothing.
        clip.Add("body", TrackKind.Field, [0], [default], member: "Prop.fAngle");
        clip.Add("body", TrackKind.Scale, [0], [Vector4.One]);
        player.AddClip(clip, "x");
        player.AddClip(new("elsewhere", 1), "elsewhere");
        // Added after the clip was handed to the player but before it is first played, so it is
        // still there when the clip is bound.
        player.GetClip("elsewhere")!.Add("leg", TrackKind.Scale, [0], [Vector4.One]);
        player.Play("x");
        Engine.Step(0.1f);
        // Takes away the target of the two tracks from Move, which makes the player bind the clip
        // again.
        Engine.DestroyNow(bone);
        Engine.Step(0.1f);
        Engine.Step(0.1f);
        player.Play("elsewhere");
        for (int i = 0; i < 3; i++)
            Engine.Step(0.1f);
        // The missing field is logged again when the clip is bound anew without the lost bone.
        Assert.Equal(3, Log.Count);
        Assert.Contains("'body' below 'root' has no 'Prop.fAngle'", Log[0]);
        Assert.Contains("looks for 'leg'", Log[2]);
    }

    [Fact]
    public void Posing_and_blending_allocate_nothing()
    {
        player.AddClip(Move("a", ClipEnd.Loop), "a");
        player.AddClip(Move("b", ClipEnd.Loop), "b");
        player.Play("a");
        void Frames()
        {
            for (int i = 0; i < 20; i++)
            {
                // The target changes every 5 frames, which is 0.1 seconds, while a fade takes 0.2.
                // So each change interrupts a fade, and Blend is also called for a clip that is
                // already coming in.
                player.Blend(i % 10 < 5 ? "b" : "a", 0.2f);
                Engine.Step(0.02f);
            }
        }
        // The first run is a warm-up, so that what is set up once, such as the binding of the
        // clips, is not measured.
        Frames();
        Assert.Equal(0, Steady.Bytes(Frames));
    }

    static void Near(float expected, float actual) => Assert.Equal(expected, actual, 0.001f);
}
