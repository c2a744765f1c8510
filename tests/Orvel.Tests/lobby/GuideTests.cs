/*
 * Drives the guide overlay, the locks of functions, the celebration of a newly opened function and
 * the quest widgets without a canvas, and compares what they show. Each test fills the config
 * singletons and the user it needs, then builds its widget through New or Guide, since some
 * widgets work out their state as soon as their node is activated. Quest tests call QuestTables
 * first and Quest second, which pushes the player's progress as a server record. Results are read
 * from texts, switcher states and node flags, from Told for script calls and from Sent for events
 * to the server. Typing and flights advance when a test steps the engine.
 */
namespace Orvel.Tests;

/// <summary>What guides, locks and quests show in the lobby.</summary>
public class GuideTests : LobbyParts
{
    /// <summary>
    /// Sets up one bubble corner, rtrBubbleLUp, which is the one that direction 0 finds. A test
    /// that needs another corner has to add it, with its own "txt" child, before showing a line
    /// there.
    /// </summary>
    static UIGuideCtrls Guide() =>
        New<UIGuideCtrls>(guide =>
        {
            guide.mMask = New<UIGuideMask>();
            guide.trArrow = new("Arrow");
            guide.trBubble = new("Bubble");
            guide.goFastForwardTypeWriter = new("Hint");
            guide.rtrBubbleLUp = New<UiRect>(guide.trBubble);
            // The text and its typewriter share one node below the corner, so GetBubbleLabelByDir
            // can hand out the typewriter and the tests can reach the text through its txtDest.
            new Node("txt", guide.rtrBubbleLUp.Node).Add<UITextLocalize>().Node.Add<UILabelTypeWriter>();
        });

    [Fact]
    public void The_first_click_completes_a_text_and_the_second_one_counts()
    {
        var guide = Guide();
        // Mask and bubble must already be hidden before anything is shown, although Guide does not
        // switch them off itself.
        Assert.Equal((false, false), (guide.mMask!.Node.Active, guide.trBubble!.Active));
        guide.ShowMask(null);
        guide.ShowBubble(null, 7, "a long speech");
        // The typewriter lies below this corner, so the test switches the corner on itself before
        // letting time pass.
        guide.rtrBubbleLUp!.Node.Active = true;
        // Arms the next click on the mask to finish the text. The single step of 0.1 s leaves "a
        // long speech" half typed, so the click is spent on completing it and MaskClicked stays
        // false.
        guide.SetClickMaskFastForwardTypewriter();
        engine.Step(0.1f);
        guide.mMask.OnClickCenter();
        Assert.False(guide.MaskClicked);
        Assert.Equal("a long speech", guide.GetBubbleLabelByDir(0)!.txtDest!.Text);
        Assert.True(guide.goFastForwardTypeWriter!.Active);
        // Armed a second time, but now the text is complete. The same click therefore counts as a
        // click on the mask, and the hint for fast-forwarding goes away.
        guide.SetClickMaskFastForwardTypewriter();
        guide.mMask.OnClickCenter();
        Assert.Equal((true, false), (guide.MaskClicked, guide.goFastForwardTypeWriter.Active));
        // Hiding the mask also resets MaskClicked, so a later step of the guide does not start
        // with an old click.
        guide.HideMask();
        Assert.False(guide.MaskClicked);
    }

    [Fact]
    public void A_bubble_types_only_a_text_that_it_does_not_show_yet()
    {
        var guide = Guide();
        guide.ShowBubble(null, 7, "a long speech");
        guide.rtrBubbleLUp!.Node.Active = true;
        // Ends the typing first. IsDoing can then be true only if the next ShowBubble starts it
        // again, which the same text must not do, even with another second argument (7, then 0).
        guide.GetBubbleLabelByDir(0)!.FastForwardToEnd();
        guide.ShowBubble(null, 0, "a long speech");
        Assert.False(guide.GetBubbleLabelByDir(0)!.IsDoing);
        guide.ShowBubble(null, 0, "another");
        Assert.True(guide.GetBubbleLabelByDir(0)!.IsDoing);
    }

