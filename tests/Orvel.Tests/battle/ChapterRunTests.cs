/*
 * Starts, saves, resumes and levels up a run through a chapter, and checks what lasts in memory,
 * on the device and on the server. The constructor registers one chapter from stage 7 to stage 8,
 * takes the client's run object and puts a recording script in place of the run's Lua side. Tests
 * drive that object and read the effects back from its save, from Battle.Cur, from Sent() for the
 * variables sent to the server and from Told() for script calls. Both lists are emptied by reading
 * them, so a test reads them once before the action it is about.
 */
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>A run through a chapter: what lasts, what is saved, and what a save brings back.</summary>
public sealed class ChapterRunTests : FightState
{
    readonly SceneChapterBase chapter = new()
    {
        idx = 1,
        cate = 1,
        serial = 3,
        startscene = 7,
        endscene = 8,
    };
    readonly BattleChapterRun run;

    /// <summary>
    /// The variable with the user's latest save. The variables for the categories of stages follow it.
    /// </summary>
    const int FirstSave = (int)ClientDef.VariableType.VARIABLE_CLIENT_GAMESAVE_START;

    public ChapterRunTests()
        : base(
            ("BattleExp", "idx\texp\n0\t5\n1\t10\n2\t20"),
            ("BattleItemBase", "idx\n401\t1\tshell"),
            ("BattleUsableItemBase", "idx\n501\t0\tpie\t0\t\t\t\t0\t1\t0\t0\t3")
        )
    {
        SceneConfMgr.Instance.mSceneChpt.Add(chapter);
        SceneConfMgr.Instance.CachePVEChapterDetail();
        run = GameContext.mClient!.mChapterRun;
        // The object from new() has a field mt that answers any name with a function, and that
        // function appends the name and its argument to told. Whatever the run calls on its script
        // is thus recorded, and no name has to be declared here first.
        Lua(
            """
            BattleChapterRunLua = {new = function() return setmetatable({mt = setmetatable({}, {__index = function(_, name)
              return function(self, arg) told[#told + 1] = name .. (arg or '') end end})}, {}) end}
            """
        );
        Sent();
    }

    [Fact]
    public void A_fresh_start_gives_up_old_saves_and_enters_the_first_stage()
    {
        // Puts a save of another chapter into category 1, so that the fresh start has something to
        // give up.
        BattleChapterRun.WriteGameSaveToDiskAndRemote(new() { Chapter = 2, Stamp = 5 }, 1);
        Sent();
        Told();
        run.FreshStartChapter(chapter);
        // Two variables are emptied: the one for the latest save and the one for the chapter's
        // category, which lies at FirstSave + cate, here FirstSave + 1.
        Assert.Equal(
            [(FirstSave, 0, ""), (FirstSave + 1, 0, "")],
            Sent().Select(sent => (sent.ArgA, sent.ArgB, sent.ArgStr))
        );
        Assert.Null(BattleChapterRun.GetGameSaveByCate(1));
        var (battle, save) = (Battle_PVE.Cur!, run.mBattleSave!);
        Assert.Equal(chapter.startscene, battle.SceneIdx);
        Assert.NotSame(fight, battle);
        Assert.True(fight.IsReleased);
        Assert.Equal((chapter.serial, 1), (save.Chapter, save.NBattleLvl));
        // A new run begins at level 1, and the table asks for 10 at that level.
        Assert.Equal(10, run.nBattleExpMaxCached);
        Assert.Equal("OnDestroy FreshStartChapter", Told());
    }

    [Fact]
    public void A_chapter_whose_first_stage_does_not_exist_is_not_started_and_no_save_is_lost()
    {
        run.FreshStartChapter(chapter);
        var (battle, save) = (Battle.Cur, run.mBattleSave!);
        BattleChapterRun.WriteGameSaveToDiskAndRemote(new() { Chapter = 2, Stamp = 5 }, 1);
        // Stage 99 is unknown. The check has to come before anything is cleared, or the save of
        // chapter 2 and the running battle would be lost for a chapter that cannot begin.
        run.FreshStartChapter(new() { cate = 1, startscene = 99 });
        Assert.Equal((2, save, battle), (BattleChapterRun.GetGameSaveByCate(1)!.Chapter, run.mBattleSave, Battle.Cur));
    }

