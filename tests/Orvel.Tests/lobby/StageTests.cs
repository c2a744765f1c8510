/*
 * Tests stage selection against a small world that the constructor builds: two chapters, five
 * stages, one tracked quest and limits on tickets. xUnit creates a new instance for each test, so
 * the tables and the player are filled again before each one. A test then moves the player's
 * progress or ticket use with HavePassed and Use, shows a row on a button, page or panel, and
 * reads back texts, switcher states and events. Progress is a stage number in ProgS of quest
 * 100001 and starts at 1002, which decides most of the expected states.
 */
namespace Orvel.Tests;

/// <summary>Chapters, the stages on their maps, and who may enter them.</summary>
public class StageTests : LobbyParts
{
    /// <summary>
    /// Also written as a plain 1 in the second chapter row, while the first row spells it as a
    /// named constant; lookups by this category have to find both.
    /// </summary>
    const int Cate = 1;
    const int Stage = 1001;

    public StageTests()
    {
        // Tab-separated rows after a header line. The four numbers from 1001 on are first stage,
        // its level, last stage and its level: chapter 1 runs from 1001 at level 3 to 1004 at
        // level 9, and chapter 2 holds the single stage 1005 with levels 9 to 20. The second row
        // ends early, so its trailing columns are absent.
        FillConfig(
            (
                "SceneChapter",
                "h\n1\tFire\tres\t#SCENE_PVE_NORMAL\t1\t1001\t3\t1004\t9\t0\t0\tpic\tOnce\n2\tAsh\t\t1\t2\t1005\t9\t1005\t20"
            )
        );
        var scenes = new Config.SceneBase();
        // The stages are added out of order on purpose, so that the ascending list expected from
        // GetPVEByChapter can't come from insertion order alone. Stage 1005 names 1004 as its
        // predecessor, which ties chapter 2 to the end of chapter 1.
        foreach (int idx in (int[])[1004, 1001, 1002, 1003, 1005])
            scenes.Item.Add(
                new SceneBaseRow
                {
                    Idx = idx,
                    Cate = Cate,
                    Name = $"s{idx}",
                    Lvl = idx - 1000,
                    Boss = "2",
                    PreA = idx == 1005 ? 1004 : 0,
                    CostEnterIdxA = ITEM_STRENGTH,
                    CostEnterNumA = 6,
                    RecommEff = 50,
                    ExtArg = "TitleNum=3-5;SecondTitle=two",
                }
            );
        SceneConfMgr.Instance.mSceneBaseConf = scenes;
        SceneConfMgr.Instance.mSceneAttrConf = new()
        {
            Item =
            {
                new SceneAttrRow
                {
                    Cate = Cate,
                    Type = 1,
                    MainRoleMax = 1,
                },
            },
        };
        // Keep this call after the chapter, scene and attribute tables have been assigned, since
        // it prepares chapter details from configuration.
        SceneConfMgr.Instance.CachePVEChapterDetail();
        // Three tickets and two purchases are the limits. The second row with the reset index,
        // marked by VarIdx -1, supplies the price of 30 that the ticket status reports as cost.
        VariableConf.Instance.mVariableBase = new()
        {
            Item =
            {
                new VariableBaseRow { Idx = VARIABLE_SEGMENT_LEVEL_TICKET + Cate, Val = 3 },
                new VariableBaseRow { Idx = VARIABLE_SEGMENT_LEVEL_RESET + Cate, Val = 2 },
                new VariableBaseRow
                {
                    Idx = VARIABLE_SEGMENT_LEVEL_RESET + Cate,
                    VarIdx = -1,
                    VarVal = 0,
                    Val = 30,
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
        // Id 7 must match the Pid that Use and HavePassed push, or their entities would belong to
        // another player. ProgS 1002 means that 1001 and 1002 are passed and 1003 is next.
        self.SetUser(
            new()
            {
                Id = 7,
                Quest =
                {
                    new Entity.Quest { Idx = 100001, ProgS = 1002 },
                },
            }
        );
    }

    static SceneBaseRow Row(int idx) => SceneConfMgr.Instance.GetSceneConf(idx)!;

    /// <summary>
    /// Sets the number of tickets already used, not the number left: Use(1) with a limit of 3
    /// leaves 2. The stamp is the largest int, so no other stamp can be later.
    /// </summary>
    static void Use(int tickets) =>
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = VARIABLE_SEGMENT_LEVEL_TICKET + Cate,
                Val32 = tickets,
                Stamp = int.MaxValue,
            }
        );

    /// <summary>
    /// Pushes the quest under the index the constructor used, with new progress. A value below
    /// 1001, such as 1000, stands for a player who has passed no stage yet.
    /// </summary>
    static void HavePassed(int stage) =>
        Push(
            new Entity.Quest
            {
                Id = 100001,
                Pid = 7,
                Idx = 100001,
                ProgS = stage,
            }
        );

    [Fact]
    public void A_chapter_knows_its_stages_and_their_levels()
    {
        var conf = SceneConfMgr.Instance;
        Assert.Equal([1001, 1002, 1003, 1004], conf.GetPVEByChapter(Cate, 1).ConvertAll(row => row.Idx));
        // Stage 1006 lies outside both chapters, and the lookup answers null instead of the
        // nearest chapter.
        Assert.Equal((2, null), (conf.GetChapterByPVE(1005)!.idx, conf.GetChapterByPVE(1006)));
        // The first chapter goes from level 3 in stage 1001 to level 9 in stage 1004.
        Assert.Equal(5, SceneUtils.GetLvlFromChapter(conf.GetChapterByIdx(1), 1002));
        // A stage past the end of the chapter is held at the last level, 9. Within the chapter the
        // level grows evenly: 1002 is one of three steps from 3 to 9, so 3 + 6 * 1 / 3 = 5.
        Assert.Equal(9, SceneUtils.GetLvlFromChapter(conf.GetChapterByIdx(1), 2000));
        // First and last stage are the same here, so there is no span to divide by; the result is
        // the starting level 9, not 20.
        Assert.Equal(9, SceneUtils.GetLvlFromChapter(conf.GetChapterByIdx(2), 1005));
    }

    /// <summary>
    /// Progress stands at 1002, short of stage 1004 that precedes chapter 2, so the second chapter
    /// stays closed and the highest open one is 1.
    /// </summary>
    [Fact]
    public void Chapters_open_one_after_the_other()
    {
        Assert.True(SceneUtils.QueryStoryChapterStatus(Cate, 1).bOpen);
        Assert.False(SceneUtils.QueryStoryChapterStatus(Cate, 2).bOpen);
        Assert.Equal(1, SceneUtils.GetMaxOpenChapterIdx(Cate));
    }

    [Fact]
    public void The_button_of_a_chapter_shows_its_progress_or_its_lock()
    {
        var conf = SceneConfMgr.Instance;
        var button = New<UIChapterBtn>(b => (b.ltxtName, b.ltxtChapterProgress, b.csLock) = (Text, Text, Switcher));
        button.ShowChapter(conf.GetChapterByIdx(1));
        // Progress counts passed stages against the stages of the chapter: 1001 and 1002 out of
        // four give 2/4. Switcher state 0 is the open look, and the locked chapter below expects
        // 1.
        Assert.Equal(
            ("Fire", "章节进度 2/4", 0),
            (button.ltxtName!.Text, button.ltxtChapterProgress!.Text, button.csLock!.nLastState)
        );
        button.ShowChapter(conf.GetChapterByIdx(2));
        Assert.Equal(("章节进度 0/1", 1), (button.ltxtChapterProgress.Text, button.csLock.nLastState));
    }

    [Fact]
    public void A_map_places_stages_and_turns_the_paths_between_them()
    {
        UiStage.Template(
            "PVEBtn",
            """
            { "name": "PVEBtn", "components": [ { "type": "UIPVEBtn", "trPath": "@path" } ], "nodes": [ { "name": "path", "components": [ { "type": "Image" } ] } ] }
            """
        );
        // The root stays inactive until the whole tree is wired, so the page does not become
        // active while its list, places or paths are still missing.
        var root = new Node("Map") { Active = false };
        var content = new Node("content", root);
        content.Add<UiRect>();
        var page = root.Add<UISelectBattlePage>();
        page.uilstBtns = new Node("list", content).Add<UIList>();
        page.trPosParent = new("places", content);
        page.ePathStype = UISelectBattlePage.ePVEPathStyle.stretch_x;
        // The first two places are a diagonal apart and the last two lie level, which gives one
        // turned path and one flat path to check.
        foreach (var at in (Vector3[])[new(0, 0, 0), new(100, 100, 0), new(1800, 100, 0)])
            new Node("p", page.trPosParent) { LocalPosition = at };
        var paths = new Node("paths", content);
        // Six path nodes are more than the three buttons need; the surplus ones have to end up
        // inactive.
        for (int i = 0; i < 6; i++)
            new Node("p", paths);
        root.Active = true;

        page.ShowChapter(SceneConfMgr.Instance.GetChapterDetail(Cate, 1)!);
        Assert.Equal((3, 1002), (page.Count, page.At(1)!.mPveConf!.Idx));
        float Length(int i) => page.At(i)!.trPath!.Get<Image>()!.Rect.Rect.Width;
        // From (0, 0) to (100, 100) the rise equals the run, hence 45 degrees.
        Assert.Equal(45, MathF.Round(page.At(0)!.trPath!.LocalEuler.Z));
        // The diagonal is the root of 20000, about 141.4, and the width is expected as the whole
        // number 141. The second is 1800 - 100 = 1700, and the last button has no next place, so
        // its path has width 0.
        Assert.Equal([141, 1700, 0], new[] { 0, 1, 2 }.Select(Length)); // from (0, 0) over (100, 100) to (1800, 100)
        Assert.Equal(3, Enumerable.Range(0, 6).Count(i => paths.Child(i).Active));
        Assert.Equal(1800 + 2 * 350, content.Get<UiRect>()!.Rect.Width); // with fAutoFitDragRightMargin on both sides
        Assert.Equal(900, content.LocalPosition.X); // the middle between the first and the last stage
        // The content now sits at 900, yet the button keeps the world position 1800 of its place,
        // so the buttons have to make up for the shift of their parent.
        Assert.Equal(1800, page.At(2)!.Node.Position.X);
        Assert.Same(page.At(2), page.GetBtnByPveIdx(1003));

        // Showing the same chapter again must not move anything further: the centring has to start
        // from the places, not add to the offset left by the first call.
        page.ShowChapter(page.mChapter!);
        Assert.Equal(4, page.uilstBtns.Node.ChildCount); // the template is loaded once
        Assert.Equal(
            (900, 0, 1800),
            (content.LocalPosition.X, page.At(0)!.Node.Position.X, page.At(2)!.Node.Position.X)
        );
    }

    /// <summary>
    /// With bAutoDisableCollider set, the state of the button decides whether a click reaches the
    /// script: NEXT swallows it, CUR lets it through.
    /// </summary>
    [Fact]
    public void A_stage_takes_clicks_when_it_can_be_played()
    {
        var button = New<UIPVEBtn>(b =>
            (b.bAutoDisableCollider, b.nodeEvent, b.sEvent, b.ltxtUnlockLevel, b.csType) = (
                true,
                Script("Clicked"),
                "Clicked",
                Text,
                Switcher
            )
        );
        // Level 3 comes from 1003 - 1000 in the constructor. The stage follows the last passed
        // one, 1002, and is expected in switcher state 2.
        button.ShowScene(Row(1003));
        Assert.Equal(("Lv3", 2), (button.ltxtUnlockLevel!.Text, button.csType!.nLastState));
        button.ShowPveState(UIPVEBtn.PVE_STATE_NEXT);
        button.OnPointerClick(new());
        Assert.Equal("", Told());
        button.ShowPveState(UIPVEBtn.PVE_STATE_CUR);
        button.OnPointerClick(new());
        Assert.Equal("Clicked", Told());
        button.ShowScene(null);
        Assert.False(button.Node.Active);
    }

    /// <summary>
    /// Follows one player through the checks before entering: tickets first, then energy for the
    /// number of entries asked for, then the offer to buy more tickets.
    /// </summary>
    [Fact]
    public void Tickets_are_counted_bought_and_run_out()
    {
        Use(1);
        Assert.Equal(
            "buy:[m=2,cur=0,cost=30]tik:[m=3,rem=2,cd=0,ps=0]",
            SceneUtils.GetSceneTicketStatus(Stage).ToString()
        );
        var checker = New<UISceneTicketEnergyChecker>(c => (c.nodeEvent, c.sEventSucc) = (Script("Enter"), "Enter"));
        // Three entries are refused because one of the three tickets is used and two remain.
        Assert.False(checker.CheckEnterScene(Row(Stage), 3));
        ItemBaseConf.Instance.SetConf(new() { Item = { new ItemBaseRow { Idx = ITEM_STRENGTH } } });
        // An entry costs 6, so two need 12: 11 must fail and exactly 12 must pass.
        Own(ITEM_STRENGTH, 11);
        Assert.False(checker.CheckEnterScene(Row(Stage), 2)); // enough energy for one entry only
        Own(ITEM_STRENGTH, 12);
        Assert.True(checker.CheckEnterScene(Row(Stage), 2));
        Assert.Equal("Enter", Told());
        // Called for its side effect alone: it empties the record of sent events, so that the
        // check below sees just what the two answers cause.
        Sent();
        // Answering no must send nothing, so the single event expected below belongs to the second
        // answer.
        checker._CBTipBuyTicket(new() { result = UIMessageBox.RESULT_NO });
        checker._CBTipBuyTicket(new() { result = UIMessageBox.RESULT_OK });
        Assert.Equal(
            [(EVENT_VARIABLE_BUY_CATE_1, VARIABLE_SEGMENT_LEVEL_RESET + Cate)],
            Sent().Select(ev => (ev.Idx, ev.ArgA))
        );
    }

    /// <summary>
    /// Rewards of stage 1001 in three groups: one tied to a variable, those of the first pass
    /// (PASS_0) and those of later passes (PASS_N). The potion occurs in two groups to test the
    /// removal of duplicates, its range of 3 to 9 tests unknown counts, and the sword row carries
    /// VarSys 9 and is not expected in the list.
    /// </summary>
    static readonly Config.ItemGroup rewards = new()
    {
        Item =
        {
            new ItemGroupRow
            {
                Evt = EVENT_VARIABLE_SET,
                ArgA = 1611000000 + Stage,
                ItemIdx = Potion,
                ItemNumMin = 1,
            },
            new ItemGroupRow
            {
                Evt = EVENT_SCENE_PASS_0,
                ArgA = Stage,
                ItemIdx = Gold,
                ItemNumMin = 200,
            },
            new ItemGroupRow
            {
                Evt = EVENT_SCENE_PASS_0,
                ArgA = Stage,
                ItemIdx = Potion,
                ItemNumMin = 3,
                ItemNumMax = 9,
            },
            new ItemGroupRow
            {
                Evt = EVENT_SCENE_PASS_N,
                ArgA = Stage,
                ItemIdx = Gold,
                ItemNumMin = 80,
            },
            new ItemGroupRow
            {
                Evt = EVENT_SCENE_PASS_N,
                ArgA = Stage,
                ItemIdx = Sword,
                ItemNumMin = 1,
                VarSys = 9,
            },
        },
    };

    [Fact]
    public void A_panel_tells_of_a_stage_and_its_rewards()
    {
        ItemGroupConf.Instance.SetGroupConf(rewards);
        var info = New<UISceneInfo>(i =>
        {
            (i.ltxtTitle, i.ltxtTitle2, i.ltxtTitleNumA, i.ltxtTitleNumB, i.ltxtPassTimeLimit, i.ltxtCostEnergy) = (
                Text,
                Text,
                Text,
                Text,
                Text,
                Text
            );
            (i.csTicketSt, i.csCombatWarning, i.btnGold) = (Switcher, Switcher, New<UIItemButton>());
            i.btnlstAwards = New<UIItemButtonList>(list =>
                list.uilst = Rows<UIListItem>(row => row.Node.Add<UIItemButton>())
            );
            i.nodeEvent = Script("Tickets");
            i.sEventTicketRefresh = "Tickets";
        });
        string Rewards() => string.Join(' ', info.btnlstAwards!.lstItems.Select(item => $"{item.idx}x{item.num}"));
        // Takes progress back to before stage 1001; with the 1002 from the constructor the stage
        // would count as passed and show the later rewards.
        HavePassed(1000);
        info.ShowScene(Row(Stage));
        Assert.Equal(("s1001", "two"), (info.ltxtTitle!.Text, info.ltxtTitle2!.Text));
        // Both parts come from TitleNum=3-5 in ExtArg; the dash stays with the first number.
        Assert.Equal(("3-", "5"), (info.ltxtTitleNumA!.Text, info.ltxtTitleNumB!.Text));
        Assert.Equal("3/3", info.ltxtPassTimeLimit!.Text);
        Assert.Equal("6", info.ltxtCostEnergy!.Text);
        // The potion range from the first pass is missing because the potion is already listed
        // with a count of 1, and duplicates are removed by default.
        Assert.Equal($"{Potion}x1 {Gold}x200", Rewards());
        Assert.Equal(200, info.btnGold!.mItem!.num);
        Assert.Equal(2, info.csTicketSt!.nLastState);
        Assert.Equal(1, info.csCombatWarning!.nLastState);

        // Once the stage is passed, the gold falls from 200 to 80, and with three of three tickets
        // used the ticket switcher goes from 2 to 1.
        HavePassed(Stage);
        Use(3);
        Assert.Equal(($"{Potion}x1 {Gold}x80", 1, "Tickets"), (Rewards(), info.csTicketSt.nLastState, Told()));
        info.ShowScene(null);
        Assert.Equal(("", ""), (info.ltxtTitle.Text, Rewards()));
    }

    /// <summary>
    /// Runs once with an interval of 0 between the items and once with 0.1 seconds, since both ways
    /// of filling the list have to give the same texts.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    public void A_reward_whose_count_varies_shows_question_marks_each_time_the_panel_comes_back(float interval)
    {
        ItemGroupConf.Instance.SetGroupConf(rewards);
        var info = New<UISceneInfo>(i =>
        {
            // Keeps both potion rows, so the one with the range of 3 to 9 gets a button of its
            // own.
            i.bAutoRemoveDuplicateItem = false;
            i.btnlstAwards = New<UIItemButtonList>(list =>
            {
                list.fItemButtonPopInterval = interval;
                list.uilst = Rows<UIListItem>(row =>
                    row.Node.Add<UIItemButton>().ltxtNameNum2 = New<UITextLocalize>(row.Node)
                );
            });
        });
        HavePassed(1000);
        info.ShowScene(Row(Stage));
        for (int time = 0; time < 2; time++)
        {
            // Ten steps of 0.1 make one second, well over what three items at 0.1 seconds apart
            // need.
            for (int i = 0; i < 10; i++)
                engine.Step(0.1f);
            var list = info.btnlstAwards!;
            // The expected text starts with a blank because the single potion shows no number;
            // then come 200 for the gold and question marks for the range.
            Assert.Equal(
                " 200 ???",
                string.Join(' ', Enumerable.Range(0, list.Count).Select(i => list.At(i)!.ltxtNameNum2!.Text))
            );
            // Switching the node off and on makes the list come back, and the second round checks
            // that the question marks return with it.
            list.Node.Active = false;
            list.Node.Active = true;
        }
    }
}
