/*
 * Checks how battle conditions turn into numbers and a verdict, how stars and side goals build on
 * them, and how offers of battle items and bosses are drawn. The constructor hands small gain,
 * item and boss tables to FightState, enters a fight and makes one hero the current player. The
 * tests then set that hero's life or the fight's clock directly and ask the shared Instance
 * objects or static helpers for the result.
 */
namespace Orvel.Tests;

/// <summary>Stars, side goals, offers and drawn bosses.</summary>
public sealed class StarTests : FightState
{
    /// <summary>
    /// The four gains stand in one gain group with the same weight, so what an offer leaves out
    /// follows from the item table and the hero.
    /// </summary>
    static readonly string gains =
        "idx\t\ttype\titem\t\tnum\tweight\n"
        + string.Concat(
            new[] { (401, 1), (402, 1), (403, 0), (404, 0) }.Select(gain => $"1\t\tBattleItem\t{gain.Item1}\t\t1\t1\n")
        );
    /// <summary>
    /// 401 and 402 share group 1, 403 and 404 share group 2, and 404 also demands Weapon=3. The
    /// ustate text puts an empty part and a lone 7 among two full pairs.
    /// </summary>
    static readonly string items =
        "idx\n"
        + string.Concat(
            new[] { (401, 1, ""), (402, 1, ""), (403, 2, ""), (404, 2, "Weapon=3") }.Select(item =>
                $"{item.Item1}\t1\titem{item.Item1}\t{item.Item2}\t\t\t\t\t0\t1\t{item.Item3}\t0\t101,1.5;;102,2;7\t\t\t0\t{item.Item1 - 400}\n"
            )
        );

    readonly PlayerObj self;

    public StarTests()
        : base(
            ("BattleGainGroup", gains),
            ("BattleItemBase", items),
            ("PVEBossLogicRandom", "serial\tscene\tboss\tweight\n1\ta\tA\t1\n1\tb\tB\t1\n1\tc\tC\t1\n6\td\tD\t1")
        )
    {
        Enter();
        self = Fighter(1, 1);
        fight.mBattleUserSelf.AddPlayer(self);
        fight.mBattleUserSelf.SetCurPlayer(self);
    }

    /// <summary>
    /// A name without a status comes through as null in spite of the non-null type, so the test of
    /// an unknown name calls GetStatus itself.
    /// </summary>
    static BattleStarStatus Status(string name, string req, bool clone = true) =>
        BattleStar.Instance.GetStatus(name, req, true, clone)!;

    [Fact]
    public void A_condition_on_the_heros_life_says_how_far_it_is_met()
    {
        // A requirement is given in ten-thousandths and reported in percent, so 8000 becomes 80.
        // Progress is measured against full life, not against the requirement: a life of 85 gives
        // 0.85.
        self.SetHP(85);
        var life = Status("HPAbove", "8000");
        Assert.Equal((80, 85, 0.85f), (life.req, life.cur, life.prog));
        Assert.True(life.succ);
        Assert.Equal("80%", life.numbertext);
        Assert.Equal(0, BattleStar.Instance.GetStatusNoBattle("HPAbove")!.req);

        // Exactly the required share is enough: 53 against 5300.
        self.SetHP(53);
        Assert.Equal((53, true), (Status("HPAbove", "5300").cur, Status("HPAbove", "5300").succ));
    }

    [Fact]
    public void A_condition_on_a_friends_life_is_lost_with_his_death_until_the_next_start()
    {
        // Without a friend in the fight the condition fails instead of counting as met.
        Assert.False(Status("FriendHPAbove", "5000").succ);
        var friend = Fighter(20001, Teams.Own);
        friend.SetHP(friend.mAttr!.GetMaxHp() / 2);
        Assert.Equal((50, true), (Status("FriendHPAbove", "5000").cur, Status("FriendHPAbove", "5000").succ));

        // No other ally takes the place of a friend who has died, until the next start.
        Fighter(20002, Teams.Own);
        friend.SetHP(0);
        Frames(2);
        friend.mOwner.SetDirty(); // a character that is built anew lives again
        Frames(2);
        Assert.Equal(100, Status("FriendHPAbove", "5000").cur);
        // The rebuild has replaced the character object, so it is fetched again from its owner.
        friend = friend.mOwner.mPlayerObj!;
        friend.SetHP(0);
        Frames(2);
        friend.Node.Active = false; // as at the end of his death
        Frames(2);
        Assert.Null(fight.GetPlayerByID(20001));
        // 20002 still lives here, yet the condition stays lost because it is tied to 20001.
        // BattleStart lets the choice be made anew, and 20002 then meets it.
        Assert.False(Status("FriendHPAbove", "5000").succ);
        fight.BattleStart();
        Assert.True(Status("FriendHPAbove", "5000").succ);
    }

