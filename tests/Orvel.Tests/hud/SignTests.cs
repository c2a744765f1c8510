/*
 * Tests the parts of the battle screen that announce or point at something: banners, cut-ins,
 * goals, queued messages, the direction arrow, drop icons, ally bars and item cards. A test builds
 * its panel with Authored or Part from HudStage and, where the screen or the fight has to find it,
 * hangs it there. It then runs time with Seconds or Frames and reads nodes and texts. Many waits
 * lie just before or just after a duration of the panel, so changing a default time there can fail
 * a test here.
 */
namespace Orvel.Tests;

/// <summary>Banners, goals, and what points at things in the world.</summary>
public sealed class SignTests : HudStage
{
    /// <summary>
    /// Has to be hung on the screen, because ShowStartEffect is called there and reaches the
    /// banners through mUIBattleEff. The combo sign has a state for a count, here "1" and "2".
    /// </summary>
    UIBattleEffect Banners() =>
        screen.mUIBattleEff = Authored<UIBattleEffect>(banners =>
            (banners.antStart, banners.antClear, banners.antComboKill, banners.ltxtStageNum) = (
                Sign(banners.Node, "Show"),
                Sign(banners.Node, "Show"),
                Sign(banners.Node, "1", "2"),
                Part<UITextLocalize>()
            )
        );

    [Fact]
    public void The_banner_of_the_start_shows_the_stage_and_goes_after_its_time_unless_it_is_stopped()
    {
        fight.SceneConf!.Sn = 3;
        var banners = Banners();
        screen.ShowStartEffect();
        Assert.Equal((true, "第3关"), (banners.antStart!.Node.Active, banners.ltxtStageNum!.Text));
        Seconds(1);
        // Switching off the sign itself, not its node, stops its time. It has run for 1 second,
        // the next 2 do not count, and 1.1 more after it is on again make 2.1, which is past its
        // end.
        banners.antStart.Active = false;
        Seconds(2);
        Assert.True(banners.antStart.Node.Active);
        banners.antStart.Active = true;
        Seconds(1.1f);
        Assert.False(banners.antStart.Node.Active);
    }

    [Fact]
    public void The_banner_of_a_combo_kill_goes_and_leaves_the_one_before_it_on_the_screen()
    {
        var banners = Banners();
        screen.ShowStartEffect();
        Seconds(1);
        banners.ShowComboKill(2);
        Seconds(1.5f);
        // The start banner is now 2.5 seconds old and would have gone by 2.1 if left alone, as the
        // test above shows. The combo kill took over the countdown, so the older banner stays.
        Assert.True(banners.antStart!.Node.Active);
        Assert.False(banners.antComboKill!.Node.Active);
        Assert.Equal("2", banners.antComboKill.State);
    }

    [Theory]
    [InlineData("Ultra")]
    [InlineData("Summon")]
    public void Each_of_two_cut_ins_of_a_kind_has_its_full_time(string kind)
    {
        var cutIns = Authored<UIBattleSkillEffect>(cutIns =>
            (cutIns.antUltra, cutIns.antSummon) = (Sign(cutIns.Node, "Play"), Sign(cutIns.Node, "Play"))
        );
        (bool, bool) Shown() => (cutIns.antUltra!.Node.Active, cutIns.antSummon!.Node.Active);
        cutIns.Play("Ultra", 105);
        cutIns.Play("Summon", 105);
        Seconds(0.6f);
        // The kind that is played again starts its time anew at 0.6 seconds, while the other runs
        // on. At 1.2 the first is still up and the other is gone; at 1.7 both are gone. One clock
        // for the two would hide them together.
        cutIns.Play(kind, 106);
        Seconds(0.6f);
        Assert.Equal((kind == "Ultra", kind == "Summon"), Shown());
        Seconds(0.5f);
        Assert.Equal((false, false), Shown());
    }

    UIBattleGoal Goal() =>
        Authored<UIBattleGoal>(goal =>
        {
            (goal.ltxtTime, goal.ltxtRemainNPC, goal.plProg1, goal.plProg2) = (
                Part<UITextLocalize>(),
                Part<UITextLocalize>(),
                new Node("1", goal.Node),
                new Node("2", goal.Node)
            );
            (goal.ltxtProg1, goal.ltxtProgV2) = (Part<UITextLocalize>(), Part<UITextLocalize>());
        });

