namespace Orvel;

public sealed partial class FuncOpenMgr
{
    const int NoLevel = 9999;

    public void NotifyEnterLobby()
    {
        UserSelf.Cur?.AddListener(this);
        DetectOpenTip();
        bFirstIntoLobby = false;
    }

    /// <summary>
    /// Marks features that have become open as announced, but only while no form covers the lobby. Skips the table's
    /// first row. Always returns 0.
    /// </summary>
    public int DetectOpenTip()
    {
        for (int i = 1; i < mFuncLimitState.Count; i++)
        {
            var row = mFuncLimitState[i];
            if (row.type != Feature || row.functype == 0)
                continue;
            if (!Lobby.UI.IsAlive() || UIView.CurView?.GetActiveForm() != null)
                break;

            if (IsFuctionHided(row.functype) && IsFunctionOpen(row.functype))
                OnFuncOpenSucc(row.functype);
        }
        return 0;
    }

    public void OnFuncOpenSucc(int func)
    {
        if (GetOpenSysBySysType(func) is { } row)
            MarkGuideDoneByIdx(row.guideidx);
    }

    /// <summary>The first guide that is due, 0 for none.</summary>
    public int DetectGuideStart() =>
        mFuncLimitState.Find(row => row.type == Guide && CheckStateShouldActivate(row))?.guideidx ?? 0;

    public bool CheckStateShouldActivate(FuncOpenConf row)
    {
        if (CheckGuideByIdx(row.guideidx) || UserFunc.CurUserLvl < row.reqlevel)
            return false;
        if (row.reqpve > 0 && !(SceneUtils.GetArchievementQuestByCate(1)?.GetServerProgress() >= row.reqpve))
            return false;
        return OthersAgree(row);
    }

    /// <summary>
    /// Of the locked features that have a <see cref="FuncOpenConf.res"/> and require a level, the one with the lowest;
    /// 0 for none.
    /// </summary>
    public int GetNextOpenSystem() =>
        mFuncLimitState
            .Where(row =>
                row.type == Feature
                && row.res != ""
                && row.reqlevel is not 0 and < NoLevel
                && !IsFunctionOpen(row.functype)
            )
            .MinBy(row => row.reqlevel)
            ?.functype
        ?? 0;

    /// <summary>All features. The table's last row is skipped.</summary>
    public List<FuncOpenConf> GetFuncOpenListConf() =>
        [.. mFuncLimitState.SkipLast(1).Where(row => row.type == Feature)];

    public List<FuncOpenConf> GetCurrentOpenFuncConf(int lvl) =>
        [.. GetFuncOpenListConf().SkipLast(1).Where(row => row.reqlevel == lvl)];

    /// <summary>
    /// The first feature in the table that requires a higher level than this, and all others of that level. If there is
    /// none, the features that require no level.
    /// </summary>
    public List<FuncOpenConf> GetNextWillOpenFucnConf(int lvl)
    {
        var features = GetFuncOpenListConf();
        var next = features.Find(row => row.reqlevel > lvl);
        var rest = features.Where(row =>
            row.reqlevel == (next?.reqlevel ?? 0) && row.guideidx != (next?.guideidx ?? 0)
        );
        return next != null ? [next, .. rest] : [.. rest];
    }
}
