namespace Orvel;

/// <summary>The row of icons beside a bar of life: ustates first, then triggers.</summary>
public sealed class UIPlayerUstate : Component
{
    public const int MAX_USTATE = 8;

    /// <summary>
    /// The ustates to show, only used within <see cref="UpdateUstateList"/>; shared by all instances.
    /// </summary>
    static readonly Ustate?[] arUs_Cached = new Ustate?[MAX_USTATE];

    public UIList? lstUstate;

    /// <summary>The panel that explains the icon that was clicked. Its script fills it.</summary>
    public UILuaNode? nodeUsInfo;
    public float fUpdateInterval = 0.2f;

    [NotData]
    public PlayerObj? mPlayer;

    [NotData]
    public float fTimeSinceLastUpdate = 999;

    protected override void OnFirstStep()
    {
        nodeUsInfo.Show(false);
        lstUstate.Rows(ClientSettings.nUstateIcon);
        lstUstate.Rows(0);
    }

    public void SetPlayer(PlayerObj? pl) => mPlayer = pl;

    /// <summary>Called once a frame by the bar that it belongs to. Refreshes the icons only at intervals.</summary>
    public void UpdateUstateList()
    {
        fTimeSinceLastUpdate += Clock.Delta;
        if (fTimeSinceLastUpdate < fUpdateInterval)
            return;

        fTimeSinceLastUpdate = 0;
        if (!lstUstate.IsAlive())
            return;

        if (!mPlayer.IsAlive() || mPlayer.mUstateMgr is not { Count: > 0 } ustates)
        {
            lstUstate.Duplicate(0);
            return;
        }

        int shown = 0;
        for (int i = 0; i < ustates.Count && shown < MAX_USTATE; i++)
            if (!string.IsNullOrEmpty(ustates.At(i)!.mConfig.DisplayConf.sIcon))
                arUs_Cached[shown++] = ustates.At(i);
        var triggers = mPlayer.mTriggerMgr?.GetTriggerListForUIDisplay();
        // The list is not emptied first, so that the icons that stay remain active.
        lstUstate.Duplicate(shown + (triggers?.Count ?? 0));
        for (int i = 0; i < shown; i++)
            (lstUstate.At(i) as UIPlayerUstateItem)?.ShowUstate(arUs_Cached[i]);
        for (int i = 0; i < triggers?.Count; i++)
            (lstUstate.At(shown + i) as UIPlayerUstateItem)?.ShowTrigger(triggers[i]);
        Array.Clear(arUs_Cached);
    }

    public void OnClickUstateBtn(UIPlayerUstateItem? btn)
    {
        if (!nodeUsInfo.IsAlive() || btn == null || !mPlayer.IsAlive())
            return;

        if (btn.nUstateIdx != 0)
            Tell("ShowUstate", mPlayer.mUstateMgr?.Find(btn.nUstateIdx));
        else
            Tell("ShowTrigger", mPlayer.mTriggerMgr?.FindNodeByIdxAttr(btn.nTriggerIdx, btn.nTriggerAttrType));
    }

    void Tell(string what, object? about)
    {
        if (about == null)
            return;

        nodeUsInfo.Show(true);
        nodeUsInfo!.OnEventWithParam(what, ScriptUtils.GetParams1(about));
    }

    public void OnBtnCloseUstateInfo() => nodeUsInfo.Show(false);
}
