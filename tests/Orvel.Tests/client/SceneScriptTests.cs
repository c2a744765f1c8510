/*
 * Builds a small stage from JSON and lets scripts query and change it through SceneScriptInterface
 * and the current mode. The constructor registers the clip and the bundles first, then creates the
 * scene root and the mode, and only then builds the model from them. Scripts see the mode as
 * `mode` and the interface as `Scene`. Tests that need scene objects or players add them straight
 * to the lists of the mode.
 */
namespace Orvel.Tests;

/// <summary>What scripts do with the current mode and its stage.</summary>
public class SceneScriptTests : ScriptCases
{
    /// <summary>
    /// The zone reaches 10 to each side in x and 4 in z, and the position cases below are computed
    /// from these extents. The gate carries both a renderer and a clip player, as one test plays a
    /// clip on it and paints it.
    /// </summary>
    const string Stage = """
        {"name":"yard","nodes":[
          {"name":"model","nodes":[{"name":"FG"}]},
          {"name":"gate","components":[{"type":"MeshRenderer"},{"type":"ClipPlayer","Clips":["!open"]}]},
          {"name":"zones","components":[{"type":"SceneSections"}],"nodes":[
            {"name":"street","components":[{"type":"SceneSectionZoneRect","fRegionExtendX":10,"fRegionExtendZ":4}]}]}]}
        """;

    sealed class Mode(GameModeStartParam gsp) : GameMode(gsp)
    {
        public override void ConstructScene() => mGameScene = new GameScene(mStartParam) { mOwner = this };
    }

    readonly Mode mode;

    public SceneScriptTests()
    {
        // Moves a node from y 0 to y 3 within 0.1 s. The empty node name in the track means the
        // node that plays the clip.
        Content(
            "open.clip.json",
            """{"length":0.1,"tracks":[{"node":"","set":"pos","keys":[[0,0,0,0],[0.1,0,3,0]]}]}"""
        );
        BuiltInBundle("scene/yard.bytes", ("yard.node.json", Stage));
        BuiltInBundle("sceneobj/crate.bytes", ("crate.node.json", Tree("crate")));
        _ = new Node("root") { Tag = "SceneRoot" };
        GameContext.curGameMode = mode = new Mode(
            new()
            {
                mSceneConf = new() { Idx = 5, Model = "yard" },
            }
        );
        mode.mLogicRun = new();
        mode.mGameScene!.BuildSceneModel(mode.SceneConf);
        Give("mode", mode);
        Lua("Scene = SceneScriptInterface");
    }

    /// <summary>
    /// The zone spans -10 to 10 in x and -4 to 4 in z. The relative position (0.75, 0) is therefore
    /// x = -10 + 0.75 * 20 = 5 and z = -4. The push brings (99, 5, -99) back inside with margins 1
    /// and 2: x = 10 - 1 = 9 and z = -4 + 2 = -2. Bell has no metatable, so Ring is found through
    /// its `mt` field, and the text "times=3" reaches it as a parameter set.
    /// </summary>
    [Theory]
    [InlineData("Scene.ModelHideChild('gate') return Scene.ModelGetChild('gate').Active", "False")]
    [InlineData("local at = Scene.GetRelativeGroundPosInMoveBounds(0.75, 0) return at.x, at.z", "5 -4")]
    [InlineData(
        "local at = Scene.DoSceneBoundaryPush(Vector3.new(99, 5, -99), 1, 2, 0) return at.x, at.y, at.z",
        "9 0 -2"
    )]
    [InlineData("return GameResource.SceneResMgr:GetSceneObjRes('crate').Name", "crate")]
    [InlineData(
        """
            Bell = {new = function() return {mt = Bell} end, Ring = function(_, fps) rung = fps:GetI('times', 0) end}
            mode:StartLogic('Bell', {})
            mode:CallLogicEvent('Bell', 'Ring', 'times=3')
            return rung
            """,
        "3"
    )]
    public void Scripts_ask_the_stage_and_change_it(string source, string expected) => Check(source, expected);

