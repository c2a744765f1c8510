/*
 * Sends a fight from stage to stage and checks what is rebuilt, what is kept and what is put back.
 * The constructor starts the engine part that runs the change and sets the Lua callback that
 * builds the hero, so it must run before a test calls Enter. A change then needs a UICutScene in
 * the scene and some frames: the curtain closes, the new stage is built, and the curtain opens.
 * Told and Sent give what scripts and server have heard since the last call, so tests call them
 * once beforehand to empty them.
 */
using System.Reflection;

namespace Orvel.Tests;

/// <summary>Several stages in one fight, and what a stage changes in its fight.</summary>
public sealed class StageSwitchTests : FightState
{
    public StageSwitchTests()
    {
        GameContext.mEngineFramework!.Active = true; // it runs the change
        GiveHeroes(1);
        // Runs for each stage that is built, the first one included, so the hero is made anew
        // after a change.
        Lua(
            "On = {InitBattlePlayers = function(fight) fight:CreateSelfBattleUser(UserSelf.Cur) fight:BuildPVESelfPlayerList_Default(UserSelf.Cur) end}"
        );
    }

    [Fact]
    public void The_next_stage_is_built_behind_the_curtain()
    {
        Enter();
        fight.CutSceneAndEnterNewScene(8, "none");
        Frames(3);
        Assert.Equal(7, fight.SceneIdx); // there is no curtain yet

        new Node("curtain").Add<UICutScene>();
        fight.SetFlags("Star=2");
        fight.SetCountDownEvent(1000, 9);
        // The old objects are held here, because the fight's own fields refer to new ones after
        // the change.
        var (hero, stage, battles) = (fight.GetSelfPlayer()!, fight.mGameScene!.mModelRoot, fight.mShootMgr);
        hero.SetPos(new(9, 0, 9));
        fight.SpawnPubEffect("none", default, 0);
        Told();
        fight.CutSceneAndEnterNewScene(8, "none");
        Frames(6);
        Assert.StartsWith("OnSceneBuild InitBattlePlayers", Told());
        Assert.Equal((8, (int)Battle.State.run), (fight.SceneIdx, fight.mState));
        Assert.False(fight.mHoldBattleLogic);
        // Flags and the countdown belong to the whole fight and outlast the change, unlike the
        // shots, the model and the hero.
        Assert.Equal(2, fight.mFps.GetI("Star", 0));
        Assert.NotNull(fight.mCheckerList.GetChecker(1));
        Assert.NotSame(battles, fight.mShootMgr);
        Assert.False(stage.IsAlive());
        Assert.False(hero.IsAlive());
        // The hero was moved to x = 9, but the new one stands at the start, x = 3.
        Assert.Equal((1, 3f), (fight.mPlayerManager!.Count, MathF.Round(fight.GetSelfPlayer()!.GetPos().X, 1)));
    }

    [Fact]
    public void Another_stage_that_is_asked_for_behind_the_curtain_is_not_built()
    {
        Enter();
        new Node("curtain").Add<UICutScene>();
        fight.CutSceneAndEnterNewScene(8, "none");
        // Comes while stage 8 is still waiting to be built, so it is refused with an error and not
        // kept for later.
        fight.CutSceneAndEnterNewScene(7, "none");
        Frames(9);
        Assert.Equal(8, fight.SceneIdx);
        Assert.Single(log.Errors, line => line.Contains("Stage 7"));
    }

