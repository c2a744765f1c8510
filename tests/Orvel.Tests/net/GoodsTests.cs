/*
 * Sends shop, ticket, energy and gear events to the server and compares the result code and the
 * stored record with what is expected. The constructor adds the shop and limit tables, hooks up
 * both ways in which an answer can arrive, and then logs in. Ask sends one event and turns its
 * answer into a code; UseTickets builds on it to count how many entries are left. Tests about time
 * move now and call server.Tick, and run Frames where the client has to hear of the change.
 */
namespace Orvel.Tests;

/// <summary>Purchases, tickets, energy and gear on the stand-in server.</summary>
public sealed class GoodsTests : OnlineClient, SetEventNotifier.Listener
{
    const int Story = 1;
    const int FirstStage = 1001;
    const int Wraps = 10501;
    const int Charge = 1;
    const int Hidden = 2;
    const int Lot = 3;
    /// <summary>
    /// The deals take the ids from Deals to Deals + DealCount - 1, here 10 to 15, so they must stay
    /// clear of the three ids above.
    /// </summary>
    const int Deals = 10;
    const int DealCount = 6;

    bool isDone;

    public GoodsTests()
    {
        var offers = new Config.ItemMall();
        // SrcIdx stays 0, so the row names no item to pay with, and a plain purchase of it is
        // expected to be refused as not found.
        offers.Item.Add(
            new ItemMallRow
            {
                Id = Charge,
                Num = 1,
                DstIdx = ITEM_YUANBAO,
                SrcNum = 6,
            }
        );
        // Num stays 0 here, and the purchase is expected to be refused as not found.
        offers.Item.Add(
            new ItemMallRow
            {
                Id = Hidden,
                DstIdx = ITEM_YUANBAO,
                SrcIdx = ITEM_GOLD,
            }
        );
        // Evt ties this row to the gacha event, so EVENT_ITEM_BUY must not find it.
        offers.Item.Add(
            new ItemMallRow
            {
                Id = Lot,
                Num = 1,
                Evt = EVENT_ITEM_BUY_GACHA,
                SrcIdx = ITEM_GOLD,
            }
        );
        // SrcNum is left at 0, so the deals cost nothing and a lack of gold cannot hide a deal
        // that is on sale. The weights run from 5 to 10.
        for (int i = 0; i < DealCount; i++)
            offers.Item.Add(
                new ItemMallRow
                {
                    Id = Deals + i,
                    Mall = 1,
                    Cate = 4,
                    Num = 2,
                    Weight = 5 + i,
                    SrcIdx = ITEM_GOLD,
                }
            );

        var limits = new Config.VariableBase();
        // Two tickets a day, and one purchase of new ones. The reset index has a second row with
        // VarIdx -1, whose 5 is the price in ITEM_YUANBAO that the scene test below sees deducted.
        limits.Item.Add(new VariableBaseRow { Idx = VARIABLE_SEGMENT_LEVEL_TICKET + Story, Val = 2 });
        limits.Item.Add(new VariableBaseRow { Idx = VARIABLE_SEGMENT_LEVEL_RESET + Story, Val = 1 });
        limits.Item.Add(
            new VariableBaseRow
            {
                Idx = VARIABLE_SEGMENT_LEVEL_RESET + Story,
                VarIdx = -1,
                Val = 5,
            }
        );
        server.Options.Tables.Add(CFG_ITEM_MALL, offers).Add(CFG_VARIABLE_BASE, limits);
        SetEventNotifier.AddListener(this);
        // Refusals arrive through a Lua callback and not through OnSetEvent. This table keeps the
        // code in the global refusal, where Ask reads it.
        UiStage.Lua("ClientLua = {RecvErrorCode = function(_, code) refusal = code end}");
        LogIn();
    }

    /// <summary>
    /// Looked up anew at each use, so a read after a request shows its effect.
    /// </summary>
    Entity.User Record => server.RecordOf(login!.User.Id);

    void SetEventNotifier.Listener.OnSetEvent(SetEventRes res) => isDone = true;

