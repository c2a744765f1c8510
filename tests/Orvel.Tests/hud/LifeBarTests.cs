/*
 * Life bars, strips of lost life, flying lines and icon rows are built from bare parts, fed with
 * changes of life, hits and ustates, and read back as texts, widths, fill amounts and colours.
 * OwnBar and TargetBar attach a bar to the screen; the own bar then gets its hero through
 * OnSelfPlayerSet, the target's bar gets its enemy through a hit. Hit lowers the enemy's life,
 * reports the hit to the screen and plays a frame, since the bars catch up with the fight in
 * frames. Strips turns the list of lost life into a short text that tests can compare.
 */
namespace Orvel.Tests;

/// <summary>Life bars, the strips that show lost life, and what ustates show beside them.</summary>
public sealed class LifeBarTests : HudStage
{
    /// <summary>
    /// The colours all differ, so a test can tell which bar is drawn: the bar in front takes the
    /// colour at the number of full bars beneath it, and the one behind takes the colour before
    /// that.
    /// </summary>
    static readonly Color[] colors = [new(0, 0, 0), new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), new(1, 1, 0)];

    sealed class Strips : UIHPDecRectList
    {
        /// <summary>
        /// Strips appear in the order of the list, the earliest pushed first. Rounding to two
        /// decimals hides tiny differences: a strip that starts at 0.99999875 reads as 1.
        /// </summary>
        public string Shown => string.Join(' ', mListRect.Select(strip => $"{strip.mMin:0.##}-{strip.mMax:0.##}"));
    }

    /// <summary>
    /// A filled image shows life by its Amount and keeps its width; the other images are checked by
    /// the width of their rectangle.
    /// </summary>
    Image Filled() => Authored<Image>(image => image.Kind = ImageKind.Filled);

    /// <summary>
    /// The fields are set before the bar wakes. The life image is 300 wide, from which the expected
    /// widths follow. The bar knows no hero until the test calls screen.OnSelfPlayerSet.
    /// </summary>
    UISelfPlayerHP OwnBar() =>
        screen.SelfHP = Authored<UISelfPlayerHP>(bar =>
            (bar.imHP, bar.m_HPDec, bar.ltxtHP, bar.goDanger, bar.goBattleExp, bar.imSP) = (
                UiStage.Make<Image>("Life", bar.Node, 300),
                UiStage.Make<Strips>("Lost", bar.Node),
                UiStage.Make<UITextLocalize>("Text", bar.Node),
                new Node("Danger", bar.Node),
                new Node("Run", bar.Node),
                Filled()
            )
        );

    [Fact]
    public void The_heros_bar_shows_his_life_and_his_losses_and_warns_him()
    {
        var hero = Steered();
        var bar = OwnBar();
        hero.mAttr!.mBattleAttr.hpmax = 400;
        hero.SetHP(400);
        hero.SetSP(40, 0);
        screen.OnSelfPlayerSet();
        // A loss of 0.0005 HP must neither change the rounded text nor leave a strip.
        hero.SetHP(399.9995f);
        Frames(1);
        Assert.Equal("400/400", bar.ltxtHP!.Text);
        Assert.Equal(0.4f, bar.imSP!.Amount, 0.0005f);
        Assert.False(bar.goDanger!.Active);
        Assert.Empty(bar.m_HPDec!.mListRect);
        hero.SetHP(100);
        Frames(1);
        Assert.Equal("100/400", bar.ltxtHP.Text);
        Assert.Equal(75, bar.imHP!.Rect.Rect.Width); // a quarter of 300
        Assert.True(bar.goDanger.Active);
        // The strip runs from the life that is left, 100/400, up to the life before the hit.
        Assert.Equal("0.25-1", ((Strips)bar.m_HPDec).Shown);
    }

    [Fact]
    public void The_battle_level_of_the_run_makes_room_for_the_bar_of_a_target()
    {
        var hero = Steered();
        var bar = OwnBar();
        screen.OnSelfPlayerSet();
        screen.TargetHP = Authored<UITargetPlayerHP>(target => target.plAll = new Node("All", target.Node));
        // Without a target the battle level is shown; this first check proves that the hit below
        // is what hides it.
        Frames(3);
        Assert.True(bar.goBattleExp!.Active);
        screen.ShowHitResult(
            new()
            {
                plAttacker = hero,
                plTarget = Enemy(11, 100),
                fDamage = 1,
            }
        );
        Frames(3);
        Assert.False(bar.goBattleExp.Active);
    }

    [Fact]
    public void The_heros_bar_logs_no_error_when_he_is_destroyed_before_the_screen()
    {
        var hero = Steered();
        var bar = OwnBar();
        screen.OnSelfPlayerSet();
        Frames(1);
        // Errors from building the stage are dropped, so that only those after the hero's
        // destruction count.
        log.Errors.Clear();
        // Leaves the bar with something on display at the moment its hero goes.
        bar.ShowDlg("!");
        Engine.Destroy(hero.Node);
        Seconds(0.2f);
        Assert.Empty(log.Errors);
    }

    /// <summary>A steered hero, and the bar of the enemy whom he hits.</summary>
    UITargetPlayerHP TargetBar()
    {
        FillConfig(("RoleNPC", ""), ("RoleAttrClient", ""));
        Steered();
        return screen.TargetHP = Authored<UITargetPlayerHP>(bar =>
        {
            bar.plAll = new Node("All", bar.Node);
            (bar.imHP, bar.imBarBG, bar.ltxtBarCount, bar.ltxtHP, bar.decHP) = (
                Filled(),
                Filled(),
                Part<UITextLocalize>(),
                Part<UITextLocalize>(),
                Part<Strips>()
            );
            bar.arBarColors = colors;
        });
    }

    /// <summary>The hero deals this damage.</summary>
    /// <param name="who">The target.</param>
    /// <param name="damage">The HP that it loses.</param>
    /// <param name="perBar">How much life one bar of the target stands for; if 0, the tables say that.</param>
    void Hit(PlayerObj who, float damage, float perBar)
    {
        // Life is lowered before the hit is reported, so the bar finds the life that remains. The
        // size of a bar is set after the report and before the frame, so that the frame draws with
        // it; from 0, the frame works the size out itself.
        who.SetHP(who.GetHP() - damage);
        screen.ShowHitResult(
            new()
            {
                plAttacker = fight.GetSelfPlayer(),
                plTarget = who,
                fDamage = damage,
            }
        );
        screen.TargetHP!.mHpPerBar_Multi = perBar;
        Frames(1);
    }

    [Fact]
    public void The_life_of_a_boss_is_several_bars_in_colours_of_their_own()
    {
        var bar = TargetBar();
        var boss = Enemy(11, 500);
        Frames(1);
        Assert.False(bar.IsShowingBossHP);
        Hit(boss, 60, 0);
        // The tables do not say how much life an ordinary enemy has, so all of the boss's life is one bar.
        Assert.Equal(500, bar.mHpPerBar_Multi);
        Assert.Equal("x1", bar.ltxtBarCount!.Text);
        Assert.Equal("440/500", bar.ltxtHP!.Text);
        // Strips are measured in bars. With one bar of 500, falling from 500 to 440 is 1 down to
        // 0.88.
        Assert.Equal("0.88-1", ((Strips)bar.decHP!).Shown);

        Hit(boss, 100, 100); // leaves 340: three bars, and 0.4 of the fourth
        Assert.Equal(0.4f, bar.imHP!.Amount, 0.0005f);
        // With 3 full bars below, the front shows colour 3 and the background colour 2.
        Assert.Equal((colors[3], colors[2]), (bar.imHP.Color, bar.imBarBG!.Color));
        // The count is the number of full bars plus the one in front: 3 + 1.
        Assert.Equal("x4", bar.ltxtBarCount.Text);
        // The loss from 4.4 to 3.4 bars is cut at 4. Only the last two strips are taken, because
        // the one from the first hit may still be there, and sorting makes their order irrelevant.
        Assert.Equal(["3.4-4", "4-4.4"], ((Strips)bar.decHP).Shown.Split(' ')[^2..].Order());

        Hit(boss, 240, 100); // leaves 100
        // At exactly one bar of life the front bar is the second one, empty: 100/100 gives 1 full
        // bar, an amount of 0, colour 1 in front of colour 0, and a count of 1 + 1.
        Assert.Equal(0, bar.imHP.Amount);
        Assert.Equal((colors[1], colors[0]), (bar.imHP.Color, bar.imBarBG.Color));
        Assert.Equal("x2", bar.ltxtBarCount.Text);
    }

    [Fact]
    public void The_bar_changes_to_the_enemy_who_was_hit_last_and_goes_when_he_dies()
    {
        var bar = TargetBar();
        Hit(Enemy(11, 500), 60, 100);
        // The second enemy is hit with the bar size already in use, 100, so the change of enemy is
        // the only thing that differs.
        Hit(Enemy(12, 50), 10, bar.mHpPerBar_Multi);
        Assert.Equal("40/50", bar.ltxtHP!.Text);
        // The bar's player is now the second enemy, and 40 is all the life he has left.
        Hit(bar.mPlayer!, 40, 0);
        Assert.False(bar.IsShowingBossHP);
    }

    [Fact]
    public void The_bar_goes_when_its_enemy_withdraws_alive()
    {
        var bar = TargetBar();
        Hit(Enemy(14, 100), 10, 0);
        Assert.True(bar.IsShowingBossHP);
        // He leaves with 90 HP, so it is his inactive node and not his death that must clear the
        // bar. The bar also has to let go of him, not just hide.
        bar.mPlayer!.Node.Active = false;
        Frames(1);
        Assert.Equal((false, null), (bar.IsShowingBossHP, bar.mPlayer));
    }

    [Fact]
    public void The_bar_goes_when_its_enemy_changes_sides()
    {
        var bar = TargetBar();
        var enemy = Enemy(14, 100);
        Hit(enemy, 10, 0);
        // He stays alive and active; only his side changes, and an ally may not stay on the bar of
        // a target.
        enemy.SetTeam(Teams.Own, false);
        Frames(1);
        Assert.Equal((false, null), (bar.IsShowingBossHP, bar.mPlayer));
    }

    [Fact]
    public void The_bar_shows_nobody_before_a_hit_even_when_there_is_a_boss()
    {
        var bar = TargetBar();
        // Being marked as a boss is not enough to get the bar: it waits for a hit.
        Enemy(13, 900).mFps.Set(NpcType.Variable, NpcType.Boss);
        Frames(1);
        Assert.False(bar.IsShowingBossHP);
    }

    /// <summary>
    /// Cuts fall on whole numbers, and the highest strip comes first: 1.3 to 2.6 is cut at 2. A
    /// loss of 0.0005 gives no strip. A loss is followed for ten bars at most, so from 12.5 down to
    /// 0 the strips stop at 2.5.
    /// </summary>
    [Theory]
    [InlineData(1.3f, 2.6f, "2-2.6 1.3-2")]
    [InlineData(0.5f, 0.5005f, "")]
    [InlineData(0.5f, 1, "0.5-1")]
    [InlineData(0, 12.5f, "12-12.5 11-12 10-11 9-10 8-9 7-8 6-7 5-6 4-5 3-4 2.5-3")]
    public void Lost_life_is_cut_into_strips_where_bars_end(float low, float high, string strips)
    {
        var lost = Part<Strips>();
        lost.PushHPDecRect(low, high);
        Assert.Equal(strips, lost.Shown);
    }

    [Fact]
    public void Strips_of_lost_life_wait_and_then_shrink_one_after_the_other()
    {
        var lost = Part<Strips>();
        lost.PushHPDecRect(0.5f, 0.6f);
        lost.PushHPDecRect(0.4f, 0.5f);
        // Both strips are still whole after 0.65 s.
        Seconds(0.65f);
        Assert.Equal("0.5-0.6 0.4-0.5", lost.Shown);
        // Only the older one slides, one bar in a second.
        Seconds(0.05f, 0.01f);
        // Frames of 0.01 s keep the steps small enough for the narrow range below. After 0.75 s in
        // all the older strip has lost about 0.05, so it began to slide at about 0.7 s, while the
        // younger one has not moved.
        Seconds(0.05f, 0.01f);
        Assert.InRange(lost.mListRect[0].mMax, 0.54f, 0.56f);
        Assert.Equal((2, 0.5f), (lost.mListRect.Count, lost.mListRect[1].mMax));
        for (int i = 0; i < 200; i++)
            lost.PushHPDecRect(0, 0.5f);
        Assert.Equal(100, lost.mListRect.Count); // there are never more
    }

    [Fact]
    public void The_heros_strips_wait_for_the_last_one_and_shrink_together()
    {
        var own = Part<UIHPDecRectListPlayerMajor>();
        Frames(1);
        own.PushHPDecRect(0.5f, 0.9f);
        Seconds(0.3f);
        own.PushHPDecRect(0.3f, 0.5f);
        Seconds(0.3f);
        // The first strip is 0.6 s old, but the second came 0.3 s ago and made both wait again.
        Assert.Equal((2, false), (own.mListRect.Count, own.bShowShrinkingBar));
        Seconds(0.15f);
        // At 0.45 s after the last loss the separate strips are replaced by a single shrinking
        // bar.
        Assert.Equal((0, true), (own.mListRect.Count, own.bShowShrinkingBar));
        Seconds(0.3f);
        // The shrinking bar started at the top of both losses, 0.9, and is on its way down to 0.3.
        Assert.InRange(own.mShrinkingBar.mMaxFrac, 0.5f, 0.7f);
        Seconds(0.5f);
        Assert.False(own.bShowShrinkingBar);
    }

    /// <summary>
    /// Each line lasts 1 s, which the timings in the tests rely on. The list is attached to the
    /// screen, so ustates and screen.UstateTextFly both reach it.
    /// </summary>
    UIPlayerInstantUstate FlyingLines() =>
        screen.mSelfUstateTextFly = Authored<UIPlayerInstantUstate>(fly =>
        {
            fly.Node.Layer = Layers.Number("GUI");
            fly.fDuration = 1;
            fly.lstUstate = Rows<UIPlayerInstantUstateNode>(
                line => line.txt = UiStage.Make<UITextLocalize>("Text", line.Node),
                fly.Node
            );
        });

    [Fact]
    public void Only_ustates_of_the_steered_hero_fly_up_as_lines()
    {
        // The reserve fights on the hero's side but is not steered, so this tells the steered hero
        // apart from his team as well as from the enemy.
        PlayerObj hero = Steered(),
            reserve = Fighter(12, 1);
        var fly = FlyingLines();
        foreach (var (who, text) in ((PlayerObj, string)[])[(hero, "his"), (reserve, "hers"), (Enemy(11, 100), "its")])
            who.mUstateMgr!.AddUstateByUstateConf(
                new()
                {
                    nUstateID = 1,
                    fDuration = 8,
                    nOverlap = 1,
                },
                new()
                {
                    nIdx = 1,
                    DisplayConf = new() { sTextFly = text },
                }
            );
        // No frame has been played, so this looks at the messages that are queued and not at lines
        // on display.
        Assert.Equal("his", Assert.Single(fly.lstNode).name);
    }

    [Fact]
    public void Stretched_life_bars_keep_their_fraction_in_a_window_of_another_width()
    {
        var hero = Steered();
        hero.mAttr!.mBattleAttr.hpmax = 400;
        hero.SetHP(100);
        Image Bar()
        {
            var bar = UiStage.Stretch("Life", screen.Node).Add<Image>();
            // The bar stretches with the window and stays 40 narrower, so its full width is the
            // window's less 40.
            bar.Rect.SizeOffset = new(-40, 0);
            return bar;
        }
        var enemy = Enemy(11, 400);
        enemy.SetHP(100);
        var own = screen.SelfHP = Authored<UISelfPlayerHP>(bar => bar.imHP = Bar());
        var ally = Authored<UIPlayerHP>(bar => bar.imHP = Bar());
        var target = Authored<UITargetPlayerHP>(bar => bar.imHP = Bar());
        screen.OnSelfPlayerSet();
        target.SetTargetPlayerDamage(enemy, 100, 1);
        // The widths are chosen so that a quarter of width - 40 is whole: 470, 590 and 290. The
        // division below is between integers and would drop a remainder.
        foreach (int width in (int[])[1920, 2400, 1200])
        {
            ((NullPlatform)engine.Platform).Width = width;
            Frames(2);
            // The ally's bar is shown its hero again at each width, after the frames that lay out
            // the new window.
            ally.ShowPlayer(hero);
            float quarter = (width - 40) / 4;
            Assert.Equal(quarter, own.imHP!.Rect.Rect.Width);
            Assert.Equal(quarter, ally.imHP!.Rect.Rect.Width);
            Assert.Equal(quarter, target.imHP!.Rect.Rect.Width);
        }
    }

    [Fact]
    public void Lines_fly_up_one_after_the_other()
    {
        Steered();
        var fly = FlyingLines();
        // Reads only lines that are active, so those that have finished or wait for reuse do not
        // count.
        string Shown() => string.Join(' ', fly.lstTxt.Where(line => line.Node.Active).Select(line => line.txt!.Text));
        foreach (string text in (string[])["a", "", "b", "c"])
            screen.UstateTextFly(text, "", default);
        Frames(1);
        // Four messages were sent, but just one line has started. The blank one gets no line at
        // all: b follows a directly in what comes next.
        Assert.Equal("a", Shown());
        Seconds(0.4f);
        Assert.Equal("a b", Shown());
        Seconds(0.7f);
        // More than 1 s has passed since a began, so it is gone, and c has joined b.
        Assert.Equal("b c", Shown());
        for (int i = 0; i < 6; i++)
            fly.PlayMsg($"{i}", "", default);
        Assert.Equal(5, fly.lstNode.Count); // ClientSettings.nUstateIcon
    }

    [Fact]
    public void A_row_of_icons_shows_the_ustates_of_a_character()
    {
        var hero = Steered();
        ConfigMgr.Instance.LoadAssetBundle(
            Texts(
                (
                    "Ustate",
                    """<All><Ustate id="1"><Display icon="fire"/></Ustate><Ustate id="2"/><Ustate id="3" maxoverlap="9"><Display icon="ice"/></Ustate></All>"""
                )
            )
        );
        // The texts above take effect in the ustate tables only through this reload, so it must
        // come after they are loaded.
        UstateConfigMgr.Instance.ReloadConf();
        var row = Authored<UIPlayerUstate>(row =>
        {
            row.lstUstate = Rows<UIPlayerUstateItem>(
                icon =>
                    (icon.imIconProg, icon.ltxtStack) = (
                        UiStage.Make<Image>("Gone", icon.Node),
                        UiStage.Make<UITextLocalize>("Stack", icon.Node)
                    ),
                row.Node
            );
            row.nodeUsInfo = row.Node.Add<UILuaNode>();
        });
        row.SetPlayer(hero);
        // The overlap equals the id, so ustate 3 has a stack of 3 to show.
        foreach (int id in (int[])[1, 2, 3])
            hero.mUstateMgr!.AddUstateByUstateConf(
                new()
                {
                    nUstateID = id,
                    fDuration = id == 1 ? 0 : 8,
                    fStrengthInit = 1,
                    nOverlap = id,
                },
                Kind(id)
            );
        Frames(1);
        row.UpdateUstateList();
        var icons = Enumerable
            .Range(0, row.lstUstate!.ActiveCount)
            .Select(i => (UIPlayerUstateItem)row.lstUstate.At(i)!)
            .ToList();
        // The first number is the id and the second the stack; a single entry also proves that a
        // stack takes one icon and not three.
        Assert.Equal(
            ["3 3"],
            icons.Where(icon => icon.nUstateIdx == 3).Select(icon => $"{icon.nUstateIdx} {icon.ltxtStack!.Text}")
        );
        // Ustate 2 names no icon, so it gets no place in the row although the hero has it.
        Assert.DoesNotContain(icons, icon => icon.nUstateIdx == 2);
        hero.mUstateMgr!.RemoveAllQuiet();
        // Makes the last refresh look long past, so that the call below does not skip its work for
        // coming too soon.
        row.fTimeSinceLastUpdate = 999;
        row.UpdateUstateList();
        Assert.Equal(0, row.lstUstate.ActiveCount);
    }

    /// <summary>
    /// Only ustate 2 is without an icon, and the limit of 9 leaves room for the largest overlap
    /// used, 3.
    /// </summary>
    static UstateConfig Kind(int id) =>
        new()
        {
            nIdx = id,
            nMaxOverlap = 9,
            DisplayConf = new() { sIcon = id == 2 ? "" : "fire" },
        };
}
