/*
 * Checks the lookups of UserFunc that join variables, configuration and levels. Those lookups take
 * no lists as arguments but reach them through shared objects, so a test prepares these first: Put
 * writes to the player's own list or the common one, and tables are set on their Instance. In most
 * lookups the last argument is the answer for "nothing valid found", so an expected -1 means just
 * that. The two tests of levels share the tables made by SetLevels.
 */
namespace Orvel.Tests;

public class UserFuncTests : CleanState
{
    const int Daily = VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY;
    const int Shop = VARIABLE_SEGMENT_MALL_SEED;
    readonly GameVariableList own;
    readonly GameVariableList common;

    public UserFuncTests()
    {
        // The new client has to be in place before its list is taken, or Put would fill a list
        // that UserFunc does not read.
        GameContext.mClient = new Client();
        own = UserSelf.Cur!.mVar;
        common = GameContext.mClient.mSysVarList;
    }

    /// <summary>
    /// A second Put with the same number replaces the value and stamp in that list, which the tests
    /// use to move a variable on.
    /// </summary>
    static void Put(GameVariableList list, int idx, int value, int stamp) =>
        list.AddUpdate(
            new GameVariable(
                new()
                {
                    Idx = idx,
                    Val32 = value,
                    Stamp = stamp,
                }
            ),
            0,
            false
        );

    [Fact]
    public void A_counter_expires_with_the_day_another_variable_or_the_shop()
    {
        // The counter is stamped 100 and holds as long as no stamp it depends on is later. A day
        // stamped 100 leaves it at 5, and one stamped 101 ends it.
        Put(own, 10, 5, 100);
        Assert.Equal(5, UserFunc.GetVariableNumByDailyTimeStamp(10, -1)); // no day announced yet
        Put(common, Daily, 0, 100);
        Assert.Equal(5, UserFunc.GetVariableNumByDailyTimeStamp(10, -1));
        Put(own, 11, 0, 101);
        // The day is still at 100 here, so only variable 11 with its stamp 101 can have ended the
        // counter.
        Assert.Equal(-1, UserFunc.GetVariableNumByResetAndSysTimeStamp(10, 11, -1));
        Put(common, Daily, 0, 101);
        Assert.Equal(-1, UserFunc.GetVariableNumByDailyTimeStamp(10, -1));

        // The shop has a stamp of its own, so the new day does not matter to it. This lookup takes
        // no fallback and gives 0 once the shop's stamp is later.
        Assert.Equal(5, UserFunc.GetShopVariableNumByTimeStamp(2, 10));
        Put(common, Shop + 2, 0, 101);
        Assert.Equal(0, UserFunc.GetShopVariableNumByTimeStamp(2, 10));
    }

    [Fact]
    public void The_newer_of_two_variables_counts()
    {
        Put(own, 10, 0, 200);
        Put(common, 10, 7, 100);
        Assert.Same(own.At(0), UserFunc.GetLatestVariable(10));
        // The stamp is that of the player's variable, but the number is the 7 of the common one,
        // although that is older.
        Assert.Equal((200, 7), (UserFunc.GetTheLatestTimeStamp(10, 0), UserFunc.GetTheLatestVaribaleNum(10, 0)));
        // With equal stamps the common variable is chosen. Number 11 is in neither list and gives
        // the fallback.
        Put(common, 10, 7, 200);
        Assert.Same(common.At(0), UserFunc.GetLatestVariable(10));
        Assert.Equal(-1, UserFunc.GetTheLatestVaribaleNum(11, -1));
    }

