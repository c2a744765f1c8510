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

    /// <summary>
    /// Shows the cover with the condition that the player has yet to meet, or hides the cover. For a function that has
    /// no conditions and has not been announced yet, the cover stays as it is.
    /// </summary>
    public void Refresh()
    {
        var mgr = FuncOpenMgr.Instance;
        if (mgr.GetOpenSysBySysType(nFunc) is not { } rule || mgr.CheckGuideByIdx(rule.guideidx))
            csLock.Switch(0);
        else if (mgr.LockedByLvl(rule))
            Cover(sOpenLvlFormat.With(rule.reqlevel));
        else if (mgr.LockedByPVE(rule))
            Cover(sPVELockFormat.With(TitleOf(rule.reqpve)));
        else if (!mgr.IsFunctionOpen(nFunc))
            Cover(""); // a flag or a script still locks it, and there is no text for that
        else if (rule is not { reqlevel: 0, reqpve: 0, rel_counter: 0, check_script_func: "" })
            csLock.Switch(0);
    }

    static string TitleOf(int stage) => FuncOpenMgr.TitleOf(stage) ?? SceneUtils.PveIdxToPveTitle(stage);

    void Cover(string condition)
    {
        csLock.Switch(1);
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
