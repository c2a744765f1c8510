/*
 * Sets up one player with gold, a hero and five stones that do not stack, and asks the item and
 * player utilities what can be paid, bought, sorted or worn. The constructor runs before each
 * test, since xUnit makes a new instance for each. Many of the calls name no player and rely on
 * the shared tables and the current user, so a test fills its tables before it asks. The ids of
 * the stones explain the expected results: stone n has attribute 200 at level n - 8, 13 is worn
 * and 14 is locked.
 */
namespace Orvel.Tests;

/// <summary>What operations on items cost, and who pays.</summary>
public class ItemQueryTests : KnownUser
{
    const int Stone = 2001;

    public ItemQueryTests()
    {
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow
                    {
                        Idx = Stone,
                        MaxStack = 1,
                        Quality = 2,
                        SetId = 4,
                    },
                },
            }
        );
        Push(
            new Entity.Item
            {
                Id = 1,
                Pid = 7,
                Idx = Gold,
                Num = 500,
            },
            new Entity.Role
            {
                Id = 20,
                Pid = 7,
                Cls = 105,
            }
        );
        for (int id = 10; id <= 14; id++)
            Push(
                new Entity.Item
                {
                    Id = id,
                    Pid = 7,
                    Idx = Stone,
                    Num = 1,
                    Status = id == 14 ? OBJECT_STATUS_LOCKED : 0,
                    Attr =
                    {
                        new Entity.Attr
                        {
                            Id = id * 10,
                            Pid = id,
                            Type = 200,
                            Lvl = id - 8,
                        },
                    },
                }
            );
        // Wearing is not stored in the stone: a variable of hero 20 holds the id 13, and the
        // offset 1 from the segment is the slot.
        Push(
            new Entity.Variable
            {
                Id = 99,
                Pid = 20,
                Idx = VARIABLE_SEGMENT_ITEM_ARMED + 1,
                Val64 = 13,
            }
        );
    }

    [Fact]
    public void Each_item_that_does_not_stack_is_a_cost_of_its_own()
    {
        var recipe = new ItemTransformRow
        {
            SrcIdxA = Gold,
            SrcNumA = 300,
            SrcIdxB = Stone,
            SrcNumB = 4,
            SrcIdxE = Gold,
            SrcNumE = 900,
        };
        // Four stones become four lines of one each, and the fourth has no item and a curnum of 0,
        // since only three are free. Gold stays one line per source, without an item. Both gold
        // lines show all 500, so the 300 of the first is not set aside before the 900 of the last.
        var query = PlayerItemUtils.QueryItemTransform(recipe);
        // 14 is locked and 13 worn.
        Assert.Equal([null, 12L, 11L, 10L, null, null], query.lstCost.Select(cost => cost.item?.id));
        Assert.Equal(
            [(300L, 500L), (1L, 1L), (1L, 1L), (1L, 1L), (1L, 0L), (900L, 500L)],
            query.lstCost.Select(cost => (cost.reqnum, cost.curnum))
        );
        Assert.False(query.Enough);
        Assert.True(PlayerItemUtils.QueryItemTransform(null).Enough);

        recipe.SrcNumB = 1;
        Assert.True(PlayerItemUtils.CheckCanCombine(recipe, out _)); // nobody looks at the fifth source
        // Two fail although three stones are free, so the answer of this check cannot be derived
        // from the lines of the query.
        recipe.SrcNumB = 2;
        Assert.False(PlayerItemUtils.CheckCanCombine(recipe, out int missing));
        Assert.Equal(Stone, missing);
    }

    /// <summary>
    /// The stones 12, 11 and 10 have the levels 4, 3 and 2. Here targetid takes that item out, two
    /// numbers are a range that includes its lower end, one number is an exact level, and three
    /// numbers admit none of the stones. A payer of 0 is a line without an item.
    /// </summary>
    [Theory]
    [InlineData("targetid=12", new long[] { 11, 10 })]
    [InlineData("200=3,9", new long[] { 12, 11 })]
    [InlineData("200=3", new long[] { 11, 0 })]
    [InlineData("200=1,2,3", new long[] { 0, 0 })]
    public void Limits_say_which_items_may_pay_for_an_upgrade(string limits, long[] payers)
    {
        ItemUpgradeConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new UpgradeBaseRow
                    {
                        Idx = 5,
                        Type = 200,
                        Lvl = 1,
                        CostFixIdxA = Stone,
                        CostFixNumA = 2,
                    },
                },
            }
        );
        var query = PlayerItemUtils.QueryItemUpgradeWParams(5, 200, 1, new(limits));
        Assert.Equal(payers, query.lstCost.Select(cost => cost.item?.id ?? 0));
    }

    [Fact]
    public void An_upgrade_needs_its_costs_levels_and_variables_and_ends_at_the_highest_level()
    {
        ItemMapConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new ItemMapRow { Idx = Sword, Type = 200 },
                },
            }
        );
        // The first row asks for 600 gold where 500 are there, for attribute 200 at level 3 and
        // for a variable at 1. The bare second row makes level 2 the highest.
        ItemUpgradeConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new UpgradeBaseRow
                    {
                        Idx = Sword,
                        Type = 200,
                        Lvl = 1,
                        CostFixIdxA = Gold,
                        CostFixNumA = 600,
                        LimitAttr = 200,
                        LimitLvl = 3,
                        VarIdx = 10,
                        VarVal = 1,
                    },
                    new UpgradeBaseRow
                    {
                        Idx = Sword,
                        Type = 200,
                        Lvl = 2,
                    },
                },
            }
        );
        var query = PlayerItemUtils.QueryItemUpgrade(Sword, 200, 1);
        Assert.False(query.Enough);
        Assert.False(query.IsMaxLvl);
        Assert.False(query.IsVarRefOK);
        Assert.Equal(2, query.maxupconfref!.Lvl);
        // Stone 12 passes with level 4 against the wanted 3; the hero and null do not.
        Assert.Equal(
            (false, true, false),
            (
                query.CheckAttrRef(self.lstRoles.At(0)),
                query.CheckAttrRef(self.mPackage.FindByID(12)),
                query.CheckAttrRef(null)
            )
        );
        // QueryItemUpgradeWParams takes the 0 in the ItemMap row as it is; QueryItemUpgrade uses the idx of the item
        // instead.
        Assert.True(PlayerItemUtils.QueryItemUpgradeWParams(Sword, 200, 1, null).IsMaxLvl);
        // Level 3 has no row. Without one there are no cost lines and the attribute check passes
        // even for the hero who failed above, but IsVarRefOK is false, so IsMaxLvl has to be
        // looked at first.
        var end = PlayerItemUtils.QueryItemUpgrade(Sword, 200, 3);
        Assert.True(end.IsMaxLvl);
        Assert.False(end.IsVarRefOK);
        Assert.True(end.CheckAttrRef(self.lstRoles.At(0)));
        Assert.Equal(0, end.Count);
    }

    [Fact]
    public void Purchases_are_limited_by_the_day()
    {
        const int Energy = 100,
            Counter = Energy + VARIABLE_SECTOR_ITEM_RESET;
        EventBaseConf.Instance.mEventBase = new()
        {
            Item =
            {
                new EventBaseRow
                {
                    Evt = EVENT_VARIABLE_BUY,
                    ArgA = Counter,
                    ArgB = 5,
                },
            },
        };
        VariableConf.Instance.mVariableBase = new()
        {
            Item =
            {
                new VariableBaseRow { Idx = Counter, Val = 3 },
                Price(Counter, 50, after: 0),
                Price(Counter, 70, after: 2),
                Price(Counter, 90, after: 9),
            },
        };
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = Counter,
                Val32 = 5,
            }
        );
        // The limit comes out as 3, the Val of the VariableBase row, although the event row has 5
        // in ArgB. The 5 in the player's counter is cut to that limit, which leaves none. The
        // price is the one with the highest threshold reached: 3 is past 2 but not 9, so 70.
        var query = PlayerItemUtils.QueryBuyItem(Energy);
        Assert.Equal(3, query.nMaxTimes);
        Assert.Equal(3, query.nTimes);
        Assert.Equal(0, query.RemainTimes);
        Assert.True(query.IsValid);
        Assert.Equal(70, query.vcost!.Val);
        // An item without rows reports 999 left, so RemainTimes means something only when IsValid
        // is true.
        Assert.Equal(
            (999, false),
            (PlayerItemUtils.QueryBuyItem(1).RemainTimes, PlayerItemUtils.QueryBuyItem(1).IsValid)
        );
    }

    /// <summary>The stones 10 to 13, a sword and a potion.</summary>
    List<Item> Items() =>
        [.. Enumerable.Range(10, 4).Select(id => self.mPackage.FindByID(id)!), NewItem(5, Sword), NewItem(6, Potion)];

    [Fact]
    public void Items_are_sorted_by_quality_in_both_directions()
    {
        var items = Items();
        // The stones share one quality, so attribute 200 decides among them. SortByQuality puts
        // the higher level first, and SortByQualityDescending gives exactly the reverse; go by
        // these lists and not by the names.
        Assert.Equal([5, 13, 12, 11, 10, 6], PlayerItemUtils.SortByQuality(items, 200).Select(item => item.id));
        Assert.Equal(
            [6, 10, 11, 12, 13, 5],
            PlayerItemUtils.SortByQualityDescending(items, 200).Select(item => item.id)
        );
    }

    [Fact]
    public void Items_are_filtered_by_their_suit_level_and_wearer()
    {
        var items = Items();
        Assert.Equal([10, 11, 12, 13], PlayerItemUtils.RemoveNotFitSuitItems(items, 4).Select(item => item.id));
        // The level has to match exactly: stone 11 has 3 and stays, stone 12 has 4 and goes.
        Assert.Equal([11], PlayerItemUtils.RemoveDoNotFitAttrTypeAndLvl(items, 200, 3).Select(item => item.id));
        Assert.DoesNotContain(
            13,
            PlayerItemUtils.RemoveEquipedItemFromRoles(items, [self.lstRoles.At(0)!]).Select(item => item.id)
        );
    }

    [Fact]
    public void The_hero_who_wears_an_item_is_found_with_its_slot()
    {
        var worn = PlayerUtils.QueryRoleEquipByItem(self, self.mPackage.FindByID(13)!);
        Assert.Equal((20L, 1), (worn.role!.RoleID, worn.field));
    }

    [Fact]
    public void The_number_of_an_item_counts_one_more_for_equipment()
    {
        self.AutoSelectCurRole();
        // This one sword is reported as 2 below, while gold gives its plain number.
        self.mPackage.AddUpdateItem(NewItem(5, Sword), false);
        Assert.Equal(
            (2, 500, 0),
            (
                PlayerItemUtils.GetItemNum(Sword, false),
                PlayerItemUtils.GetItemNum(Gold, false),
                PlayerItemUtils.GetItemNum(99, false)
            )
        );
    }

    [Fact]
    public void A_comparison_that_makes_no_sense_loses_no_item_while_sorting()
    {
        var items = Items();
        int round = 0;
        // The comparison answers -1, 0, 1 in turn whatever it is given, so no order is right; the
        // test only asks that six different items are left.
        GameUtils.StableSort(items, (_, _) => round++ % 3 - 1);
        Assert.Equal(6, items.Distinct().Count());
    }

    [Fact]
    public void Fragments_make_an_item_or_improve_the_one_that_is_there()
    {
        ItemTransformConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new ItemTransformRow
                    {
                        Type = 6,
                        SrcIdxA = Gold,
                        SrcNumA = 400,
                        DstIdxA = Sword,
                        DstNumA1 = 1,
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
                        Idx = Sword,
                        Type = 201,
                        Lvl = 0,
                        CostFixNumA = 900,
                    },
                },
            }
        );
        // Without a sword the answer is the recipe, 400 of the 500 gold. Once there is one, the
        // same call turns to the upgrade row, whose 900 are too many.
        var made = PlayerUtils.QueryTechBallFragByFragItem(Gold, 201);
        Assert.Equal((true, 400, true), (made.bIsCombine, made.reqnum, made.isCanCombine));
        self.mPackage.AddUpdateItem(NewItem(5, Sword), false);
        var better = PlayerUtils.QueryTechBallFragByFragItem(Gold, 201);
        Assert.False(better.bIsCombine);
        Assert.Equal(900, better.reqnum);
        Assert.False(better.isCanCombine);
        Assert.Equal(0, PlayerUtils.QueryCombineItemByFragItem(5).cls);
        Assert.Equal(Sword, Assert.Single(ItemTransformConf.Instance.GetAllTranformedItem(Gold, 6)).idx);
    }

    [Fact]
    public void The_excess_of_an_item_above_its_wearers_level_is_known()
    {
        ItemAttrConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new AttrGroupRow
                    {
                        Idx = Stone,
                        Type = 200,
                        Lvl = 1,
                        Attr = ATTR_ATK,
                        AttrValMin = 10,
                    },
                },
            }
        );
        // Stone 13 is the worn one. It now has 50 atk where the table gives 10, so 40 are in
        // excess.
        self.mPackage.FindByID(13)!.FindAttrByType(200)!.SetAttrV(ATTR_ATK, 50, 0);
        Assert.Equal(40, PlayerUtils.GetAttrPernaltyByRole(self, self.lstRoles.At(0)!).atk);
    }

    [Fact]
    public void Each_pair_of_heroes_has_a_variable_for_its_bond()
    {
        // The lower hero, 102, gives the hundreds, and 105 is added.
        Assert.Equal(1615000205, PlayerUtils.RoleClsToJBVarIdx(105, 102));
    }

    [Fact]
    public void The_byte_of_a_card_has_its_number_and_its_colour()
    {
        // 0x3A splits into the low half, A = 10, for the number and the high half, 3, for the
        // colour.
        Assert.Equal([(10, 3)], PlayerUtils.GetThePickedCard([0x3A]).Select(card => (card.number, card.color)));
    }
}