    /// <summary>
    /// Both traces of the previous answer are cleared before sending, or an old one could pass for
    /// the new. OnSetEvent means RC_OK; otherwise the code comes from Lua. If neither arrived,
    /// refusal is still nil and the cast fails, so silence never counts as success.
    /// </summary>
    int Ask(Entity.Event evt)
    {
        isDone = false;
        UiStage.Lua("refusal = nil");
        GameSend.SendEventPack(new() { Event = evt });
        Frames(1);
        return isDone ? RC_OK : (int)(long)UiStage.Lua("return refusal")!;
    }

    int Ask(int idx, int a, int b = 0) =>
        Ask(
            new Entity.Event
            {
                Idx = idx,
                ArgA = a,
                ArgB = b,
            }
        );

    /// <summary>
    /// No ITEM_YUANBAO is granted here, unlike in the ticket tests, which pay for their purchases.
    /// </summary>
    [Theory]
    [InlineData(EVENT_ITEM_BUY, Charge, 1, RC_ITEM_BUY_NOT_FOUND)]
    [InlineData(EVENT_ITEM_BUY, Hidden, 1, RC_ITEM_BUY_NOT_FOUND)]
    [InlineData(EVENT_ITEM_BUY, Lot, 1, RC_ITEM_BUY_NOT_FOUND)]
    [InlineData(EVENT_ITEM_BUY, Deals, -1, RC_ITEM_INVALID_NUMBER)]
    [InlineData(EVENT_ITEM_BUY_GACHA, Lot, 0, RC_ITEM_BUY_NOT_FOUND)]
    [InlineData(EVENT_ITEM_USE, Wraps, 1, RC_ITEM_INVALID_SUBCLASS)]
    [InlineData(EVENT_ITEM_TRANSFORM, 99, 0, RC_COMMON_CONFIG_NOT_FOUND)]
    [InlineData(EVENT_ROLE_TEAM, Story, 0, RC_COMMON_INVALID_REQUEST)]
    [InlineData(EVENT_ROLE_TEAM_CONFIRM, 77, 0, RC_ROLE_NOT_FOUND)]
    [InlineData(EVENT_VARIABLE_BUY_CATE_1, VARIABLE_SEGMENT_LEVEL_RESET + Story, 0, RC_COST_LESS)]
    [InlineData(EVENT_VARIABLE_BUY_SSID_1, VARIABLE_SECTOR_LEVEL_RESET + FirstStage, 0, RC_SCENE_NOT_FOUND)]
    public void An_impossible_request_is_refused_and_changes_nothing(int evt, int a, int b, int code)
    {
        var before = Record;
        Assert.Equal(code, Ask(evt, a, b));
        // Messages compare by value, so this covers the whole record, including any cost taken
        // before the refusal.
        Assert.Equal(before, Record);
    }

    [Fact]
    public void The_server_sells_just_the_deals_that_the_client_rolls_from_the_seed()
    {
        // The client's shop is parsed from the very bytes that the server holds, so both sides
        // roll from the same rows.
        var shop = ShopItemList.ParsePB(Config.ItemMall.Parser.ParseFrom(server.Options.Tables.Files[CFG_ITEM_MALL]));
        for (int day = 0; day < 5; day++)
        {
            // Tick lets the server reach the new day, and Frames brings its seed to the client.
            // Without both, the client would roll from an old seed.
            now += TimeSpan.FromDays(1);
            server.Tick();
            Frames(1);
            int seed = client.mSysVarList.GetVariableNum(VARIABLE_SEGMENT_MALL_SEED + 1, 0);
            var shown = shop.GetShopItemListByMallType(1, seed).lstShopItem.Select(offer => offer.src.Id).Order();
            // Tries to buy each id from 10 to 15 and keeps those that were accepted. They come out
            // in ascending order, which is why the shown ids are sorted as well.
            Assert.Equal(
                shown,
                Enumerable.Range(Deals, DealCount).Where(id => Ask(EVENT_ITEM_BUY, id, 1) == RC_OK).ToArray()
            );
        }
    }

