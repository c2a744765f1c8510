/*
 * Works out the ticket state of a scene or category from user variables and their configured
 * limits, and sends the events that buy tickets. GetSceneTicketStatus passes scenes with shared
 * tickets on to GetSceneTicketStatusByCate; otherwise it picks the variable ids itself. Either way
 * Count then fills in the rest. A variable id is a base constant plus the scene or category id.
 */
namespace Orvel;

// Tickets are counted for each scene, or for all scenes of a category together.
public static partial class SceneUtils
{
    /// <summary>How many tickets are left, and what it costs to buy more.</summary>
    public sealed class SceneTicketStatus
    {
        /// <summary>
        /// Set before the category is looked up, so it is true even when that lookup fails.
        /// </summary>
        public bool bBuyByCate;
        public int nMaxBuy;
        public int nCurBuy;

        /// <summary>The price of the next purchase.</summary>
        public int nCurBuyCost;

        /// <summary>
        /// Without a configured limit this is 0 for tickets counted by scene, but 9999 for those
        /// counted by category.
        /// </summary>
        public int nMaxFreeTicket;
        public int nRemainTicket;

        /// <summary>Seconds until the cool-down of the scene or category is over; 0 if there is none.</summary>
        public int nCDTime;
        public int nPassedCount;

        /// <summary>The user variable that counts the used tickets.</summary>
        public int nTicketVarIdx;

        /// <summary>
        /// The user variable that counts the purchases; 0 if the tickets of the scene or category were not found.
        /// </summary>
        public int nBuyTicketVarIdx;

        public override string ToString() =>
            $"buy:[m={nMaxBuy},cur={nCurBuy},cost={nCurBuyCost}]"
            + $"tik:[m={nMaxFreeTicket},rem={nRemainTicket},cd={nCDTime},ps={nPassedCount}]";
    }

    /// <summary>
    /// A value of SceneAttrRow.Type: the scenes of the category share their tickets.
    /// </summary>
    const int ByCategory = 1;
    /// <summary>
    /// A value of SceneAttrRow.TicketOccasion: the used tickets are read without the daily time
    /// stamp.
    /// </summary>
    const int NeverReset = 5;
    const int Unlimited = 9999;

    public static SceneTicketStatus GetSceneTicketStatus(int nSceneIdx)
    {
        if (SceneConfMgr.Instance.GetSceneConf(nSceneIdx) is not { } row)
            return new();
        if (SceneConfMgr.Instance.GetSceneAttr(row.Cate) is not { } attr)
            return new();
        if (attr.Type == ByCategory)
            return GetSceneTicketStatusByCate(row.Cate);

        var status = new SceneTicketStatus
        {
            nTicketVarIdx = VARIABLE_SECTOR_LEVEL_TICKET + nSceneIdx,
            nBuyTicketVarIdx = VARIABLE_SECTOR_LEVEL_RESET + nSceneIdx,
        };
        // A limit set for the scene itself wins over that of its category. With 3 for the scene
        // and 5 for the category the result is 3; without a scene row it is 5, and without both it
        // is 0.
        var free =
            VariableConf.Instance.GetVariableConfVarIdxIsZero(status.nTicketVarIdx)
            ?? VariableConf.Instance.GetVariableConfVarIdxIsZero(VARIABLE_SEGMENT_LEVEL_TICKET + row.Cate);
        status.nMaxFreeTicket = free?.Val ?? 0;
        Count(status, attr, VARIABLE_SECTOR_LEVEL_PASSED + nSceneIdx, VARIABLE_SECTOR_LEVEL_STAMP + nSceneIdx);
        return status;
    }

