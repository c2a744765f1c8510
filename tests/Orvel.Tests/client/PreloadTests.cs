/*
 * Checks what is loaded before a scene starts, and the tips and names its loading screen shows.
 * Config tables are filled in as text first; GameModePreload then collects resource names into a
 * PreloadResList, and LoadLevel_Intern loads such a list as a coroutine run by PlayerResMgr. Tests
 * of the loading itself therefore call PlayerResMgr.Init, start the coroutine and step the engine
 * before they look at the result.
 */
namespace Orvel.Tests;

public class PreloadTests : ContentState
{
    /// <summary>A stage that calls in the NPC with serial 601.</summary>
    internal const string CallingStage = """
        { "name": "yard", "components": [ { "type": "BLLInstructionComp", "lstInstruction": [
          { "eType": "spawn_npc_summon", "arParams": ["601"] } ] } ] }
        """;

    [Fact]
    public void Scenes_and_heroes_preload_their_groups_and_a_group_may_lead_back_to_itself()
    {
        // Lines before the first header form the public group. A header collects the lines below
        // it up to the next valid header, and the blank line inside [scene=5] does not end the
        // group.
        FillConfig(
            (
                "PreloadConf",
                """
                audio=music
                [scene=5]
                eff=a
                eff=a

                audioev=bang
                [mainrole=100]
                eff=hero
                mainrole=101
                mainroledlg=102
                [scene=5]
                eff=late
                [other=7]
                what=x
                """
            )
        );
        // The Model field of a scene row can name several models, separated by a semicolon.
        SceneConfMgr.Instance.mSceneBaseConf = new()
        {
            Item =
            {
                new SceneBaseRow { Idx = 5, Model = "one;two" },
            },
        };
        var list = new PreloadResList();
        GameModePreload.ScenePreload(list, 5);
        Assert.Equal(["one", "two"], list.lstSceneModel);
        // The effect a stands twice in the group but is listed once.
        Assert.Equal(["a"], list.lstEffect);
        Assert.Equal(["bang"], list.lstAudioEv);
        Assert.Contains("Warning: preload conf dup:40000005", log.Warnings);

        // Class 101 is served by the group of 100, which itself names mainrole=101. Following that
        // entry leads back to the same group, so the walk must notice groups it has already
        // visited or it would not end.
        GameModePreload.PreloadMainRole(list, PlayerUtils.NewGameRoleByCls(101), null);
        // The second [scene=5] begins no group: its lines belong to the group above it.
        Assert.Equal(["a", "hero", "late"], list.lstEffect);
        Assert.Equal(["1011", "1021"], list.lstHeroModel);
        // Neither the group type other nor the resource type what is known. Both are kept under
        // type 0 instead of being dropped.
        Assert.Equal([0], PreloadConf.Instance.GetPreCacheByGroup(0, 7)!.Select(line => line.nResType));
        Assert.Equal("music", Assert.Single(PreloadConf.Instance.GetPubPreCache()!).sRes);
    }

    [Fact]
    public void Clips_are_listed_once_also_after_a_script_has_changed_the_list()
    {
        FillConfig(
            (
                "105",
                """<AnmType><Anm id="200"><SubAct AnmClip="a" TimeRange="0,9"/><SubAct AnmClip="b" TimeRange="9,20"/></Anm></AnmType>"""
            )
        );
        // The act has two clips, so every count must be 2: twice at the start, once after Clear,
        // and twice after one clip was removed. A separate record of names already added would go
        // stale when the script edits the list and would leave clips out.
        object? clips = Lua(
            """
            local list = PreloadResList.new()
            local function count() GameModePreload.PreloadAct(list, 105, 200) return list.lstAnmClip.Count end
            local all = count() .. count()
            list.lstAnmClip:Clear()
            all = all .. count()
            list.lstAnmClip:RemoveAt(0)
            return all .. count() .. count()
            """
        );
        Assert.Equal("22222", clips);
    }

    [Fact]
    public void All_that_an_act_may_show_or_play_is_loaded_beforehand()
    {
        // Spreads names over the places an act can hold them: an alternative clip, a bounce, the
        // act itself and its exit. glow occurs twice and SceneEffect has no name, so five effects
        // remain.
        FillConfig(
            (
                "105",
                """
                <AnmType><Anm id="200">
                  <SubAct AnmClip="a" TimeRange="0,9"><AnmAlt AnmClip="b" Condition="Move"/><Bounce><Effect Effect="dust"/></Bounce></SubAct>
                  <Effect Effect="glow"/><SceneEffect/><MEffect Effect="glow"/><ScreenEffect Effect="flash"/><UIEffect Effect="frame"/>
                  <Audio event="shout"/>
                  <ExitConf TimeRange="0,9"><Effect Effect="smoke"/><Audio event="sigh"/></ExitConf>
                </Anm></AnmType>
                """
            )
        );
        var list = new PreloadResList();
        GameModePreload.PreloadAct(list, 105, 200);
        Assert.Equal(["a", "b"], list.lstAnmClip.Select(static clip => clip.name));
        // Sorted before comparing, so the order in which effects are collected is left open.
        Assert.Equal(["dust", "flash", "frame", "glow", "smoke"], list.lstEffect.Order());
        Assert.Equal(["shout", "sigh"], list.lstAudioEv);
    }