    [Fact]
    public void A_saved_run_goes_on_with_all_that_it_had()
    {
        run.FreshStartChapter(chapter);
        var battle = Battle.Cur!;
        battle.mBattleUserSelf.AddPlayer(Hero(1));
        battle.mBattleUserSelf.SetCurPlayer(battle.mBattleUserSelf.At(0));
        battle.GetSelfPlayer()!.SetHP(25);
        run.mBattleItemMgr.AddBattleItem(BattleItemConfigMgr.Instance.FindByIdx(401)!, 2, null);
        run.mBattleItemMgr.AddPersistUstate(9, 0.5f, 3, null);
        run.mBattleUsableItemMgr.AddItem(BattleUsableItemConfigMgr.Instance.FindByIdx(501)!, 2);
        run.mEncounterMgr.RecordTriggerHistory(601);
        run.NotifyBattleStart(battle);
        run.NotifyBattleEnd(battle);
        Assert.Equal((0.25f, 10, 100), (run.mBattleSave!.Hprremain, run.mBattleSave.Sp.Count, run.nBattleExpCur));
        // Set by hand to a stage other than the 7 just fought, so that the stage to enter and the
        // stage last passed can be told apart after loading.
        run.mBattleSave.Lastscene = 8;
        run.SaveGameSave(battle);
        run.ClearData(battle);

        // With equal stamps the server's copy is taken, so there has to be one.
        string stored = Sent()[^1].ArgStr;
        // The last text sent is the save for the category, so it goes back unchanged into that
        // category's variable, as if the server had returned it.
        user.mVar.SetVarComplex(FirstSave + 1, 3, 0, stored);
        var save = BattleChapterRun.GetGameSaveByCate(1)!;
        run.ContinuePVEFromLastGameSave(save);
        var item = Assert.Single(run.mBattleItemMgr.GetAllItems());
        Assert.Equal((401, 2, 1), (item.idx, item.stack, item.gaintimes));
        Assert.Equal(3, run.mBattleItemMgr.GetPersistUstateStack(9));
        Assert.Equal(2, run.mBattleUsableItemMgr.GetItemNum(501));
        // The run enters stage 8 from Lastscene, remembers 7 as passed, and starts with the 100
        // experience it had when it was saved.
        Assert.Equal((8, 7, 100), (Battle.Cur!.SceneIdx, run.nLastPassedSceneIdx, run.nBattleExpAtStartScene));
        Assert.Equal([601], run.mEncounterMgr.lstEncounterHist);
    }

    /// <summary>
    /// A negative number for there means that the server has no copy, and an expected -1 means that
    /// no save is found. Stamps 5 here and 9 there give 9. A stamp of 0 without a server copy gives
    /// none, and so does chapter 0 on the device, even though the server holds stamp 9.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 9, 9)]
    [InlineData(1, 9, 5, 9)]
    [InlineData(1, 5, -1, 5)]
    [InlineData(1, 0, -1, -1)]
    [InlineData(0, 5, 9, -1)] // the device knows of no run
    public void The_later_of_two_saves_counts_if_the_device_has_one(int chapter, int here, int there, int expected)
    {
        BattleChapterRun.WriteGameSaveToDiskAndRemote(new() { Chapter = chapter, Stamp = here }, 1);
        if (there >= 0)
            user.mVar.SetVarComplex(
                FirstSave + 1,
                1,
                0,
                Convert.ToBase64String(new Entity.BattleSave { Chapter = 1, Stamp = there }.ToByteArray())
            );
        Assert.Equal(expected, BattleChapterRun.GetGameSaveByCate(1)?.Stamp ?? -1);
    }

