/*
 * Walks through the shop tab by tab, with the purse set to exact amounts so that prices, limits
 * and refusals can be foretold. Offers, Supplies, Drawing and Charge run in this order on one open
 * shop, and each takes over the goods and passed stages that the former left. Charge ends on the
 * packs, where Play goes on to try how the item card closes.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>The shop: the day's offers, energy and tickets, a draw, and a payment that the platform refuses.</summary>
sealed class ShopLeg : GoodsLeg
{
    const int Heart = 8;
    const int DailyOffers = 1;
    const string Goods = "UIShop/Today/Goods";

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HaveExactly(Coin, 100);
        yield return Tap("UILobby/Money/Gold/Add");
        yield return Offers();
        yield return Supplies();
        yield return Drawing();
        yield return Charge();
        yield return TapItem("UIShop/Packs", Codes.ITEM_YUANBAO_RMB);
        // The card of the paid pack tells how much Jade is owned, not how many of the pack's own
        // kind, of which Charge has just found none.
        yield return Reads("UIHudMsg/Mini", $"持有：{Owned(Jade)}");
        yield return Back();
        Check(Find("UIHudMsg/Mini") == null && Find("UIShop") != null, "the back key closes only the small card");
        yield return TapItem("UIShop/Packs", Codes.ITEM_YUANBAO_RMB);
        yield return Shown("UIHudMsg/Mini");
        // Hiding all forms has to take the card along with the shop. The shop then opens on the
        // day's offers again, though the packs were shown last.
        UIScriptInterface.HideAllForms();
        yield return Gone("UIHudMsg/Mini");
        yield return Tap("UILobby/UIShop");
        yield return Shown("UIShop/Today");
    }

    /// <summary>
    /// Waits for the button before the tap, since purchases follow closely on each other. The place
    /// is padded to three digits to match the row's name: 5 gives Offer:005.
    /// </summary>
    IEnumerable<object> Buy(int place) => [ButtonReady(), Tap($"{Goods}/Offer:{place:D3}/Buy")];

    IEnumerable<object> Offers()
    {
        yield return Buy(0);
        yield return Owns(Energy, 90);
        yield return Reads("UIShop/Money/Energy", "90/60");
        yield return Reads($"{Goods}/Offer:000", "今日剩 4 次");
        // What is left of the 100 coins no longer pays for the first offer but still pays for the
        // second, so the two buttons must look different.
        yield return Looks($"{Goods}/Offer:000/Buy", Short);
        yield return Looks($"{Goods}/Offer:001/Buy", Ready);
        yield return Buy(0);
        yield return Refused("铜钱不够");
        yield return GainsGone();
        string renewal = Find("UIShop/Today/Time")!.Get<Label>()!.ShownText;
        bool isEnglish = LanguageDefs.sLanguageName != null;
        // The time is parsed in English only; in Chinese the check passes whatever the label says.
        Check(
            !isEnglish || TimeOnly.TryParse(renewal, out _),
            $"the time to the next offers reads like one: {renewal}"
        );
        yield return WideAndNarrow("today");

        // The server has to have rolled the same three deals as the client.
        yield return HaveExactly(Coin, 10500);
        yield return Reads("UIShop/Money/Gold", "10500");
        // Places 0 to 4 come before the deals, which take 5, 6 and 7. Each deal can be bought
        // once, so one purchase leaves 0 and turns its button off.
        for (int deal = 5; deal < 8; deal++)
        {
            yield return Looks($"{Goods}/Offer:{deal:D3}/Buy", Ready);
            yield return Buy(deal);
            yield return Reads($"{Goods}/Offer:{deal:D3}", "今日剩 0 次");
            yield return Looks($"{Goods}/Offer:{deal:D3}/Buy", Off);
        }

        Check(Find($"{Goods}/Offer:008") == null, "there are three deals a day");
        // A button that looks off still takes the tap and answers with the reason.
        yield return Buy(7);
        yield return Refused("今天的已经卖完了");
        yield return GainsGone();
        yield return TapItem(Goods, Clay);
        yield return Reads("UIHudMsg/Mini", "淘过七遍");
        yield return Picture("card");
        yield return Tap("UIHudMsg/Mini");
        yield return Gone("UIHudMsg/Mini");
    }

    IEnumerable<object> Supplies()
    {
        yield return HaveExactly(Jade, 0);
        yield return Tap("UIShop/SuppliesTab");
        yield return Tap("UIShop/Supplies/Energy/Buy");
        yield return Refused("琉璃不够");
        // There is no Jade either, yet the refusal names the stage to be passed, so the lock is
        // told before the price.
        yield return Tap("UIShop/Supplies/Tickets/Buy");
        yield return Refused("先打通「窑场」");
        yield return Looks("UIShop/Supplies/Tickets/Buy", Off);
        yield return HavePassed(TileMarket, KilnYard);
        yield return HaveExactly(Energy, 90);
        yield return HaveExactly(Jade, 50);
        yield return GainsGone();
        // Three purchases use up the day's limit. Together they take 30 of the 50 Jade and bring
        // 180 energy, from 90 to 270, as the sums below confirm.
        for (int left = 2; left >= 0; left--)
        {
            yield return Tap("UIShop/Supplies/Energy/Buy");
            yield return Reads("UIShop/Supplies/Energy", $"今日剩 {left} 次");
        }

        yield return Owns(Jade, 20);
        yield return Owns(Energy, 270);
        // 20 Jade are left at this point, and the answer speaks of the limit, not of the price.
        yield return Tap("UIShop/Supplies/Energy/Buy");
        yield return Refused("已经不能刷新了喔");
        yield return Looks("UIShop/Supplies/Energy/Buy", Off);
        yield return Tap("UIShop/Supplies/Tickets/Buy");
        yield return Tap("UIMessageBox/Yes");
        yield return Reads("UIShop/Supplies/Tickets", "今日剩 2 次");
        Check(SceneUtils.GetSceneTicketStatusByCate(Heart).nRemainTicket == 3, "a ticket can be bought ahead");
        yield return GainsGone();
        yield return WideAndNarrow("supplies");
    }

    IEnumerable<object> Drawing()
    {
        var rates = GachaRateConf.Instance.m_GachaRateBaseConf;
        // SequenceEqual compares the order as well as the values, so the two lists must have the
        // same lots in the same places.
        Check(
            rates
                .Select(rate => (rate.itemIdx, rate.itemRate))
                .SequenceEqual(Lots.Select(lot => (lot.ItemIdx, lot.Weight))),
            "the rates that are shown are those by which the server draws"
        );

        yield return Tap("UIShop/LotsTab");
        yield return Reads("UIShop/Rates", "40%");
        yield return Looks("UIShop/Draw", Ready);
        yield return DrawsOne(Tap("UIShop/Draw"));
        // Owning the dress makes its lot useless, which the list of rates must then say.
        yield return HaveItem(FlameDress, 1);
        yield return Reads("UIShop/Rates", "已经用不上了");
        yield return Pause(0.4f);
        yield return WideAndNarrow("lots");

        // Changes the client's own entry in memory, so that the offer for clay leads to an item
        // that is of no more use. It is done while another tab is open, and no later step of this
        // leg buys a daily offer.
        ShopMgr.Instance.GetItemByMallAndItemIdx(DailyOffers, Clay)!.src.DstIdx = Cloth;
        yield return Tap("UIShop/TodayTab");
        yield return Buy(2);
        yield return Refused("已经用不上了。");
    }

    IEnumerable<object> Charge()
    {
        yield return Tap("UIShop/Money/Jade/Add");
        yield return Reads("UIShop/Vip", "熟客");
        yield return Tap("UIShop/Packs/Buy");
        yield return Refused("不支持购买: 一把琉璃");
        yield return Looks("UIShop/Packs/Buy", Off);
        yield return GainsGone();
        yield return WideAndNarrow("charge");
        Check(Owned(Codes.ITEM_YUANBAO_RMB) == 0, "nothing was sold");
    }
}
