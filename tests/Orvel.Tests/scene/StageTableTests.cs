/*
 * Checks the tables behind stages, levels, timers, names and encounters by filling them with a few
 * rows and asking for the results. Rows come either as objects through a setter or as text through
 * FillConfig, where the first line is a header and tabs part the columns. The tables are shared
 * instances, so a test fills those it needs before it reads them. Several tables deliberately hold
 * gaps, duplicates or short rows to pin down what a lookup then returns.
 */
namespace Orvel.Tests;

public class StageTableTests : KnownUser
{
    [Fact]
    public void Levels_ask_for_the_experience_of_the_upgrade_table()
    {
        var conf = RoleExpConf.Instance;
        // This has to be asked before InitExpConf, as it checks the state without any levels read.
        Assert.False(conf.data_complete);
        // The rows are out of order and leave out levels 3 and 4. Such a gap costs 0, while a
        // level outside the table, here 6 or -1, costs int.MaxValue and so cannot be reached by
        // experience.
        ItemUpgradeConf.Instance.SetConfig(new() { Item = { Level(1, 10), Level(5, 50), Level(2, 20) } });
        conf.InitExpConf(ItemUpgradeConf.Instance);
        Assert.Equal(
            [0, 10, 20, 0, 0, 50, int.MaxValue, int.MaxValue],
            new[] { 0, 1, 2, 3, 4, 5, 6, -1 }.Select(conf.GetExpConfByLevel)
        );
        // 30 and the experience of the levels up to the given one: none, 10 + 20, and 10 + 20 + 50.
        Assert.Equal(
            (30, 60, 110),
            (conf.GetTotalExpByLevel(0, 30), conf.GetTotalExpByLevel(2, 30), conf.GetTotalExpByLevel(99, 30))
        );

        // A row with a huge level must neither blow up the table nor enter the sum: up to level 99
        // the total is 30 + 10 = 40. The 20 and 50 of the former table are gone as well.
        ItemUpgradeConf.Instance.SetConfig(new() { Item = { Level(1, 10), Level(int.MaxValue, 20) } });
        conf.InitExpConf(ItemUpgradeConf.Instance);
        Assert.Equal((10, 40), (conf.GetExpConfByLevel(1), conf.GetTotalExpByLevel(99, 30)));

        static UpgradeBaseRow Level(int lvl, int exp) =>
            new()
            {
                Idx = 1001,
                Type = ATTR_UPGRADE_LEVEL,
                Lvl = lvl,
                Exp = exp,
            };
    }

    /// <summary>
    /// The number picks from each column by a remainder that is never negative, and empty cells do
    /// not count. With A, B, C and x, y, 5 gives 5 mod 3 = 2 and 5 mod 2 = 1, so "Cy"; -2 gives 1
    /// and 0, so "Bx". Without a second column the first serves for both halves, and a table
    /// without rows gives an empty name.
    /// </summary>
    [Theory]
    [InlineData("h\nA\tx\nB\ty\nC\t", "Cy", "Bx")]
    [InlineData("h\nA\nB\nC", "CC", "BB")]
    [InlineData("h", "", "")]
    public void A_random_name_is_put_together_from_both_columns(string table, string five, string minusTwo)
    {
        FillConfig(("RandName", table));
        var names = RoleNameGen.Instance;
        Assert.Equal((five, minusTwo), (names.GenNameByInt(5), names.GenNameByInt(-2)));
        // GenName picks at random, so only the length can be foretold; it is the same for
        // whichever cells are drawn.
        Assert.Equal(five.Length, names.GenName().Length);
    }

    static SysTimerConf Timers()
    {
        SysTimerConf.Instance.SetSysTimerConf(
            new()
            {
                Item =
                {
                    new EventTimerRow
                    {
                        // The five fields of the schedule are read as minute, hour, day, month and
                        // week. The next row has only four, which makes its schedule unreadable.
                        Idx = 3,
                        Spec = "0 8-10 * 5- -5",
                        Life = 60,
                        ExtArg = "a",
                    },
                    new EventTimerRow
                    {
                        Idx = 4,
                        Spec = "0 8 * *",
                        Life = 60,
                        ExtArg = "x;a;b",
                    },
                    new EventTimerRow { Idx = 5, ExtArg = "ab" },
                },
            }
        );
        return SysTimerConf.Instance;
    }