    [Fact]
    public void An_amount_of_the_table_grows_in_steps_with_a_variable()
    {
        // The rows for index 1 are steps: the one with the highest VarVal not above the variable
        // counts. With 15 that is the row for 10, which gives 110; with -1 not even the row for 0
        // is reached, and the fallback is returned.
        VariableConf.Instance.mVariableBase = new()
        {
            Item =
            {
                new VariableBaseRow
                {
                    Idx = 1,
                    VarIdx = 10,
                    VarVal = 0,
                    Val = 100,
                },
                new VariableBaseRow
                {
                    Idx = 1,
                    VarIdx = 10,
                    VarVal = 10,
                    Val = 110,
                },
                new VariableBaseRow
                {
                    Idx = 1,
                    VarIdx = 10,
                    VarVal = 20,
                    Val = 120,
                },
                new VariableBaseRow { Idx = 2, Val = 9 },
            },
        };
        Put(own, 10, 15, 0);
        Assert.Equal(110, UserFunc.GetVarRefValue(1, 10, -1));
        Put(own, 10, -1, 0);
        Assert.Equal(-1, UserFunc.GetVarRefValue(1, 10, -1));
        // Index 2 has a single row without a variable, whose 9 is taken as it is; index 3 has no
        // row.
        Assert.Equal((9, -1), (UserFunc.GetVariableConfNumWVIP(2, -1), UserFunc.GetVariableConfNumWVIP(3, -1)));
    }

    [Fact]
    public void The_row_of_an_event_is_that_for_the_number_of_purchases()
    {
        // ArgA is also the number of the variable that counts, and ArgB has to equal its value.
        // With 1 the second row is found; with 2 there is no row, and the last one is not used in
        // its place.
        EventBaseConf.Instance.mEventBase = new()
        {
            Item =
            {
                new EventBaseRow { Evt = 5, ArgA = 10 },
                new EventBaseRow
                {
                    Evt = 5,
                    ArgA = 10,
                    ArgB = 1,
                },
            },
        };
        Put(own, 10, 1, 0);
        Assert.Equal(1, UserFunc.GetEventBaseByEvtAndArgA(5, 10)!.ArgB);
        Put(own, 10, 2, 0);
        Assert.Null(UserFunc.GetEventBaseByEvtAndArgA(5, 10));
    }

    /// <summary>Level 1 takes 100 points and level 3 takes 300; level 2 has no row, and so takes 200.</summary>
    static void SetLevels()
    {
        // Leads from item 105 and type 200 to CostIdx 9, the Idx under which the rows of the
        // levels stand. Without this row the levels could not be found from the item.
        ItemMapConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new ItemMapRow
                    {
                        Idx = 105,
                        Type = 200,
                        CostIdx = 9,
                    },
                },
            }
        );
        ItemUpgradeConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new UpgradeBaseRow
                    {
                        Idx = 9,
                        Type = 200,
                        Lvl = 1,
                        Exp = 100,
                    },
                    new UpgradeBaseRow
                    {
                        Idx = 9,
                        Type = 200,
                        Lvl = 3,
                        Exp = 300,
                    },
                },
            }
        );
    }

    [Fact]
    public void The_level_of_a_hero_has_its_points_and_their_maximum()
    {
        SetLevels();
        var role = new GameRole(new() { Cls = 105 });
        role.mAttr.AddUpdate(
            new GameAttr(
                new()
                {
                    Type = 200,
                    Lvl = 2,
                    Exp = 50,
                }
            ),
            false,
            0
        );
        var query = UserFunc.QueryRoleLvlExp(role);
        Assert.Equal((2, 50), (query.nLvl, query.nExpCur));
        Assert.Equal(200, query.nExpMaxInLvl);
        // The total is made of the levels already passed and the points since: level 1 with its
        // 100, then the 50 in level 2.
        Assert.Equal(100 + 50, query.nTotalExp);
        Assert.False(query.bIsMaxLvl);
    }

    [Fact]
    public void The_highest_level_of_an_item_is_full()
    {
        SetLevels();
        var item = new Item(new() { Idx = 105 })
        {
            // An item carries its level as a child attribute, and the type given to the query,
            // 200, picks it out.
            lstChild =
            [
                new GameAttr(
                    new()
                    {
                        Type = 200,
                        Lvl = 4,
                        Exp = 70,
                    }
                ),
            ],
        };
        var query = UserFunc.QueryItemLvlExp(item, 200);
        Assert.Equal((4, 70), (query.nLvl, query.nExpCur));
        // Level 4 lies above the last row, so no further points can be asked for and the maximum
        // equals the points there are, 70 of 70. The total is 470, in which the missing level 2
        // has no share.
        Assert.Equal(70, query.nExpMaxInLvl);
        Assert.Equal(100 + 300 + 70, query.nTotalExp); // the rows of levels 1 and 3, and the points since
        Assert.True(query.bIsMaxLvl);
    }
}