    [Fact]
    public void The_sounds_of_NPCs_that_a_stage_calls_in_are_loaded_with_the_stage()
    {
        // Builds the chain from stage to sound: serial 601 is NPC 2040, whose row leads to act
        // table 204 and names crack. Act 200 plays sizzle and fires shot 1, whose end plays hiss.
        // The runs of tabs keep the values in their columns.
        FillConfig(
            (
                "204",
                """<AnmType><Anm id="200"><SubAct TimeRange="0,9"/><Audio event="sizzle"/><Shoot frame="2" ShootID="1"/></Anm></AnmType>"""
            ),
            ("RoleNPC", $"h\n2040{new string('\t', 8)}204\t2040\t204{new string('\t', 9)}crack"),
            (
                "ShootConf",
                """<Shoots><Shoot id="1"><State id="1"><TimeEnd><Audio event="hiss"/></TimeEnd></State></Shoot></Shoots>"""
            )
        );
        SceneNpcConfItem[] placed = [new() { serial = 601, npcidx = 2040 }];
        SceneNpcConf.Instance.SetConfig(placed);
        string[] sounds = ["sizzle", "crack", "hiss"];
        Array.ForEach(sounds, HeardTests.Sound);
        LocalFileUtils.CacheFileLocal("/scene/yard.bytes", Zip(("yard.node.json", CallingStage)));
        PlayerResMgr.Init();
        // The list names just the scene model, so the sounds can be found only by following the
        // NPC that the stage's instruction calls in.
        PlayerResMgr.Cur!.Run(new LoadLevel_Intern().crLoadLevel(new() { lstSceneModel = { "yard" } }));
        Steps(20, 1);
        Assert.All(sounds, static name => Assert.True(AudioResourceMgr.Instance.CheckResInCache(name), name));
    }

    [Fact]
    public void A_loading_tip_is_picked_by_level_and_weight_and_changes_with_time()
    {
        // The groups overlap at levels 2 and 3, and the second has no lower limit. The tips a and
        // b show that the player's level falls in the second group alone. A weight that is no
        // number does not exclude its tip.
        FillConfig(
            (
                "LoadingTips",
                """<T><Group LevelMin="2" LevelMax="9"><Tip Text="high"/></Group><Group LevelMax="3"><Tip Text="a" Weight="1"/><Tip Text="b" Weight="x"/></Group></T>"""
            )
        );
        var conf = SceneLoadLevelConf.Instatnce;
        Assert.Equal("a", conf.GetRandomMsg());
        // The pick depends on the engine's time, so one step is enough to get the other tip.
        engine.Step(1);
        Assert.Equal("b", conf.GetRandomMsg());
    }

    [Fact]
    public void The_last_row_of_a_scene_names_it_on_the_loading_screen()
    {
        // The fourth column, the English name, may be missing, and the blank lines at the end are
        // harmless. An unknown scene gives a row with an empty name rather than null.
        FillConfig(("SceneLoadLevelConf", "head\n5\tbg\tfirst\n5\tbg2\tsecond\tEnglish\n\n"));
        var conf = SceneLoadLevelConf.Instatnce;
        Assert.Equal("second", conf.GetLoadLevelBaseConfBySceneIdx(5).name);
        Assert.Equal("English", conf.GetLoadLevelBaseConfBySceneIdx(5).englishName);
        Assert.Equal("", conf.GetLoadLevelBaseConfBySceneIdx(6).name);
    }

    [Fact]
    public void The_profile_has_the_time_of_each_animation()
    {
        PlayerResMgr.Init();
        var list = new PreloadResList { lstHeroAnm = { "105", "106" } };
        PlayerResMgr.Cur!.Run(new LoadLevel_Intern().crLoadLevel(list));
        Steps(20, 1);
        LogMgr.LogTempProfilingPrint();
        // Takes the field after the first tab of each animation's line. Two lines with two
        // different fields show that the animations were timed separately and not with one shared
        // value.
        string[] times =
        [
            .. LogMgr
                .sbLog.ToString()
                .Split('\n')
                .Where(line => line.Contains("Load Anm:"))
                .Select(l => l.Split('\t')[1]),
        ];
        Assert.Equal((2, 2), (times.Length, times.Distinct().Count()));
    }

    [Fact]
    public void A_group_of_tips_whose_weights_are_0_gives_no_tip()
    {
        // The level fits, but the weights add up to 0, so there is nothing to draw from and the
        // result is an empty text.
        FillConfig(("LoadingTips", """<T><Group LevelMax="9"><Tip Text="a" Weight="0"/></Group></T>"""));
        Assert.Equal("", SceneLoadLevelConf.Instatnce.GetRandomMsg());
    }
}
