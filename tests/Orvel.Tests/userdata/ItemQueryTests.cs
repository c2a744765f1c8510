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
    public void Items_that_do_not_stack_pay_one_line_each()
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
        recipe.SrcNumB = 2;
        Assert.False(PlayerItemUtils.CheckCanCombine(recipe, out int missing));
        Assert.Equal(Stone, missing);
    }

    [Theory]
    [InlineData("targetid=12", new long[] { 11, 10 })]
    [InlineData("200=3,9", new long[] { 12, 11 })]
    [InlineData("200=3", new long[] { 11, 0 })]
    [InlineData("200=1,2,3", new long[] { 0, 0 })]
    public void Limits_say_who_may_pay_an_upgrade(string limits, long[] payers)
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
    public void An_upgrade_ends_at_the_highest_level()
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
        Assert.Equal(
            (false, false, false, 2),
            (query.Enough, query.IsMaxLvl, query.IsVarRefOK, query.maxupconfref!.Lvl)
        );
        Assert.Equal(
            (false, true, false),
            (
                query.CheckAttrRef(self.lstRoles.At(0)),
                query.CheckAttrRef(self.mPackage.FindByID(12)),
                query.CheckAttrRef(null)
            )
        );
        // Unlike QueryItemUpgrade, it takes the 0 of the ItemMap row literally.
        Assert.True(PlayerItemUtils.QueryItemUpgradeWParams(Sword, 200, 1, null).IsMaxLvl);
        var end = PlayerItemUtils.QueryItemUpgrade(Sword, 200, 3);
        Assert.Equal(
            (true, false, true, 0),
            (end.IsMaxLvl, end.IsVarRefOK, end.CheckAttrRef(self.lstRoles.At(0)), end.Count)
        );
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
        var query = PlayerItemUtils.QueryBuyItem(Energy);
        Assert.Equal(
            (3, 3, 0, true, 70),
            (query.nMaxTimes, query.nTimes, query.RemainTimes, query.IsValid, query.vcost!.Val)
        );
        Assert.Equal(
            (999, false),
            (PlayerItemUtils.QueryBuyItem(1).RemainTimes, PlayerItemUtils.QueryBuyItem(1).IsValid)
        );
    }

    [Fact]
    public void Lists_are_sorted_and_thinned_out()
    {
        List<Item> items =
        [
            .. Enumerable.Range(10, 4).Select(id => self.mPackage.FindByID(id)!),
            NewItem(5, Sword),
            NewItem(6, Potion),
        ];
        Assert.Equal([5, 13, 12, 11, 10, 6], PlayerItemUtils.SortByQuality(items, 200).Select(item => item.id));
        Assert.Equal(
            [6, 10, 11, 12, 13, 5],
            PlayerItemUtils.SortByQualityDescending(items, 200).Select(item => item.id)
        );
        Assert.Equal([10, 11, 12, 13], PlayerItemUtils.RemoveNotFitSuitItems(items, 4).Select(item => item.id));
        Assert.Equal([11], PlayerItemUtils.RemoveDoNotFitAttrTypeAndLvl(items, 200, 3).Select(item => item.id));
        Assert.DoesNotContain(
            13,
            PlayerItemUtils.RemoveEquipedItemFromRoles(items, [self.lstRoles.At(0)!]).Select(item => item.id)
        );
        Assert.Equal(
            (20L, 1),
            (
                PlayerUtils.QueryRoleEquipByItem(self, items[4]).role!.RoleID,
                PlayerUtils.QueryRoleEquipByItem(self, items[4]).field
            )
        );

        self.AutoSelectCurRole();
        self.mPackage.AddUpdateItem(NewItem(5, Sword), false);
        Assert.Equal(
            (2, 500, 0),
            (
                PlayerItemUtils.GetItemNum(Sword, false),
                PlayerItemUtils.GetItemNum(Gold, false),
                PlayerItemUtils.GetItemNum(99, false)
            )
        );
        int round = 0;
        GameUtils.StableSort(items, (_, _) => round++ % 3 - 1); // a comparison that makes no sense
        Assert.Equal(6, items.Distinct().Count());
    }

    [Fact]
    public void Fragments_make_an_item_or_improve_it()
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
        var made = PlayerUtils.QueryTechBallFragByFragItem(Gold, 201);
        Assert.Equal((true, 400, true), (made.bIsCombine, made.reqnum, made.isCanCombine));
        self.mPackage.AddUpdateItem(NewItem(5, Sword), false);
        var better = PlayerUtils.QueryTechBallFragByFragItem(Gold, 201);
        Assert.Equal(
            (false, 900, false, 0),
            (better.bIsCombine, better.reqnum, better.isCanCombine, PlayerUtils.QueryCombineItemByFragItem(5).cls)
        );
        Assert.Equal(Sword, Assert.Single(ItemTransformConf.Instance.GetAllTranformedItem(Gold, 6)).idx);
    }

    [Fact]
    public void Items_above_their_wearers_level_give_too_much()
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
        self.mPackage.FindByID(13)!.FindAttrByType(200)!.SetAttrV(ATTR_ATK, 50, 0);
        Assert.Equal(40, PlayerUtils.GetAttrPernaltyByRole(self, self.lstRoles.At(0)!).atk);
        Assert.Equal(1615000205, PlayerUtils.RoleClsToJBVarIdx(105, 102));
        Assert.Equal([(10, 3)], PlayerUtils.GetThePickedCard([0x3A]).Select(card => (card.number, card.color)));
    }
}