    [Fact]
    public void A_time_limit_is_met_until_it_is_over()
    {
        fight.mFightTimeEllaps = 59.9f;
        Assert.True(Status("TimeBelow", "60").succ);
        fight.mFightTimeEllaps = 61;
        Assert.False(Status("TimeBelow", "60").succ);
        // Two edge cases of progress: a requirement that is no number leaves KillCount at 1, and a
        // limit of zero gives TimeBelow 0.
        Assert.Equal((1f, 0f), (Status("KillCount", "none").prog, Status("TimeBelow", "0").prog));

        var limit = Status("TimeBelow", "60"); // "compare" matters only to side goals
        limit.compare = StarCompare.AtLeastPercent;
        // The clock stands at 61, so 61 of 60 would meet AtLeastPercent if the verdict followed
        // compare. It stays false, and the text stays a plain 60.
        BattleStar.Instance.FillNumbers(limit, true);
        Assert.Equal((false, "60"), (limit.succ, limit.numbertext));
    }

    [Fact]
    public void A_script_can_judge_a_condition_and_an_unknown_one_has_no_status()
    {
        // The script returns a status just for Pass. For another name it returns nothing, and a
        // name that the built-in conditions do not know either yields null.
        Lua(
            "BattleStarLua = {GetStatus = function(name, req, status) if name == 'Pass' then status.succ = false return status end end}"
        );
        Assert.False(Status("Pass", "").succ);
        Assert.Null(BattleStar.Instance.GetStatus("Nothing", "1", true, true));
    }

    [Fact]
    public void Stars_of_earlier_battles_are_kept()
    {
        fight.mFightTimeEllaps = 61;
        Assert.True(Status("TimeAbove", "60").succ);
        // bOld0 and bOld2 give bits 1 and 4, and the met status in bss1 adds 2, which makes 7 and
        // three stars.
        var result = new BattleResultStar
        {
            bOld0 = true,
            bOld2 = true,
            bss1 = Status("TimeAbove", "60"),
        };
        Assert.Equal((7, 3), (result.MergedStarBits(), result.TotalStarCount()));
    }

    [Fact]
    public void A_side_goal_is_reached_once()
    {
        // The 30 given here counts, not the 60 from which the status was made: the goal is
        // finished at 30.5.
        fight.mMinorObjMgr.AddObjective(Status("TimeAbove", "60"), 30, "func=Reached");
        fight.mFightTimeEllaps = 29;
        fight.mMinorObjMgr.DoUpdate(0.1f);
        Assert.True(fight.mMinorObjMgr.At(0)!.active);
        fight.mFightTimeEllaps = 30.5f;
        // Goals are judged once a tenth of a second has gathered. The first 0.05 therefore leaves
        // the goal active although 30 has passed, and the second completes the tenth.
        fight.mMinorObjMgr.DoUpdate(0.05f);
        Assert.True(fight.mMinorObjMgr.At(0)!.active);
        fight.mMinorObjMgr.DoUpdate(0.05f);
        fight.mFightTimeEllaps = 40;
        // A later update must not move the finish time of a goal that has been reached.
        fight.mMinorObjMgr.DoUpdate(0.2f);
        Assert.Equal((false, 30.5f), (fight.mMinorObjMgr.At(0)!.active, fight.mMinorObjMgr.At(0)!.fFinishTime));
    }

