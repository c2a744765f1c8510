/*
 * Checks a game mode together with the scene it builds: looking up characters, pooling effects,
 * scaling frame times, building the scene model and reading numbers from a script. The constructor
 * makes a mode with scene row 5 and scene id 8 and publishes it as GameContext.curGameMode. xUnit
 * creates the class anew for each test, so a roster filled or an effect spawned in one test is not
 * in the mode of the next. Tests that need characters call FillRoster first, and those that expect
 * an effect to appear call _EnsurePubEffectRoot before spawning.
 */
namespace Orvel.Tests;

/// <summary>What a mode knows of its scene, and what it shows in it.</summary>
public class GameModeTests : ContentState
{
    sealed class Mode(GameModeStartParam? gsp) : GameMode(gsp)
    {
        /// <summary>
        /// The scene gets the same start parameter as the mode and points back to it through
        /// mOwner.
        /// </summary>
        public override void ConstructScene() => mGameScene = new GameScene(mStartParam) { mOwner = this };
    }

    readonly GameMode mode;

    public GameModeTests()
    {
        GameContext.curGameMode = mode = new Mode(
            new()
            {
                mSceneConf = new() { Idx = 5 },
                lSceneId = 8,
            }
        );
        // Two templates that differ in one point: spark carries an EfObj component and plain does
        // not, which decides whether SpawnPubEffect accepts them.
        Content("spark.node.json", Tree("spark", "EfObj"));
        Content("plain.node.json", Tree("plain"));
    }

    /// <summary>
    /// Gives a character what the lookups return or write to: an id, a node named after it and a
    /// PlayerObj on that node. A player that skips this step has a null mPlayerObj.
    /// </summary>
    static T Stand<T>(T player, long id)
        where T : Player
    {
        player.lID = id;
        player.mPlayerGO = new Node($"pl{id}");
        player.mPlayerObj = player.mPlayerGO.Add<PlayerObj>();
        return player;
    }

    /// <summary>Adds two players with the id 1, the first without an object, and an NPC with the id 2.</summary>
    NPC FillRoster()
    {
        var npc = Stand(
            new NPC
            {
                mRoleNPCConf = new() { idx = 11 },
                mSceneNPCConf = new() { serial = 12 },
            },
            2
        );
        // The order matters: the player without an object stands before the other one with id 1,
        // so a search that skipped it would give a different result.
        mode.mPlayerManager!.lstPlayers.AddRange([new Player { lID = 1 }, Stand(new Player(), 1), npc]);
        return npc;
    }

    [Fact]
    public void The_first_player_with_an_id_counts_even_without_an_object()
    {
        FillRoster();
        // The search stops at the first id 1 and returns that player's missing object, although
        // the next entry with id 1 has one.
        Assert.Null(mode.GetPlayerByID(1));
    }

    [Fact]
    public void NPCs_are_found_by_their_ids_and_their_rows()
    {
        NPC npc = FillRoster();
        Assert.Same(npc.mPlayerObj, mode.GetPlayerByID(2));
        // Idx 11, serial 12 and id 2 lead to the same NPC. Id 1 gives null because its holders are
        // plain players, and 12 gives null as an idx because it is the serial.
        Assert.Equal(
            [npc, npc, npc, null, null],
            [mode.GetNPCByIdx(11), mode.GetNPCBySn(12), mode.GetNPCById(2), mode.GetNPCById(1), mode.GetNPCByIdx(12)]
        );
        Assert.Equal(3, mode.GetPlayerCount());
        Assert.True(mode.NPCExist());
        Assert.Equal(0, mode.GetAllPlayerMajor().Count);
    }

    [Fact]
    public void Parameters_are_set_on_the_character_with_that_id_if_there_is_one()
    {
        NPC npc = FillRoster();
        // Id 2 is the NPC, whose parameter a becomes 1. Id 3 belongs to nobody, and that call has
        // to pass without throwing.
        mode.SetEntityWithVars(2, new("a=1"));
        mode.SetEntityWithVars(3, new("a=1"));
        Assert.Equal(1, npc.mPlayerObj!.mFps.GetI("a", 0));
    }

    [Fact]
    public void A_mode_without_a_scene_row_logs_one_error_and_does_nothing()
    {
        // An empty start parameter has no mSceneConf, which the constructor reports once. The
        // calls below must then return empty results (0, null, default or false) instead of
        // throwing.
        var hollow = new Mode(new());
        Assert.Equal("gsp.mSceneConf==null", Assert.Single(log.Errors));
        GameContext.curGameMode = hollow;
        hollow.GameModeInit();
        hollow.OnVornLoadLevel("");
        hollow.OnUpdate();
        hollow.OnLateUpdate();
        hollow.InvokeSceneEventForce(1, 2);
        Assert.Equal(0, hollow.GetPlayerCount());
        Assert.Null(hollow.GetNPCById(1));
        Assert.Equal(0, hollow.SceneIdx);
        Assert.Equal(default, hollow.GetSpawnPoint("p", 1, 2));
        Assert.False(hollow.RemovePubEffect("x"));
        GameContext.curGameMode = null;
        // Still the one error from the constructor, so none of the calls above has logged another.
        Assert.Single(log.Errors);
    }