    [Fact]
    public void The_goal_panel_shows_the_time_and_how_many_enemies_are_left()
    {
        var goal = Goal();
        string At(float seconds)
        {
            goal.ShowBattleTime(seconds);
            return goal.ltxtTime!.Text;
        }
        // Seconds are cut, not rounded, so 59.9 gives 00:59. A negative time counts as zero, and
        // minutes run on past 59 without hours: 3725 is 62 times 60 plus 5.
        Assert.Equal(["00:59", "01:00", "00:00", "62:05"], [At(59.9f), At(60), At(-5), At(3725)]);
        // 2 enemies less 3 dead would be -1, and the panel must show 0. It refreshes by itself as
        // time runs, hence the wait.
        fight.nNPCCount_Cached = 2;
        fight.mStatistics!.nEnemyDieCount = 3;
        Seconds(1.1f);
        Assert.Equal("0", goal.ltxtRemainNPC!.Text);
    }

    [Fact]
    public void Scripts_choose_which_of_the_two_lines_of_the_goal_panel_they_write()
    {
        var goal = Goal();
        // Kind 3 switches on the first line, with its text in ltxtProg1 and its value in
        // ltxtProgV2.
        goal.ShowProgress(3, "d", "4");
        Assert.Equal((true, false, "d"), (goal.plProg1!.Active, goal.plProg2!.Active, goal.ltxtProg1!.Text));
        // Kind 2 switches on the second line and replaces the text with "c", but its "3" does not
        // go to ltxtProgV2, which keeps the "4". Kind 9 leaves all the checked fields as they are.
        goal.ShowProgress(2, "c", "3");
        goal.ShowProgress(9, "x", "x");
        Assert.Equal((true, "c", "4"), (goal.plProg2.Active, goal.ltxtProg1.Text, goal.ltxtProgV2!.Text));
    }

    /// <summary>
    /// #REQ# becomes 3 and #STAT# becomes 5. In state 0 the required number has a colour of its own
    /// inside the colour of the line; in state 1 the inner tag is left out.
    /// </summary>
    [Theory]
    [InlineData(0, "<color=#373634>释放<color=#CE2200>3</color>次5</color>")]
    [InlineData(1, "<color=#373634>释放3次5</color>")]
    public void A_goal_has_its_number_in_a_colour_until_it_is_met(int state, string text)
    {
        var line = Part<UIBattleObjectiveLine>();
        line.ltxtObj = Part<UITextLocalize>();
        line.ShowObjectiveDetail("释放#REQ#次#STAT#", "3", "5", state);
        Assert.Equal(text, line.ltxtObj.Text);
    }

    [Fact]
    public void Messages_of_progress_wait_for_their_turn()
    {
        var tips = screen.mProcessTipText = Authored<UIBattleProcessTipText>(tips =>
            (tips.pl, tips.ltxt, tips.ltxt2, tips.ant, tips.fDuration) = (
                new Node("Panel", tips.Node),
                Part<UITextLocalize>(),
                Part<UITextLocalize>(),
                Sign(tips.Node, "Doing", "Warning"),
                1
            )
        );
        Frames(1);
        Assert.False(tips.pl!.Active);
        // The last argument chooses the word before the brackets: 1 and 3 have one, while 7 leaves
        // the whole second text empty.
        tips.ShowText("a", "10/10", 1);
        tips.ShowText("b", "x", 3);
        tips.ShowText("c", "x", 7);
        Assert.True(tips.pl.Active);
        Assert.Equal(("a", "进行中【10/10】"), (tips.ltxt!.Text, tips.ltxt2!.Text));
        Assert.Equal("Doing", tips.ant!.State);
        // The first message stays for about 3 seconds although fDuration is 1. The two after it
        // get 1 second each, and the panel closes once no message is waiting.
        Seconds(2.9f);
        Assert.Equal("a", tips.ltxt.Text);
        Seconds(0.2f);
        Assert.Equal(("b", "注意【x】", "Warning"), (tips.ltxt.Text, tips.ltxt2.Text, tips.ant.State));
        Seconds(1);
        Assert.Equal(("c", ""), (tips.ltxt.Text, tips.ltxt2.Text));
        Seconds(1);
        Assert.False(tips.pl.Active);
    }

    [Fact]
    public void Messages_of_progress_have_the_brackets_of_the_language()
    {
        // A tab-separated table with a heading row. Its entry is the pattern with {0}, not a
        // finished text, so one row serves any number.
        DirectTranslationMgr.LoadFile(new("Texts", "from\tto\n【{0}】\t[{0}]"u8.ToArray()));
        var tips = Part<UIBattleProcessTipText>();
        tips.ltxt2 = Part<UITextLocalize>();
        // Kind 2 has brackets but no word before them, so the translated pattern is the whole
        // text.
        tips.ShowText("a", "6/6", 2);
        Assert.Equal("[6/6]", tips.ltxt2.Text);
    }