    /// <summary>
    /// The script asks for stage 7 either from within the building of stage 8 or a few frames
    /// later, while the curtain is still opening. Unlike a request made before stage 8 is built,
    /// this one is carried out once the curtain is open.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stage_can_send_the_player_on_before_its_curtain_is_open(bool atOnce)
    {
        // This curtain takes half a second to leave, which gives the time in which the second
        // request falls.
        UiStage.Download(
            "/ui/uicutscene.bytes",
            (
                "Slow.node.json",
                """{ "rect": {}, "components": [ { "type": "UICutSceneEff", "ant": "@", "fUICutSceneExitTime": 0.5 }, { "type": "Animator" } ] }"""
            )
        );
        Enter();
        new Node("curtain").Add<UICutScene>();
        // The check for stage 8 matters in the first case, where GoOn also runs when stage 7 is
        // built and would otherwise ask for it without end.
        Lua("function GoOn(fight) if fight.SceneIdx == 8 then fight:CutSceneAndEnterNewScene(7, 'none') end end");
        if (atOnce)
            Lua("On.OnSceneBuild = GoOn");
        fight.CutSceneAndEnterNewScene(8, "Slow");
        Frames(3);
        if (!atOnce)
            Lua("GoOn(Battle.Cur)");
        Frames(3);
        Assert.Equal(8, fight.SceneIdx); // its curtain opens first
        Frames(60);
        Assert.Equal((7, (int)Battle.State.run, false), (fight.SceneIdx, fight.mState, fight.mHoldBattleLogic));
    }

    [Fact]
    public void The_sounds_of_the_next_stage_are_loaded_behind_the_curtain()
    {
        Enter();
        new Node("curtain").Add<UICutScene>();
        // The sound is found by a chain: stage 8 uses the model "alley", the serial 601 stands for
        // NPC 5, and that NPC names "crack" as the sound of being hit. If one link is missing,
        // nothing is loaded.
        HeardTests.Sound("crack");
        NPCRoleConf.Instance.mNPCTypes[5] = new() { behit_audio_event = "crack" };
        SceneNpcConfItem[] placed = [new() { serial = 601, npcidx = 5 }];
        SceneNpcConf.Instance.SetConfig(placed);
        LocalFileUtils.CacheFileLocal("/scene/alley.bytes", Zip(("alley.node.json", PreloadTests.CallingStage)));
        SceneConfMgr.Instance.GetSceneConf(8)!.Model = "alley";
        fight.CutSceneAndEnterNewScene(8, "none");
        Frames(6);
        Assert.True(AudioResourceMgr.Instance.CheckResInCache("crack"));
    }

    [Fact]
    public void A_stage_that_is_being_left_is_not_won()
    {
        Enter();
        new Node("curtain").Add<UICutScene>();
        fight.SetLevelFail();
        fight.CutSceneAndEnterNewScene(7, "none");
        Told();
        Sent();
        fight.TriggerLevelPass();
        // Neither the scripts nor the server hear of a win, as the change of stage is already
        // under way.
        Assert.Equal(("", 0), (Told(), Sent().Length));

        Frames(6);
        // The same call wins in the new stage, so neither the failure before nor the pending
        // change has been carried over.
        fight.TriggerLevelPass();
        Assert.EndsWith("OnBattleWin", Told());
    }

    [Fact]
    public void The_player_does_not_stay_behind_the_curtain_of_a_stage_whose_files_are_missing()
    {
        Enter();
        new Node("curtain").Add<UICutScene>();
        SceneConfMgr.Instance.GetSceneConf(8)!.Model = "nowhere";
        // Changing just the model fails gently and leaves the old one in place. Entering the
        // stage, below, has nothing to go back to and ends the fight.
        Lua("Battle.Cur:ForceChangeSceneModelBySceneIdx(8)");
        Assert.True(fight.mGameScene!.mModelRoot.IsAlive());
        fight.CutSceneAndEnterNewScene(8, "none");
        Frames(6);
        Assert.True(fight.IsReleased);
        Assert.Contains(log.Errors, static line => line.StartsWith("Battle_PVE 8 cannot be loaded: "));
    }

