/*
 * Checks when quests advance, finish and start over, and what depends on them: feature unlocks,
 * stored flags and guides. The constructor sets quest rows and reward steps, then gives user 7 two
 * quest records, one of them without a row. Tests push counted and claimed progress and read the
 * status that GameQuest works out from it. Changes gather in mQuestMgr and reach listeners at
 * DoUpdate, so a test has to call it to hear anything. Guides likewise move on in OnUpdate, by the
 * time passed to it.
 */
namespace Orvel.Tests;

/// <summary>Quests, unlocks, guides and the flags behind them.</summary>
public class QuestTests : KnownUser
{
    /// <summary>
    /// The stamp of this server variable is the start of the day; quest 4 hangs on it and starts
    /// over when it moves.
    /// </summary>
    const int DayStart = VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY;

    public QuestTests()
    {
        QuestConfMgr.Instance.mQuestBaseConf = new()
        {
            Item =
            {
                new QuestBaseRow
                {
                    // Quest 1 is for levels 2 to 5, and a user without a level attribute is below
                    // that.
                    Idx = 1,
                    Type = 1,
                    LvlLow = 2,
                    LvlUp = 5,
                },
                new QuestBaseRow
                {
                    Idx = 2,
                    Type = 2,
                    ExtArg = "x=1;AutoDone",
                },
                new QuestBaseRow
                {
                    Idx = 3,
                    VariableUser = 50,
                    Time = 60,
                },
                new QuestBaseRow { Idx = 4, VariableSys = DayStart },
                new QuestBaseRow { Idx = 100001, Type = 3 },
            },
        };
        var steps = new Config.ItemGroup();
        // Each pair is a quest and the count that completes one of its steps. Quest 1 has steps at
        // 0, 2 and 4, and claiming the last of them ends it. For quest 100001 the 9999 lies far
        // above the 1002 that a test counts, so it does not finish there.
        foreach (var (quest, threshold) in new[] { (1, 0), (1, 2), (1, 4), (2, 1), (3, 5), (4, 1), (100001, 9999) })
            steps.Item.Add(
                new ItemGroupRow
                {
                    Evt = EVENT_QUEST_PROG_C_SET,
                    ArgA = quest,
                    ArgB = threshold,
                    ItemIdx = Gold,
                    ItemNumMin = threshold,
                    Brief = $"to {threshold}",
                }
            );
        ItemGroupConf.Instance.SetGroupConf(steps);
        // Quest 1 starts with 1 counted. Quest 77 has no row and must not appear among the quests,
        // while rows without a record do appear.
        self.SetUser(
            new()
            {
                Id = 7,
                Quest =
                {
                    new Entity.Quest { Idx = 1, ProgS = 1 },
                    new Entity.Quest { Idx = 77 },
                },
            }
        );
    }

    /// <summary>
    /// ProgS is the progress counted by the server, and ProgC the threshold up to which rewards
    /// were claimed.
    /// </summary>
    static Entity.Quest Quest(int idx, int counted, int claimed = 0, int stamp = 0) =>
        new()
        {
            Id = idx,
            Pid = 7,
            Idx = idx,
            ProgS = counted,
            ProgC = claimed,
            Stamp = stamp,
        };

    /// <summary>
    /// Finds the quests that have a row, even before a record of theirs has been pushed; for
    /// another idx the result would be null.
    /// </summary>
    GameQuest Of(int idx) => self.mQuestMgr.FindByIdx(idx)!;

    /// <summary>
    /// The steps of quest 1 are at 0, 2 and 4. With 1 counted the step at 2 is still open, and with
    /// 2 it can be claimed. With 9 counted and 2 claimed, the step at 4 is ready; once 4 is claimed
    /// no step is left and the quest has ended.
    /// </summary>
    [Theory]
    [InlineData(1, 0, GameQuest.eQuestStatus.active)]
    [InlineData(2, 0, GameQuest.eQuestStatus.succ)]
    [InlineData(9, 2, GameQuest.eQuestStatus.succ)]
    [InlineData(9, 4, GameQuest.eQuestStatus.end)]
    public void A_quest_ends_with_its_last_claimed_step(int counted, int claimed, GameQuest.eQuestStatus status)
    {
        Push(Quest(1, counted, claimed));
        Assert.Equal((int)status, Of(1).Status);
    }

