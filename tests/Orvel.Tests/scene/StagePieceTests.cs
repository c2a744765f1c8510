/*
 * Checks components that a stage's model can carry: a fading roof, a part from another bundle, a
 * camera picture with blur and a button with an animator. The base class has already started a
 * battle with the hero at (3, 0, 4), and the tests hang their nodes under Scenery, the root of
 * that model. Scripts find such nodes there by name, so a name must agree with the one in its
 * script.
 */
namespace Orvel.Tests;

/// <summary>Pieces of scenery with a life of their own, from templates.</summary>
public sealed class StagePieceTests : StagedBattle
{
    static readonly (string, string) wallMaterial = ("wall.mat.json", """{ "shader": "Wall" }""");

    public StagePieceTests()
    {
        Shader.Register(new Shader("Wall").Declare("_Color", Color.White));
        Shader.Register(new Shader("Scene/Alphat_LM_CullBack").Declare("_Color", Color.White));
    }

    [Fact]
    public void A_roof_fades_while_the_hero_is_under_it_and_gets_its_shader_back_by_however_small_a_step()
    {
        // The roof stands exactly where the hero starts, so it begins to fade without a move.
        var roof = Piece(
                """
                { "pos": [3, 0, 4], "components": [
                    { "type": "MeshRenderer", "Shared": "#wall" },
                    { "type": "TransparentWhileSelfPlayerEnter", "rndTarget": "@", "fRegionExtendY": 2, "fMinAlpha": 0.5 } ] }
                """,
                wallMaterial
            )
            .Get<TransparentWhileSelfPlayerEnter>()!;
        fight.mGameScene!.lstSceneZone.Add(roof);
        Frames(20);
        Assert.Equal((0.5f, "Scene/Alphat_LM_CullBack"), (roof.fCurAlpha, roof.rndTarget!.Own!.Shader!.Name));

        // At x = 9 the hero is out, at x = 3 under the roof again. The steps run on from one
        // another, and the outcome is checked after the last, when the shader must be "Wall"
        // again.
        foreach (var (x, seconds) in ((float, float)[])[(9, 0.24998f), (9, 0.02f), (3, 0.25f), (9, 0.5f)])
        {
            hero.SetPos(new(x, 0, 4));
            roof.DoUpdate(seconds);
        }
        Assert.Equal((1, "Wall"), (roof.fCurAlpha, roof.rndTarget.Own.Shader!.Name));
    }

    [Fact]
    public void A_stage_takes_a_part_of_its_model_from_another_bundle()
    {
        // The path "sky/moon" names the bundle "sky" and the node "moon" in it, so the bundle has
        // to be cached before the piece is spawned.
        LocalFileUtils.CacheFileLocal("/scene/sky.bytes", Zip(("moon.node.json", """{ "name": "moon" }""")));
        Node stage = Piece("""{ "components": [ { "type": "GameSceneModel", "sSubModel": "sky/moon" } ] }""");
        Node moon = stage.Get<GameSceneModel>()!.goSubModel!;
        Assert.Equal((stage, true), (moon.Parent, moon.Active));
    }

    [Theory]
    [InlineData("true", 2)]
    [InlineData("false", 0)]
    public void A_picture_of_the_stage_is_taken_and_blurred_in_two_passes(string blurs, int passes)
    {
        new Node("eye").Add<Camera>().IsMain = true;
        var lens = new Node("lens").Add<Camera>();
        lens.Target = new RenderTexture(64, 36, 0, false);
        // The node stays inactive until camera, texture and materials are set, so that the
        // component first becomes active with them in place.
        var taker = new Node("taker", Scenery) { Active = false }.Add<MainSceneRTT>();
        taker.mCam = lens;
        taker.mTex2 = new RenderTexture(64, 36, 0, false);
        taker.mtrlHorBlur = taker.mtrlVertBlur = new Material(Shader.Find("Wall"));
        taker.Node.Active = true;
        Script(
            $"""
            local taker = battle:GetScene().mModelRoot:GetChild('taker'):Get(MainSceneRTT)
            taker.bDoBlur = {blurs}
            taker:RenderFrame()
            """
        );
        var platform = (NullPlatform)engine.Platform;
        Assert.Contains((lens, lens.Target), platform.Renders);
        // A blur costs two copies, one for each direction; without it nothing is copied.
        Assert.Equal(passes, platform.Copies.Count);
    }

    [Fact]
    public void A_button_shows_how_it_is_pressed()
    {
        var lever = new Node("lever", Scenery).Add<Animator>();
        lever.States = new("lever", [new("Idle", null), new("Down", null), new("Up", null)]);
        lever.Node.Add<SceneButton>().antBtn = lever;
        foreach (
            var (call, state) in ((string, string)[])
                [("OnPressDown", "Down"), ("OnPressUp", "Up"), ("ResetPressToUp", "Idle")]
        )
        {
            // The last call leads to "Idle", not to "Up" as its name suggests. The frame after the
            // call lets the animator take up the state.
            Script($"battle:GetScene().mModelRoot:GetChild('lever'):Get(SceneButton):{call}()");
            Frames(1);
            Assert.Equal(state, lever.State);
        }
    }
}
