/*
 * Checks the battle screen: tips, dialogs, boss warnings, forms and auto battle, and above all how
 * these hold the fight and release it. A dialog or warning sets mHoldBattleLogic, and a dialog may
 * also set bPauseAll; when it ends, after some time, the hold is lifted and its scene event is
 * raised. Tests register a trigger with Await, open something, let time pass with Seconds and
 * compare the flags with bTriggered. Checks just before and just after an expected moment pin down
 * how long each effect lasts.
 */
namespace Orvel.Tests;

/// <summary>The screen of a fight as the fight and its scripts use it.</summary>
public sealed class BattleViewTests : HudStage
{
    /// <summary>
    /// The index is the number of the tip in the cases below, 0 meaning none; the texts are the
    /// names of fields that are reached by reflection.
    /// </summary>
    static readonly string[] tips =
    [
        "",
        "antTipDodge",
        "antTipDodgePerf",
        "antTipCounter",
        "antTipHitFly",
        "antTipBkBati",
        "antTipStun",
    ];

    /// <summary>
    /// Registers the lines as dialog 5 and opens it with an end event 40 with the parameter 2, the
    /// one that Await(40, 2) listens for.
    /// </summary>
    UINPCDialog Dialog(params NPCDialogChainScriptLine[] lines)
    {
        SupplyDialog();
        NPCDialogConf.Instance.mapDCS[5] = new() { idx = 5 };
        NPCDialogConf.Instance.mapDCS[5].lstNode.AddRange(lines);
        var form = screen.InvokeUINPCDlg(5, "Always=1i;SceneEvent=40i;SceneEventParam=2i");
        return Assert.IsType<UINPCDialog>(form);
    }

    /// <summary>
    /// The type 2 wins over the state text and gives tip 3. With the type 1 the text decides: tip 6
    /// if there is one, else tip 4.
    /// </summary>
    [Theory]
    [InlineData(0, 2, "Smash", 0)]
    [InlineData(5, 2, "Smash", 3)]
    [InlineData(5, 1, "Smash", 6)]
    [InlineData(5, 1, "", 4)]
    [InlineData(5, 0, "", 0)]
    public void A_tip_tells_what_was_special_about_a_hit(float damage, int modify, string ustate, int tip)
    {
        var hero = Steered();
        screen.mSelfActTip = Part<UIBattleSelfActTip>();
        foreach (string field in tips[1..])
            typeof(UIBattleSelfActTip)
                .GetField(field)!
                .SetValue(screen.mSelfActTip, Sign(screen.mSelfActTip.Node, "Start"));
        screen.ShowHitResult(
            new()
            {
                plAttacker = hero,
                plTarget = Enemy(11, 100),
                fDamage = damage,
                eDamageModifyType = modify,
                sUstateTip = ustate,
            }
        );
        // A number without a sign of its own must leave all signs off.
        if (damage > 0 && tip == 0)
            screen.mSelfActTip.ShowTip(9);
        var shown = tips[1..]
            .Where(field =>
                damage > 0
                && ((Animator)typeof(UIBattleSelfActTip).GetField(field)!.GetValue(screen.mSelfActTip)!).Node.Active
            )
            .ToList();
        Assert.Equal(tip == 0 ? [] : [tips[tip]], shown);
    }

