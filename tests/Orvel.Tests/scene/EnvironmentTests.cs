/*
 * Checks what surrounds the entities: ground height, fog, scenery that fades out of the view, and
 * shared light maps. Fog is static state fed by registered schemes, and DoUpdate moves the drawn
 * fog toward the scheme of highest priority. The two fading tests run on engine steps, and for
 * walls a checker must also be updated each frame to find what stands between camera and player.
 * Two tests also require that a settled update allocates nothing.
 */
namespace Orvel.Tests;

public class EnvironmentTests : CleanState
{
    /// <summary>
    /// Lets a test choose the player whose position the view checker looks toward.
    /// </summary>
    sealed class Fight() : Battle(null)
    {
        public PlayerObj? Self;

        public override PlayerObj? GetSelfPlayer() => Self;
    }

    static SceneEnvironmentLightFogScheme Scheme(int priority, float end, Color color)
    {
        var scheme = new Node("scheme").Add<SceneEnvironmentLightFogScheme>();
        // The scheme is out of the list while its values are set, so it is registered with its
        // final priority.
        GameSceneEnvironment.UnregisterLightFogScheme(scheme);
        scheme.priority = priority;
        scheme.bFogEnable = true;
        scheme.fFogDist2 = end;
        scheme.clFog = color;
        GameSceneEnvironment.RegisterLightFogScheme(scheme);
        return scheme;
    }

    [Fact]
    public void A_height_is_that_of_the_ground_where_there_is_any()
    {
        new Node("ground") { Layer = Layers.Number("Ground"), Position = new(0, 2, 0) }.Add<BoxSolid>();
        // The roof is not on the Ground layer, so it must not count as ground.
        new Node("roof") { Position = new(0, 9, 0) }.Add<BoxSolid>();
        Vector3 on = new(0.2f, 7, 0),
            beside = new(5, 7, 0);
        GameSceneEnvironment.SnapToGround(ref on);
        GameSceneEnvironment.SnapToGround(ref beside);
        // The ground box is one unit high around y = 2, so its top is at 2.5. Where there is no
        // ground, the snapped point keeps its height and CalcGroundY returns its last argument.
        Assert.Equal((2.5f, 7, -1), (on.Y, beside.Y, GameSceneEnvironment.CalcGroundY(5, 0, -1)));
    }

    [Fact]
    public void A_script_finds_the_ground_below_a_point()
    {
        new Node("ground") { Layer = Layers.Number("Ground"), Position = new(0, 2, 0) }.Add<BoxSolid>();
        Assert.Equal(2.5, Hit("Point.y"));
        Assert.Equal(1.0, Hit("Normal.y"));
        Assert.Equal(4.5, Hit("Distance"));

        // Casts a ray 9 long downward from y = 7 and returns one field of the hit, or false if
        // nothing was found. The ground's top at 2.5 gives a distance of 4.5.
        static object? Hit(string field)
        {
            ScriptMgr.Instance.ScriptDoString(
                $"""
                local found, hit = GameSceneEnvironment.GroundRaycast(Vector3.new(0, 7, 0), Vector3.new(0, -1, 0), 9)
                return found and hit.{field}
                """,
                out object? value
            );
            return value;
        }
    }

    [Fact]
    public void The_fog_of_the_highest_priority_takes_over_within_two_seconds()
    {
        var low = Scheme(3, 100, Color.Black);
        // Registering the same scheme twice must leave one entry.
        GameSceneEnvironment.RegisterLightFogScheme(low);
        GameSceneEnvironment.DoUpdate(0.02f);
        Assert.Equal((true, 100, 1), (Draw.Fog.On, Draw.Fog.End, GameSceneEnvironment.lstFogLightScheme.Count));

        var high = Scheme(5, 200, Color.White);
        // This scheme is registered last but has less priority than 5, so its distance of 300 must
        // not show.
        Scheme(4, 300, Color.White);
        GameSceneEnvironment.DoUpdate(0.5f);
        GameSceneEnvironment.DoUpdate(0.5f);
        // One of the two seconds has passed, so black to white is halfway.
        Assert.Equal(0.5f, Draw.Fog.Color.R, 0.001f);
        Assert.InRange(Draw.Fog.End, 101, 200);
        for (int i = 0; i < 100; i++)
            GameSceneEnvironment.DoUpdate(0.025f);
        Assert.Equal((200, Color.White), (Draw.Fog.End, Draw.Fog.Color));
        Assert.Equal(0, Steady.Bytes(() => GameSceneEnvironment.DoUpdate(0.02f)));
    }

    [Fact]
    public void The_next_stage_begins_with_its_own_fog()
    {
        Scheme(3, 100, Color.Black);
        GameSceneEnvironment.DoUpdate(0.02f);
        // The loop runs over a copy, because destroyed schemes leave the list.
        foreach (var scheme in GameSceneEnvironment.lstFogLightScheme.ToArray())
            Engine.Destroy(scheme.Node);
        engine.Step(0.02f);
        Assert.Empty(GameSceneEnvironment.lstFogLightScheme);
        Scheme(0, 50, Color.Black);
        GameSceneEnvironment.DoUpdate(0.02f);
        // With no scheme left from the old stage, the new one applies in a single short update and
        // is not blended in from 100, even though its priority is lower.
        Assert.Equal(50, Draw.Fog.End);
    }