    [Fact]
    public void A_side_goal_that_is_reached_shows_its_bare_number()
    {
        // Called for its effect: the goal below is about the health of a hero, so the fight needs
        // one.
        Steered();
        var tips = screen.mProcessTipText = Part<UIBattleProcessTipText>();
        tips.ltxt = Part<UITextLocalize>();
        // The goal holds 8000, and the text shows it divided by 100, without a percent sign.
        fight.mMinorObjMgr.AddObjective(BattleStar.Instance.GetStatus("HPAbove", "8000", true, true), 100, null);
        fight.mMinorObjMgr.DoUpdate(1);
        Assert.Equal("生命值不低于80", tips.ltxt.Text);
    }

    [Fact]
    public void The_arrow_points_to_the_next_enemies_when_none_is_near()
    {
        Steered();
        var arrow = Authored<UIBattleDirIndicator>(arrow => arrow.trPos = new Node("Arrow", arrow.Node));
        var enemy = Enemy(11, 100, new(5, 0, 0));
        // An enemy 5 away is near enough to need no arrow, even after 3 seconds.
        Seconds(3);
        Assert.False(arrow.trPos!.Active);
        enemy.SetPos(new(10, 0, 0));
        // At a distance of 10 the arrow is due, but with a delay: it is still hidden after 1.5
        // seconds and there after 2.5.
        Seconds(1.5f);
        Assert.False(arrow.trPos.Active);
        Seconds(1);
        // The middle of the right edge: the rectangle is 100 wide.
        Assert.Equal(
            (true, 50, 0),
            (arrow.trPos.Active, MathF.Round(arrow.trPos.LocalPosition.X), MathF.Round(arrow.trPos.LocalPosition.Y))
        );

        // An enemy 500 away gets no arrow, although it is alive. That leaves the arrow free for
        // the spawn process, whose place on the left gives -50.
        enemy.SetPos(new(500, 0, 0));
        Seconds(0.7f);
        Assert.False(arrow.trPos.Active);
        fight.RegNPCSpawnProcess(new Spawn());
        Seconds(3);
        Assert.Equal((true, -50), (arrow.trPos.Active, MathF.Round(arrow.trPos.LocalPosition.X)));

        // The next enemies come only when the hero enters the zone ahead, so the arrow points there.
        var ahead = new Node("ahead") { Position = new(20, 0, 0) }.Add<SceneTriggerZone>();
        fight.mGameScene!.lstSceneZone.Add(ahead);
        var wave = Await(0);
        // The wave finds its zone by name, so sParams has to equal the name of the node. The zone
        // lies to the right and goes before the spawn process on the left.
        wave.eTriggerType = eBLLTriggerType.enter_trigger_section;
        wave.sParams = "ahead";
        Seconds(1);
        Assert.Equal(50, MathF.Round(arrow.trPos.LocalPosition.X));
        // With its zone switched off the wave gives no direction, and the arrow falls back to the
        // spawn process.
        ahead.Node.Active = false;
        Seconds(1);
        Assert.Equal(-50, MathF.Round(arrow.trPos.LocalPosition.X));
    }

    /// <summary>
    /// One enemy still waits in the queue here, and its place at X -30 is what sends the arrow to
    /// the left edge.
    /// </summary>
    sealed class Spawn : IBattleNPCSpawnProcess
    {
        public int GetGroup() => 1;

        public int GetQueueCount() => 1;

        public Vector3 GetPos() => new(-30, 0, 0);
    }

    [Fact]
    public void Gained_drops_rise_one_after_the_other()
    {
        Steered();
        var drops = Authored<UIBattleDropItemIconPanel>(drops =>
            drops.uilstItem = Rows<UIBattleDropItemIconNodeItem>(
                icon => icon.picIcon = UiStage.Make<Image>("Icon", icon.Node),
                drops.Node
            )
        );
        Frames(1);
        int Shown() => Enumerable.Range(0, 3).Count(i => drops.uilstItem!.At(i)!.Node.Active);
        // Five gains share three icons and start about 0.8 seconds apart, so the last comes at
        // about 3.2 seconds, on an icon that was used before. At 3.3 the queue is empty while
        // three icons are still up.
        for (int i = 0; i < 5; i++)
            drops.SpawnItem(1, 1, default);
        Frames(1);
        Assert.Equal((1, 3), (Shown(), drops.nMaxNodeCount));
        Seconds(0.85f);
        Assert.Equal(2, Shown());
        Seconds(0.8f);
        Assert.Equal(3, Shown());
        Seconds(1.65f);
        Assert.Equal((3, 0), (Shown(), drops.lstCachedGain.Count));
        Seconds(2.1f);
        Assert.Equal(0, Shown());
    }

