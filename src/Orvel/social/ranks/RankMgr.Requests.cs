/*
 * Sends rank queries to the gate, each under a tag by which OnWWWDone later picks the method that
 * takes the answer. Lists and counts are kept in lstSheet, one sheet for each type, and the
 * player's own places in lstSelfRank. A range that still lacks players waits in
 * lstRangeQueryCached until OnRecvGSUser has completed it or its look-up has ended, and only then
 * reaches the listeners.
 */
namespace Orvel;

// The requests to the gate's web services, and their answers.
public sealed partial class RankMgr : WWWNotifier.Listener, GlobalServerUserInfo.Listener
{
    const string ListTag = "RankReq";
    const string SelfTag = "RankSelfReq";
    const string UserTag = "RankUserReq";
    const string CountTag = "RankMaxNum";
    const string RangeTag = "RankRange";
    const int Repeat = 5;

    // In a request for one user's ranks, type 0 stands for all lists.
    public const string sRankListURLFormat = "/v1/rank?type={0}&top={1}&reverse=1&server={2}";
    public const string sRankNumURLFormat = "/v1/rank/count?type={0}&server={1}";
    public const string sSelfRankURLFormat = "/v1/rank/user?uid={0}&server={1}&reverse=1&solo=1&type=0";
    public const string sUsrRankURLFormat = "/v1/rank/user?uid={0}&server={1}&reverse=1&solo=1&type={2}";
    public const string sRankRangeURLFormat = "/v1/rank/range?type={0}&reverse=1&server={1}&rank_a={2}&rank_b={3}";

    static int Server => GameServerMgr.Instance.CurGateID;

    public void RequestRankList(int nType, int nCount)
    {
        // The type travels with the request because TakeList takes it from there, not from the
        // answer.
        var options = new FunctionParamSet();
        options.Set("RankType", nType);
        GateApi.Get(ListTag, string.Format(sRankListURLFormat, nType, nCount, Server), Repeat, options);
    }

    public void RequestRankListIfOutdated(int nType, int nCount, float fOutdatedEllaps)
    {
        // Without a sheet the comparison with null is false, so the list is requested; an age of
        // exactly fOutdatedEllaps still counts as fresh.
        bool isFresh = GetRankSheet(nType)?.EllapsSinceUpdate <= fOutdatedEllaps;
        if (!isFresh)
            RequestRankList(nType, nCount);
    }

    public void RequestSelfRank(bool bForce) =>
        RequestPlaces(SelfTag, string.Format(sSelfRankURLFormat, UserFunc.CurUserID, Server));

    public void RequestUserRank(GameUser usr, int nType) =>
        RequestPlaces(UserTag, string.Format(sUsrRankURLFormat, usr.GetID(), Server, nType));

    void RequestPlaces(string tag, string url)
    {
        GateApi.Get(tag, url, Repeat);
        fLastReqSelfRankTime = Clock.Real;
    }

    public void RequestRankMaxNum(int nType) =>
        GateApi.Get(CountTag, string.Format(sRankNumURLFormat, nType, Server), Repeat);

    public void RequestRankRange(int nType, int nRangeA, int nRangeB, FunctionParamSet? fps) =>
        GateApi.Get(RangeTag, string.Format(sRankRangeURLFormat, nType, Server, nRangeA, nRangeB), Repeat, fps);

    public void OnWWWDone(WWWNotifier.WWWRequest req)
    {
        // Comes before the check of the tag, since the finished request may be a look-up of
        // players, which has none of these tags.
        TellRangesOf(req);
        if (req.sTag is not (ListTag or SelfTag or UserTag or CountTag or RangeTag))
            return;
        if (GateApi.ReadEvent(req.RecvText) is not { } answer)
            return;

        // An answer without records is dropped for places and ranges, and no listener hears of it;
        // an empty list is taken and clears its sheet.
        switch (req.sTag)
        {
            case ListTag:
                TakeList(req.fps?.SafeI("RankType", 0) ?? 0, answer);
                break;
            case SelfTag when answer.Variable.Count > 0:
                TakeOwnPlaces(answer);
                break;
            case UserTag when answer.Variable.Count > 0:
                // Only the first record is told. It is not stored and starts no look-up, so its
                // usr may be null.
                RankItem place = NewItem(answer.Variable[0]);
                lstListener.Tell(place, static (listener, item) => listener.OnUserRankUpdate(item));
                break;
            case CountTag:
                TakeCount(answer);
                break;
            case RangeTag when answer.Variable.Count > 0:
                TakeRange(answer, req.fps);
                break;
        }
    }

    /// <summary>
    /// A failed look-up must release its ranges too, or they would wait until their players became
    /// known in another way.
    /// </summary>
    public void OnWWWError(WWWNotifier.WWWRequest req) => TellRangesOf(req);

    static RankItem NewItem(Entity.Variable record)
    {
        var item = new RankItem(record);
        if (!item.isBot)
            item.usr = item.pid == UserFunc.CurUserID ? UserFunc.CurUser : GlobalServerUserInfo.Instance.Find(item.pid);
        return item;
    }

