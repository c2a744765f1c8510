/*
 * Checks the widgets that show prices, upgrade costs and the player's money, and the result a fast
 * purchase ends with. Own and Push play the part of the server by changing what the player holds,
 * and the widgets have to react to that. Configuration rows go into shared instances before a
 * widget that reads them is built. Purchases are followed through nResult, which stays at
 * RESULT_NONE until the outcome is known.
 */
namespace Orvel.Tests;

/// <summary>What things cost, and how the player pays.</summary>
public class CostTests : LobbyParts
{
    /// <summary>
    /// Offers whatever is missing at 10 gold apiece, and returns true to say that it is for sale.
    /// Two missing swords cost 20.
    /// </summary>
    sealed class Shop : UIItemCostAndFastBuy
    {
        protected override bool _GetBuyItemTotalCost(long nMissing, out int nPayIdx, out long nPrice)
        {
            nPayIdx = Gold;
            nPrice = nMissing * 10;
            return true;
        }
    }

    [Fact]
    public void A_cost_that_is_covered_is_paid_and_what_nobody_sells_is_refused()
    {
        var cost = New<UIItemCostAndFastBuy>(c =>
            (c.btnItemHave, c.nodeEvent, c.sEvent) = (New<UIItemButton>(), Script("Done"), "Done")
        );
        Own(Gold, 800);
        cost.ShowCost(Gold, 800);
        Assert.Equal((800L, UIItemCostAndFastBuy.RESULT_NONE), (cost.btnItemHave!.mItem!.num, cost.nResult));
        cost.OnFastUse();
        Assert.Equal(UIItemCostAndFastBuy.RESULT_SUCC, cost.nResult);
        // One more than the player owns. The plain widget finds no price for the missing gold, so
        // it logs the item and cancels.
        cost.ShowCost(Gold, 801);
        cost.OnFastUse();
        Assert.Equal(UIItemCostAndFastBuy.RESULT_CANCEL, cost.nResult);
        // The script hears of both endings, the paid one and the refused one.
        Assert.Equal("Done, Done", Told());
        Assert.Equal("cant buy:" + Gold, log.Errors[^1]);
    }

    [Fact]
    public void A_fast_purchase_succeeds_when_the_goods_arrive()
    {
        Own(Gold, 100);
        var cost = New<Shop>(c => c.bMessageBoxBeforeBuy = false);
        // Eleven swords cost 110 and the player has 100.
        cost.ShowCost(Sword, 11);
        cost.OnFastUse();
        Assert.Equal(UIItemCostAndFastBuy.RESULT_CANCEL, cost.nResult); // too little gold
        cost.ShowCost(Sword, 2);
        cost.OnFastUse();
        // The 20 gold are there, but the purchase stays open until the swords arrive with the push
        // below.
        Assert.Equal(UIItemCostAndFastBuy.RESULT_NONE, cost.nResult);
        Own(Sword, 2);
        Assert.Equal(UIItemCostAndFastBuy.RESULT_SUCC, cost.nResult);
        // Once the goods have arrived, even an OK from the message box ends in a cancel.
        cost.cbOnMessageBoxBuy(new() { result = UIMessageBox.RESULT_OK });
        Assert.Equal(UIItemCostAndFastBuy.RESULT_CANCEL, cost.nResult);
    }