    [Fact]
    public void A_script_plays_a_clip_on_a_part_of_the_model_and_changes_its_texture()
    {
        Shader.Register(new Shader("Paint"));
        // The gate needs a material before a texture can be set. The check then reads the texture
        // from the renderer's Own material, not from this shared one.
        Scenes.Find("gate")!.Get<Renderer>()!.Shared = new Material(Shader.Find("Paint"));
        Give("picture", new Texture(1, 1, new byte[4]));
        Lua("Scene.ModelPlayAnm('gate', 'open') Scene.ModelSetTexture('gate', picture)");
        Steps(10);
        Check(
            "local gate = Scene.ModelGetChild('gate') return gate.Position.y, gate:Get(Renderer).Own.MainTexture == picture",
            "3 True"
        );
    }

    [Fact]
    public void A_script_changes_the_shadows_over_time_and_starts_slow_motion()
    {
        Lua("Scene.SetShadowColor(Color.new(1, 0, 0, 1), 0.1) Scene.SetShadowLookAt(Vector3.new(0, -1, 0), 0.1)");
        Lua("mode:CamSlowMotion(0.25, 5)");
        // The mode is updated by hand after each engine step. The blends of 0.1 s are over by the
        // end, while the slow motion of 5 s still holds its scale of 0.25.
        for (int i = 0; i < 10; i++)
        {
            Steps(1);
            mode.OnUpdate();
        }
        Check(
            "return GameSceneEnvironment.clShadow.vCur.r, GameSceneEnvironment.vShadowDir.vCur.y, mode.mModeTiming.fOverallTimeScale",
            "1 -1 0.25"
        );
    }

    [Fact]
    public void Scene_objects_are_found_and_deactivated_by_their_tags()
    {
        foreach (string tag in (string[])["door", "crate", "crate"])
        {
            var thing = new Node(tag).Add<SceneObj>();
            thing.mConf = new() { sTags = tag };
            mode.lstSceneObj.Add(thing);
        }
        // After the removal the lookup by tag gives the other crate, while the list lookup still
        // counts both, so an inactive object stays listed.
        Check(
            """
            local first = mode:GetSceneObjWithTag('crate')
            mode:RemoveASceneObj('door')
            return first.Node.Active, mode:GetSceneObjWithTag('crate') ~= first, mode:GetSceneObjListWithTag('crate').Count,
              mode:GetSceneObjWithTag('door').Node.Active
            """,
            "False True 2 True"
        );
    }

    [Fact]
    public void Characters_are_found_by_their_user_and_filtered_by_position_and_group()
    {
        var all = new PlayerList();
        foreach (int n in (int[])[1, 2, 3])
        {
            var role = PlayerUtils.NewGameRoleByCls(105);
            role.mParentUser = new(new() { Id = n });
            // Hero n stands at (n, 0, -n), so the x and z filters each cut the row at a different
            // end.
            var node = new Node($"hero{n}") { Position = new(n, 0, -n) };
            var player = new PlayerMajor(role, null) { mPlayerGO = node, mPlayerObj = node.Add<PlayerObj>() };
            mode.mPlayerManager!.lstPlayers.Add(player);
            all.Add(player.mPlayerObj);
        }
        Give("all", all);
        Check("return mode:GetPlayerByUserID(2).Node.Name, mode:GetPlayerByUserID(4)", "hero2 nil");
        // The filters shrink the list itself and include their limits: x from 2 to 3 keeps heroes
        // 2 and 3, then z from -2 to 0 keeps hero 2. The group filter below starts from that one
        // hero.
        Check("all:FilterByX(2, 3) all:FilterByZ(-2, 0) return all.Count, all:At(0).Node.Name", "1 hero2");
        Check("all:FilterByNPCGroup(7) return all.Count", "0");
    }
}
