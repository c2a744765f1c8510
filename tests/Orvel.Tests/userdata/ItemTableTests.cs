/*
 * Fills the item tables with a few rows and checks look-ups by level, step or score, together with
 * the texts made from triggers. The tables are shared instances, so a test writes its rows before
 * it relies on them. Levels that the rows skip are interpolated in the attribute, upgrade and
 * trigger tables, but the answers for levels outside the rows differ between them.
 */
namespace Orvel.Tests;

/// <summary>Look-ups in the tables about items, and texts made from them.</summary>
public class ItemTableTests : KnownUser
{
    static AttrGroupRow Attr(int lvl, int min, int max, int attr = ATTR_HP) =>
        new()
        {
            Idx = 1,
            Type = 200,
            Lvl = lvl,
            Attr = attr,
            AttrValMin = min,
            AttrValMax = max,
        };

    [Fact]
    public void Attributes_are_blended_between_the_levels_of_the_table()
    {
        var conf = ItemAttrConf.Instance;
        conf.SetConfig(
            new()
            {
                Item =
                {
                    Attr(1, 100, 200),
                    Attr(1, 7, 7, ATTR_ATK),
                    Attr(10, 1000, 2000),
                    Attr(20, 0, 0),
                    new AttrGroupRow
                    {
                        Idx = 2,
                        Type = 200,
                        Lvl = 5,
                    },
                },
            }
        );
        // Level 5 lies 4/9 of the way from 1 to 10: 100 + 900 * 4/9 = 500 and 200 + 1800 * 4/9 =
        // 1000. The atk of level 1 has no partner at level 10 and is dropped.
        var five = conf.GetAttr(1, 200, 5)!;
        Assert.Equal(500, five.lstAttr[0].AttrValMin);
        Assert.Equal(1000, five.lstAttr[0].AttrValMax);
        Assert.Single(five.lstAttr);
        Assert.Equal(5, five.GetConstAttr().lvl);
        // A level that has rows returns the table's own object, so a caller that changes it
        // changes the table.
        Assert.Same(conf.GetAttrGroup(1, 200)!.lstClust[1], conf.GetAttr(1, 200, 10));
        // Below the first level and above the last there is nothing, but a group with a single
        // level answers for 99 too.
        Assert.Equal(
            (null, null, 5),
            (conf.GetAttr(1, 200, 0), conf.GetAttr(1, 200, 21), conf.GetAttr(2, 200, 99)!.lvl)
        );
        // 10 - 10/3 comes out as 7. In the second case 2,000,000,000 * 3 would pass the int range
        // before a division by 4.
        Assert.Equal(
            (7, 1_500_000_000),
            (ItemAttrConf.AttrLerp(10, 0, 0, 3, 1), ItemAttrConf.AttrLerp(0, 2_000_000_000, 0, 4, 3))
        );
    }

    static ItemGroupRow Step(int argb, int item, int min = 1, int max = 1, int weight = 0) =>
        new()
        {
            Evt = 5,
            ArgA = 1,
            ArgB = argb,
            ItemIdx = item,
            ItemNumMin = min,
            ItemNumMax = max,
            Weight = weight,
        };

    [Fact]
    public void The_rewards_of_an_event_are_found_by_their_steps()
    {
        var conf = ItemGroupConf.Instance;
        Assert.Equal((null, 0), (conf.GetGroupConfList(5, 1, 1), conf.GetItemsForEvent(5).Count));
        conf.SetGroupConf(
            new()
            {
                Item =
                {
                    Step(10, 1),
                    Step(10, 2, 1, 3, 5000),
                    Step(20, 3, 2, 5),
                    Step(20, 4, 1, 1, 10000),
                    Step(30, 5),
                    new ItemGroupRow { Evt = 5, ArgA = 2 },
                },
            }
        );
        // The tag has rate for a weight of 5000 but not for 0 or 10000, and random where the
        // smallest and largest number differ.
        Assert.Equal(
            [null, "rate,random", ",random", null, null],
            conf.GetItemsForEvent1(5, 1).Select(pair => pair.tag)
        );
        // A value between steps goes to the next one up, 15 to 20, and a value past the end stays
        // with the last, 35 to 30.
        Assert.Equal([20, 30, 10], new[] { 15, 35, 5 }.Select(at => conf.GetAGroupConf(5, 1, at)!.ArgB));
        Assert.Equal([3, 4], conf.GetConfGroupForRankReward(5, 1, 15)!.Select(row => row.ItemIdx));
        Assert.Equal(5, Assert.Single(conf.GetNextConfGroupForQuest(5, 1, 20)!).ItemIdx);
        Assert.Equal((null, 6), (conf.GetNextConfGroupForQuest(5, 1, 30), conf.GetItemsForEvent(5).Count));
        Assert.Equal([10, 20, 30], conf.GetprogressList(5, 1));
        // An ArgA of -1 takes the rows of both groups; the 0 is the unset ArgB of the second
        // group, and it is not sorted to the front.
        Assert.Equal([10, 20, 30, 0], conf.GetprogressList(5, -1));
        Assert.Equal(1, conf.GetAItemForEvent2(5, 1, 10)!.idx);
    }