    [Fact]
    public void Each_of_many_gains_has_its_icon()
    {
        const int Gains = 9;
        var drops = Authored<UIBattleDropItemIconPanel>(drops =>
        {
            (drops.fItemStayTimeSpan, drops.fItemSpawnInterval) = (1.2f, 0.3f);
            drops.uilstItem = Rows<UIBattleDropItemIconNodeItem>(_ => { }, drops.Node);
        });
        Frames(1);
        for (int i = 0; i < Gains; i++)
            drops.SpawnItem(1, 1, default);
        int rising = 0;
        // 100 frames of 0.05 make 5 seconds. Nine starts 0.3 apart and a stay of 1.2 need less
        // than 4, so all gains have come and gone by the end.
        for (int frame = 0; frame < 100; frame++)
        {
            Frames(1, 0.05f);
            // The time of an icon grows by 0.05 a frame, so it is below 0.06 in one frame of its
            // flight. That counts a gain once, even when its icon object is used again.
            rising += drops.uilstItem!.lstItems.Count(icon =>
                icon is UIBattleDropItemIconNodeItem { Node.Active: true, fTimeEllaps: < 0.06f }
            );
        }
        Assert.Equal(Gains, rising);
    }

    /// <summary>
    /// Stay divided by interval gives about 3e30, 2e30 and -1: two are far beyond an int and one is
    /// negative. The list of icons has to stay small for all three.
    /// </summary>
    [Theory]
    [InlineData(1e30f, 0.3f)]
    [InlineData(2, 1e-30f)]
    [InlineData(-1, 1)]
    public void Absurd_times_of_drops_do_not_make_icons_without_end(float stay, float interval)
    {
        var drops = Authored<UIBattleDropItemIconPanel>(drops =>
        {
            (drops.fItemStayTimeSpan, drops.fItemSpawnInterval) = (stay, interval);
            drops.uilstItem = Rows<UIBattleDropItemIconNodeItem>(_ => { }, drops.Node);
        });
        Frames(2);
        Assert.InRange(drops.uilstItem!.lstItems.Count, 0, 50);
    }

    [Fact]
    public void A_special_hit_flashes_its_sign_with_its_count()
    {
        var flag = Authored<UIBattleHitSpecFlag>(flag =>
            (flag.antMain, flag.picType, flag.ltxtOverlap) = (
                Sign(flag.Node, "Play"),
                Authored<UIFramedImage>(pic => pic.lstSprite = [.. Enumerable.Repeat("a/b", 13)], flag.Node),
                Part<UITextLocalize>()
            )
        );
        fight.mBattleUserSelf.mHitSpecFlagMgr.AddListener(flag);
        Frames(1);
        Assert.False(flag.antMain!.Node.Active);
        fight.mBattleUserSelf.mHitSpecFlagMgr.OnHitSpecFlagTrigger(9, 3);
        Assert.True(flag.antMain.Node.Active);
        Assert.Equal((9, "3"), (flag.picType!.nCurrentSel, flag.ltxtOverlap!.Text));
        Seconds(3.1f);
        Assert.False(flag.antMain.Node.Active);
        // 13 is one past the last of the 13 sprites, which run from 0 to 12. The sign still
        // flashes, but the picture keeps its 9.
        flag.OnHitSpecFlagTrigger(null, 13, 1);
        Assert.Equal((true, 9), (flag.antMain.Node.Active, flag.picType.nCurrentSel));
    }