    [Fact]
    public void The_bubble_of_each_corner_shows_its_text_and_the_face_of_the_speaker()
    {
        // Sixteen bytes, the ints 5, 1, 1 and 0, serve as the cached picture. The texture's name,
        // "keeper", is the file's name without folder and extension, and npc_icon refers to it by
        // that name.
        byte[] picture = [.. ((int[])[5, 1, 1, 0]).SelectMany(BitConverter.GetBytes)];
        LocalFileUtils.CacheFileLocal("/texture/keeper.bytes", picture);
        var guide = Guide();
        guide.rtrBubbleRUp = New<UiRect>(guide.trBubble);
        new Node("txt", guide.rtrBubbleRUp.Node).Add<UITextLocalize>().Node.Add<UILabelTypeWriter>();
        foreach (var corner in (UiRect[])[guide.rtrBubbleLUp!, guide.rtrBubbleRUp])
            new Node("NPC", corner.Node).Add<RawImage>();

        // The second 0 checks that a corner works again after another one was used in between.
        foreach (int dir in (int[])[0, 3, 0])
        {
            guide.ShowBubbleByPosDir(Line(dir));
            guide.GetBubbleLabelByDir(dir)!.FastForwardToEnd();
            Assert.Equal("welcome", guide.GetBubbleLabelByDir(dir)!.txtDest!.Text);
            Assert.Equal("keeper", guide.GetBubbleNPCSpriteByDir(dir)!.Texture?.Name);
        }
        // No picture is cached for "nobody", so the face is hidden instead of keeping the last
        // speaker's. The next known speaker has to switch it on again.
        guide.ShowBubbleByPosDir(0, 0, 0, "nobody");
        Assert.False(guide.GetBubbleNPCSpriteByDir(0)!.Active);
        guide.ShowBubbleByPosDir(Line(0));
        Assert.True(guide.GetBubbleNPCSpriteByDir(0)!.Active);

        static GuideTextAndAudioConf Line(int dir) =>
            new()
            {
                pos = dir,
                npc_icon = "keeper",
                des = "welcome",
            };
    }

    /// <summary>
    /// Angles run counterclockwise from the positive x axis: a target straight above gives 90, one
    /// to the left 180. The three targets are 100 away, and the arrow's x scale must be 10 for
    /// each.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 90)]
    [InlineData(100, 0, 0)]
    [InlineData(-100, 0, 180)]
    public void The_arrow_of_a_guide_points_at_its_target(float x, float y, float angle)
    {
        var guide = Guide();
        guide.ShowArrow(Vector3.Zero, new(x, y, 0));
        // Rounding absorbs float errors, and the remainder lets 360 pass as 0. A negative angle
        // stays negative, so -180 would fail against 180.
        Assert.Equal(
            (angle, 10),
            (MathF.Round(guide.trArrow!.LocalEuler.Z) % 360, MathF.Round(guide.trArrow.LocalScale.X))
        );
    }

    [Fact]
    public void A_click_blocker_covers_its_widget()
    {
        var guide = Guide();
        guide.uilstForbidClick = New<UIList>(list => new Node("Row", list.Node).Add<UiRect>().Node.Add<UIListItem>());
        // The scale of 2 sits on the parent, not on the target. The blocker lives elsewhere and
        // has to take over that total scale as its own, while its size stays the unscaled 200 by
        // 80.
        var target = New<UiRect>(new Node("Scaled") { LocalScale = new(2) });
        target.SizeOffset = new(200, 80);
        target.Node.Position = new(7, 8, 0);
        var blocker = guide.ShowForbidClick(target, "")!;
        Assert.Equal(
            (new(7, 8, 0), new(2), new(200, 80)),
            (blocker.Position, blocker.LocalScale, blocker.Get<UiRect>()!.Rect.Size)
        );
        // Nothing here gives the guide's node a UiRect to cover, and the answer is null rather
        // than a blocker.
        Assert.Null(guide.ShowForbidClick(guide, ""));
        guide.ClearForbidClick();
        Assert.False(blocker.Active);
    }