    [Fact]
    public void A_price_that_rises_begins_anew_each_day()
    {
        const int Counter = 100;
        ItemBaseConf.Instance.SetConf(new() { Item = { new ItemBaseRow { Idx = ITEM_YUANBAO } } });
        EventBaseConf.Instance.mEventBase = new() { Item = { Purchase(0), Purchase(2) } };
        // Up to two purchases separate the prices: 10 applies from count 0 and 25 from count 2.
        VariableConf.Instance.mVariableBase = new()
        {
            Item = { Price(Counter, 10, after: 0), Price(Counter, 25, after: 2) },
        };
        ReachDay(1);
        // The stamp equals the current day, so the count of 2 is valid and picks the price of 25.
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = Counter,
                Val32 = 2,
                Stamp = 1,
            }
        );
        var offer = New<UIBuyVariable>(o => (o.nVarIdx, o.btnCost) = (Counter, New<UIItemButton>()));
        Assert.Equal(25, offer.btnCost!.mItem!.num);
        // The counter still holds 2, but its stamp is now a day old. It counts as zero, and the
        // offer changes without being shown again.
        ReachDay(2);
        Assert.Equal(10, offer.btnCost.mItem!.num);

        static EventBaseRow Purchase(int before) =>
            new()
            {
                Evt = EVENT_VARIABLE_BUY,
                ArgA = Counter,
                ArgB = before,
            };

        // The day is a variable of the system and not of the player, hence the other form of Push.
        static void ReachDay(int stamp) =>
            Push(0, OBJECT_SYSTEM, new Entity.Variable { Idx = VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY, Stamp = stamp });
    }

    static UIUpgradeCost Upgrade(Action<UIUpgradeCost>? author = null) =>
        New<UIUpgradeCost>(c =>
        {
            c.uilstCost = Rows<UIUpgradeCostItem>(row =>
                (row.ltxtCost, row.progCost) = (row.Node.Add<UITextLocalize>(), row.Node.Add<Slider>())
            );
            (c.csEnough, c.ltxtVarProg, c.bAutoUpdate) = (Switcher, Text, true);
            author?.Invoke(c);
        });

    [Fact]
    public void An_upgrade_asks_for_items_and_for_a_variable()
    {
        var cost = Upgrade();
        Own(Gold, 20_000);
        var row = new UpgradeBaseRow
        {
            Id = 3,
            CostFixIdxA = Gold,
            CostFixNumA = 50_000,
            VarIdx = 50,
            VarVal = 5,
        };
        // 20,000 of 50,000 fills the bar to 0.4, and thousands are shortened to K.
        cost.ShowUpgradeConf(row);
        Assert.Equal(("20K/50K", 0.4f), (cost.At(0)!.ltxtCost!.Text, cost.At(0)!.progCost!.Value));
        Assert.Equal(0, cost.csEnough!.nLastState);
        Assert.Equal("0/5", cost.ltxtVarProg!.Text);
        Assert.Equal(row.Id, cost.GetUpgradeConfIdx());
        // bAutoUpdate rewrites the row without a new call. The switch stays at 0, because the
        // variable is still at 0 of 5 and both demands have to be met.
        Own(Gold, 50_000);
        Assert.Equal(("50K/50K", 0), (cost.At(0)!.ltxtCost!.Text, cost.csEnough.nLastState));
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = 50,
                Val32 = 5,
            }
        );
        cost.ShowUpgradeConf(row);
        Assert.Equal((true, 1), (cost.IsEnough(), cost.csEnough.nLastState));
        // At the top level there is no price: the bar is full, but the switch says not enough and
        // the index is 0, so no upgrade can be taken from it.
        cost.ShowMaxUpgradeConf(row);
        Assert.Equal(("50K/--", 1f), (cost.At(0)!.ltxtCost!.Text, cost.At(0)!.progCost!.Value));
        Assert.Equal(0, cost.csEnough.nLastState);
        Assert.Equal(0, cost.GetUpgradeConfIdx());
        // Without a row nothing is asked for, which counts as enough.
        cost.ShowUpgradeConf(null);
        Assert.Equal((0, true), (cost.Count, cost.IsEnough()));
    }

    [Fact]
    public void The_money_panel_counts_to_new_amounts_and_shows_a_loss_of_energy()
    {
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = Gold },
                    new ItemBaseRow { Idx = ITEM_STRENGTH, MaxRecover = 90 },
                },
            }
        );
        Own(Gold, 12_345_678);
        Own(ITEM_STRENGTH, 30);
        var panel = New<UIMoneyPl>(p => (p.ltxtGold, p.ltxtEnergy, p.ltxtEnergyMinus) = (Text, Text, Text));
        Assert.Equal(("12M", "30/90"), (panel.ltxtGold!.Text, panel.ltxtEnergy!.Text));
        Own(ITEM_STRENGTH, 24);
        // Twelve steps of 0.03 give the count 0.36 seconds to reach its end.
        for (int i = 0; i < 12; i++)
            engine.Step(0.03f);
        Assert.Equal(("-6", "24/90"), (panel.ltxtEnergyMinus!.Text, panel.ltxtEnergy.Text));
        // A gain that carries its Delta does not move the display by itself: it stays at 24 until
        // OnPlayEngergyAnimate is called with the old and the new amount.
        Push(
            new Entity.Item
            {
                Id = ITEM_STRENGTH,
                Pid = 7,
                Idx = ITEM_STRENGTH,
                Num = 74,
                Delta = 50,
            }
        );
        for (int i = 0; i < 12; i++)
            engine.Step(0.03f);
        Assert.Equal("24/90", panel.ltxtEnergy.Text);
        panel.OnPlayEngergyAnimate(24, 74);
        for (int i = 0; i < 12; i++)
            engine.Step(0.03f);
        Assert.Equal("74/90", panel.ltxtEnergy.Text);
    }

    [Fact]
    public void The_number_of_free_rewards_left_is_shown()
    {
        ItemBaseConf.Instance.SetConf(new() { Item = { new ItemBaseRow { Idx = UIFreeADTimes.nFreeADItemIdx } } });
        // The bar in the format becomes a line break, and an item the player does not own counts
        // as 0.
        var free = New<UIFreeADTimes>(f => (f.txtFreeTimes, f.sFormat) = (Text, "left|{0}"));
        Assert.Equal("left\n0", free.txtFreeTimes!.Text);
        Own(UIFreeADTimes.nFreeADItemIdx, 3);
        Assert.Equal("left\n3", free.txtFreeTimes.Text);
    }
}
