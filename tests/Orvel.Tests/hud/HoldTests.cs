/*
 * Lua scripts, dialogs, boss warnings and boss entrances can each hold or pause one fight, and
 * these tests check how their claims overlap. The constructor prepares a stage on which all four
 * can appear and gives Lua the global `fight`. Hold starts one of them by name and returns the
 * action that ends it, so a test can begin and end several in any order. The outcome is read from
 * two flags: mHoldBattleLogic for holds and bPauseAll for pauses. Frames must be played between
 * some steps, because closing a dialog and changing the stage take time to finish.
 */
namespace Orvel.Tests;

/// <summary>Several may pause or hold a fight at a time, and it goes on when the last of them has let go.</summary>
public sealed class HoldTests : HudStage
{
    /// <summary>
    /// Ties the enemy made in the constructor to the entrance: it is his serial and also the first
    /// parameter of ui_bossbornact. It is not his fighter id, which is 11.
    /// </summary>
    const int Boss = 12;
    /// <summary>
    /// These names are test data and also the cases in Hold. The last has no case of its own and
    /// falls to the default, so a misspelt name would start an entrance instead of failing.
    /// </summary>
    static readonly string[] holders = ["a script", "a dialog", "a boss warning", "a boss entrance"];

    readonly Node logic;

    public HoldTests()
    {
        GameContext.mEngineFramework!.Active = true; // it draws the curtain
        SupplyDialog();
        SupplyBossWarning();
        // The dialog's only step is a long wait, so within these tests a dialog ends by being
        // closed or cut off and not by running out.
        NPCDialogConf.Instance.mapDCS[5] = new()
        {
            idx = 5,
            lstNode =
            {
                new() { op = "Wait", tm = 99 },
            },
        };
        ((NPC)Enemy(11, 100).mOwner).mSceneNPCConf = new() { serial = Boss };
        logic = new("logic");
        logic.Add<BLLContainer>().InitFresh();
        // Scripts in the tests and in trigger instructions reach the fight through this global, so
        // it has to be set before any of them runs.
        Lua("fight = Battle.Cur");
    }

    /// <summary>Has the holder hold or pause the fight, and returns an action that ends that.</summary>
    Action Hold(string holder, int pause = 0)
    {
        // Only scripts and dialogs heed the pause argument. A script with pause 1 pauses without
        // holding, while a dialog with pause 1 does both.
        switch (holder)
        {
            case "a script":
                Lua(pause == 1 ? "fight:SetPauseAll(true)" : "fight:SetHoldLogicForPlayers(true, nil)");
                return () => Lua(pause == 1 ? "fight:SetPauseAll(false)" : "fight:SetHoldLogicForPlayers(false, nil)");
            case "a dialog":
                var form = screen.InvokeUINPCDlg(5, $"Always=1i;Pause={pause}i")!;
                return () =>
                {
                    // OnClose alone does not finish the ending. The 12 frames of 0.05 s after it
                    // let the closing run through, and tests that need the moment in between call
                    // OnClose themselves.
                    form.OnClose();
                    Seconds(0.6f);
                };
            case "a boss warning":
                screen.ShowBossDetailUI("idx=281i");
                return () => screen.mUIBossWarn!.Node.Active = false;
            default:
                var entrance = Entrance();
                return () => entrance.Node.Active = false;
        }
    }

    /// <summary>Starts a trigger that runs this line of Lua, and then shows for a minute how a boss comes in.</summary>
    BLLTrigger Entrance(string script = "")
    {
        // Tests that restart the trigger look it up by this node name.
        var trigger = new Node("entrance", logic).Add<BLLTrigger>();
        // The script comes first, so it runs before the entrance is on show; a restart from within
        // the script relies on that.
        trigger.Node.Add<BLLInstructionComp>().lstInstruction =
        [
            new() { eType = eBLLInstructionType.script, arParams = [script] },
            new() { eType = eBLLInstructionType.ui_bossbornact, arParams = [$"{Boss}", "", "", "60000"] },
        ];
        trigger._ForceExecute();
        return trigger;
    }

    /// <summary>
    /// Four holders give 16 pairs, less the 4 of a holder with itself: 12. Both orders of a pair
    /// are kept, since either one may be the first to let go.
    /// </summary>
    public static TheoryData<string, string> Pairs =>
        [.. holders.SelectMany(_ => holders, (one, other) => (one, other)).Where(pair => pair.one != pair.other)];