    [Fact]
    public void Scenery_in_the_way_fades_and_comes_back_as_it_was()
    {
        int color = Shader.Id("_Color");
        Shader own = new Shader("wall").Declare("_Color", Color.White),
            clear = new Shader("Scene/Alphat_LM_CullBack").Declare("_Color", Color.White);
        // The fader swaps in this shader, so it has to be registered before the fade starts.
        Shader.Register(clear);
        var fight = new Fight();
        GameContext.curGameMode = fight;

        // The wall stands halfway between the camera at the origin and the player at z = 10.
        var wall = new Node("wall") { Position = new(0, 0, 5), Layer = Layers.Number("ViewBlocker") };
        wall.Add<BoxSolid>();
        var renderer = wall.Add<MeshRenderer>();
        renderer.Shared = new Material(own);
        renderer.Own!.Set(color, new Color(0.2f, 0.4f, 0.6f));
        var fader = wall.Add<SceneTransparentFader>();
        fader.rndTarget = renderer;

        var player = new Player { mPlayerGO = new Node("hero") { Position = new(0, 0, 10) } };
        fight.Self = player.mPlayerGO.Add<PlayerObj>();
        var director = new Node("director").Add<MainCamDirector>();
        director.arCamCached = [director.Node.Add<Camera>()];
        var scene = new GameScene(null)
        {
            mMainCamDirector = director,
            mModelRoot = new Node("model").Add<GameSceneModel>(),
        };
        var checker = new SceneTransparentFaderViewDirChecker();
        checker.Init(fight, scene);

        void Steps(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                // The checker marks what is in the way, and the engine step then lets the fader
                // change its alpha.
                checker.DoUpdate();
                engine.Step(0.05f);
            }
        }
        Steps(5);
        // Five steps are 0.25 s, in which alpha falls from 1 to 0.5. Ten more would take it below
        // zero, but it stops at 0.1.
        Assert.Equal(0.5f, fader.fCurAlpha, 0.001f);
        Assert.Same(clear, renderer.Own!.Shader);
        Steps(10);
        Assert.Equal(new Color(0.2f, 0.4f, 0.6f, 0.1f), renderer.Own.GetColor(color));
        Assert.Equal(0, Steady.Bytes(checker.DoUpdate));
        // The line from camera to player now passes z = 5 at x = 25, far from the wall.
        fight.Self.Node.Position = new(50, 0, 10);
        Steps(12);
        // Once the fade is undone, the renderer must have its own shader back as well as its
        // colour, or it would go on being drawn as transparent.
        Assert.Equal((own, new Color(0.2f, 0.4f, 0.6f)), (renderer.Own.Shader, renderer.Own.GetColor(color)));
    }

    [Fact]
    public void A_model_fades_while_it_covers_the_middle_of_the_screen()
    {
        int color = Shader.Id("_Color");
        new Node("camera").Add<Camera>().IsMain = true;
        // The node stays inactive until mesh and material are in place, so the fading component
        // starts with a complete renderer.
        var model = new Node("model") { Active = false, Position = new(0.5f, 0, 10) };
        var renderer = model.Add<MeshRenderer>();
        renderer.Mesh = new ShapeBuilder().Box(new(2, 2, 2)).Build();
        renderer.Shared = new Material(new Shader("pillar").Declare("_Color", new Color(1, 1, 1, 0.8f)));
        model.Add<SceneModelAutoAlphaByCamFocus>();
        model.Active = true;
        float After(int frames)
        {
            for (int i = 0; i < frames; i++)
                engine.Step(0.1f);
            return MathF.Round(renderer.Own!.GetColor(color).A, 3);
        }
        // Alpha changes by 1 a second: 0.8 falls to 0.6 in 0.2 s and then stops at 0.1.
        Assert.Equal((0.6f, 0.1f), (After(2), After(10)));
        // The box is two wide, so it now spans x from 0.5 to 2.5 and leaves the middle free. Alpha
        // returns to the material's own 0.8, not to 1.
        model.Position = new(1.5f, 0, 10);
        Assert.Equal((0.3f, 0.8f), (After(2), After(10)));
    }

    [Fact]
    public void Light_maps_are_shared_between_pieces()
    {
        Texture known = new(1, 1, new byte[4]),
            fresh = new(1, 1, new byte[4]);
        Draw.LightMaps.Add(new() { Color = known });
        var renderer = new Node("piece").Add<MeshRenderer>();
        PrefabLightmapData.ApplyLightmaps(
            [new() { renderer = renderer, lightmapIndex = 0 }, new() { renderer = null }],
            [known],
            []
        );
        // The known map is already in the global list, so it is reused and the list does not grow.
        // The piece without a renderer is passed over.
        Assert.Equal((0, 1), (renderer.LightMap, Draw.LightMaps.Count));
        PrefabLightmapData.ApplyLightmaps(
            [
                new()
                {
                    renderer = renderer,
                    lightmapIndex = 1,
                    lightmapOffsetScale = Vector4.One,
                },
                new() { renderer = renderer, lightmapIndex = 7 },
            ],
            [known, fresh],
            [known, known]
        );
        // Index 7 is beyond the two given maps: it logs the one error and the renderer keeps its
        // earlier map.
        Assert.Equal(1, renderer.LightMap);
        Assert.Equal(2, Draw.LightMaps.Count);
        Assert.Equal(Vector4.One, renderer.LightMapPlace);
        Assert.Equal(known, Draw.LightMaps[1].Direction);
        Assert.Single(log.Errors);
    }
}