    [Fact]
    public void A_broken_save_counts_as_none()
    {
        // The text cannot be read as a save. That has to end in null and one logged error, because
        // an exception here would reach whoever asks for the save.
        Settings.Set("bsv1_77", "no save");
        Assert.Null(BattleChapterRun.GetGameSaveByCate(1));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void One_upgrade_raises_the_battle_level_by_one()
    {
        run.StartPVENoChapter(7);
        // 35 is enough for level 1 (10) and level 2 (20) and leaves 5, so the next level cannot be
        // paid for.
        run.mBattleSave!.NBattleExp = 35;
        Assert.True(run.CanUpgradeBattleLvl());
        run.UpgradeBattleLvl();
        Assert.Equal((2, 35 - 10), (run.mBattleSave.NBattleLvl, run.mBattleSave.NBattleExp));
        Assert.Equal(20, run.nBattleExpMaxCached);
        run.UpgradeBattleLvl();
        // The third call changes nothing: level 3 is past the table and costs the last known 20,
        // but 5 are left.
        run.UpgradeBattleLvl();
        Assert.Equal((3, 35 - 10 - 20), (run.mBattleSave.NBattleLvl, run.mBattleSave.NBattleExp));
        // Levels outside the table are clamped to its ends: 99 takes the last row and -1 the
        // first.
        Assert.Equal((20, 5), (BattleExpConf.Instance.GetExpMaxByLvl(99), BattleExpConf.Instance.GetExpMaxByLvl(-1)));
    }

    /// <summary>
    /// The text continues the row of level 2 and adds a level 3. An empty or unreadable number
    /// falls back to the 20 before it. Zero or less becomes int.MaxValue, since a level that costs
    /// nothing could be bought again and again. An empty field is not logged, the other three are.
    /// </summary>
    [Theory]
    [InlineData("20\n3\tx", 20)] // as much as the level before
    [InlineData("20\n3\t", 20)]
    [InlineData("20\n3\t0", int.MaxValue)]
    [InlineData("20\n3\t-5", int.MaxValue)]
    public void Nobody_rises_without_end_when_the_last_level_cannot_be_read(string end, int last)
    {
        FillConfig(("BattleExp", "idx\texp\n0\t5\n1\t10\n2\t" + end));
        Assert.Equal(last, new BattleExpConf().GetExpMaxByLvl(99));
        Assert.Equal(end.EndsWith('\t') ? 0 : 1, log.Errors.Count(line => line.StartsWith("BattleExp")));
    }

    [Fact]
    public void Without_a_curtain_the_run_stays_in_its_stage()
    {
        run.FreshStartChapter(chapter);
        run.SwitchPVEInChapter(8);
        // The save must not name stage 8 while the battle is still in 7, or a later continuation
        // would skip a stage.
        Assert.Equal((7, 7), (run.mBattleSave!.Lastscene, Battle.Cur!.SceneIdx));
        Assert.Contains("no curtain", Assert.Single(log.Errors));
    }

    [Fact]
    public void The_gains_of_an_event_are_what_it_brought_and_not_what_the_user_has()
    {
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = 3, MaxStack = 99 },
                },
            }
        );
        run.BeginRecordQuestRewards();
        // Num stays at 50 while Delta varies, so adding up the wrong field would give 100 and not
        // 9.
        void Push(int ev, int delta) =>
            GetAnyNotifier.NotifyGetAny(
                new()
                {
                    Evt = ev,
                    Item =
                    {
                        new Entity.Any
                        {
                            Type = OBJECT_ITEM,
                            Data = new Entity.Item
                            {
                                Id = 1,
                                Idx = 3,
                                Num = 50,
                                Delta = delta,
                            }.ToByteString(),
                        },
                    },
                }
            );
        Push(10, 4);
        Push(10, 5);
        Push(11, 6);
        var gained = run.GetItemGainByEvent(10);
        // Both pushes of event 10 concern item row 3 and are merged into one entry of 4 + 5. The 6
        // of event 11 stays out.
        Assert.Equal((1, 4L + 5), (gained.Count, gained.At(0)!.num));
        Assert.False(run.IsWaitingReward);
    }
}
