/*
 * Feeds small tables, server messages and Lua snippets to their managers and checks what lookups
 * and listeners return. The managers are reached through shared instances, so a test fills the
 * table or sends the data first and asks afterwards. Several tests settle the same kind of
 * question: which row wins when a key repeats, and what a lookup gives for short or missing rows.
 */
namespace Orvel.Tests;

/// <summary>Shops, red dots, logs and small tables.</summary>
public class CatalogueTests : KnownUser
{
    /// <summary>Six rows of shop 1, among them a group of three and a single row that are picked by weight.</summary>
    static void FillShop()
    {
        // Gives all rows the same item and the same purchase counter, variable 500 with a limit of
        // 3, so that only category, number and weight differ.
        ItemMallRow Row(int id, int cate, int num, int weight = 0) =>
            new()
            {
                Id = id,
                Mall = 1,
                Cate = cate,
                Num = num,
                Weight = weight,
                DstIdx = Gold,
                VarIdx = 500,
                VarNum = 3,
            };
        ShopMgr.Instance.AddShopItemList(
            ShopItemList.ParsePB(
                new()
                {
                    Item =
                    {
                        Row(1, 0, 1),
                        Row(2, 0, 0),
                        Row(3, 5, 2, 10),
                        Row(4, 5, 0, 30),
                        Row(5, 5, 0, 60),
                        Row(6, 6, 9, 5),
                        new ItemMallRow
                        {
                            Id = 7,
                            Mall = 2,
                            Num = 1,
                        },
                    },
                }
            )
        );
    }

    [Fact]
    public void The_same_seed_gives_a_shop_the_same_offer()
    {
        FillShop();
        const string ask = "return ShopMgr.Instance:Get().Count, ShopMgr.Instance:Get(1)";
        // The count covers both shops, six rows and one. Lua integers arrive as long, hence 7L.
        Assert.Equal([7L, null], ScriptMgr.Instance.env.Run(ask, "shop"));
        int[] Offer(int seed) =>
            [.. ShopMgr.Instance.GetShopItemListByMalltypeAndSeed(1, seed)!.lstShopItem.Select(item => item.src.Id)];
        int[] first = Offer(42);
        // Rows 1 and 6 hold the ends of the offer, which leaves two places between them. Row 6
        // appears once although its Num is 9.
        Assert.Equal(4, first.Length);
        Assert.Equal(1, first[0]);
        Assert.Equal(6, first[^1]);
        Assert.Equal(4, first.Distinct().Count());
        Assert.Equal(first, Offer(42));
        // The repeated call above would also pass if the seed were ignored. Two single seeds might
        // agree by chance, so fifty are tried and at least two different offers are required.
        Assert.True(Enumerable.Range(0, 50).Select(seed => string.Join(' ', Offer(seed))).Distinct().Count() > 1);
    }