    [Fact]
    public void A_trigger_zone_fires_for_the_characters_that_it_was_made_for()
    {
        Lua("heard = 0");
        // The event is matched by its stage, 7, and by the type 80 and argument 5 that the zone is
        // made with below. The table is set before Enter.
        SceneEventConf.Instance.SetConfig([
            new()
            {
                idx = 1,
                scene = 7,
                event_type = 80,
                event_arg = 5,
                script = "heard = heard + 1",
            },
        ]);
        Enter();
        var zone = fight.CreateSceneZone(
            fight.GetSelfPlayer()!.GetPos(),
            new(9, 9, 9),
            "Self",
            80,
            5,
            "DisableOnTrigger=1"
        )!;
        Assert.Equal(("ZoneTemp80", SceneTriggerZone.eDetectTarget.self), (zone.Node.Name, zone.nDetectTarget));
        Frames(20);
        // The hero stands in the zone for all 20 frames, but DisableOnTrigger switches it off
        // after the first time, so the script has run once.
        Assert.Equal((1L, false), (Lua("return heard"), zone.Node.Active));
        Assert.Equal(
            SceneTriggerZone.eDetectTarget.all_ally_team,
            fight.CreateSceneZone(default, default, "Ally", 1, 1, null)!.nDetectTarget
        );
    }

    [Fact]
    public void The_actions_of_scene_events_set_the_stars_and_win_or_lose_a_stage()
    {
        Enter();
        Sent();
        Told();
        void Out(int action, int arg = 0) =>
            fight.mGameScene!.SceneEventOut(new() { action_type = action, action_arg = arg });
        Out(102, 2);
        Assert.Equal((2, (int)Battle.State.run), (fight.mFps.GetI("Star", 0), fight.mState));
        Out(103);
        // Winning sends two messages. The later actions send no more, which the 0 at the end
        // shows.
        Assert.Equal(("OnBattleWin", 2, 2), (Told(), fight.mState, Sent().Length));
        Out(102, 3);
        Out(104);
        // The fallback is -1, so the 0 is a value that was stored when the stage was lost, and not
        // a missing flag.
        Assert.Equal((0, 0), (fight.mFps.GetI("Star", -1), Sent().Length));
    }

    /// <summary>Fields that are not compared: clocks and counters, which go on, and those that no stage sets.</summary>
    static readonly string[] lasting =
    [
        nameof(Battle.mBattleTimeEllaps),
        nameof(Battle.mFightTimeEllaps),
        nameof(Battle.nPubEffIDGen),
        nameof(Battle.fCurSceneRotationY),
        nameof(Battle.bLevelSceneBuildComplete),
        nameof(Battle.bAutoStartBattle),
        nameof(Battle.bIsPVE),
    ];

    /// <summary>All other numbers and switches of the battle. A new one is thus tested, too.</summary>
    static readonly FieldInfo[] ofStage =
    [
        .. typeof(Battle).GetFields().Where(static f => f.FieldType.IsPrimitive && !lasting.Contains(f.Name)),
    ];

    /// <summary>What a stage may change. The next stage has to begin with the same values as the first one.</summary>
    string Setting()
    {
        // Gives one line for each thing or group, named at its start, so that two settings can be
        // compared line by line. "heard" has to stay last, because the test leaves out the last
        // line when it looks for changes.
        var screen = fight.mUIBattle!;
        var player = GameAudioPlayer.GetCurrent()!;
        var camera = ((BattleScene)fight.mGameScene!).mCamCtrl!;
        return $"""
            music {player.GetCurMusicName()} {player.GetMusicVolume()}
            pace {fight.mModeTiming.fOverallTimeScale} {fight.mSlowMotion.IsActive()}
            camera {camera.vRefDeltaPos} {camera.lfPitch.fCur} {camera.lfYaw.fCur}
            shake {CamShakeMgr.Instance._GetCurMagnitute()}
            effects {Scenes.Find("ring")
                != null} {screen.mEfObjSpawnGUI!.IsPlaying} {screen.mEfObjSpawnGUIBG!.IsPlaying}
            progress {screen.mSceneProg!.Node.Active}
            {string.Join('\n', ofStage.Select(field => $"{field.Name} {field.GetValue(fight)}"))}
            heard {Lua("return heard")}
            """;
    }

