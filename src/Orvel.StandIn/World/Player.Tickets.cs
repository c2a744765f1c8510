namespace Orvel.StandIn;

// Some stages can be won only a few times a day. Tickets count these wins, for one stage or for a whole category.
sealed partial class Player
{
    const int TicketsByCategory = 1;

    bool CountsByCategory(int cate) => Tables.Category(cate)?.Type == TicketsByCategory;

    /// <summary>The variable that counts the tickets used today.</summary>
    int UsedTickets(SceneBaseRow scene) =>
        CountsByCategory(scene.Cate)
            ? VARIABLE_SEGMENT_LEVEL_TICKET + scene.Cate
            : VARIABLE_SECTOR_LEVEL_TICKET + scene.Idx;

    /// <summary>How many wins a day are free; null for a stage without a limit.</summary>
    int? FreeTickets(SceneBaseRow scene) =>
        Tables.Variable(UsedTickets(scene)) ?? Tables.Variable(VARIABLE_SEGMENT_LEVEL_TICKET + scene.Cate);

    bool HasTicket(SceneBaseRow scene) => FreeTickets(scene) is not { } free || TodayOf(UsedTickets(scene)) < free;

    void UseTicket(SceneBaseRow scene, int evt)
    {
        if (FreeTickets(scene) != null)
            SetCounter(UsedTickets(scene), TodayOf(UsedTickets(scene)) + 1, evt);
    }

    /// <summary>
    /// Buys one more ticket, or gives back all that were used today. The request names the variable that counts these
    /// purchases.
    /// </summary>
    [CarriesOut(
        EVENT_VARIABLE_BUY_CATE_0,
        EVENT_VARIABLE_BUY_CATE_1,
        EVENT_VARIABLE_BUY_SSID_0,
        EVENT_VARIABLE_BUY_SSID_1
    )]
    int BuyTickets(Entity.Event evt)
    {
        bool byCategory = evt.Idx is EVENT_VARIABLE_BUY_CATE_0 or EVENT_VARIABLE_BUY_CATE_1;
        var scene = byCategory
            ? Tables.Scenes.FirstOrDefault(row => VARIABLE_SEGMENT_LEVEL_RESET + row.Cate == evt.ArgA)
            : Tables.Scene(evt.ArgA - VARIABLE_SECTOR_LEVEL_RESET);
        if (scene == null || CountsByCategory(scene.Cate) != byCategory)
            return RC_SCENE_NOT_FOUND;

        int rules = VARIABLE_SEGMENT_LEVEL_RESET + scene.Cate;
        int bought = TodayOf(evt.ArgA);
        if (bought >= Tables.Variable(rules, 0) || Tables.Price(rules, bought) is not { } price)
            return RC_VARIABLE_BUY_INVALIABLE;
        if (!Take(ITEM_YUANBAO, price, evt.Idx))
            return RC_COST_LESS;

        // The count goes below 0 if a ticket is bought before any was used.
        int used = TodayOf(UsedTickets(scene));
        bool justOne = evt.Idx is EVENT_VARIABLE_BUY_CATE_1 or EVENT_VARIABLE_BUY_SSID_1;
        SetCounter(evt.ArgA, bought + 1, evt.Idx);
        SetCounter(UsedTickets(scene), justOne ? used - 1 : Math.Min(used, 0), evt.Idx);
        return RC_OK;
    }
}