    [Theory]
    [MemberData(nameof(Pairs))]
    public void The_end_of_one_hold_does_not_end_that_of_another(string first, string second)
    {
        // The tuple is evaluated from left to right, so the first holder begins before the second,
        // and it also ends first.
        var (endFirst, endSecond) = (Hold(first), Hold(second));
        endFirst();
        Assert.True(fight.mHoldBattleLogic);
        endSecond();
        Assert.False(fight.mHoldBattleLogic);
    }

    [Theory]
    [InlineData("a script", "a dialog")]
    [InlineData("a dialog", "a script")]
    public void The_end_of_one_pause_does_not_end_that_of_another(string first, string second)
    {
        var (endFirst, endSecond) = (Hold(first, pause: 1), Hold(second, pause: 1));
        endFirst();
        fight.DirectGoToNextBattle(); // ends slow motion, which sets the same clock
        // The clock's scale is checked beside the flag because both must stay stopped: 0 while one
        // pause is left, 1 after the last.
        Assert.Equal((true, 0), (fight.bPauseAll, fight.mModeTiming.fOverallTimeScale));
        endSecond();
        Assert.Equal((false, 1), (fight.bPauseAll, fight.mModeTiming.fOverallTimeScale));
    }

    [Fact]
    public void A_pause_by_the_stage_stops_everybody_in_the_same_frame()
    {
        var trigger = new Node("pause", logic).Add<BLLTrigger>();
        trigger.eTriggerType = eBLLTriggerType.always;
        trigger.Node.Add<BLLInstructionComp>().lstInstruction =
        [
            new() { eType = eBLLInstructionType.script, arParams = ["fight:SetPauseAll(true)"] },
        ];
        logic.Get<BLLContainer>()!._AddRefTrigger(trigger);
        var hero = Steered();
        // A countdown that still ran in the 0.25 s frame in which the trigger pauses would end up
        // below 9.
        hero.SetCountDown(1, 9);
        Frames(1, 0.25f);
        Assert.Equal((true, 9f), (fight.bPauseAll, hero.GetCountDown(1)));
    }

    [Theory]
    [InlineData("a script")]
    [InlineData("a dialog")]
    public void A_pause_that_begins_under_the_curtain_also_stops_the_next_stage(string holder)
    {
        // The curtain takes 0.5 s to leave, which gives the test a span in which the new stage is
        // loaded but its battle has not begun.
        UiStage.Download(
            "/ui/uicutscene.bytes",
            (
                "Slow.node.json",
                """{ "rect": {}, "components": [ { "type": "UICutSceneEff", "ant": "@", "fUICutSceneExitTime": 0.5 }, { "type": "Animator" } ] }"""
            )
        );
        new Node("curtain").Add<UICutScene>();
        Lua("fight:SetPauseAll(true) fight:SetHoldLogicForPlayers(true, nil)"); // ends with its stage
        fight.CutSceneAndEnterNewScene(8, "Slow");
        Seconds(0.2f);
        Assert.Equal((8, (int)Battle.State.not_start), (fight.SceneIdx, fight.mState));
        // The old script's pause is gone, yet the fight is still held while the curtain is up.
        Assert.Equal((false, true), (fight.bPauseAll, fight.mHoldBattleLogic));

        var end = Hold(holder, pause: 1);
        // By now 0.8 s have passed since the change of stage, so the curtain is gone and the
        // battle runs, but the pause begun under it must remain.
        Seconds(0.6f);
        Assert.Equal((true, (int)Battle.State.run), (fight.bPauseAll, fight.mState));
        end();
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
    }