    [Fact]
    public void Tickets_run_out_are_bought_anew_and_come_back_with_the_day()
    {
        const int purchases = VARIABLE_SEGMENT_LEVEL_RESET + Story;
        // At 5 for a purchase, 10 would pay for two, so the second is refused for the daily limit
        // and not for its cost.
        server.Grant(login!.User.Id, ITEM_YUANBAO, 10);
        UseTickets(2);
        Assert.Equal(RC_OK, Ask(EVENT_VARIABLE_BUY_CATE_0, purchases));
        UseTickets(2);
        Assert.Equal(RC_VARIABLE_BUY_INVALIABLE, Ask(EVENT_VARIABLE_BUY_CATE_0, purchases));

        now += TimeSpan.FromDays(1);
        server.Tick();
        UseTickets(2);
    }

    [Fact]
    public void Tickets_that_were_used_while_the_clock_ran_ahead_come_back_with_the_next_day()
    {
        const int dailyQuest = 115001;
        now += TimeSpan.FromDays(30);
        server.Tick();
        UseTickets(2);

        // Another login takes the first player's place, so the clock goes back while he is away.
        LogIn("somebody else");
        now -= TimeSpan.FromDays(30);
        server.Tick();
        LogIn();
        // With a count of 0 this only checks that entry is refused: tickets stay used although
        // they were spent 30 days ahead of the present time.
        UseTickets(0);
        Assert.Equal(2, Record.Quest.Single(quest => quest.Idx == dailyQuest).ProgS);

        now += TimeSpan.FromDays(1);
        server.Tick();
        UseTickets(2);
        // The two wins of the new day give 2 again, so the quest started afresh along with the
        // tickets.
        Assert.Equal(2, Record.Quest.Single(quest => quest.Idx == dailyQuest).ProgS);
    }

    [Fact]
    public void A_player_need_not_log_in_again_when_the_clock_is_put_back()
    {
        now += TimeSpan.FromDays(30);
        server.Tick();
        LogIn("newcomer");
        UseTickets(2);
        // Read before the clock moves, to compare it with the stamp that the client holds
        // afterwards.
        int ordered = UserSelf.Cur!.mVar.GetVariableStamp(VARIABLE_USER_SCENE, 0);
        now -= TimeSpan.FromDays(30);
        server.Tick();
        Frames(1);
        // A newer stamp would send him to that scene again.
        Assert.Equal(ordered, UserSelf.Cur.mVar.GetVariableStamp(VARIABLE_USER_SCENE, 0));

        now += TimeSpan.FromDays(1);
        server.Tick();
        Frames(1);
        // The client's own count must start again at 0 without a new login, not only the server's.
        Assert.Equal(0, UserFunc.GetVariableNumByDailyTimeStamp(VARIABLE_SEGMENT_LEVEL_TICKET + Story, 0));
        UseTickets(2);
    }

    /// <summary>
    /// One script buys a single ticket and the other restores the day's two. Both cost 5.
    /// </summary>
    [Theory]
    [InlineData("BuyTicket1ByScene", 1)]
    [InlineData("ResetTicketByScene", 2)]
    public void Tickets_of_one_scene_are_bought_by_a_script(string purchase, int tickets)
    {
        var categories = new Config.SceneAttr
        {
            Item =
            {
                new SceneAttrRow { Cate = Story, MainRoleMax = 1 },
            },
        };
        server.Options.Tables.Add(CFG_SCENE_ATTR, categories);
        // The client gets the same scene rows as the server, so that both sides put the scene in
        // the same category.
        SceneConfMgr.Instance.mSceneAttrConf = categories;
        SceneConfMgr.Instance.mSceneBaseConf = Config.SceneBase.Parser.ParseFrom(
            server.Options.Tables.Files[CFG_SCENE_BASE]
        );
        server.Grant(login!.User.Id, ITEM_YUANBAO, 10);
        UseTickets(2);
        long jade = Record.Item.Single(item => item.Idx == ITEM_YUANBAO).Num;

        UiStage.Lua($"SceneUtils.{purchase}({FirstStage})");
        Frames(1);
        Assert.Equal(jade - 5, Record.Item.Single(item => item.Idx == ITEM_YUANBAO).Num);
        UseTickets(tickets);
        // The neighbouring scene can still be entered after the first has run out, so the tickets
        // are counted for each scene.
        Assert.Equal(RC_OK, Ask(EVENT_SCENE_ENTER, FirstStage + 1));
    }

