/*
 * Has scripts replace the running stage from inside a rule, a condition or an instruction, and
 * checks that nothing left of the old stage acts on the new one. The Lua function leave starts
 * stage 8, and Rules and Trigger put a win right behind it, so that the win would come due after
 * the change. The other tests end a stage whose scene throws, and destroy an old instruction while
 * the next battle is on hold.
 */
namespace Orvel.Tests;

/// <summary>A script enters another stage while the old one is in the middle of a frame.</summary>
public sealed class LeavingTests : StagedBattle
{
    /// <summary>
    /// Serves as rule, check and instruction alike. It returns true, so that what stands behind it
    /// counts as due.
    /// </summary>
    const string Leave = "return leave()";

    static readonly (eBLLInstructionType, string) leaves = (eBLLInstructionType.script, Leave);
    static readonly (eBLLInstructionType, string) wins = (eBLLInstructionType.result_calc, "");

    public LeavingTests() =>
        Lua(
            """
            function leave()
              Client.Cur.mChapterRun:StartPVENoChapter(8)
              return true
            end
            """
        );

    void Rules()
    {
        var leaves = new SceneEventConfItem { script = Leave };
        var wins = new SceneEventConfItem { action_type = (int)ClientDef.SceneEvent.EVENT_LEVEL_PASS_CALC };
        // Both rules answer event 80 of scene 7, the leaving one first; the other way round the
        // win would be rightful.
        foreach (var rule in new[] { leaves, wins })
            (rule.scene, rule.event_type) = (7, 80);
        SceneEventConf.Instance.SetConfig([leaves, wins]);
        // Has the fight take up the rules, so it comes after SetConfig.
        fight._InitSceneEventProc();
    }

    /// <summary>
    /// Adds a trigger that fires when the check, a piece of Lua, returns true. With an empty check it fires at once.
    /// </summary>
    BLLTrigger Trigger(string check, params (eBLLInstructionType Kind, string Text)[] instructions)
    {
        // A second trigger joins the same container, which lets one trigger leave the stage while
        // the other still waits.
        Node logic = Scenery.Find("logic") ?? new Node("logic", Scenery);
        BLLContainer container = logic.Get<BLLContainer>() ?? logic.Add<BLLContainer>();
        var trigger = new Node("trigger", logic).Add<BLLTrigger>();
        trigger.eTriggerType = check == "" ? eBLLTriggerType.always : eBLLTriggerType.script_check;
        trigger.sParams = check;
        // No waiting between checks, so a single frame is enough for the trigger to fire.
        trigger.fCheckInterval = 0;
        trigger.Node.Add<BLLInstructionComp>().lstInstruction =
        [
            .. instructions.Select(one => new BLLInstruction { eType = one.Kind, arParams = one.Text.Split('|') }),
        ];
        // Comes last, when the new trigger has its check and its instructions.
        container.InitFresh();
        return trigger;
    }

    [Theory]
    [InlineData("a rule")]
    [InlineData("a rule that is forced")]
    [InlineData("a condition")]
    [InlineData("an instruction")]
    [InlineData("another trigger")]
    public void What_is_left_of_the_old_stage_does_not_win_the_next(string leaver)
    {
        switch (leaver)
        {
            case "a rule":
                Rules();
                fight.InvokeSceneEvent(80, 0);
                break;
            case "a rule that is forced":
                Rules();
                fight.InvokeSceneEventForce(80, 0);
                break;
            case "a condition":
                // The check itself leaves the stage and then returns true, so the win is what the
                // trigger would do next.
                Trigger(Leave, wins);
                break;
            case "an instruction":
                Trigger("", leaves, wins);
                break;
            case "another trigger":
                Trigger("", leaves);
                Trigger("", wins);
                break;
        }
        Frames(1);

        Battle_PVE next = Battle_PVE.Cur!;
        Assert.Equal((true, 8), (fight.IsReleased, next.SceneIdx));
        // Both are checked, as a late win could land on the old fight or on the one that is
        // current by then.
        Assert.Equal((false, false), (fight.bTriggerLevelPassOK, next.bTriggerLevelPassOK));
        Assert.DoesNotContain(Sent(), request => request.Idx == EVENT_SCENE_AUTO);
    }

    sealed class Ruin : GameScene
    {
        public Ruin()
            : base(null) => mDirty = false;

        public override void OnExit() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void The_scripts_end_even_when_the_stage_cannot_be_taken_apart()
    {
        Lua(
            """
            ended = 0
            Feature = {new = function() return {mt = {OnDestroy = function() ended = ended + 1 end}} end}
            Battle.Cur:StartLogic("Feature", nil)
            """
        );
        Told();
        fight.mGameScene = new Ruin();
        // Releases the fight, which runs into the exception from the scene.
        GameContext.curGameMode = null;
        // The hook and the logic's OnDestroy must each have run once, and the exception must end
        // up in the log instead of here.
        Assert.Equal(("OnDestroy", 1L), (Told(), Lua("return ended")));
        Assert.Contains("broken", Assert.Single(log.Errors));
    }

    [Fact]
    public void An_instruction_that_ends_with_its_stage_does_not_end_a_hold_of_the_next_one()
    {
        fight.SpawnSceneNPCInstance(Grunt, 1, default, 0, null);
        // The text is split at each bar into four parameters, the second of them empty. The
        // instruction puts the battle on hold and is still running after one frame.
        BLLTrigger entrance = Trigger("", (eBLLInstructionType.ui_bossbornact, $"{Grunt}||0|9000"));
        Frames(1);
        Assert.True(fight.mHoldBattleLogic);

        Lua(Leave);
        Battle.Cur!.SetHoldLogicForPlayers(true);
        // Ends the old instruction while the new battle has a hold of its own, which must stay.
        Engine.DestroyNow(entrance.Node);
        Assert.True(Battle.Cur.mHoldBattleLogic);
    }
}