    /// <summary>
    /// State 0 is open and 1 is locked. Function 4 needs both a level and a scene, and the level is
    /// named first: at 19 the text asks for level 20, at 20 it asks for stage 1-9. Functions 5 and
    /// 6 can be locked without a text, and function 9, which has no row, counts as open.
    /// </summary>
    [Theory]
    [InlineData(1, 19, 1, "20级开启")]
    [InlineData(1, 20, 0, "")]
    [InlineData(2, 50, 1, "通关1-9开启")]
    [InlineData(3, 1, -1, "")]
    [InlineData(4, 19, 1, "20级开启")]
    [InlineData(4, 20, 1, "通关1-9开启")]
    [InlineData(5, 19, 1, "20级开启")]
    [InlineData(5, 20, 1, "")]
    [InlineData(6, 1, 1, "")]
    [InlineData(7, 1, 0, "")]
    [InlineData(9, 1, 0, "")]
    public void The_lock_of_a_function_names_what_is_missing(int function, int level, int state, string text)
    {
        // Tabs separate the columns and line breaks the rows. The fifth column holds the needed
        // level, the sixth the Idx of a scene, whose TitleNum supplies the "1-9" of the text, and
        // the eighth the name of a Lua function that decides by its result.
        FillConfig(
            (
                "FuncOpen",
                "h\n0\t\t0\t0\t0\t0\n1\ta\t1\t1\t20\t0\n2\tb\t1\t2\t0\t1009\n3\tc\t1\t3\t0\t0\n"
                    + "4\td\t1\t4\t20\t1009\n5\te\t1\t5\t20\t0\t99\n6\tf\t1\t6\t0\t0\t0\tNo\n7\tg\t1\t7\t0\t0\t0\tYes\n98\n99"
            )
        );
        Lua("function No() return false end function Yes() return true end");
        SceneConfMgr.Instance.mSceneBaseConf = new()
        {
            Item =
            {
                new SceneBaseRow
                {
                    Idx = 1009,
                    Cate = 1,
                    ExtArg = "TitleNum=1-9",
                },
            },
        };
        QuestConfMgr.Instance.mQuestBaseConf = new()
        {
            Item =
            {
                new QuestBaseRow { Idx = 100001, Type = 3 },
            },
        };
        self.SetUser(new() { Id = 7 });
        self.mAttr.SetLvl(ATTR_UPGRADE_LEVEL, level);
        FuncOpenMgr.Instance.Init();
        // The cover gets nothing but its fields, so it works out its state when New activates it.
        // Tables, scripts, user and level must all be in place by then.
        var cover = New<UIFuncOpenLock>(c => (c.nFunc, c.csLock, c.ltxtOpenLvl) = (function, Switcher, Text));
        Assert.Equal((state, text), (cover.csLock!.nLastState, cover.ltxtOpenLvl!.Text));
    }

    [Fact]
    public void A_celebration_that_was_cut_short_begins_anew_the_next_time()
    {
        var party = New<UIFuncSysOpen>(form => form.picIcon = UiStage.Make<Image>("Icon", form.Node, x: 7));
        var options = new FunctionParamSet();
        options.Set("dest", new Node("Shop") { Position = new(900, 0, 0) });
        // The icon rests at x = 7 for 0.9 s and is on its way to 900 at 1.3 s, when the hiding
        // cuts it short. From the second round on, the check for 7 fails if the icon's start was
        // not restored.
        for (int time = 0; time < 3; time++)
        {
            party.DoShowUI(options);
            for (int i = 0; i < 9; i++)
                engine.Step(0.1f);
            Assert.Equal(7, party.picIcon!.Node.LocalPosition.X);
            for (int i = 0; i < 4; i++)
                engine.Step(0.1f);
            Assert.InRange(party.picIcon.Node.LocalPosition.X, 100, 800);
            party.DoHideUI(true);
        }
    }

    /// <summary>
    /// ProgS is the amount counted so far and ProgC the threshold claimed last. Id and Idx are
    /// fixed, so a second call updates the same quest, and Pid must match the user of QuestTables.
    /// </summary>
    void Quest(int counted, int claimed) =>
        Push(
            new Entity.Quest
            {
                Id = 1,
                Pid = 7,
                Idx = 1,
                ProgS = counted,
                ProgC = claimed,
            }
        );

    void QuestTables()
    {
        QuestConfMgr.Instance.mQuestBaseConf = new()
        {
            Item =
            {
                new QuestBaseRow
                {
                    Idx = 1,
                    Type = 1,
                    Name = "wood",
                    Brief = "gather",
                },
            },
        };
        var steps = new Config.ItemGroup();
        // ArgB holds a step's threshold and ArgA the quest's Idx. The thresholds 5 and 20 appear
        // twice because a step may give several rewards; the widgets must treat such rows as one
        // step.
        foreach (int threshold in (int[])[5, 5, 10, 20, 20])
            steps.Item.Add(
                new ItemGroupRow
                {
                    Evt = EVENT_QUEST_PROG_C_SET,
                    ArgA = 1,
                    ArgB = threshold,
                    ItemIdx = Gold,
                    ItemNumMin = threshold,
                }
            );
        ItemGroupConf.Instance.SetGroupConf(steps);
        self.SetUser(new() { Id = 7 });
    }