    /// <summary>Wins the first stage this many times, and is refused at the next entry.</summary>
    void UseTickets(int count)
    {
        // Tuple parts are evaluated from left to right, so the entry always comes before the win
        // that depends on it.
        for (int i = 0; i < count; i++)
            Assert.Equal((RC_OK, RC_OK), (Ask(EVENT_SCENE_ENTER, FirstStage), Ask(EVENT_SCENE_AUTO, FirstStage)));
        Assert.Equal(RC_SCENE_ENTER_NO_TICKET, Ask(EVENT_SCENE_ENTER, FirstStage));
    }

    [Fact]
    public void Energy_comes_back_while_the_player_only_waits()
    {
        server.Grant(login!.User.Id, ITEM_STRENGTH, -100);
        now += TimeSpan.FromMinutes(11);
        server.Tick();
        // 120 - 100 leaves 20. Eleven minutes hold two full waits of five, and the odd minute
        // gives nothing yet.
        Assert.Equal(20 + 2, Energy);
    }

    /// <summary>The player's energy, 120 at first. Spent energy comes back, one point every five minutes.</summary>
    long Energy => Record.Item.Single(item => item.Idx == ITEM_STRENGTH).Num;

    [Fact]
    public void The_next_energy_comes_in_time_whatever_is_spent_or_eaten_meanwhile()
    {
        server.Grant(login!.User.Id, ITEM_STRENGTH, -100);
        // The changes fall at minutes 2, 4 and 6, and the point is due at minute 5. If a change
        // restarted the wait, no point would have come by minute 6, since the gaps are only two
        // minutes long.
        foreach (int change in new[] { -20, +30, -5 })
        {
            now += TimeSpan.FromMinutes(2);
            server.Tick();
            server.Grant(login.User.Id, ITEM_STRENGTH, change);
        }
        Assert.Equal(20 - 20 + 30 - 5 + 1, Energy);

        // This is minute 10, when the second point is due, counted from the first and not from the
        // last change.
        now += TimeSpan.FromMinutes(4);
        server.Tick();
        Assert.Equal(26 + 1, Energy);
    }

    [Fact]
    public void Energy_comes_back_after_the_clock_was_put_back()
    {
        server.Grant(login!.User.Id, ITEM_STRENGTH, -100);
        // The wait now seems to have begun 30 days in the future. It has to start over from the
        // new time, or no energy would come for a month.
        now -= TimeSpan.FromDays(30);
        server.Tick();
        now += TimeSpan.FromMinutes(5);
        server.Tick();
        Assert.Equal(20 + 1, Energy);
    }

    [Fact]
    public void An_item_is_locked_when_its_button_asks_for_that()
    {
        long wraps = Record.Item.Single(item => item.Idx == Wraps).Id;
        // Pid carries the id of this one item, not the Idx that all items of its kind share.
        Assert.Equal(RC_OK, Ask(new Entity.Event { Idx = EVENT_ITEM_LOCK, Pid = wraps }));
        Assert.Equal(OBJECT_STATUS_LOCKED, Record.Item.Single(item => item.Idx == Wraps).Status);
    }

    [Fact]
    public void A_weapon_cannot_be_worn_as_a_dress()
    {
        // Pid is the hero's id and Arg64 the item's. The item exists and belongs to the player, so
        // only its kind can be the reason for the refusal.
        var asDress = new Entity.Event
        {
            Idx = EVENT_ITEM_ARM,
            Pid = Record.Role[0].Id,
            ArgA = 2,
            Arg64 = Record.Item.Single(item => item.Idx == Wraps).Id,
        };
        Assert.Equal(RC_ITEM_INVALID_SUBCLASS, Ask(asDress));
    }
}
