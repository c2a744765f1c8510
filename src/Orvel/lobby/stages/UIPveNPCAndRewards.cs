namespace Orvel;

/// <summary>Shows the rewards of a stage, and a popup while the card of an NPC is held.</summary>
public sealed class UIPveNPCAndRewards : Component
{
    public UISizer? szNPC;
    public UIList? uilstNPC;
    public UIItemButton? btnGold;
    public UIItemButton? btnExp;
    public UIItemButtonList? btnlstOtherAwards;

    // The client does not use these three settings; they are there for scripts.
    public bool bShowFirstPass = true;
    public bool bAutoSetPressFunc = true;
    public int nNPCLevelOverride;

    [NotData]
    public SceneBaseRow? mPveConf;

    public void ShowPve(SceneBaseRow? conf)
    {
        mPveConf = conf;
        ShowRewItems();
    }

    public void ShowRewItems()
    {
        if (mPveConf == null)
            return;

        var rewards = ItemGroupConf.Instance.GetItemsForEvent1(EVENT_SCENE_PASS_N, mPveConf.Idx);
        UISceneInfo.ShowFirst(btnExp, rewards, ITEM_EXP);
        UISceneInfo.ShowFirst(btnGold, rewards, ITEM_GOLD);
        if (btnlstOtherAwards.IsAlive())
            btnlstOtherAwards.ShowItemList(rewards);
    }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void ShowNPC() { }

    /// <summary>
    /// Shows the popup of an NPC while his card is held. The cards call this as their <see cref="UINPCButton.sEvent"/>.
    /// </summary>
    public void OnPressNPC(UINPCButton? btn)
    {
        if (btn?.conf is not { } conf)
            return;

        if (btn.bPressed)
            HUDInfo.Instance.ShowUIMiniNPC(conf.idx, btn.nNPCLvl, btn.Node);
        else
            HUDInfo.Instance.HideUIMiniNPC();
    }
}