    [Fact]
    public void The_progress_of_a_quest_starts_over_with_its_variable()
    {
        // The record says 5, but quest 3 depends on variable 50, and as long as the user lacks it
        // the progress reads 0.
        Push(Quest(3, 5, 0, 100));
        Assert.Equal(0, Of(3).GetServerProgress());
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = 50,
                Stamp = 100,
            }
        );
        Assert.True(Of(3).IsSuccessful);
        // The quest's record has stamp 100. With the variable at 100 too, its 5 counted points are
        // valid and reach the step at 5; at 101 the variable is newer, so they no longer count.
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = 50,
                Stamp = 101,
            }
        );
        Assert.Equal((int)GameQuest.eQuestStatus.active, Of(3).Status);
    }

    [Fact]
    public void A_quest_is_under_way_against_the_clock_while_its_timer_runs()
    {
        // Sets the server time to 1000, against which the timer's stamp is measured.
        GameTime.SyncTime(1000, 0);
        var clock = new Entity.Event
        {
            Id = 9,
            Pid = 7,
            Idx = EVENT_QUEST_TIMER,
            ArgA = 3,
            Stamp = 970,
        };
        Push(clock);
        // It ends 60 s after 970, and now it is 1000.
        Assert.Equal(((int)GameQuest.eQuestStatus.waittime, 30), (Of(3).Status, Of(3).TimeEventRemain));
        // The same record pushed again as removed stops the timer, and the quest falls back to
        // what its progress says.
        clock.Status = OBJECT_STATUS_REMOVED;
        Push(clock);
        Assert.Equal(((int)GameQuest.eQuestStatus.active, 0), (Of(3).Status, Of(3).TimeEventRemain));
    }

    [Fact]
    public void Changes_of_quests_are_reported_once_a_frame()
    {
        var heard = new List<int>();
        self.mQuestMgr.AddListener(new Ear(ev => heard.AddRange(ev.lstQuest.Select(quest => quest.idx))));
        // Delivers the change that the constructor caused, so that it is not mixed with the pushes
        // below.
        self.mQuestMgr.DoUpdate();
        // Both changes of quest 1 are listed in the frame's event, not merged into one. Quest 77
        // has no row and is not reported. The second update below finds nothing left to tell.
        Push(Quest(1, 2), Quest(1, 3), Quest(2, 1), Quest(77, 1));
        self.mQuestMgr.DoUpdate();
        self.mQuestMgr.DoUpdate();
        Assert.Equal([1, 1, 1, 2], heard); // the first 1 is for the change by the login
        Assert.Equal(
            [
                new Entity.Event
                {
                    // Quest 2 has AutoDone in its ExtArg, and its count of 1 reaches its step at
                    // 1. The claim names the quest in ArgA and the threshold in ArgB.
                    Idx = EVENT_QUEST_PROG_C_SET,
                    ArgA = 2,
                    ArgB = 1,
                },
            ],
            Sent()
        ); // quest 2 claims itself
    }

    [Fact]
    public void A_new_day_is_reported_as_a_change_of_the_daily_quests()
    {
        GameContext.mClient!.GameInit();
        // The day starts at 100 and the quest's record is from 150, so its progress belongs to the
        // current day and counts.
        Push(0, OBJECT_SYSTEM, Today(100));
        Push(Quest(4, 1, 0, 150));
        Assert.True(Of(4).IsSuccessful);
        // Clears the changes gathered so far before the listener is added; otherwise it would hear
        // of them too.
        self.mQuestMgr.DoUpdate();

        var heard = new List<(int, bool)>();
        self.mQuestMgr.AddListener(
            new Ear(ev => heard.AddRange(ev.lstQuest.Select(quest => (quest.idx, quest.IsSuccessful))))
        );
        // The new start of 200 is later than the quest's 150, so the quest is reported although no
        // record of its own came, and it is no longer successful. The other system variable adds
        // no report.
        Push(0, OBJECT_SYSTEM, Today(200), new Entity.Variable { Idx = VARIABLE_SEGMENT_MALL_SEED, Stamp = 200 });
        self.mQuestMgr.DoUpdate();
        Assert.Equal([(4, false)], heard);

        static Entity.Variable Today(int start) => new() { Idx = DayStart, Stamp = start };
    }

    sealed class Ear(Action<QuestMgr.QuestUpdateEvent> hear) : QuestMgr.Listener
    {
        public void OnQuestChanged(QuestMgr.QuestUpdateEvent ev) => hear(ev);
    }

    [Fact]
    public void Quests_are_found_by_type_state_and_tag()
    {
        var quests = self.mQuestMgr;
        // The two lookups differ in their wildcard. For the list, -1 matches quests of every type;
        // for the single quest, -1 finds none and 0 stands for any type, as quest 1, whose type is
        // 1, is found with it below.
        Assert.Equal(
            (5, 5, null),
            (
                quests.GetQuestByTypeStatus(-1, 0, 0).Count,
                quests.GetAllQuests().Count,
                quests.GetAQuestByTypeStatus(-1, 0)
            )
        );
        Assert.Equal(
            (1, 2, 1),
            (
                quests.GetAQuestByTypeStatus(0, 0)!.idx,
                quests.GetAQuestByTypeAndExtParamMatching(0, "AutoDone")!.idx,
                quests.GetTopmostQuest()!.idx
            )
        );
        // Quest 1 stands at 1, so its description is taken from the next step, the one at 2.
        Assert.Equal(
            (10, "to 2"),
            (Assert.Single(Of(1).GetRewardToProgress(3, 1)).ItemNumMin, Of(1).GetItemGroupDesc())
        );
        // ExtArg is "x=1;AutoDone". A tag is matched by its full name, so "Auto" does not find
        // AutoDone, and the part after the equals sign is its value.
        Assert.Equal((true, false, "1"), (Of(2).CheckTag("x"), Of(2).CheckTag("Auto"), Of(2).GetTag("x")?.ToString()));
    }

    [Fact]
    public void The_next_feature_is_the_locked_one_with_the_lowest_level()
    {
        // The first line is a heading. Feature 3 has the lowest level, 2, but its row stops before
        // the last column and is passed over; of the other two, level 5 comes before level 9.
        FillConfig(("FuncOpen", "head\n1\ta\t1\t1\t9\t0\t0\t\tres\n2\tb\t1\t2\t5\t0\t0\t\tres\n3\tc\t1\t3\t2\n"));
        Assert.Equal(2L, Lua("FuncOpenMgr.Instance:Init() return FuncOpenMgr.Instance:GetNextOpenSystem()"));
    }

    [Fact]
    public void Features_open_by_level_stage_flag_and_script()
    {
        // Each feature waits for something else: 1 for level 5, 2 for stage 1001, 3 for the flag
        // of row 12, and 4 for the Lua function May. Row 20 is a guide that waits for stage 1002.
        FillConfig(
            (
                "FuncOpen",
                "head\n0\tfiller\t1\n11\tbag\t1\t1\t5\n12\tshop\t1\t2\t0\t1001\t\t\tres\n13\tpets\t1\t3\t0\t0\t12\n14\ttrial\t1\t4\t0\t0\t0\tMay\n20\tguide\t2\t0\t0\t1002\n0\tfiller\t1\n"
            )
        );
        SceneConfMgr.Instance.mSceneBaseConf = new()
        {
            Item =
            {
                new SceneBaseRow { Idx = 1001, Cate = 1 },
                new SceneBaseRow { Idx = 1002, Cate = 1 },
            },
        };
        var open = FuncOpenMgr.Instance;
        open.Init();
        Lua(
            "may = false function May() return may end function SceneTitleNameBySceneConf(row) return 'stage ' .. row.idx end"
        );
        // Ids without a row, here -3 and 150, count as open, so leaving a feature out of the table
        // does not lock it.
        Assert.Equal(
            [true, false, false, false, false, true],
            new[] { -3, 1, 2, 3, 4, 150 }.Select(open.IsFunctionOpen)
        );
        // The message names the level or the stage that is missing. The stage's name comes from
        // the Lua function above, and a feature locked by a flag has no message.
        Assert.Equal("5级开启", open.GetLockMsg(1));
        Assert.Equal("通关stage 1001开启", open.GetLockMsg(2));
        Assert.Equal("", open.GetLockMsg(3));
        Assert.Equal(0, open.DetectGuideStart());

        // A count of 1002 in quest 100001 marks stages 1001 and 1002 as passed, which opens
        // feature 2 and lets guide 20 start. Level 5 opens feature 1.
        Push(
            Quest(100001, 1002),
            new Entity.Attr
            {
                Id = 3,
                Pid = 7,
                Type = ATTR_UPGRADE_LEVEL,
                Lvl = 5,
            }
        );
        // The answer of May is not judged by Lua's own rule, where 0 is true: false and 0 keep the
        // feature closed, while nil lets it open.
        Lua("may = 0");
        Assert.False(open.IsFunctionOpen(4));
        Lua("may = nil");
        Assert.Equal([true, true, false, true], new[] { 1, 2, 3, 4 }.Select(open.IsFunctionOpen));
        Assert.Equal(20, open.DetectGuideStart());
        // Feature 2 belongs to row 12, so reporting it as opened sets the flag that feature 3
        // waits for. Guide 20 is marked as done next and is not offered again.
        open.OnFuncOpenSucc(2);
        open.MarkGuideDoneByIdx(20);
        Assert.Equal((true, false, 0), (open.IsFunctionOpen(3), open.IsFuctionHided(2), open.DetectGuideStart()));
        Assert.Equal([11, 12, 13, 14], open.GetFuncOpenListConf().Skip(1).Select(row => row.guideidx));
        Assert.Equal([11], open.GetNextWillOpenFucnConf(1).Select(row => row.guideidx));
        Assert.Equal([12, 13, 14], open.GetNextWillOpenFucnConf(5).Select(row => row.guideidx));
    }

    /// <summary>
    /// Each variable holds 100 flags: 30 in Val32, 62 in Val64 and 8 in the text. Flag 91 is bit 91
    /// - 30 = 61 of Val64. Flag 4999 lies in variable 49 at position 99, which is bit 99 - 92 = 7
    /// of the text, written as 128.
    /// </summary>
    [Theory]
    [InlineData(29, 0, 1 << 29, 0, "0")]
    [InlineData(30, 0, 0, 1, "0")]
    [InlineData(91, 0, 0, 1L << 61, "0")]
    [InlineData(92, 0, 0, 0, "1")]
    [InlineData(4999, 49, 0, 0, "128")]
    public void Flags_share_variables_of_the_user(int flag, int variable, int val32, long val64, string text)
    {
        var flags = new BitwiseRecInGameVar { nStartVarIdx = 1100, nMaxBitIdx = 5000 };
        // Marking the same flag twice sends one request, since the second call changes nothing.
        // 5000 equals nMaxBitIdx and is out of range, like -1; neither sends anything, and both
        // read as unset.
        flags.MarkOneByIdx(flag);
        flags.MarkOneByIdx(flag);
        flags.MarkOneByIdx(5000);
        flags.MarkOneByIdx(-1);
        Assert.Equal(
            [
                new Entity.Event
                {
                    Idx = EVENT_VARIABLE_SET,
                    ArgA = 1100 + variable,
                    ArgB = val32,
                    Arg64 = val64,
                    ArgStr = text,
                },
            ],
            Sent()
        );
        Assert.True(flags.CheckByIdx(flag));
        Assert.False(flags.CheckByIdx(flag - 1));
        Assert.False(flags.CheckByIdx(5000));
        Assert.False(flags.CheckByIdx(-1));
        flags.MarkZeroByIndex(flag);
        Assert.False(flags.CheckByIdx(flag));
    }

    [Fact]
    public void Guide_steps_run_back_to_back_until_one_waits()
    {
        // The first update runs both scripts and goes on into the wait, which has 0.1 of its 0.15.
        // The second ends that wait and starts the one for the NPC in the same call. The third
        // passes the NPC's own limit of 0.15, so the guide finishes without him and the current
        // quest is cleared.
        var guide = GuideActionMgr.Instance();
        guide.AddAction(new GuideAction_Script("steps = 1"));
        guide.AddAction(new GuideAction_Script("steps = steps + 1"));
        guide.AddAction(new GuideAction_Wait(0.15f));
        guide.AddAction(new GuideAction_WaitForNPCLoad(5, 0.15f));
        guide.InvokeQuestGuide(Of(1), true);
        guide.OnUpdate(0.1f);
        Assert.Equal((2L, true), (Lua("return steps"), guide.IsGuiding));
        guide.OnUpdate(0.1f);
        Assert.Equal((true, true), (guide.IsGuiding, guide.mCurQuest != null));
        guide.OnUpdate(0.1f);
        Assert.Equal((false, true), (guide.IsGuiding, guide.mCurQuest == null));
    }

    [Fact]
    public void A_guide_needs_the_level_of_its_quest()
    {
        var guide = GuideActionMgr.Instance();
        // These Lua functions write down what they are asked for, so a nil "asked" proves that
        // neither guide was started.
        Lua(
            "OPGuide = { InvokeQuest = function(q, b) asked = q.idx end, InvokeGetItem = function(i, s) asked = s end }"
        );
        guide.InvokeQuestGuide(Of(1), true); // level 1 is too low
        guide.InvokeGetItemGuide(NewItem(1, Gold), 0);
        Assert.Null(Lua("return asked"));
        // Quest 1 takes levels 2 to 5, and the upper bound itself is still allowed.
        self.mAttr.SetLvl(ATTR_UPGRADE_LEVEL, 5);
        guide.InvokeQuestGuide(Of(1), true);
        Assert.Equal(1L, Lua("return asked"));
    }

    [Fact]
    public void A_guide_step_that_clears_the_queue_does_not_finish_the_guide()
    {
        var guide = GuideActionMgr.Instance();
        guide.InvokeQuestGuide(Of(1), true);
        // The step empties the queue while it is itself being run. Guiding stops, but the current
        // quest stays set, unlike at the normal end of a guide, where it is cleared.
        Lua("ScriptInterface.GuideMgr.AddGuideAction_InvokeScript('ScriptInterface.GuideMgr.ClearGuideAction()')");
        guide.OnUpdate(0.1f);
        Assert.Equal((false, true), (guide.IsGuiding, guide.mCurQuest != null));
    }
}
