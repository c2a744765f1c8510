namespace Orvel.StandIn;

// Purchases: offers of the shop, lots, and things that are counted by the day, such as energy.
sealed partial class Player
{
    /// <summary>The largest count that one request may buy or use.</summary>
    const int MostAtOnce = 1000;

    [CarriesOut(EVENT_ITEM_BUY)]
    int Buy(Entity.Event evt)
    {
        int times = evt.ArgB;
        if (times is < 1 or > MostAtOnce)
            return RC_ITEM_INVALID_NUMBER;
        if (OfferFor(evt) is not { } offer)
            return RC_ITEM_BUY_NOT_FOUND;

        int code = PayFor(offer, times, evt.Idx);
        if (code == RC_OK)
            Give(offer.DstIdx, (long)Math.Max(offer.DstNum, 1) * times, evt.Idx);
        return code;
    }

    /// <summary>Sells one row of the offer's reward group, picked at random by weight.</summary>
    [CarriesOut(EVENT_ITEM_BUY_GACHA)]
    int DrawLot(Entity.Event evt)
    {
        var lots = Tables.Group(evt.Idx, evt.ArgA, 0).ToList();
        var lot = new GameServerSeedRandom(Random.Shared.Next()).Pick(lots, row => row.Weight);
        if (lot == null || OfferFor(evt) is not { } offer)
            return RC_ITEM_BUY_NOT_FOUND;

        int code = PayFor(offer, 1, evt.Idx);
        if (code == RC_OK)
            Give(lot, evt.Idx);
        return code;
    }

    /// <summary>
    /// The offer that a request names; null unless it is on sale today and can be bought by this event.
    /// </summary>
    ItemMallRow? OfferFor(Entity.Event evt)
    {
        // Rows without a paying item cost real money, and only a payment service could vouch for that.
        var offer = Tables.Offers.FirstOrDefault(row => row.Id == evt.ArgA && row.SrcIdx != 0);
        if (offer == null || evt.Idx != (offer.Evt != 0 ? offer.Evt : EVENT_ITEM_BUY))
            return null;

        return IsOnSale(offer) ? offer : null;
    }

    /// <summary>
    /// Whether an offer can be bought today. Offers of category 0 are always on sale, unless their Num is 0. From any
    /// other category of a shop, the day's seed picks some at random; the Num of the category's first row says how
    /// many.
    /// </summary>
    bool IsOnSale(ItemMallRow offer)
    {
        if (offer.Cate == 0)
            return offer.Num != 0;

        var pool = Tables.Offers.Where(row => row.Mall == offer.Mall && row.Cate == offer.Cate).ToList();
        var dice = new GameServerSeedRandom(world.ShopSeed + offer.Cate);
        for (int left = pool[0].Num; left > 0; left--)
        {
            if (dice.Pick(pool, row => row.Weight) is not { } picked)
                break;
            if (picked.Id == offer.Id)
                return true;

            pool.Remove(picked);
        }
        return false;
    }

    int PayFor(ItemMallRow offer, int times, int evt)
    {
        long bought = TodayOf(offer.VarIdx) + (long)times;
        if (offer.VarIdx != 0 && offer.VarNum > 0 && bought > offer.VarNum)
            return RC_ITEM_BUY_LIMIT_REACHED;
        if (!Take(offer.SrcIdx, (long)offer.SrcNum * times, evt))
            return RC_COST_LESS;

        if (offer.VarIdx != 0)
            SetCounter(offer.VarIdx, int.CreateSaturating(bought), evt);
        return RC_OK;
    }

    /// <summary>
    /// Buys something that is counted by the day, such as energy. The price depends on how often it was bought today.
    /// </summary>
    [CarriesOut(EVENT_VARIABLE_BUY)]
    int BuyVariable(Entity.Event evt)
    {
        int counter = evt.ArgA;
        int times = TodayOf(counter);
        var rule = Tables.Events.FirstOrDefault(row => row.Evt == evt.Idx && row.ArgA == counter && row.ArgB == times);
        int limit = Tables.Variable(VARIABLE_SECTOR_ITEM_RESET + counter, int.MaxValue);
        if (rule == null || Tables.Price(counter, times) is not { } price || evt.ArgB != times || times >= limit)
            return RC_VARIABLE_BUY_INVALIABLE;
        if (!Take(ITEM_YUANBAO, price, evt.Idx))
            return RC_COST_LESS;

        SetCounter(counter, times + 1, evt.Idx);
        if (rule.PostEvt == EVENT_ITEM_ADD)
            Give(rule.PostArgA, rule.PostArgB, evt.Idx);
        return RC_OK;
    }

    void SetCounter(int idx, int value, int evt) => SetVariable(Record.Variable, Id, idx, value, 0, "", evt);
}