    public static SceneTicketStatus GetSceneTicketStatusByCate(int cate)
    {
        var status = new SceneTicketStatus { bBuyByCate = true };
        if (SceneConfMgr.Instance.GetSceneAttr(cate) is not { } attr)
            return status;

        // The tickets of this category are counted by scene, so there is no shared state to
        // return. Both variable ids stay 0, which keeps Buy from sending anything.
        if (attr.Type != ByCategory)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "cateOrSsid invalid!" + cate);
            return status;
        }
        status.nTicketVarIdx = VARIABLE_SEGMENT_LEVEL_TICKET + cate;
        status.nBuyTicketVarIdx = VARIABLE_SEGMENT_LEVEL_RESET + cate;
        status.nMaxFreeTicket =
            VariableConf.Instance.GetVariableConfVarIdxIsZero(status.nTicketVarIdx)?.Val ?? Unlimited;
        Count(status, attr, VARIABLE_SEGMENT_LEVEL_PASSED + cate, VARIABLE_SEGMENT_LEVEL_STAMP + cate);
        return status;
    }

    /// <summary>
    /// Needs both variable ids and nMaxFreeTicket set beforehand, since it reads them from the
    /// status. The purchase limit and the price come from the category even when the tickets are
    /// counted by scene.
    /// </summary>
    static void Count(SceneTicketStatus status, SceneAttrRow attr, int passedVar, int stampVar)
    {
        int used =
            attr.TicketOccasion == NeverReset
                ? UserFunc.GetVariableNum(status.nTicketVarIdx, 0)
                : UserFunc.GetVariableNumByDailyTimeStamp(status.nTicketVarIdx, 0);
        int bought = UserFunc.GetVariableNumByDailyTimeStamp(status.nBuyTicketVarIdx, 0);
        status.nPassedCount = UserFunc.GetVariableNumByResetAndSysTimeStamp(passedVar, status.nBuyTicketVarIdx, 0);
        status.nMaxBuy = _GetTicketBuyCountByCate(attr.Cate);
        status.nCurBuy = bought == -1 ? UserFunc.GetVariableNum(stampVar, 0) : bought;
        status.nCurBuyCost =
            VariableConf.Instance.PriceAfter(VARIABLE_SEGMENT_LEVEL_RESET + attr.Cate, bought)?.Val ?? 0;
        // The floor keeps the number from going negative: 3 free and 5 used tickets give 0, not
        // -2. Neither nCurBuy nor nMaxBuy enters this sum.
        status.nRemainTicket = Math.Max(status.nMaxFreeTicket - used, 0);
        // The cool-down ends at the variable's stamp plus CdTime. With stamp 1000, CdTime 300 and
        // server time 1100, 200 seconds are left; at 1400 the -100 becomes 0. Without the variable
        // nCDTime keeps its default 0.
        if (UserFunc.GetVariable(stampVar) is { } passed)
            status.nCDTime = Math.Max(passed.src.Stamp + attr.CdTime - GameTime.CurServerTime, 0);
    }

    /// <summary>
    /// A category without a configured row gives 0, so nMaxBuy is then 0 as well.
    /// </summary>
    public static int _GetTicketBuyCountByCate(int cate) =>
        VariableConf.Instance.GetVariableConfVarIdxIsZero(VARIABLE_SEGMENT_LEVEL_RESET + cate)?.Val ?? 0;

    public static int GetSceneMaxRewardTimeByCate(int cate) =>
        UserFunc.GetVariableConfNumWVIP(VARIABLE_SEGMENT_LEVEL_PASSED + cate, 0);

    /// <summary>Always 0; kept for its callers.</summary>
    public static int GetSceneMaxRewardTimeByIdx(int sidx) => 0;

    /// <summary>
    /// The configured length of the cool-down, not the time left; 0 for an unknown category.
    /// </summary>
    public static int GetSceneCDMaxBySubType(int nSceneSubType) =>
        SceneConfMgr.Instance.GetSceneAttr(nSceneSubType)?.CdTime ?? 0;

    /// <summary>
    /// Always 0; kept for its callers. See <see cref="SceneTicketStatus.nCDTime"/> for the cool-down.
    /// </summary>
    public static int GetPassStamp(int nSceneIdx) => 0;

    public static int GetCDTime(int nSceneIdx) =>
        SceneConfMgr.Instance.GetSceneAttrByIdx(nSceneIdx) is { } attr
            ? GetPassStamp(nSceneIdx) + attr.CdTime - GameTime.CurServerTime
            : 0;

    /// <summary>
    /// If the scene shares its category's tickets, the status carries the category's purchase
    /// variable, and that id goes out with this event.
    /// </summary>
    public static void BuyTicket1ByScene(int scene_idx) =>
        Buy(EVENT_VARIABLE_BUY_SSID_1, GetSceneTicketStatus(scene_idx));

    public static void ResetTicketByScene(int scene_idx) =>
        Buy(EVENT_VARIABLE_BUY_SSID_0, GetSceneTicketStatus(scene_idx));

    public static void BuyTicket1ByCate(int cate) => Buy(EVENT_VARIABLE_BUY_CATE_1, GetSceneTicketStatusByCate(cate));

    public static void ResetTicketByCate(int cate) => Buy(EVENT_VARIABLE_BUY_CATE_0, GetSceneTicketStatusByCate(cate));

    /// <summary>
    /// Id 0 means that the scene or category was not found or does not fit the way its tickets are
    /// counted; then no event is sent.
    /// </summary>
    static void Buy(int evt, SceneTicketStatus status)
    {
        if (status.nBuyTicketVarIdx != 0)
            GameSend.SendEvent(evt, status.nBuyTicketVarIdx);
    }
}