    [Fact]
    public void A_quest_is_described_by_scripts_or_by_its_next_step()
    {
        QuestTables();
        Quest(3, 0);
        var row = New<UIQuestBtn>(r =>
            (r.ltxtReq, r.ltxtProgress, r.ltxtReqLvl, r.progQuest, r.csState, r.bAutoRefresh) = (
                Text,
                Text,
                Text,
                New<Slider>(),
                Switcher,
                true
            )
        );
        row.ShowQuest(self.mQuestMgr.FindByIdx(1));
        // With 3 counted and none claimed, the text is "0/5", so its left number is not the
        // counted amount. State 0 fits a count still below the step at 5.
        Assert.Equal(("gather", "0/5", 0), (row.ltxtReq!.Text, row.ltxtProgress!.Text, row.csState!.nLastState));
        // The script returns the description, the needed amount, the progress and the level. The
        // progress 9.6 is cut to 9 before use, hence "9/10" and a bar of 0.9 rather than 0.96.
        Lua("QuestLua = {GetQuestDesc = function(quest) return 'chop', 10, 9.6, 30 end}");
        Quest(6, 0);
        // ShowQuest is not called again: bAutoRefresh makes the row redraw when the quest manager
        // reports the pushed change.
        self.mQuestMgr.DoUpdate();
        Assert.Equal("chop", row.ltxtReq.Text);
        Assert.Equal("9/10", row.ltxtProgress.Text);
        Assert.Equal("需求等级:30", row.ltxtReqLvl!.Text);
        Assert.Equal(0.9f, row.progQuest!.Value);
        Assert.Equal(1, row.csState.nLastState);
        row.OnBtnDoneQuest();
        Assert.Equal(EVENT_QUEST_PROG_C_SET, Assert.Single(Sent()).Idx);
    }

    [Fact]
    public void The_steps_of_a_quest_differ_by_whether_they_are_claimed_or_reached()
    {
        QuestTables();
        Quest(20, 10);
        var chain = New<UIQuestChain>(c =>
        {
            c.uilstQuestNode = Rows<UIQuestChainNode>(node =>
                (node.csState, node.ltxtReq) = (node.Node.Add<UIChildrenSwitcher>(), node.Node.Add<UITextLocalize>())
            );
            (c.ltxtCurProg, c.mShowType, c.nodeEvent) = (
                Text,
                UIQuestChain.eProgressType.percent,
                Script("Old", "Now", "Later")
            );
            c.sEventClickFinQuest = "Old";
            c.sEventClickSuccQuest = "Now";
            c.sEventClickUnsuccQuest = "Later";
            // The states are set on the template row, before ShowQuest makes the copies that
            // inherit them.
            c.uilstQuestNode.mDuplicateFrom!.Node.Get<UIChildrenSwitcher>()!.nMaxStates = 3;
        });
        chain.ShowQuest(self.mQuestMgr.FindByIdx(1));
        Assert.Equal([5, 10, 20], chain.lstReq);
        var nodes = Enumerable.Range(0, 3).Select(i => (UIQuestChainNode)chain.uilstQuestNode!.At(i)!).ToArray();
        // State 2 is claimed and 1 is reached but unclaimed. With 20 counted and 10 claimed, the
        // steps at 5 and 10 are claimed and the one at 20 waits.
        Assert.Equal([2, 2, 1], nodes.Select(node => node.csState!.nLastState));
        Assert.Equal(("100.00%", "20"), (chain.ltxtCurProg!.Text, nodes[2].ltxtReq!.Text));
        // A claimed step only tells the script; the reached one also sends the claim to the
        // server.
        nodes[0].OnPointerClick(new());
        Assert.Empty(Sent());
        nodes[2].OnPointerClick(new());
        Assert.Equal(("Old, Now", EVENT_QUEST_PROG_C_SET), (Told(), Assert.Single(Sent()).Idx));
    }
}
