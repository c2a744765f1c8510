/*
 * Runs components from JSON templates and Lua calls inside a running battle and checks what
 * reaches camera, renderers, characters and sounds. The constructor builds the stage: shaders,
 * main camera with its overlay, the camera's place, the battle UI and one hero. Spawn makes a node
 * from a template by way of a small bundle, and LuaOn hands an object to a script. Frames then
 * moves the battle on, and many checks depend on how many frames have passed.
 */
namespace Orvel.Tests;

/// <summary>
/// Parts of effects and scenes as their authors reach them: from a template or from Lua, in a running battle.
/// </summary>
public class AuthoredPartTests : FightState
{
    readonly PlayerObj hero;
    readonly Camera eye;

    public AuthoredPartTests()
    {
        // The shaders come first, because every bundle from With holds a material that asks for
        // "Lit" by name.
        Shader.Register(new Shader("Lit").Declare("_LightColor", Color.White).Declare("_LightDir", Color.White));
        Shader.Register(new Shader("Glass"));
        eye = Spawn(
                """
                { "name": "MainCamera",
                  "components": [ { "type": "Camera", "IsMain": true }, { "type": "MainCamDirector" } ],
                  "nodes": [ { "name": "Overlay", "components": [ { "type": "EfOverlayRoot" } ] } ] }
                """
            )
            .Get<Camera>()!;
        // The place of the camera looks at its own child "At", 32 units further along z.
        Spawn(
            """
            { "name": "BattleMainCamPos", "nodes": [ { "name": "At", "pos": [0, 0, 32] } ],
              "components": [ { "type": "BattleMainCamCtrl" }, { "type": "CamPlace", "trLookAt": "@At" } ] }
            """
        );
        UiStage.Root();
        UiStage.Template("UIBattle", """{ "name": "UIBattle", "components": [ { "type": "UIBattle" } ] }""");
        Enter();
        hero = Fighter(10, 1);
        fight.mBattleUserSelf.AddPlayer(hero);
        fight.SetPlayerSelf(hero);
        // Lets the hero and the camera settle before a test begins.
        Frames(10);
    }

    /// <summary>
    /// Packs the template together with a material, which is why templates can refer to "#lit"
    /// without bringing it along.
    /// </summary>
    static Bundle With(string template) =>
        Bundle.Open(Zip(("made.node.json", template), ("lit.mat.json", """{ "shader": "Lit" }""")), "made")!;

    static Node Spawn(string template) => Node.Spawn(With(template).Load<Node>("made"))!;