    [Fact]
    public void A_stage_that_is_reached_in_place_begins_as_the_first_did()
    {
        UiStage.Root();
        UiStage.Template(
            "UIBattle",
            """
            { "rect": {},
              "components": [ { "type": "UIBattle", "mSceneProg": "@Bar", "mEfObjSpawnGUI": "@Front", "mEfObjSpawnGUIBG": "@Back" } ],
              "nodes": [ { "name": "Bar", "rect": {}, "components": [ { "type": "UIBattleSceneProg" } ] },
                { "name": "Front", "rect": {}, "components": [ { "type": "UIEffectObjSpawn", "bAutoStartEffect": false } ] },
                { "name": "Back", "rect": {}, "components": [ { "type": "UIEffectObjSpawn", "bAutoStartEffect": false } ] } ] }
            """
        );
        // The long life makes sure that the ring does not end by itself: if it is gone later, the
        // change of stage has removed it.
        Effect("ring", """{ "name": "ring", "components": [ { "type": "EfObj", "fLifeSpan": 9999 } ] }""");
        new Node("Eye").Add<Camera>().IsMain = true;
        new Node("BattleMainCamPos").Add<BattleMainCamCtrl>().m_CamForInit = Camera.Main;
        new Node("curtain").Add<UICutScene>();
        LocalFileUtils.CacheFileLocal("/music/musicmarket.bytes", Zip(("market.wav", HeardTests.Wave(1))));
        ClientSettings.bMusicOn = true;
        new Node("PubAudioPlayer").Add<GameAudioPlayer>();
        fight.SceneConf!.Music = "market";
        // Each stage that is built starts an Ear, which counts the scene event 200. It must be set
        // before Enter to be there in the first stage as well.
        Lua(
            """
            Ear = {new = function() return {mt = {Hear = function() heard = heard + 1 end}} end}
            heard = 0
            On.OnSceneBuild = function(fight) fight:StartLogic("Ear", nil):ListenSceneEvent(200, "Hear") end
            """
        );
        Enter();
        Frames(2);
        string first = Setting();

        // Turns each switch over and sets each number to 7, so every field differs from its start.
        // A new field that begins at 7 would look unchanged and fail the check below.
        foreach (var field in ofStage)
            field.SetValue(fight, field.GetValue(fight) is bool on ? !on : Convert.ChangeType(7, field.FieldType));
        // Changes what lies outside the plain fields: music, pace, camera, effects and progress
        // bar. The pause comes last but one, so that the event after it is held back and is still
        // waiting when the stage is left.
        Lua(
            """
            local fight = Battle.Cur
            ScriptInterface.AudioInterface.SetMusicVolume(0)
            fight:CamSlowMotion(0.25, 99)
            fight:CamShake(1, 0, 0, 99)
            fight:GetScene():SetCameraRef(Vector3.new(0, 20, 0), Vector3.new(90, 0, 0))
            fight:SpawnPubEffect("ring", Vector3.new(0, 0, 0), 0)
            fight.mUIBattle:StartPubUIEffect("ring", "GUI")
            fight.mUIBattle:StartPubUIEffect("ring", "GUIBG")
            fight.mUIBattle:ShowSceneProg("gate", 0.25)
            fight:SetHoldLogicForPlayers(true, "EndOnInput=1;EndOnInputEvent=5")
            fight:SetPauseAll(true) -- what happens now is heard when the pause is over
            fight:InvokeSceneEvent(200, 0)
            """
        );
        string used = Setting();
        // Proves that the comparison means something: no line may have kept its first value.
        // "heard" is left out, as it is still 0 during the pause.
        Assert.All(first.Split('\n').SkipLast(1), line => Assert.DoesNotContain(line, used));

        // Stage 7 again, so that the settings can be compared with those of the first time, music
        // included.
        fight.CutSceneAndEnterNewScene(7, "none");
        Frames(6);
        Assert.Equal((int)Battle.State.run, fight.mState);
        // This includes "heard 0": the event that waited for the end of the pause is dropped with
        // the old stage.
        Assert.Equal(first, Setting());

        // Leaving the game mode altogether has to end a shake, too, though it was to last for 99.
        fight.CamShake(1, 0, 0, 99);
        GameContext.curGameMode = null;
        Assert.Equal(0, CamShakeMgr.Instance._GetCurMagnitute());
    }
}
