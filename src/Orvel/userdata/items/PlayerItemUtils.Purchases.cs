namespace Orvel;

public static partial class PlayerItemUtils
{
    /// <summary>How often something may still be bought today, and for how much.</summary>
    public sealed class BuyVariableQuery
    {
        const int NoLimit = 999;

        public EventBaseRow? evconf;

        /// <summary>The row whose value is the price of the next purchase.</summary>
        public VariableBaseRow? vcost;

        /// <summary>Purchases allowed in a day; -1 for no limit.</summary>
        public int nMaxTimes;
        public int nTimes;

        public int RemainTimes => nMaxTimes < 0 ? NoLimit : Math.Max(0, nMaxTimes - nTimes);
        public bool IsValid => evconf != null && vcost != null;
    }

    public static BuyVariableQuery QueryBuyVariable(int nVarIdx) =>
        QueryPurchase(nVarIdx, VariableConf.Instance.GetLastVariableConf(nVarIdx + VARIABLE_SECTOR_ITEM_RESET));

    public static BuyVariableQuery QueryBuyItem(int nItemIdx)
    {
        int counter = nItemIdx + VARIABLE_SECTOR_ITEM_RESET;
        return QueryPurchase(counter, VariableConf.Instance.GetVariableConfByIdxVarIdx(counter, 0, false));
    }

    static BuyVariableQuery QueryPurchase(int counter, VariableBaseRow? limit)
    {
        int most = limit?.Val ?? -1;
        int bought = UserFunc.GetVariableNumByDailyTimeStamp(counter, 0);
        int times = most > 0 ? Math.Min(bought, most) : bought;
        return new()
        {
            evconf = UserFunc.GetEventBaseByEvtAndArgA(EVENT_VARIABLE_BUY, counter),
            vcost = VariableConf.Instance.PriceAfter(counter, times),
            nMaxTimes = most,
            nTimes = times,
        };
    }
}