    /// <summary>Runs the source with the object as "it".</summary>
    void LuaOn(object it, string source)
    {
        // A source text cannot contain a live object, so a small function stores it in the global
        // "it" first. The log is checked at the end, so a call that only logs an error fails the
        // test as well.
        Lua("function Give(object) it = object end");
        ScriptMgr.Instance.ScriptStaticCall("Give", ScriptUtils.GetParams1(it));
        Lua(source);
        Assert.Empty(log.Errors);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0, true)] // a plain flash covers nothing
    public void An_opaque_overlay_hides_the_stage_while_characters_still_stand_on_its_ground(int until, bool drawn)
    {
        var stage = fight.mGameScene!.mModelRoot!.Node;
        // The ground now lies under the node that gets hidden. If hiding the stage also took away
        // its footing, the hero would fall and his action or height would change.
        Scenes.Find("ground")!.MoveUnder(stage, true);
        var scenery = new Node("scenery", stage).Add<MeshRenderer>();
        scenery.Shared = new Material(Shader.Find("Lit"));
        scenery.Mesh = new() { Vertices = [default, Vector3.UnitX, Vector3.UnitY], Triangles = [0, 1, 2] };
        // The triangle has to be uploaded and lit by a known material to appear in the list of
        // drawn items, which is where its absence is noticed.
        scenery.Mesh.Upload();
        bool IsDrawn() => ((NullPlatform)engine.Platform).LastDraw!.Items.Exists(item => item.From == scenery);
        Effect("cover", $$"""{ "components": [ { "type": "EfOverlay", "fOpagueEndSec": {{until}} } ] }""");

        float height = hero.GetPos().Y;
        Lua("ScriptInterface.SceneScriptInterface.PlayEfOverlay('cover', 1, 0)");
        Frames(2);
        // Checks every frame from the 2nd to the 41st, so a single frame with the wrong picture or
        // a short fall is found.
        for (int i = 0; i < 40; i++)
        {
            Assert.Equal((drawn, 100, height), (IsDrawn(), hero.GetAction(), hero.GetPos().Y));
            Frames(1);
        }
        // After 62 frames the opaque time is over in both cases and the scenery must be back.
        Frames(20);
        Assert.True(IsDrawn());
    }

    /// <summary>
    /// Both turned cases follow 180 minus the face, modulo 360: 180 - 0 = 180, and 180 - 315 =
    /// -135, which is 225. The sideways part of his look stays and its depth is reversed.
    /// </summary>
    [Theory]
    [InlineData(-5, 0, 180)]
    [InlineData(-5, 315, 225)]
    [InlineData(5, 100, 100)] // looks to the player already
    [InlineData(5, 0, 0)] // looks away, but the camera has gone round him
    public void A_close_up_turns_only_the_drawn_body_of_a_hero_who_looks_away(int ahead, int face, int drawn)
    {
        Effect(
            "cover",
            """{ "components": [ { "type": "EfOverlay", "fOpagueStartSec": 0.1, "fOpagueEndSec": 0.6 } ] }"""
        );
        // The close-up ends after 0.3 s, well before the cover stops being opaque at 0.6 s, which
        // gives a phase where only the cover remains.
        Effect(
            "near",
            $$"""
            { "components": [ { "type": "EfAct", "fLifeSpan": 0.3 } ],
              "nodes": [ { "pos": [0, 0, {{ahead}}], "components": [ { "type": "CamPlace", "nPriority": 5 } ] } ] }
            """
        );
        hero.SetFace(face);
        var fighting = new BodyWatch(hero);
        // Takes the place of the hero's input to see his body from within the logic frame.
        hero.mInput = fighting;
        int Drawn() => (int)MathF.Round(hero.GetVisualRoot().Euler.Y) % 360;

        Lua("ScriptInterface.SceneScriptInterface.PlayEfOverlay('cover', 1, 0)");
        hero.mActEffectMgr!.StartEffect("near", null);
        Frames(2);
        // The cover is not opaque yet, so a turn would be seen and must not happen.
        Assert.Equal(face, Drawn());
        // First the close-up runs; then it has ended, but the body stays turned as long as the
        // cover hides the change.
        foreach (bool isNear in (bool[])[true, false])
        {
            Frames(12);
            Assert.Equal((isNear, drawn), (hero.mActEffectMgr.IsPlaying("near"), Drawn()));
        }
        Frames(12);
        Assert.Equal(face, Drawn());
        // The turn is for drawing only: at the start of each logic frame the body stands unturned,
        // so it cannot influence the fight.
        Assert.Equal([Quaternion.Identity], fighting.Turns);
    }

    /// <summary>Notes how the drawn body is turned when the logic frame of its character begins.</summary>
    sealed class BodyWatch(PlayerObj player) : PlayerInput(player)
    {
        /// <summary>
        /// A set keeps equal rotations once, so however many frames pass, a single identity is left
        /// if the body was never turned.
        /// </summary>
        public readonly HashSet<Quaternion> Turns = [];

        public override void DoUpdate(float tm) => Turns.Add(mOwner!.GetVisualRoot().LocalRotation);
    }

    [Fact]
    public void An_effect_flies_the_camera_along_its_curves_and_gives_it_back()
    {
        // The curve takes x from 0 to 10 within one second while z stays at -5. The blend time of
        // 0 puts the camera there at once, without a glide that would blur the numbers.
        Effect(
            "flight",
            """
            { "components": [ { "type": "EfObj", "fLifeSpan": 1 } ], "nodes": [
              { "name": "At" },
              { "name": "Place", "components": [
                { "type": "EfAnim", "cvX": [[0, 0, 10, 10], [1, 10, 10, 10]], "cvZ": [[0, -5]], "cvScale": [[0, 1]] },
                { "type": "CamPlace", "nPriority": 5, "fov": 30, "fBlendTimeIn": 0, "trLookAt": "@At" } ] },
              { "name": "Sign", "components": [ { "type": "EfLook", "trLook": "@Place" } ] },
              { "name": "Preview", "components": [ { "type": "Camera" }, { "type": "CamDirectorInEffect", "mPlace": "@Place" } ] } ] }
            """
        );
        var flight = fight.SpawnPubEffect("flight", Vector3.Zero, 0)!;
        // About half of the flight is over, so x is near 5. Seen from the sign, (5, -5) lies at
        // 135 degrees, and 180 - 135 = 45. The tolerances leave room for a frame more or less.
        Frames(26);
        Assert.Equal(5, eye.Node.Position.X, 0.3);
        Assert.Equal(45, 180 - flight.Find("Sign")!.Euler.Y, 3.0);
        var preview = flight.Below<Camera>()!;
        // The camera inside the effect takes the same field of view but is switched off, so it
        // does not compete with the main one.
        Assert.Equal((30f, 30f, false), (eye.Fov, preview.Fov, preview.Active));
        // The effect has ended by now, and the main camera must have its usual field of view
        // again.
        Frames(50);
        Assert.Equal(CamPlace.DEFAULT_FOV, eye.Fov);
    }

    [Fact]
    public void A_marker_stands_on_the_ground_where_the_camera_looks()
    {
        // The marker starts far off and above the ground, so it passes only if the component moves
        // it.
        var marker = Spawn("""{ "pos": [20, 5, 20], "components": [ { "type": "FollowCameraFocus" } ] }""");
        Frames(2);
        // The point expected is one face vector in front of the hero, with the height set to 0.
        var ahead = (hero.GetPos() + hero.GetFaceVector()) with { Y = 0 };
        Assert.Equal(0, Vector3.Distance(ahead, marker.Position), 0.01);
    }

    [Fact]
    public void A_piece_that_loses_more_than_all_its_speed_stands_still()
    {
        // A damping of 2 takes away more than the whole speed. The piece must then rest exactly
        // where it was thrown from and not fly backwards.
        var piece = Spawn(
            """
            { "components": [ { "type": "FreeFly", "vInitSpeed": [5, 5, 0], "vrInheritSpeed": { "v1": 1, "v2": 1 },
              "mSpeedDamping": 2, "fRotDamping": 2, "bRotate": true, "trRot": "@" } ] }
            """
        );
        LuaOn(piece.Get<FreeFly>()!, "it:Fly({x = 1, y = 2, z = 3}, {x = 1, y = 0, z = 0})");
        Frames(3);
        Assert.Equal(new(1, 2, 3), piece.Position);
        // Without speed there is no direction to turn to, and the angle must still be a real
        // number.
        Assert.True(float.IsFinite(piece.LocalEuler.Z));
    }

    [Fact]
    public void A_model_gets_the_games_own_shader_and_the_light_of_the_capture()
    {
        var model = Spawn(
            """
            { "components": [
                { "type": "MeshRenderer", "Shared": "#lit" }, { "type": "ModelValidateMaterialShader" },
                { "type": "ScreenCapScene", "goModel": "@", "flFront": "@Lamp" } ],
              "nodes": [ { "name": "Lamp", "pos": [0, 4, 0], "components": [ { "type": "FakeLight", "clLight": "#FF0000" } ] } ] }
            """
        );
        var renderer = model.Get<MeshRenderer>()!;
        var ours = Shader.Find("Lit");
        // The copy has the right name but is another object. It is replaced before the first
        // frame, so that the component finds it there.
        renderer.Shared!.Shader = new Shader("Lit"); // as a bundle brings its own copy
        Frames(2);
        Assert.Same(ours, renderer.Shared!.Shader);
        // The light goes into the material of this one renderer, so others that share "lit" are
        // not coloured. The lamp is 4 above the model, and the direction is brought to length 1,
        // which gives (0, 1, 0).
        Assert.Equal(new Color(1, 0, 0), renderer.Own!.GetColor(Shader.Id("_LightColor")));
        Assert.Equal(Vector4.UnitY, renderer.Own.GetVector(Shader.Id("_LightDir")));
    }

    [Fact]
    public void A_script_switches_the_shader_of_a_model()
    {
        var model = Spawn(
            """
            { "components": [
                { "type": "MeshRenderer", "Shared": "#lit" },
                { "type": "ModelShaderTextureSwitch", "arState": [ { "shader": "Glass" }, { "tex": "leaf" } ] } ] }
            """
        );
        // State 1 names only a texture and leaves the shader alone. State 7 lies beyond the two
        // entries and must neither change anything nor log an error.
        LuaOn(model.Get<ModelShaderTextureSwitch>()!, "it:SwitchState(0) it:SwitchState(1) it:SwitchState(7)");
        Assert.Equal("Glass", model.Get<MeshRenderer>()!.Own!.Shader!.Name);
    }

    [Fact]
    public void A_script_loads_the_shaders_of_a_bundle()
    {
        // An empty template is enough, since the material comes from With.
        LuaOn(With("{}"), "ShaderBaseRes.LoadShaderBundle(it)");
        Assert.Contains(ShaderBaseRes.arShaders, asset => asset is Material);
    }

    [Fact]
    public void An_event_of_a_clip_is_handed_on_and_an_object_sounds_when_it_is_switched_on()
    {
        // A repeating event lasts until it is stopped, so Find can still see it frames later; the
        // empty "res" spares a sound file.
        GameAudioMgr.Instance.LoadConfig(
            new TextAsset("fight", """{ "evlist": [ { "id": "bell", "proc": { "md": 3, "res": "" } } ] }"""u8.ToArray())
        );
        // The chain is: the clip reaches 0.1 s and calls OnAnmEvent, the reroute passes "Bell" to
        // SwitchOn on the node "Ear", that node activates its child, and the child triggers
        // "bell".
        var pack = Bundle.Open(
            Zip(
                (
                    "swing.clip.json",
                    """{ "length": 1, "tracks": [], "events": [ { "time": 0.1, "call": "OnAnmEvent", "text": "Bell" } ] }"""
                ),
                (
                    "tower.node.json",
                    """
                    { "components": [
                        { "type": "ClipPlayer", "Default": "#swing" },
                        { "type": "AnimationEventReroute", "goEvent": "@Ear", "sFunc": "SwitchOn" } ],
                      "nodes": [ { "name": "Ear", "nodes": [ { "name": "Bell", "active": false,
                        "components": [ { "type": "GameAudioTriggerEventComponent", "sEvent": "bell" } ] } ] } ] }
                    """
                )
            ),
            "tower"
        )!;
        // The listener is a class of this test, so it is added by hand, before the clip reaches
        // its event.
        Node.Spawn(pack.Load<Node>("tower"))!.Find("Ear")!.Add<Ear>();
        // Three frames end before 0.1 s and eight after it, which shows that the event of the
        // clip, and not the spawning, starts the sound.
        Frames(3);
        Assert.Null(GameAudioMgr.Instance.Find("bell"));
        Frames(5);
        Assert.NotNull(GameAudioMgr.Instance.Find("bell"));
    }

    [Fact]
    public void The_preset_of_a_capture_hides_the_hud_and_starts_the_act()
    {
        var capture = Spawn("""{ "components": [ { "type": "ScreenCapture", "fCaptureDelay": 0 } ] }""")
            .Get<ScreenCapture>()!;
        // The preset chooses the act and has to be set before the capture starts; the delay of 0
        // lets two frames suffice.
        LuaOn(capture, "it:CaptureAct() it:StartCapture()");
        Frames(2);
        // He has no act 201, and takes the first of its kind.
        Assert.Equal((200, false), (hero.GetAction(), Battle.UI!.Node.Active));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void The_preset_for_an_NPC_starts_the_act_of_the_one_with_its_serial()
    {
        PlayerObj npc = Fighter(20, 2);
        // The preset looks for its character by this serial, so the fighter gets an owner that
        // carries 2011.
        npc.mOwner = new NPC(npc.mOwner.mGameRole, new()) { mSceneNPCConf = new() { serial = 2011 } };
        Frames(10);
        var capture = Spawn("""{ "components": [ { "type": "ScreenCapture", "fCaptureDelay": 0 } ] }""")
            .Get<ScreenCapture>()!;
        LuaOn(capture, "it:CaptureNPCAct() it:StartCapture()");
        Frames(2);
        // The hero stays in action 100, which shows that the preset did not fall back to the
        // player.
        Assert.Equal((200, 100, false), (npc.GetAction(), hero.GetAction(), Battle.UI!.Node.Active));
        Assert.Empty(log.Errors);
    }

    sealed class Ear : Component
    {
        /// <summary>
        /// Reached by its name through "sFunc" in the template, so the two must be renamed
        /// together. It expects a child of the given name and fails if there is none.
        /// </summary>
        public void SwitchOn(string name) => Node.Find(name)!.Active = true;
    }
}