    /// <summary>
    /// TakeRange keeps the returned request to recognise the end of the look-up; TakeList needs no
    /// such link, as its sheet is told at once.
    /// </summary>
    static WWWNotifier.WWWRequest? LookUpMissing(List<RankItem> items)
    {
        var missing = items.Where(item => !item.isBot && item.usr == null).Select(item => item.pid);
        return GlobalServerUserInfo.Instance.RequestUserList([.. missing]);
    }

    void TakeList(int type, Entity.Event answer)
    {
        // A request that carries no RankType also arrives here as 0.
        if (type == 0)
            return;

        // Reusing the sheet keeps the nMaxNum that TakeCount stored in it.
        var sheet = GetRankSheet(type) ?? new RankSheet { nRankType = type };
        sheet.fRefreshTime = Clock.Real;
        sheet.lstRank.Clear();
        foreach (var record in answer.Variable)
            sheet.lstRank.Add(NewItem(record));
        // Listeners may see entries without usr here; OnRecvGSUser fills them in later without
        // another OnRankUpdate.
        AddUpdateRankSheet(sheet);
        LookUpMissing(sheet.lstRank);
    }

    void AddUpdateRankSheet(RankSheet sheet)
    {
        // Also removes the sheet itself if it was reused, so it is not listed twice.
        lstSheet.RemoveAll(old => old.nRankType == sheet.nRankType);
        lstSheet.Add(sheet);
        lstListener.Tell(sheet.nRankType, static (listener, type) => listener.OnRankUpdate(type));
    }

    void TakeOwnPlaces(Entity.Event answer)
    {
        foreach (var record in answer.Variable)
        {
            var item = new RankItem(record);
            if (!item.isBot)
                item.usr = UserFunc.CurUser;
            // Merges by type: with types 1 and 2 stored, an answer for 2 and 3 keeps 1, replaces 2
            // and appends 3.
            int at = lstSelfRank.FindIndex(own => own.RankType == item.RankType);
            if (at >= 0)
                lstSelfRank[at] = item;
            else
                lstSelfRank.Add(item);
        }
        lstListener.Tell(0, static (listener, _) => listener.OnSelfRankUpdate());
    }

    void TakeCount(Entity.Event answer)
    {
        // A count may come before its list; the new sheet then has no entries until TakeList fills
        // it. Listeners are not told.
        if (GetRankSheet(answer.ArgA) is { } sheet)
            sheet.nMaxNum = answer.ArgB;
        else
            lstSheet.Add(
                new()
                {
                    nRankType = answer.ArgA,
                    nMaxNum = answer.ArgB,
                    evt = answer,
                }
            );
    }

    void TakeRange(Entity.Event answer, FunctionParamSet? fps)
    {
        var range = new RankRangeQueryRes { nRankType = answer.ArgA, fps = fps };
        foreach (var record in answer.Variable)
            range.lstRank.Add(NewItem(record));
        if (range.IsUserDataOK())
            Tell(range);
        else
        {
            // Cached before the look-up starts, so that a player reported during that call is
            // still filled in.
            lstRangeQueryCached.Add(range);
            range.lookUp = LookUpMissing(range.lstRank);
        }
    }

    void Tell(RankRangeQueryRes range) =>
        lstListener.Tell(range, static (listener, res) => listener.OnRankRangeQuery(res));

    public void OnRecvGSUser(GameUser usr)
    {
        long id = usr.GetID();
        foreach (var sheet in lstSheet)
            Complete(sheet.lstRank, usr, id);
        // Entries are completed before TellRanges tests them, so the last missing player releases
        // the range at once.
        foreach (var range in lstRangeQueryCached)
            Complete(range.lstRank, usr, id);
        TellRanges(static range => range.IsUserDataOK());
    }

    static void Complete(List<RankItem> items, GameUser usr, long id)
    {
        foreach (var item in items)
            if (item.pid == id)
                item.usr = usr;
    }

    public void OnGSUserWWWDone() { }

    /// <summary>
    /// Passes the ranges that waited for this look-up on to the listeners, even if some of the players in them are
    /// still unknown.
    /// </summary>
    void TellRangesOf(WWWNotifier.WWWRequest lookUp) => TellRanges(range => range.lookUp == lookUp);

    void TellRanges(Predicate<RankRangeQueryRes> due)
    {
        // Runs backwards so that a removal does not shift the entries still to be visited.
        for (int i = lstRangeQueryCached.Count - 1; i >= 0; i--)
        {
            // A listener told below may cause further removals: if three ranges shrink to one
            // during the call at index 2, index 1 no longer exists and is skipped.
            if (i >= lstRangeQueryCached.Count || !due(lstRangeQueryCached[i]))
                continue;

            var range = lstRangeQueryCached[i];
            // Removed before it is told, so that a nested call cannot tell it a second time.
            lstRangeQueryCached.RemoveAt(i);
            Tell(range);
        }
    }
}