    [Fact]
    public void Allies_are_shown_in_two_bars_with_their_words()
    {
        Steered();
        var allies = Authored<UIBattleAllies>(allies => (allies.mAllyHP1, allies.mAllyHP2) = (Bar(), Bar()));
        UIPlayerHP Bar() =>
            Authored<UIPlayerHP>(bar =>
                (bar.goDlg, bar.ltxtDlg, bar.ltxtHP) = (
                    new Node("Words", bar.Node),
                    Part<UITextLocalize>(),
                    Part<UITextLocalize>()
                )
            );
        allies.StartShow();
        // Fighter 21 takes the first bar. Fighter 20, made with 2 instead of 1, gets none, so the
        // second bar stays hidden.
        _ = (Fighter(20, 2), Fighter(21, 1));
        // Calls OnUpdate by hand after every 0.05 seconds, so the bars see time pass in small
        // steps.
        void Update(float seconds)
        {
            for (int i = 0; i < seconds / 0.05f; i++)
            {
                Seconds(0.05f);
                allies.OnUpdate();
            }
        }
        Update(0.3f);
        Assert.Equal((21L, false), (allies.mAllyHP1!.mPlayer!.GetID(), allies.mAllyHP2!.Node.Active));
        allies.ShowChat(21, "help");
        // No fighter has the ID 99, so this must leave the words of 21 alone.
        allies.ShowChat(99, "who");
        Assert.Equal((true, "help"), (allies.mAllyHP1.goDlg!.Active, allies.mAllyHP1.ltxtDlg!.Text));
        Update(3.2f);
        Assert.False(allies.mAllyHP1.goDlg.Active);
        allies.ShowChat(21, "help");
        // A new start has to take the words away itself, as 0.3 seconds are too short for them to
        // run out.
        allies.StartShow();
        Update(0.3f);
        Assert.Equal((true, false), (allies.mAllyHP1.Node.Active, allies.mAllyHP1.goDlg.Active));

        Fighter(22, 1);
        // The bar of the dead fighter passes to 22, and his last words must not stay on it under
        // the new name.
        allies.ShowChat(21, "farewell");
        fight.InstantKillQuiet(fight.GetPlayerByID(21));
        Update(0.3f);
        Assert.Equal((22L, false), (allies.mAllyHP1.mPlayer.GetID(), allies.mAllyHP1.goDlg.Active));
    }

    [Fact]
    public void An_ally_is_named_after_the_hero_or_his_player()
    {
        const int Flint = 105;
        RoleBaseConfig.Instance().lstActBase.Add(new() { cls = Flint, name = "Flint" });
        var bar = Authored<UIPlayerHP>(bar => bar.ltxtName = Part<UITextLocalize>());
        PlayerObj ally = Fighter(21, 1);
        (string, bool) NameOf(GameUser owner)
        {
            // The owner of the role decides the name. Another user is shown by his own name with
            // Verbatim set; the stage's own user gives the name that RoleBaseConfig has for the
            // class, without it.
            ally.mOwner.mGameRole = new(new() { Cls = Flint }) { mParentUser = owner };
            bar.ShowPlayer(ally);
            return (bar.ltxtName!.Text, bar.ltxtName.Verbatim);
        }
        Assert.Equal(
            ("Bo", true),
            NameOf(new(new Entity.User { Id = 9, Name = Google.Protobuf.ByteString.CopyFromUtf8("Bo") }))
        );
        Assert.Equal(("Flint", false), NameOf(user));
    }

    [Fact]
    public void A_card_names_a_gain_and_how_many_there_are()
    {
        Steered();
        var gain = Part<UIBattleGain>();
        gain.txtName = Part<UITextLocalize>();
        BattleGain Of(int count) =>
            new()
            {
                bitem = new() { name = "Glaze", desc = "" },
                groupitem = new() { num = count },
            };
        gain.ShowBattleGain(Of(1));
        Assert.Equal("Glaze", gain.txtName.Text);
        // A single gain has no suffix; a count of 3 adds "+3".
        gain.ShowBattleGain(Of(3));
        Assert.Equal("Glaze+3", gain.txtName.Text);
    }

    [Fact]
    public void A_card_names_a_battle_item_and_its_level()
    {
        var item = Part<UIBattleItem>();
        (item.txtName, item.txtNum, item.imQuality) = (
            Part<UITextLocalize>(),
            Part<UITextLocalize>(),
            Part<UIFramedImage>()
        );
        // Quality is used as the index of the picture, so 2 needs three sprites. Their names do
        // not matter, as the test reads the index.
        item.imQuality.lstSprite = ["", "", ""];
        item.ShowBattleItem(
            new()
            {
                conf = new() { name = "Ash", quality = 2 },
                stack = 2,
            }
        );
        Assert.Equal(("Ash", "Lv.2", 2), (item.txtName.Text, item.txtNum.Text, item.imQuality.nCurrentSel));
        // Null empties both texts and sets the picture back to 0, so a card that is used again
        // keeps nothing of its last item.
        item.ShowBattleItemConf(null);
        Assert.Equal(("", "", 0), (item.txtName.Text, item.txtNum.Text, item.imQuality.nCurrentSel));
    }
}