    [Fact]
    public void The_schedule_of_a_timer_is_read()
    {
        var conf = Timers();
        var range = conf.GetTimerConfByIdx(3)!;
        Assert.Equal((8, 10), (range.hour.v1, range.hour.v2));
        Assert.True(range.day.wildcard);
        // An open range such as "5-" leaves its end at 0, whereas "-5" is read as a single
        // negative number and fills both ends.
        Assert.Equal((5, 0), (range.month.v1, range.month.v2));
        Assert.Equal((-5, -5), (range.week.v1, range.week.v2));
        Assert.Equal(60, range.life_minutes);
        // With its unreadable schedule timer 4 reports a life of 0 in spite of the 60 in its row;
        // an unknown timer gives null.
        Assert.Equal((0, null), (conf.GetTimerConfByIdx(4)!.life_minutes, conf.GetTimerConfByIdx(9)));
        // The argument is compared with whole parts between semicolons: "x;a;b" matches "a", but
        // "ab" does not.
        Assert.Equal([3, 4], conf.GetSysTimerByExtParams("a").ConvertAll(row => row.Idx));
    }

    [Fact]
    public void The_time_left_of_a_timer_counts_from_its_last_start()
    {
        var conf = Timers();
        // The clock is set by hand so that the remaining seconds can be stated exactly.
        GameTime.SyncTime(1_700_000_000, 0);
        Assert.Equal(0, conf.GetTimeLeftByIdx(3));
        // The variable's number ends in the timer's index, 3. Its values are a running mark of 1
        // and the start in seconds; 600 seconds before the clock is 22:03:20 UTC, which gives the
        // hour 22 below.
        Client.Cur!.mSysVarList.SetVarComplex(1160000003, 1, 1_700_000_000 - 600, "");
        // Of its 60 minutes 10 have passed.
        Assert.Equal(
            (3000, 2023, 22),
            (conf.GetTimeLeftByIdx(3), conf.GetTiemrConfByVar(3).year, conf.GetTiemrConfByVar(3).hour.v1)
        );
        Client.Cur.mSysVarList.SetVarComplex(1160000003, 1, 1_700_000_000 - 3700, "");
        // The result is not cut off at zero: 3600 - 3700 = -100 tells how long the timer has been
        // over.
        Assert.Equal(-100, conf.GetTimeLeftByIdx(3));
        Client.Cur.mSysVarList.SetVarComplex(1160000003, 0, 1_700_000_000 - 600, "");
        // With a mark of 0 the timer is not running, though by its start 3000 seconds would be
        // left.
        Assert.Equal(0, conf.GetTimeLeftByIdx(3));
    }

    [Fact]
    public void Stages_may_lend_heroes()
    {
        // The first row for stage 7 names no hero and is passed over, and the row for stage 8
        // belongs elsewhere, which leaves 105 and 107 in table order.
        FillConfig(("SceneTempLineup", "h\n7\n7\t105\t30\t4\t9001\t9002\t5\n8\t106\n7\t107"));
        var heroes = SceneTempLineupConf.Instatnce().GetTempRoleLst(7);
        Assert.Equal([105, 107], heroes.ConvertAll(role => role.RoleCls));
        Assert.Equal(30, heroes[0].RoleLvl);
        Assert.Equal(4, heroes[0].GetLvl(ATTR_UPGRADE_STAR));
        // The two item columns land in fields 101 and 100, in this order, so the higher field
        // comes from the earlier column.
        Assert.Equal(9001, heroes[0].mVar.GetVariableByItemField(101)!.src.Val32);
        Assert.Equal(9002, heroes[0].mVar.GetVariableByItemField(100)!.src.Val32);
    }

    static EncounterConfMgr Encounters()
    {
        // An option takes two cells, its settings and its effects, starting at the sixth column.
        // The rows of group 7 are kept apart by one of group 3 to show that they need not be
        // neighbours.
        FillConfig(
            (
                "EncounterBase",
                "h\n1\t\tWell\tDeep.\t\tbtn=Look;AdCancel=1\theal=5\n2\t\tFork\t\t\tbtn=Left\t\tbtn=Right\tgold=3\n3\t\t\t\t\t\t\t\tgold=3"
            ),
            ("EncounterGroup", "h\n7\t1\t1\n3\t9\t1\n7\t2\t3"),
            ("EncounterChapter", "h\n1001\t7\t2")
        );
        return EncounterConfMgr.Instance;
    }

    [Fact]
    public void An_encounter_has_one_or_two_options()
    {
        var conf = Encounters();
        // Encounter 3 has no settings at all, just an effect in its last cell, and still comes out
        // with one option.
        Assert.Equal([1, 2, 1], new[] { 1, 2, 3 }.Select(idx => conf.GetConfigByIdx(idx)!.lstConf.Count));
        Assert.Equal("Look", conf.GetConfigByIdx(1)!.lstConf[0].btntext);
        Assert.Equal(1, conf.GetConfigByIdx(1)!.lstConf[0].adcancel);
        Assert.Equal("Right", conf.GetConfigByIdx(2)!.lstConf[1].btntext);
        Assert.Equal(3, conf.GetConfigByIdx(2)!.lstConf[1].fpsOP.GetI("gold", 0));
    }

