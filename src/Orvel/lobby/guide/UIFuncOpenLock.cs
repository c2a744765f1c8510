namespace Orvel;

/// <summary>Covers a function of the lobby until the player has come far enough for it.</summary>
public sealed class UIFuncOpenLock : TranslatedWidget, IPointerClick
{
    public int nFunc;
    public UIChildrenSwitcher? csLock;
    public UITextLocalize? ltxtOpenLvl;
    public string sOpenLvlFormat = "{0}级开启";
    public string sPVELockFormat = "通关{0}开启";

    protected override void OnEnabled() => Refresh();

    /// <summary>A function that asks for nothing keeps the look of its template.</summary>
    public void Refresh()
    {
        var mgr = FuncOpenMgr.Instance;
        if (mgr.GetOpenSysBySysType(nFunc) is not { } rule || mgr.CheckGuideByIdx(rule.guideidx))
            csLock.Switch(0);
        else if (rule.reqlevel >= 1)
            Show(mgr.LockedByLvl(rule) ? sOpenLvlFormat.With(rule.reqlevel) : null);
        else if (rule.reqpve != 0)
            Show(mgr.LockedByPVE(rule) ? sPVELockFormat.With(TitleOf(rule.reqpve)) : null);
    }

    static string TitleOf(int stage) => FuncOpenMgr.TitleOf(stage) ?? SceneUtils.PveIdxToPveTitle(stage);

    void Show(string? condition)
    {
        csLock.Switch(condition != null ? 1 : 0);
        if (condition != null)
            ltxtOpenLvl.Write(condition);
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            OnClick();
    }

    public void OnClick()
    {
        if (FuncOpenMgr.Instance.GetLockMsg(nFunc) is { Length: > 0 } message)
            HUDInfo.ShowErrorMsg(message);
    }

    protected override string[] Formats
    {
        get => [sOpenLvlFormat, sPVELockFormat];
        set => (sOpenLvlFormat, sPVELockFormat) = (value[0], value[1]);
    }
}