    [Fact]
    public void The_ustates_of_a_battle_item_are_read_without_the_broken_ones() =>
        Assert.Equal(
            [(101, 1.5f), (102, 2f)],
            BattleItemConfigMgr.Instance.FindByIdx(401)!.arUstate.Select(us => (us.idx, us.str))
        );

    [Fact]
    public void A_random_offer_holds_one_battle_item_of_each_group_and_none_that_the_user_has_in_full()
    {
        var run = GameContext.mClient!.mChapterRun;
        // The draw is random, so it is repeated; the expectations hold whether 401 or 402 turns
        // up.
        for (int i = 0; i < 20; i++)
        {
            var offer = BattleItemUtils.CalcRandomBufsFromChapRun(run.mBattleItemMgr, self, 3);
            Assert.Equal(2, offer.Count); // 401 and 402 share a group, and 404 needs another weapon
            Assert.Equal([1, 2], offer.lstMutex.Order());
            Assert.Equal(403, offer.At(offer.nRecommandIndex)!.idx);
        }
        Assert.Equal(1, BattleItemUtils.CalcRandomBufList(run.mBattleItemMgr, null, 0, 1, null).Count);
        run.mBattleItemMgr.AddBattleItem(BattleItemConfigMgr.Instance.FindByIdx(403)!, 1, null);
        Assert.DoesNotContain(
            BattleItemUtils.CalcRandomBufList(run.mBattleItemMgr, self, 3, 1, null).lstBuf,
            gain => gain.idx == 403
        );
    }

    [Fact]
    public void A_fixed_offer_holds_one_battle_item_of_each_group_too()
    {
        // 401 and 402 carry the same mutex, so one of them is left out, and the entry of type x
        // yields nothing. One of three remains.
        var fixedOffer = BattleItemUtils.CalcFixChooseBufList(
            null,
            self,
            3,
            new()
            {
                lstIdx =
                {
                    new()
                    {
                        gaintype = "BattleItem",
                        gainidx = 401,
                        mutex = 5,
                    },
                    new()
                    {
                        gaintype = "BattleItem",
                        gainidx = 402,
                        mutex = 5,
                    },
                    new() { gaintype = "x", gainidx = 1 },
                },
            },
            null
        );
        Assert.Equal((1, true), (fixedOffer.Count, fixedOffer.bIsFixedBuf));
    }

    [Fact]
    public void The_description_of_a_battle_item_has_the_heros_own_values()
    {
        // A marked part becomes the attack times mul: 1200 * 0.5 = 600 and 1200 * 2 = 2400. The f
        // behind 0.5 is accepted, and the last #V, which is no complete mark, stays in the text.
        self.mAttr!.mBattleAttr.atk = 1200;
        Assert.Equal(
            "hits for 600 and 2400 #V",
            BattleItemUtils.BattleItemGetDescString("hits for #Vt=atk;mul=0.5f# and #Vt=atk;mul=2# #V", 1)
        );
    }

    [Fact]
    public void The_same_seed_draws_the_same_bosses_and_no_form_twice_while_there_are_others()
    {
        // Seven scenes make seven stages. The first five draw from the rows with serial 1, which
        // are a, b and c, and the last two from serial 6.
        var rows = SceneConfMgr.Instance.mSceneBaseConf!.Item;
        for (int i = 0; i < 7; i++)
            rows.Add(new SceneBaseRow { Idx = 800 + i, Cate = 8 });
        string Drawn(int seed) =>
            string.Concat(PVEBossUtils.RandomizeScene(seed).lstScenes.Select(stage => stage.RandBoss!.sScene));
        string first = Drawn(5);
        Assert.Equal(first, Drawn(5));
        Assert.Equal(3, first[..3].Distinct().Count());
        Assert.Equal("dd", first[5..]); // the only boss from the sixth stage on
        // Without rows to draw from, the stages have no boss. Drawn cannot be used here, as it
        // reads sScene of RandBoss.
        PVEBossConfigMgr.Instance.lstSceneBossRand.Clear();
        Assert.All(PVEBossUtils.RandomizeScene(5).lstScenes, stage => Assert.Null(stage.RandBoss));
    }
}
