namespace Orvel;

/// <summary>The rank lists, which the gate's web services keep.</summary>
public sealed partial class RankMgr
{
    public const int SELF_RANK_REQ_DEFAULT_INTERVAL = 10;

    /// <summary>The answer to <see cref="RequestRankRange"/>.</summary>
    public sealed class RankRangeQueryRes
    {
        public int nRankType;
        public readonly List<RankItem> lstRank = [];

        /// <summary>The parameters that were given to <see cref="RequestRankRange"/>.</summary>
        public FunctionParamSet? fps;

        /// <summary>The request for the players whose records are missing; null when none was needed.</summary>
        internal WWWNotifier.WWWRequest? lookUp;

        public int Count => lstRank.Count;

        public RankItem? At(int i) => (uint)i < (uint)lstRank.Count ? lstRank[i] : null;

        public bool IsUserDataOK() => lstRank.TrueForAll(static item => item.isBot || item.usr != null);
    }

    /// <summary>Notified when ranks have come: the player's own, that of one user, a list or a range.</summary>
    public interface Listener
    {
        void OnSelfRankUpdate();
        void OnUserRankUpdate(RankItem item);
        void OnRankUpdate(int type);
        void OnRankRangeQuery(RankRangeQueryRes res);
    }

    /// <summary>Notifies a script of the ranks, lists and ranges that have come.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnSelfRankUpdate() => NotifyLua("OnSelfRankUpdate", ScriptUtils.GetParams0());

        public void OnUserRankUpdate(RankItem item) => NotifyLua("OnUserRankUpdate", ScriptUtils.GetParams1(item));

        public void OnRankUpdate(int type) => NotifyLua("OnRankUpdate", ScriptUtils.GetParams1(type));

        public void OnRankRangeQuery(RankRangeQueryRes res) =>
            NotifyLua("OnRankRangeQuery", ScriptUtils.GetParams1(res));
    }

    readonly ListenerList<Listener> lstListener = new();
    readonly List<RankSheet> lstSheet = [];
    readonly List<RankItem> lstSelfRank = [];

    /// <summary>Answers that wait for the records of their players.</summary>
    readonly List<RankRangeQueryRes> lstRangeQueryCached = [];

    /// <summary>
    /// <see cref="Clock.Real"/> at the last request for a single player's ranks. It is there for scripts, so that they
    /// do not ask too often.
    /// </summary>
    public float fLastReqSelfRankTime = Never;
    const float Never = -9999;

    /// <summary>The caller has to add the new manager to the listeners of <see cref="WWWNotifier"/>.</summary>
    public RankMgr() => GlobalServerUserInfo.Instance.AddListener(this);

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public RankSheet? GetRankSheet(int tp) => lstSheet.Find(sheet => sheet.nRankType == tp);

    /// <summary>A new sheet with only the player's friends from the list of this type.</summary>
    public RankSheet GetFriendSheet(int tp)
    {
        var sheet = new RankSheet { nRankType = tp };
        if (GetRankSheet(tp) is not { } all || UserFunc.FriendMgr is not { } friends)
            return sheet;

        var ids = friends
            .GetFriendsByStatus(BUDDY_STATUS_NORMAL)
            .Where(friend => friend.usr != null)
            .Select(friend => friend.usr!.GetID())
            .ToHashSet();
        sheet.lstRank.AddRange(all.lstRank.Where(item => item.usr != null && ids.Contains(item.usr.GetID())));
        return sheet;
    }

    public RankItem? GetSelfRank(int tp, bool bAllowFullSearch) =>
        lstSelfRank.Find(item => item.RankType == tp)
        ?? (bAllowFullSearch ? GetRankSheet(tp)?.FindById(UserFunc.CurUserID) : null);

    public RankItem? GetUserRank(GameUser user, int tp, bool bAllowFullSearch) =>
        GetRankSheet(tp)?.FindById(user.GetID());

    public void Clear()
    {
        lstSheet.Clear();
        lstSelfRank.Clear();
        lstRangeQueryCached.Clear();
        fLastReqSelfRankTime = Never; // the next player may ask at once
    }
}