    [Fact]
    public void A_menu_that_opens_at_the_end_of_a_story_stops_the_battle_that_begins_then()
    {
        // With the battle not yet started, the end of the dialog is what starts it.
        fight.mState = (int)Battle.State.not_start;
        Hold("a dialog", pause: 1);
        // OnClose is called directly, without the frames of the returned action, so that the
        // script's pause falls between the closing and the start of the battle.
        screen.mUINPCDlg!.OnClose();
        var close = Hold("a script", pause: 1);
        Seconds(0.6f);
        Assert.Equal((true, (int)Battle.State.run), (fight.bPauseAll, fight.mState));
        close();
        Assert.False(fight.bPauseAll);
        Lua("fight:SetPauseAll(true) fight:BattleStart()"); // a script's own start lets its pause go
        Assert.False(fight.bPauseAll);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_story_that_starts_the_battle_ends_earlier_pauses_and_holds_of_scripts(int pause)
    {
        fight.mState = (int)Battle.State.not_start;
        Lua("fight:SetPauseAll(true) fight:SetHoldLogicForPlayers(true, nil)");
        // Opens the dialog and closes it at once; the battle starts during the frames that the
        // closing plays.
        Hold("a dialog", pause)();
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
    }

    [Fact]
    public void The_next_stage_does_not_hear_of_a_story_that_ended_before_it()
    {
        new Node("curtain").Add<UICutScene>();
        screen.InvokeUINPCDlg(5, "Always=1i;SceneEvent=200i")!.OnClose();
        fight.CutSceneAndEnterNewScene(8, "none");
        Frames(3);
        Assert.Equal(8, fight.SceneIdx);
        // The listener joins only when stage 8 is in place. If the closed dialog's event were
        // still on its way, the next 0.6 s would deliver it here.
        var listener = Await(200);
        Seconds(0.6f);
        Assert.False(listener.bTriggered);
    }

    [Fact]
    public void Scripts_hold_the_battle_by_its_fields_too()
    {
        Hold("a dialog", pause: 1);
        // The dialog already has both flags set, so these assignments change no visible value.
        // They must still count as the script's own claim, which outlasts the dialog.
        Lua("fight.bPauseAll = true fight.mHoldBattleLogic = true");
        screen.mUINPCDlg!.OnClose();
        Seconds(0.6f);
        Assert.Equal(true, Lua("return fight.bPauseAll and fight.mHoldBattleLogic"));
        Lua("fight.bPauseAll = false fight.mHoldBattleLogic = false");
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
    }

    [Fact]
    public void A_button_ends_the_hold_that_asks_for_it_and_no_other()
    {
        Steered((ePlayerSkillChain.attack, [new()]));
        screen.mUISkill = Authored<UIBattleSkill>(panel =>
            panel.btnAttack = UiStage.Make<UIBattleSkillBtn>("Attack", panel.Node)
        );
        screen.OnSelfPlayerSet();
        // Presses the button for one update, releases it, and tells whether the hold outlived the
        // press.
        bool IsHeldAfterPress()
        {
            screen.mUISkill.btnAttack!.bCurPressed = true;
            fight.OnUpdate();
            screen.mUISkill.btnAttack.bCurPressed = false;
            return fight.mHoldBattleLogic;
        }

        const string hold = "fight:SetHoldLogicForPlayers(true, 'EndOnInput=1')";
        Lua(hold);
        Assert.False(IsHeldAfterPress());
        // The script's hold has ended before the entrance begins, so its EndOnInput must not pass
        // to the entrance's hold.
        Lua(hold + " fight:SetHoldLogicForPlayers(false, nil)");
        var entrance = Entrance();
        Assert.True(IsHeldAfterPress());
        entrance.Node.Active = false;
        Assert.False(fight.mHoldBattleLogic);
    }

    [Fact]
    public void A_dialog_under_another_form_goes_on_holding()
    {
        Hold("a dialog", pause: 1);
        var form = new Node("cover", screen.trAnchorFormModal).Add<UIFormLua>();
        screen.ShowForm(form, 1, null);
        Seconds(0.1f);
        screen.HideForm(form);
        Seconds(0.1f);
        Assert.True(screen.IsNPCDialogActive());
        Assert.Equal((true, true), (fight.bPauseAll, fight.mHoldBattleLogic));
        screen.mUINPCDlg!.OnClose();
        Seconds(0.6f);
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
    }

    [Fact]
    public void A_dialog_that_follows_a_closed_one_leaves_no_hold_behind()
    {
        // No frame passes between hiding the first dialog and opening the second, so the first has
        // no time to finish its closing before the next one claims the fight.
        Hold("a dialog", pause: 1);
        screen.HideAllForms();
        Hold("a dialog", pause: 1)();
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
    }

    [Theory]
    [InlineData("closed")]
    [InlineData("destroyed")]
    [InlineData("stopped")]
    [InlineData("restarted")]
    [InlineData("restarted by itself")]
    public void A_dialog_or_entrance_that_is_cut_off_no_longer_holds_the_fight(string how)
    {
        // The dialog is cut off with a pause, so both flags are at stake; the entrance only holds.
        // The two restarts differ in where they come from: outside through the container, or the
        // trigger's own first instruction while it is executing.
        switch (how)
        {
            case "closed":
                Hold("a dialog", pause: 1);
                screen.HideAllForms();
                break;
            case "destroyed":
                Hold("a dialog", pause: 1);
                Engine.Destroy(screen.mUINPCDlg!.Node);
                break;
            case "stopped":
                Entrance().DisableTrigger(true);
                break;
            case "restarted by itself":
                Entrance("fight.mGameScene.mBC:FindTrigger('entrance'):ChangeStatus(1)");
                break;
            default:
                Entrance();
                logic.Get<BLLContainer>()!.TriggerChangeStatus("entrance", (int)eBLLTriggerStatus.listen);
                break;
        }
        Seconds(0.1f);
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
    }
}
