namespace Orvel.Tests;

/// <summary>One fight, several stages; and what a stage puts into its fight.</summary>
public sealed class StageSwitchTests : FightState
{
    public StageSwitchTests()
    {
        GameContext.mEngineFramework!.Active = true; // it runs the change
        GiveHeroes(1);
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
        Assert.Equal(7, fight.SceneIdx); // nobody draws a curtain

        new Node("curtain").Add<UICutScene>();
        fight.SetFlags("Star=2");
        fight.SetCountDownEvent(1000, 9);
        var (hero, stage, battles) = (fight.GetSelfPlayer()!, fight.mGameScene!.mModelRoot, fight.mShootMgr);
        hero.SetPos(new(9, 0, 9));
        fight.SpawnPubEffect("none", default, 0);
        Told();
        fight.CutSceneAndEnterNewScene(8, "none");
        Frames(6);
        Assert.StartsWith("OnSceneBuild InitBattlePlayers", Told());
        Assert.Equal(
            (8, (int)Battle.State.run, false, 2),
            (fight.SceneIdx, fight.mState, fight.mHoldBattleLogic, fight.mFps.GetI("Star", 0))
        );
        Assert.NotNull(fight.mCheckerList.GetChecker(1));
        Assert.NotSame(battles, fight.mShootMgr);
        Assert.False(stage.IsAlive() || hero.IsAlive());
        Assert.Equal((1, 3f), (fight.mPlayerManager!.Count, MathF.Round(fight.GetSelfPlayer()!.GetPos().X, 1)));
    }

    [Fact]
    public void The_sounds_of_the_next_stage_are_loaded_behind_the_curtain()
    {
        Enter();
        new Node("curtain").Add<UICutScene>();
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

    sealed class Ruin : GameScene
    {
        public Ruin()
            : base(null) => mDirty = false;

        public override void BuildSceneModel(SceneBaseRow? sconf) => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void The_player_does_not_stay_behind_the_curtain_of_a_stage_that_cannot_be_built()
    {
        Enter();
        new Node("curtain").Add<UICutScene>();
        fight.mGameScene = new Ruin();
        fight.CutSceneAndEnterNewScene(8, "none");
        Frames(6);
        Assert.True(fight.IsReleased);
        Assert.Contains(log.Errors, static line => line.StartsWith("Battle_PVE 8 cannot be loaded: "));
    }

    [Fact]
    public void A_zone_waits_for_whom_it_was_made()
    {
        Lua("heard = 0");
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
        Assert.Equal((1L, false), (Lua("return heard"), zone.Node.Active));
        Assert.Equal(
            SceneTriggerZone.eDetectTarget.all_ally_team,
            fight.CreateSceneZone(default, default, "Ally", 1, 1, null)!.nDetectTarget
        );
    }

    [Fact]
    public void Event_rules_report_pass_and_lose_a_stage()
    {
        Enter();
        Sent();
        Told();
        void Out(int action, int arg = 0) =>
            fight.mGameScene!.SceneEventOut(new() { action_type = action, action_arg = arg });
        Out(102, 2);
        Assert.Equal((2, (int)Battle.State.run), (fight.mFps.GetI("Star", 0), fight.mState));
        Out(103);
        Assert.Equal(("OnBattleWin", 2, 2), (Told(), fight.mState, Sent().Length));
        Out(102, 3);
        Out(104);
        Assert.Equal((0, 0), (fight.mFps.GetI("Star", -1), Sent().Length));
    }
}