    [Fact]
    public void An_effect_that_has_ended_is_reused_for_the_next_one_of_its_name()
    {
        // Without the effect root a spawn gives null, even for a valid template.
        Assert.Null(mode.SpawnPubEffect("spark", default, 0));
        mode._EnsurePubEffectRoot();
        var first = mode.SpawnPubEffect("spark", new(1, 2, 3), 90)!;
        Assert.Equal(("spark", new Vector3(1, 2, 3), 90), (first.Name, first.Position, Num.Round(first.Euler.Y)));
        // The first effect is still running, so the second gets a node of its own.
        var second = mode.SpawnPubEffect("spark", default, 0)!;
        Assert.NotSame(first, second);
        // nIDGen goes up with each spawn, not with each node: 0 and 1 here, then 2 below for a
        // node that is used again.
        Assert.Equal((0, 1), (first.Get<EfObj>()!.nIDGen, second.Get<EfObj>()!.nIDGen));
        Steps(1);

        // Removing a name that was never spawned also returns true, unlike on the mode without a
        // scene row, where the result is false.
        Assert.True(mode.RemovePubEffect("spark") && mode.RemovePubEffect("nothing"));
        // Three updates of 0.1 s are enough for both removed effects to become inactive, which
        // makes them free for reuse.
        for (int i = 0; i < 3; i++)
            mode.mPubEffContainer!.DoUpdate(0.1f);
        Assert.False(first.Active || second.Active);
        var again = mode.SpawnPubEffect("spark", new(7, 0, 0), 0)!;
        // Either node may come back, as both have ended. What counts is that no third one is made.
        Assert.Contains(again, new[] { first, second });
        Assert.Equal((true, 2, new Vector3(7, 0, 0)), (again.Active, again.Get<EfObj>()!.nIDGen, again.Position));
    }

    [Fact]
    public void A_template_that_is_missing_or_no_effect_is_not_spawned()
    {
        // With the root in place, the nulls below can come only from the templates: plain has no
        // EfObj, and missing has no content.
        mode._EnsurePubEffectRoot();
        Assert.Null(mode.SpawnPubEffect("plain", default, 0));
        Assert.Null(mode.SpawnPubEffect("missing", default, 0));
        Steps(1);
        // The rejected template must not leave a node behind in the scene.
        Assert.Null(Scenes.Find("plain"));
    }

    [Fact]
    public void The_times_of_a_frame_shrink_in_slow_motion()
    {
        mode.mModeTiming.SetEngineTimeUpdateDefault(0.2f);
        mode.mModeTiming.SetEngineLogicTimeUpdate(0.1f);
        mode.mModeTiming.fOverallTimeScale = 0.5f;
        // 0.2 × 0.5 = 0.1 for the visual time and 0.1 × 0.5 = 0.05 for the logic time. Halving a
        // float is exact, so the values can be compared without a tolerance.
        Assert.Equal((0.1f, 0.05f), (mode.mModeTiming.VisualDeltaTime, mode.mModeTiming.LogicDeltaTime));
    }

    [Fact]
    public void A_scene_is_built_without_its_root_and_without_parts_of_its_model()
    {
        // The bundle's file name matches the Model value, and its tree has neither a SceneRoot nor
        // an FG part. The first is logged as an error and the second as a warning, yet the model,
        // zones and sections are still set up.
        BuiltInBundle("scene/bare.bytes", ("bare.node.json", Tree("bare")));
        var scene = mode.mGameScene!;
        scene.InitSceneRoots();
        scene.BuildSceneModel(new() { Model = "bare" });
        Assert.Null(scene.trPlayerRoot);
        Assert.Equal("SceneModel:bare", scene.mModelRoot!.Node.Name);
        Assert.Equal("zones", scene.goSceneZoneRoot!.Name);
        Assert.NotNull(scene.mSections);
        Assert.Contains("no object is tagged SceneRoot", Assert.Single(log.Errors));
        Assert.Equal("SceneModel:bare: FG not found", Assert.Single(log.Warnings));
        scene.SetSceneActive(false);
        Assert.False(scene.mModelRoot.Node.Active);
        // A model that cannot be loaded clears mModelRoot; the previous model does not stay there.
        scene.BuildSceneModel(new() { Model = "none" });
        Assert.Null(scene.mModelRoot);
    }

    [Fact]
    public void Guild_dungeon_data_come_from_a_script_that_returns_two_numbers()
    {
        var scene = mode.mGameScene!;
        // For n = 4, two returns 4 and 5.7, so index 2 is out of range and gives 0. one returns a
        // single number, which gives 0 even for index 0, because the script has to deliver a pair.
        Lua("function two(n) return n, n + 1.7 end function one(n) return n end");
        Assert.Equal(4, scene.GetGuildDungeonData("two", 4, 0));
        Assert.Equal(5, scene.GetGuildDungeonData("two", 4, 1)); // 5.7 without its fraction
        Assert.Equal(0, scene.GetGuildDungeonData("two", 4, 2));
        Assert.Equal(0, scene.GetGuildDungeonData("one", 4, 0));
    }

    [Fact]
    public void A_scene_has_the_id_and_the_row_that_its_mode_started_with()
    {
        var scene = mode.mGameScene!;
        // 8 comes from lSceneId and 5 from the Idx of the scene row, both passed through the
        // mode's start parameter.
        Assert.Equal((8L, OBJECT_SCENE, 5), (scene.GetNodeID(), scene.GetNodeType(), scene.GetNodeIdx()));
    }
}