    [Fact]
    public void A_dialog_stops_the_fight_and_its_end_lets_it_go_on()
    {
        var ended = Await(40, 2);
        var form = Dialog();
        Assert.Equal((true, true), (fight.bPauseAll, fight.mHoldBattleLogic));
        Assert.True(screen.IsNPCDialogActive());
        Assert.Same(form, screen.GetActiveForm());
        form.OnClose();
        // The dialog counts as inactive at once, but hold, pause and event wait until its end has
        // played, between 0.4 and 0.6 s.
        Seconds(0.4f);
        Assert.Equal((true, true), (fight.bPauseAll, fight.mHoldBattleLogic));
        Assert.False(screen.IsNPCDialogActive());
        Assert.False(ended.bTriggered);
        Seconds(0.2f);
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
        Assert.True(ended.bTriggered);

        // A dialog that does not pause the fight still holds its characters. When it ends, the event of the dialog
        // before it does not come again.
        var second = Await(40, 2);
        // The form that closed itself is kept and used again. These options name no event, so the
        // one from the dialog before must not be left over.
        Assert.Same(form, screen.InvokeUINPCDlg(5, "Always=1i;Pause=0i"));
        Assert.Equal((false, true), (fight.bPauseAll, fight.mHoldBattleLogic));
        // Closing through the screen does not keep the form: the reference becomes null, the next
        // dialog gets a new one, and the old one is destroyed.
        screen.CloseNPCDialog();
        Seconds(0.6f);
        Assert.Equal((false, false), (fight.bPauseAll, fight.mHoldBattleLogic));
        Assert.False(second.bTriggered);
        Assert.Null(screen.mUINPCDlg);
        Assert.NotSame(form, screen.InvokeUINPCDlg(5, "Always=1i"));
        Seconds(1);
        Assert.False(form.IsAlive());
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 1)]
    [InlineData(false, 0)]
    [InlineData(false, 2)]
    public void A_dialog_that_follows_at_once_keeps_the_hold_and_each_has_its_own_event(bool byScript, int pause)
    {
        var first = Await(40, 2);
        var second = Await(42);
        NPCDialogConf.Instance.mapDCS[6] = new()
        {
            idx = 6,
            lstNode =
            {
                new() { op = "Wait", tm = 9 },
            },
        };
        var form = Dialog();
        if (byScript)
            screen.CloseNPCDialog();
        else
            form.OnClose();
        // The second dialog begins while the first is still ending. The end of the first must
        // raise its own event, but must not lift the hold that now belongs to the second.
        var next = screen.InvokeUINPCDlg(6, $"Always=1i;SceneEvent=42i;Pause={pause}i")!;
        Seconds(0.8f);
        Assert.Equal((pause == 1, true), (fight.bPauseAll, fight.mHoldBattleLogic));
        Assert.Equal((pause != 1, false), (first.bTriggered, second.bTriggered)); // no trigger listens during a pause

        next.OnClose();
        Seconds(0.8f);
        // The event of the first dialog is not lost during a pause; it arrives at the latest when
        // the second dialog has ended.
        Assert.Equal((false, true, true), (fight.mHoldBattleLogic, first.bTriggered, second.bTriggered));
    }

    [Fact]
    public void A_dialog_that_is_asked_for_while_another_one_plays_is_skipped()
    {
        var first = Await(40, 2);
        var second = Await(42);
        var form = Dialog();
        form.OnClose();
        Seconds(1.6f);
        for (int time = 0; time < 2; time++) // the second time, the form that was kept is shown again
        {
            screen.InvokeUINPCDlg(5, "Always=1i;Pause=0i;SceneEvent=40i;SceneEventParam=2i");
            // The dialog that is turned away returns nothing, yet its event 42 is raised at once,
            // so whatever waits for it can go on. The one that plays is not disturbed.
            Assert.Null(Lua("return Battle.UI:InvokeUINPCDlg(5, 'Always=1;SceneEvent=42')"));
            Seconds(0.1f);
            Assert.Equal((false, true), (fight.bPauseAll, second.bTriggered));
            form.OnClose();
            Seconds(1.6f);
            Assert.Equal((false, false, true), (fight.bPauseAll, fight.mHoldBattleLogic, first.bTriggered));
        }
    }

    /// <summary>A trigger that tells this dialog in the next frame.</summary>
    BLLTrigger Tells(int dialog, int pause)
    {
        // The long wait keeps the dialog open until the test closes it. The test has to call
        // SupplyDialog before, as this method only registers the lines.
        NPCDialogConf.Instance.mapDCS[dialog] = new()
        {
            idx = dialog,
            lstNode =
            {
                new() { op = "Wait", tm = 99 },
            },
        };
        var trigger = new Node($"story {dialog}").Add<BLLTrigger>();
        trigger.eTriggerType = eBLLTriggerType.always;
        trigger.Node.Add<BLLInstructionComp>().lstInstruction =
        [
            new() { eType = eBLLInstructionType.npcdlg, arParams = [$"{dialog}", "", $"Always=1;Pause={pause}"] },
        ];
        // The container is made for the first trigger only, so that several triggers run in one
        // stage, in the order of these calls.
        fight.mGameScene!.mBC ??= new Node("logic").Add<BLLContainer>();
        fight.mGameScene.mBC._AddRefTrigger(trigger);
        return trigger;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Stories_that_the_stage_begins_in_one_frame_are_told_one_after_the_other(int pause)
    {
        SupplyDialog();
        int[] dialogs = [5, 6, 7];
        BLLTrigger[] triggers = [.. dialogs.Select(dialog => Tells(dialog, pause))];
        foreach (int dialog in dialogs)
        {
            // This time covers the end of the dialog before and the start of the next one, which
            // has waited in its trigger.
            Seconds(0.8f);
            Assert.Equal(
                (true, dialog, true),
                (screen.IsNPCDialogActive(), screen.mUINPCDlg!.mFps!.GetI("idx", 0), fight.mHoldBattleLogic)
            );
            screen.mUINPCDlg.OnClose();
        }
        Seconds(0.8f);
        Assert.All(triggers, trigger => Assert.Equal(eBLLTriggerStatus.ended, trigger.eStatus));
        Assert.Equal((false, false, false), (screen.IsNPCDialogActive(), fight.bPauseAll, fight.mHoldBattleLogic));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_stage_goes_on_after_a_story_although_the_next_one_begins_at_once(int pause)
    {
        SupplyDialog();
        BLLTrigger later = Tells(6, pause); // its instructions run first in each frame
        // Puts the trigger to sleep until _ForceExecute wakes it, while the first dialog is still
        // open.
        later.ChangeStatus((int)eBLLTriggerStatus.none);
        BLLTrigger first = Tells(5, pause);
        Seconds(0.5f);
        later._ForceExecute();
        Seconds(0.5f);
        // In the frame in which the first dialog ends, the later trigger takes the screen before
        // the first one looks. The first must still see that its own dialog is over, or it would
        // stay in execute.
        screen.mUINPCDlg!.OnClose();
        Seconds(0.8f);
        Assert.Equal(
            (true, 6, eBLLTriggerStatus.ended, eBLLTriggerStatus.execute),
            (screen.IsNPCDialogActive(), screen.mUINPCDlg.mFps!.GetI("idx", 0), first.eStatus, later.eStatus)
        );
    }

    [Theory]
    [InlineData("Battle.Cur:SetLevelFail()", false)]
    [InlineData("Battle.Cur:TriggerLevelPass()", true)]
    public void After_a_defeat_the_stage_tells_no_story(string end, bool isTold)
    {
        SupplyDialog();
        Lua(end);
        BLLTrigger trigger = Tells(5, pause: 1);
        Seconds(0.5f);
        // After a defeat the trigger stays in execute without a dialog.
        Assert.Equal((isTold, eBLLTriggerStatus.execute), (screen.IsNPCDialogActive(), trigger.eStatus));
    }

    [Fact]
    public void A_skipped_dialog_leaves_the_music_of_the_stage_as_it_is()
    {
        foreach (string piece in new[] { "market", "kiln" })
            LocalFileUtils.CacheFileLocal($"/music/music{piece}.bytes", Zip(($"{piece}.wav", HeardTests.Wave(1))));
        ClientSettings.bMusicOn = true;
        var player = new Node("PubAudioPlayer").Add<GameAudioPlayer>();
        player.PlayMusic("market", false);
        UINPCDialog form = Dialog(new() { op = "Wait" }, new() { op = "Music", sParam = "kiln" });
        // The form is closed while its first line still waits, so the line with the music has not
        // run and must not be made up for.
        form.OnClose();
        Assert.Equal(("market", false), (player.GetCurMusicName(), form.bHasChangedMusic));
    }

    /// <summary>
    /// Three ways to get no dialog: an unknown number, no template for the form, and options
    /// without Always when it is not the first time. In each case the result is null, but the event
    /// is raised and nothing stays held.
    /// </summary>
    [Theory]
    [InlineData("Always=1i;SceneEvent=40i", 9, true)] // no such dialog
    [InlineData("Always=1i;SceneEvent=40i", 5, false)] // no screen to play it
    [InlineData("SceneEvent=40i", 5, true)] // not the first time here
    public void A_stage_never_waits_for_a_dialog_that_does_not_come(string options, int dialog, bool hasScreen)
    {
        if (hasScreen)
            UiStage.Template(
                "UINPCDialog",
                """{ "name": "UINPCDialog", "components": [ { "type": "UINPCDialog" } ] }"""
            );
        NPCDialogConf.Instance.mapDCS[5] = new() { idx = 5 };
        var ended = Await(40);
        Assert.Null(screen.InvokeUINPCDlg(dialog, options));
        Seconds(0.2f);
        Assert.Equal((true, false), (ended.bTriggered, fight.mHoldBattleLogic));
    }

    [Fact]
    public void A_character_says_one_of_its_lines_by_their_weights()
    {
        var speaker = Steered();
        var board = Part<PlayerInfoBoard>();
        board.ltxtDlg = Part<UITextLocalize>();
        speaker.mInfoBoard = board;
        var group = NPCDialogConf.Instance.mapBattleDlgs[3] = new();
        // A line with the weight 0 cannot be drawn, so the outcome is certain although the choice
        // is random.
        group.lstNode.AddRange([
            new()
            {
                prob = 0,
                text = "never",
                texttime = 1,
            },
            new()
            {
                prob = 1,
                text = "always",
                texttime = 1,
                bgtype = 1,
            },
        ]);
        screen.ShowPlayerDialog(speaker, 3);
        // There is no group 4, so the text from the call before must stay.
        screen.ShowPlayerDialog(speaker, 4);
        Assert.Equal("always", board.ltxtDlg.Text);
    }

    [Fact]
    public void An_open_form_hides_the_main_controls_and_takes_the_back_key()
    {
        var controls = Part<Image>().Node;
        screen.lstFormToggleWidgets.Add(controls);
        var form = UiStage.Make<UIForm>("Menu", screen.trAnchorForm!);
        screen.ShowForm(form, 0, null);
        // While the form is open the key does not reach the exit button; after HideForm it does.
        screen.OnKeyBack();
        Assert.Equal((false, ""), (controls.Active, UiStage.Told()));
        screen.HideForm(form);
        screen.OnKeyBack();
        Assert.Equal((true, "OnBtnExitBattle"), (controls.Active, UiStage.Told()));
        // Controls that were switched off on purpose must not come back when a form closes.
        screen.SetShowMainCtrls(false);
        screen.ShowForm(form, 0, null);
        screen.HideForm(form);
        Assert.False(controls.Active);
    }

    [Fact]
    public void The_button_for_auto_battle_shows_a_sign_while_it_is_on()
    {
        screen.goAutoBattleTip = Part<Image>().Node;
        screen.OnBtnAutoBattle();
        Assert.Equal((true, true), (screen.goAutoBattleTip.Active, screen.mPveAISwitcher.bOpenOnUI));
        screen.OnBtnAutoBattle();
        Assert.Equal((false, false), (screen.goAutoBattleTip.Active, screen.mPveAISwitcher.bOpenOnUI));
    }

    [Fact]
    public void Auto_battle_waits_for_the_last_button_and_leaves_another_AI_alone()
    {
        var hero = Steered((ePlayerSkillChain.attack, [new()]));
        screen.mUISkill = Authored<UIBattleSkill>(panel =>
            panel.btnAttack = UiStage.Make<UIBattleSkillBtn>("Attack", panel.Node)
        );
        screen.OnSelfPlayerSet();
        UiStage.LuaClass("PVEAI", "Start");
        screen.SetAutoBattleEnable(true);
        screen.mUISkill.btnAttack!.bCurPressed = true;
        // A pressed button keeps the AI from starting for as long as it is held. After the release
        // it starts between 0.15 and 0.25 s later, and a new press ends it within 0.05 s.
        Seconds(1);
        Assert.Equal("", hero.GetAIName());
        screen.mUISkill.btnAttack.bCurPressed = false;
        Seconds(0.15f);
        Assert.Equal("", hero.GetAIName());
        Seconds(0.1f);
        Assert.Equal("s/PVEAI", hero.GetAIName());
        screen.mUISkill.btnAttack.bCurPressed = true;
        Seconds(0.05f);
        Assert.Equal("", hero.GetAIName());

        // Switching auto battle off ends only its own AI, so the name that is read right after
        // must still be there 0.1 s later.
        hero.StartAI("other");
        screen.SetAutoBattleEnable(false);
        string others = hero.GetAIName();
        Seconds(0.1f);
        Assert.Equal(others, hero.GetAIName());
    }

    [Fact]
    public void Auto_battle_waits_while_another_ai_leads_and_begins_anew_after_a_revival()
    {
        var hero = Steered();
        UiStage.LuaClass("PVEAI", "Start");
        UiStage.LuaClass("Scene", "Start");
        screen.SetAutoBattleEnable(true);
        for (int time = 0; time < 2; time++)
        {
            Seconds(0.3f);
            Assert.Equal("s/PVEAI", hero.GetAIName());
            // Another AI takes the lead and auto battle must not replace it. Clearing it with an
            // empty name lets auto battle start again, which the second round checks.
            hero.StartAI("s/Scene");
            Seconds(0.5f);
            Assert.Equal("s/Scene", hero.GetAIName());
            hero.StartAI("");
        }

        Seconds(0.3f);
        hero.SetHP(0);
        hero.OnHPZero(bNotify: false);
        // Auto battle is still on, but a dead hero gets no AI. After the revival bAIInitOK shows
        // that a newly started one is running.
        Seconds(0.5f);
        Assert.Equal("", hero.GetAIName());
        hero.SetHP(50);
        hero.ReliveByBattle();
        Seconds(0.3f);
        Assert.Equal(("s/PVEAI", true), (hero.GetAIName(), hero.mAI!.bAIInitOK));
    }

    [Fact]
    public void Nobody_moves_while_a_boss_is_shown_right_after_a_dialog()
    {
        SupplyBossWarning();
        var form = Dialog();
        for (int time = 0; time < 2; time++)
        {
            form.OnClose();
            // The dialog would lift its hold about 0.5 s after closing, which falls into the
            // warning. The hold has to last until the warning ends after about 7 s.
            Seconds(0.2f);
            screen.ShowBossDetailUI("idx=281i");
            Seconds(6.9f);
            Assert.Equal((false, true), (fight.bPauseAll, fight.mHoldBattleLogic));
            Seconds(0.2f);
            Assert.False(fight.mHoldBattleLogic);
            screen.InvokeUINPCDlg(5, "Always=1i;Pause=0i");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Boss_warnings_that_follow_each_other_leave_the_fight_as_it_was(bool held)
    {
        UiStage.Template(
            "UIBossAppear",
            """{ "name": "UIBossAppear", "components": [ { "type": "UIBattleBossWarn", "rimBoss": "@Face" } ], "nodes": [ { "name": "Face", "components": [ { "type": "RawImage" } ] } ] }"""
        );
        var (first, second) = (Await(41), Await(42));
        // The state before the first warning is what has to come back. If the second warning
        // stored the hold that the first one had set, the fight would stay held.
        fight.SetHoldLogicForPlayers(held);
        screen.ShowBossDetailUI("idx=281i;Event=41i");
        var view = screen.mUIBossWarn!;
        Seconds(3);
        // The same view is used again and its 7 s begin anew, so the fight is released about 10 s
        // after the first call. The old picture is hidden at once.
        screen.ShowBossDetailUI("idx=282i;Event=42i");
        Assert.Equal((view, true, false), (screen.mUIBossWarn, fight.mHoldBattleLogic, view.rimBoss!.Active));
        Seconds(6.9f);
        Assert.Equal((true, true, false), (fight.mHoldBattleLogic, first.bTriggered, second.bTriggered));
        Seconds(0.2f);
        Assert.Equal((held, true), (fight.mHoldBattleLogic, second.bTriggered));
        Assert.Null(screen.mUIBossWarn);
    }

    [Fact]
    public void The_callback_of_a_boss_warning_can_show_the_next_boss()
    {
        SupplyBossWarning();
        var told = Await(42);
        screen.ShowBossDetailUI("idx=281i");
        // The callback runs at the end of the first warning, so two warnings of about 7 s follow
        // each other: at 13.9 s the fight is still held, at 14.2 s it is free.
        screen.mUIBossWarn!.mCallBack = _ => screen.ShowBossDetailUI("idx=282i;Event=42i");
        Seconds(13.9f);
        Assert.Equal((true, false), (fight.mHoldBattleLogic, told.bTriggered));
        Seconds(0.3f);
        Assert.Equal((false, true), (fight.mHoldBattleLogic, told.bTriggered));
    }

    /// <summary>
    /// Hiding the warning or the screen counts as its end and raises the event, even if the warning
    /// was asked for while the screen was hidden. Leaving the stage gives the controls back without
    /// the event.
    /// </summary>
    [Theory]
    [InlineData("the warning is hidden", true)]
    [InlineData("the screen is hidden", true)]
    [InlineData("it is asked for while the screen is hidden", true)]
    [InlineData("the stage is left", false)]
    public void A_boss_warning_that_is_cut_short_gives_the_controls_back(string how, bool raisesItsEvent)
    {
        SupplyBossWarning();
        screen.mUISkill = Part<UIBattleSkill>();
        var told = Await(41);
        if (how == "it is asked for while the screen is hidden")
            screen.Node.Active = false;
        screen.ShowBossDetailUI("idx=281i;Event=41i");
        Assert.False(screen.mUISkill.IsLive);
        if (how == "the warning is hidden")
            screen.mUIBossWarn!.Node.Active = false;
        else if (how == "the stage is left")
            screen.HideBossWarning();
        // The screen is switched off and on in all cases, so the controls must be live after it is
        // shown again.
        screen.Node.Active = false;
        screen.Node.Active = true;
        Seconds(0.2f);
        Assert.Equal((false, true), (fight.mHoldBattleLogic, screen.mUISkill.IsLive));
        Assert.Equal((null, raisesItsEvent), (screen.mUIBossWarn, told.bTriggered));
    }

    [Theory]
    [InlineData("")]
    [InlineData(NpcType.Lobby)]
    [InlineData(NpcType.Boss)]
    [InlineData("keeper of the kiln")]
    public void The_boss_warning_shows_a_title_of_words_and_else_the_name(string title)
    {
        FillConfig(("RoleNPC", $"h\n281\t\t0\tClay\t{title}"));
        var view = Authored<UIBattleBossWarn>(view => view.ltxtBossDesc = Part<UITextLocalize>());
        view.AssignTexture(281);
        // A title of a single character is a type code and not words, so the name "Clay" is shown
        // for it, as for an empty title.
        Assert.Equal(title.Length > 1 ? title : "Clay", view.ltxtBossDesc!.Text);
    }

    /// <summary>
    /// Without boss music the piece that already plays goes on.
    /// </summary>
    [Theory]
    [InlineData("kiln", "kiln")]
    [InlineData("", "market")]
    public void The_boss_warning_plays_the_boss_music_of_the_stage_if_it_has_one(string bossMusic, string heard)
    {
        foreach (string piece in new[] { "market", "kiln" })
            LocalFileUtils.CacheFileLocal($"/music/music{piece}.bytes", Zip(($"{piece}.wav", HeardTests.Wave(1))));
        ClientSettings.bMusicOn = true;
        var player = new Node("PubAudioPlayer").Add<GameAudioPlayer>();
        player.PlayMusic("market", false);
        fight.SceneConf!.MusicBoss = bossMusic;
        Lua("Battle.UI:ShowBossWarning(0, nil)");
        Assert.Equal(heard, player.GetCurMusicName());
    }

    [Fact]
    public void Scripts_open_a_form_of_their_own_and_show_how_far_the_stage_has_come()
    {
        UiStage.Template(
            "UILever",
            """{ "name": "UILever", "rect": {}, "components": [ { "type": "UILuaNode", "sClassName": "LeverLua" } ] }"""
        );
        screen.mSceneProg = Part<UIBattleSceneProg>();
        screen.mSceneProg.fsProg = Part<Image>();
        // The class only needs a table with new and an OnShow that receives the parsed options.
        // The number comes back as 3L because Lua integers arrive as long.
        Lua(
            """
            LeverLua = {new = function() return {mt = {OnShow = function(self, options) pulls = options:GetI("Pulls", 0) end}} end}
            lever = Battle.UI:ShowUIBattleOperation("", "UILever", "Pulls=3")
            Battle.UI:ShowSceneProg("gate", 0.25)
            """
        );
        Assert.Equal((3L, screen.trAnchorFormModal), (Lua("return pulls"), ((Node)Lua("return lever")!).Parent));
        Assert.Equal(0.25f, screen.mSceneProg.fsProg.Amount);
    }

    [Fact]
    public void The_stage_hears_of_the_first_action_of_the_hero()
    {
        var hero = Steered();
        var moved = Await(43);
        var wait = Part<UIBattleStartWait>();
        wait.Init(43);
        // Standing is not an action, so the sign stays and the event does not come until
        // SetAction.
        hero.mStateMgr!.SetStateByType((int)ePlayerState.stand);
        Frames(2);
        Assert.Equal((true, false), (wait.Node.Active, moved.bTriggered));
        hero.SetAction(200, 1);
        Seconds(0.2f);
        Assert.Equal((false, true), (wait.Node.Active, moved.bTriggered));
    }

    [Fact]
    public void The_ring_of_a_called_helper_empties_with_the_time_of_the_fight()
    {
        Steered();
        var ring = Part<UIBattleSummonEffectBtn>();
        ring.imProg = Part<Image>();
        ring.ShowTime(null, 2);
        Seconds(1);
        Assert.Equal(0.5f, ring.imProg.Amount, 1);
        // A pause longer than the whole 2 s must not use up any of them: 1 s before it and 1.2 s
        // after it empty the ring.
        fight.SetPauseAll(true);
        Seconds(5);
        Assert.True(ring.Node.Active);
        fight.SetPauseAll(false);
        Seconds(1.2f);
        Assert.False(ring.Node.Active);
    }
}