    [Fact]
    public void The_purchases_left_of_a_shop_item_count_anew_after_the_shop_was_renewed()
    {
        FillShop();
        var row = ShopMgr.Instance.GetItemByMallAndItemIdx(1, Gold)!;
        // Three purchases at stamp 10 use up the limit of 3.
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = 500,
                Val32 = 3,
                Stamp = 10,
            }
        );
        Assert.Equal(("coins", 3, 0), (row.pro!.Name, row.CurBuyCount, row.RemainBuyCount));
        // The seed of shop 1 gets stamp 11, later than the purchases at 10, so these no longer
        // count and all three are available again.
        Push(0, OBJECT_SYSTEM, new Entity.Variable { Idx = VARIABLE_SEGMENT_MALL_SEED + 1, Stamp = 11 });
        Assert.Equal(3, row.RemainBuyCount);
    }

    /// <summary>
    /// Defines a "mail" dot in Lua and registers it. The script must run before RegNotifyItems,
    /// which relies on the tables defined there.
    /// </summary>
    static RedNotifyMgr Dots()
    {
        Lua(
            """
            RedNotify_mail = { new = function(node) return { mt = RedNotify_mail } end, Start = function() started = true end, IsOn = function(self, p) return p == 'x' and 1 or 0 end }
            RedNotifyMgrLua = { Register = function(mgr) RedNotify_Lua.new('mail') end }
            """
        );
        var dots = RedNotifyMgr.Instance;
        dots.RegNotifyItems();
        return dots;
    }

    [Fact]
    public void A_red_dot_is_on_if_its_script_says_so()
    {
        var dots = Dots();
        Assert.Equal(true, Lua("return started"));
        Assert.True(dots.Check("mail", "x"));
        // IsOn answers 0 here, which Lua itself would treat as true, so the number has to be
        // compared with zero. A name that was never registered is simply off.
        Assert.False(dots.Check("mail", "y"));
        Assert.False(dots.Check("none", "x"));
    }

    [Fact]
    public void Changes_of_a_red_dot_are_reported_once_a_frame()
    {
        var dots = Dots();
        var node = dots.FindByName("mail")!;
        int told = 0;
        dots.AddListener(
            new Ear(() =>
            {
                // Only the first report triggers another change; without this condition each
                // update would cause the next report.
                if (told++ == 0)
                    dots.NotifyNodeTriggered(node); // while the dots look, it changes again
            })
        );
        // Two changes before one update make one report. The change made during that report is
        // kept for the second update, and the third has nothing to tell.
        dots.NotifyNodeTriggered(node);
        dots.NotifyNodeTriggered(node);
        dots.DoUpdate();
        Assert.Equal(1, told);
        dots.DoUpdate();
        dots.DoUpdate();
        Assert.Equal(2, told);
    }

    sealed class Ear(Action hear) : RedNotifyMgr.Listener
    {
        public void OnNotifyNodeTrigger(RedNotifyNode node) => hear();
    }

    /// <summary>
    /// Collects the text of each event, so that a test can compare what arrived and in which order.
    /// </summary>
    sealed class Announced(List<string> heard) : EventMgr.Listener
    {
        public void OnEventUpdate(Entity.Event evt) => heard.Add(evt.ArgStr);
    }

    [Fact]
    public void An_announcement_that_a_script_hands_in_reaches_the_listeners()
    {
        var heard = new List<string>();
        EventMgr.Instance.AddListener(new Announced(heard));
        UiStage.Lua("""EventMgr.Instance:RecvEvent(ProtoUtils.Event_ParseJson('{"arg_str": "fair"}'))""");
        Assert.Equal(["fair"], heard);
    }

    [Fact]
    public void Event_logs_end_after_seven_days()
    {
        GameTime.SyncTime(10_000_000, 0);
        var events = EventLogMgr.Instance;
        // Seven days are 604800 seconds: that age is already too old, one second less still
        // counts. Id 1 comes twice with different stamps.
        foreach (var (id, age) in new[] { (1, 86400), (2, 604800), (3, 604799), (1, 172800) })
            events.UpdateEventLog(
                new()
                {
                    Id = id,
                    Idx = 5,
                    Stamp = 10_000_000 - age,
                }
            );
        // The list by type holds id 1 once, while lstRoleEvents keeps both of its entries.
        Assert.Equal([1L, 3L], events.GetEventLogsByType(5).Select(evt => evt.Id));
        Assert.Equal([1L, 3L, 1L], events.lstRoleEvents.Select(evt => evt.Id));
        // Sorted as a copy, which leaves the manager's own order alone. CompareStamp puts the
        // newest first, so the ages rise.
        var sorted = events.lstRoleEvents.ToList();
        GameUtils.StableSort(sorted, events.CompareStamp);
        Assert.Equal([86400, 172800, 604799], sorted.Select(evt => 10_000_000 - evt.Stamp));
    }

    [Fact]
    public void The_rows_of_a_draw_are_found_by_shop_and_type()
    {
        FillConfig(("GachaContentConf", "head\n1\t2\t5\t0\t9\ta|b\n1\t2\t6\n1\n"));
        var draws = GachaContentConf.Instatnce;
        // The first line is a heading, and the last row is too short to count, which leaves two.
        Assert.Equal(2, draws.GetListConfByGachaShop(1).Count);
        Assert.Equal("a\nb", draws.GetGachaActivityList()[0].describe);
        // Both rows have shop 1 and type 2, and the later one wins with 6. An unknown shop gives
        // an empty row instead of null.
        Assert.Equal(6, draws.GetBaseConfByGachaShopAndType(1, 2).costItemIdx);
        Assert.Null(draws.GetBaseConfByGachaShopAndType(9, 2).describe);
    }

    [Fact]
    public void A_VIP_level_without_a_description_is_skipped()
    {
        FillConfig(("VipConfig", "head\n3\tgold\tx|y\n4\tshort\n"));
        Assert.Equal("x\ny", VipConfig.Instance.GetVipConf(3)!.m_des);
        // Unlike the draws above, a missing level gives null.
        Assert.Null(VipConfig.Instance.GetVipConf(4));
    }

    [Fact]
    public void The_last_row_of_a_platform_counts()
    {
        FillConfig(("PlatformBaseConf", "head\np\t1\np\t2\n"));
        Assert.Equal("2", PlatformConf.Instance.GetPaltformConfByPlatformName("p").m_IsReviewState);
    }
}