    [Fact]
    public void An_encounter_of_a_chapter_is_picked_by_weight_and_only_once()
    {
        var conf = Encounters();
        var group = conf.GetGroup(conf.GetChapterTrigger(1001)!.group)!;
        Assert.Null(conf.GetChapterTrigger(1002));

        var run = new EncounterMgr();
        // A fixed seed makes the count repeatable. Encounter 2 has weight 3 out of 1 + 3, so about
        // 750 of 1000 draws should yield it.
        Rng.Seed(1);
        int second = Enumerable.Range(0, 1000).Count(_ => run.RandomEncounterFromGroup(group)!.encounteridx == 2);
        Assert.InRange(second, 700, 800);
        // Drawing alone uses nothing up, as the thousand draws above show; it is the recorded
        // history that rules an encounter out. Once both are recorded the group yields null.
        run.RecordTriggerHistory(2);
        Assert.Equal(1, run.RandomEncounterFromGroup(group)!.encounteridx);
        run.RecordTriggerHistory(1);
        Assert.Null(run.RandomEncounterFromGroup(group));
    }

    [Fact]
    public void The_placements_of_a_stage_are_moved_as_markers_and_saved()
    {
        // The container stands away from the origin, yet the marker's Position equals vPos, so no
        // offset is added to a placement.
        var places = new Node("guards") { Position = new(5, 0, 0) }.Add<GameSceneNPCPlacementContainer>();
        places.lstPlacement =
        [
            new()
            {
                nSceneNPCIdx = 12,
                group = 2,
                vPos = new(1, 0, 1),
                face = 10,
            },
        ];
        places.InstantiateNPCPlacements();
        // The second call must not double the markers; one child is expected after it.
        places.InstantiateNPCPlacements();
        var marker = places.Node.Find("12")!;
        Assert.Equal((1, new Vector3(1, 0, 1)), (places.Node.ChildCount, marker.Position));
        marker.LocalEuler = new(0, 90, 0);
        marker.Position = new(3, 0, 0);
        // Saving reads position and turn about the y axis back from the marker found by its
        // serial, keeps the group and removes the marker.
        places.SaveNPCPlacements();
        Assert.Equal(
            (
                0,
                new GameSceneNPCPlacement
                {
                    nSceneNPCIdx = 12,
                    group = 2,
                    vPos = new(3, 0, 0),
                    face = 90,
                }
            ),
            (places.Node.ChildCount, Assert.Single(places.lstPlacement))
        );
    }

    [Fact]
    public void The_first_NPC_of_a_serial_counts_and_an_empty_table_changes_nothing()
    {
        // Entries of another type are skipped, and the later row with serial 1 does not replace
        // the first.
        SceneNpcConf.Instance.SetConfig(
            new object[]
            {
                new SceneNpcConfItem { serial = 1, ai = "first" },
                "other",
                new SceneNpcConfItem { serial = 1 },
            }
        );
        // An empty table leaves the rows set before in force, so NPC 1 is still found.
        SceneNpcConf.Instance.SetConfig(Array.Empty<object>());
        Assert.Equal(("first", null), (SceneNpcConf.Instance.GetNPC(1)!.ai, SceneNpcConf.Instance.GetNPC(2)));
    }

    [Fact]
    public void The_costs_to_enter_and_to_leave_a_stage_are_added_for_each_item()
    {
        SceneConfMgr.Instance.mSceneBaseConf = new()
        {
            Item =
            {
                new SceneBaseRow
                {
                    Idx = 1,
                    CostEnterIdxA = 5,
                    CostEnterNumA = 2,
                    CostLeaveIdxA = 5,
                    CostLeaveNumA = 3,
                    CostLeaveIdxB = 6,
                    CostLeaveNumB = 1,
                },
                new SceneBaseRow
                {
                    Idx = 2,
                    CostEnterIdxA = 5,
                    CostEnterNumA = 2,
                    CostLeaveIdxA = 7,
                    CostLeaveNumA = 3,
                },
                new SceneBaseRow
                {
                    Idx = 3,
                    CostLeaveIdxA = 7,
                    CostLeaveNumA = 3,
                },
            },
        };
        string Cost(int scene) =>
            string.Join(' ', SceneConfMgr.Instance.GetSceneCost(scene).ConvertAll(pair => $"{pair.idx}:{pair.num}"));
        // Stage 1 pays item 5 twice, 2 + 3 = 5, in one entry. Stage 3 has no cost to enter and
        // gets no empty entry for it, and the unknown stage 4 gives an empty list rather than
        // null.
        Assert.Equal(["5:5 6:1", "5:2 7:3", "7:3", ""], new[] { 1, 2, 3, 4 }.Select(Cost));
    }
}