    [Fact]
    public void Rewards_are_rolled_by_weight_and_without_weights_there_are_none()
    {
        var conf = ItemGroupConf.Instance;
        Assert.Equal(3, conf.RollItemGroup([Step(1, 1, 1, 1, 1)], 4, 3).Count);
        Assert.Empty(conf.RollItemGroup([Step(1, 1)], 4, 3));
    }

    [Fact]
    public void A_score_belongs_to_the_highest_grade_that_it_reaches()
    {
        ItemLevelPoint.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new LPLevelRow { Cate = 1 },
                    new LPLevelRow
                    {
                        Cate = 1,
                        Point = 100,
                        Name = "B",
                    },
                    new LPLevelRow { Cate = 1, Point = 300 },
                },
            }
        );
        Assert.Equal(
            [0, 0, 100, 100, 300],
            new[] { -5, 50, 100, 299, 1000 }.Select(score =>
                ItemLevelPoint.Instance.FindByCateAndScore(1, score)!.Point
            )
        );
        var info = PlayerItemUtils.GetTheRankInfoByCurScore(1, 150);
        Assert.Equal("B", info.name);
        Assert.Equal(100, info.lowLimit);
        // The upper limit is the Point of the next grade. An unknown category gives an info with
        // 0, not null.
        Assert.Equal(300, info.upLimit);
        Assert.Equal(0, PlayerItemUtils.GetTheRankInfoByCurScore(2, 5).upLimit);
    }

    [Fact]
    public void Upgrades_cost_more_from_step_to_step()
    {
        var conf = ItemUpgradeConf.Instance;
        UpgradeBaseRow Row(int lvl, int num) =>
            new()
            {
                Idx = 1,
                Type = 200,
                Lvl = lvl,
                CostFixIdxA = Gold,
                CostFixNumA = num,
                Exp = 10,
                LimitLvl = lvl,
                CostExIdxA = 0,
                CostExNumA = 2,
                CostExAttrA = 201,
                CostExLvlA = 3,
            };
        conf.SetConfig(new() { Item = { Row(1, 100), Row(5, 140), Row(11, 200) } });
        // Level 3 is halfway from 1 to 5, so 100 + 40 / 2 = 120; level 8 is halfway from 5 to 11,
        // so 170. The row for level 3 still says Lvl 1, that of the row it starts from.
        Assert.Equal(
            [null, 100, 120, 170, 200, null],
            new[] { 0, 1, 3, 8, 11, 12 }.Select(lvl => conf.GetUpgradeConf(1, 200, lvl)?.CostFixNumA)
        );
        Assert.Equal(1, conf.GetUpgradeConf(1, 200, 3)!.Lvl);
        // Exp adds up over rows and not over levels: 20 is two rows of 10.
        Assert.Equal(20, conf.GetTotalExp(1, 200, 11));
        Assert.Equal(5, conf.GetMaxUpgradeConfBy(1, 200, 10)!.Lvl);
        Assert.Null(conf.GetMaxUpgradeConfBy(1, 200, 0));
        ItemBaseConf.Instance.SetConf(new() { Item = { new ItemBaseRow { Idx = 100000 } } });
        // The extra cost has 0 as its item, and comes out as item 100000 with attribute 201 at
        // level 3.
        Assert.Equal(
            [(Gold, 0), (100000, 3)],
            conf.GetWeaponUpgradeConf(conf.GetUpgradeConf(1, 200, 1)).Select(item => (item.idx, item.GetLvl(201)))
        );
    }

    static ItemTriggerConf Triggers()
    {
        // The last battle row returns to item 3 after a row of item 4, and the second base row
        // repeats item 3 with type 1200. Both get logged, and neither takes the place of what was
        // read before.
        FillConfig(
            (
                "ItemTriggerBattle",
                "head\n3\tfire\t#ATTR_USTATE_TRIGGER\t1\t0.1\t5\t\t\t\t#TRIGGER_HIT_1+5\t1,2\t#TRIGGEROP_REACT\n3\t\t1200\t11\t1.1\t6\n4\t\t1200\t1\n3\t\t1200\t20\n"
            ),
            (
                "ItemTriggerBase",
                "head\n3\tfire\t#ATTR_USTATE_TRIGGER\tburns v1 (v%1)|for v2 s\n3\t\t1200\n9\t\t1200\traw|v1"
            )
        );
        return ItemTriggerConf.Instance;
    }

    [Fact]
    public void Repeated_rows_of_triggers_are_logged()
    {
        Triggers();
        Assert.Equal(
            [$"ItemTriggerConf Dup Detected:{3 * 4294967296 + 1200}", "Duplicate triggerbase:3 @ 1"],
            log.Errors
        );
    }

    [Fact]
    public void The_values_of_a_trigger_are_interpolated_between_its_levels()
    {
        var conf = Triggers();
        var first = conf.GetConfGroup(3, 1200)!.lstConf[0];
        // The cell #TRIGGER_HIT_1+5 is worked out as a sum: the constant plus 5 gives 106.
        Assert.Equal(106, first.ttype);
        Assert.Equal(1, first.optype);
        Assert.True(first.CheckConditionInt(2));
        Assert.False(first.CheckConditionInt(3));
        // Level 6 is halfway from 1 to 11, so 0.1 + 1.0 / 2 = 0.6. Below the first level there is
        // nothing; above the last one its values stay.
        Assert.Equal(
            (null, 0.6f, 1.1f),
            (
                conf.GetConfByItemAndLevel_Lerp(3, 1200, 0.5f),
                conf.GetConfByItemAndLevel_Lerp(3, 1200, 6)!.value1,
                conf.GetConfByItemAndLevel_Lerp(3, 1200, 99)!.value1
            )
        );
        Assert.Same(first, conf.GetConfByItemAndLevel_Lerp(3, 1200, 1.0005f));
    }

    [Fact]
    public void A_trigger_is_described_with_its_values_at_a_level_or_over_a_range()
    {
        var conf = Triggers();
        var first = conf.GetConfGroup(3, 1200)!.lstConf[0];
        var text = conf.GetTriggerBaseConf(3, 1200);
        Assert.Equal("burns 0.6 (60%)\nfor 5.5 s", PlayerItemUtils.ItemTriggerBaseFormatDescWLvl(text, 6));
        // Level 0 lies below the first row, and the text uses that row's values.
        Assert.Equal("burns 0.1 (10%)\nfor 5 s", PlayerItemUtils.ItemTriggerBaseFormatDescWLvl(text, 0));
        float burn = first.value1;
        // The row belongs to the table, so the old value is put back for the checks below. 0.00105
        // is 0.105 percent, and the percent is rounded to two places while v1 is not.
        first.value1 = 0.00105f;
        Assert.Equal("burns 0.00105 (0.11%)\nfor 5 s", PlayerItemUtils.ItemTriggerBaseFormatDescWLvl(text, 0));
        first.value1 = burn;
        Assert.Equal(
            "burns 0.6（范围：0.1~1.1 ） (60%（范围：10%~110%）)\nfor 5.5 s",
            PlayerItemUtils.ItemTriggerBaseFormatDescWLvlAndV1Range(text, 6, 1, 11)
        );
        Assert.Equal(
            "burns 0.6 (60%)\nfor 5.5 s",
            PlayerItemUtils.ItemTriggerBaseFormatDescWLvlAndV1Range(text, 6, 2, 2)
        );
        Assert.Equal(
            "burns 0.1~1.1 (10%~110%)\nfor 5 s",
            PlayerItemUtils.ItemTriggerBaseFormatDescShowRange(text, 1, 11)
        );
        // A range that runs backwards, 6 to 0, falls back to the first row.
        Assert.Equal("burns 0.1 (10%)\nfor 5 s", PlayerItemUtils.ItemTriggerBaseFormatDescShowRange(text, 6, 0));
        // Item 9 has no battle row, so its text stays as it is, bar included.
        Assert.Equal(
            ("raw|v1", ""),
            (
                PlayerItemUtils.ItemTriggerBaseFormatDescWLvl(conf.GetTriggerBaseConf(9, 1200), 1),
                PlayerItemUtils.ItemTriggerBaseFormatDescWLvl(null, 1)
            )
        );
    }
}
