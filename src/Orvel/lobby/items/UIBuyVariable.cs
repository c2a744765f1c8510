namespace Orvel;

/// <summary>Buys one more use of something that is limited per day.</summary>
public sealed class UIBuyVariable : TranslatedWidget, GameVariableList.Listener
{
    /// <summary>The variable that counts the purchases.</summary>
    public int nVarIdx;

    /// <summary>Shows the price.</summary>
    public UIItemButton? btnCost;
    public UITextLocalize? ltxtBuyRemainTime;
    public string sBuyRemainTimeFormat = "{0}/{1}";

    /// <summary>1 when nothing more can be bought.</summary>
    public UIChildrenSwitcher? csState;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventBuySucc = "";

    /// <summary>
    /// The number of purchases at the last refresh. If the variable exceeds it, a purchase went through.
    /// </summary>
    [NotData]
    public int _nCurVal;

    protected override void OnEnabled()
    {
        UserSelf.Cur?.mVar.AddListener(this);
        Client.Cur?.mSysVarList.AddListener(this);
        Refresh();
    }

    protected override void OnDisabled()
    {
        UserSelf.Cur?.mVar.RemoveListener(this);
        Client.Cur?.mSysVarList.RemoveListener(this);
    }

    public void Refresh()
    {
        var query = PlayerItemUtils.QueryBuyVariable(nVarIdx);
        if (!query.IsValid)
            return;

        _nCurVal = query.nTimes;
        ltxtBuyRemainTime.Write(sBuyRemainTimeFormat.With(query.RemainTimes, query.nMaxTimes));
        csState.Switch(query.RemainTimes < 1 ? 1 : 0);
        if (btnCost.IsAlive())
            btnCost.ShowItem(Item.CreateTempItem(ITEM_YUANBAO, query.vcost!.Val));
    }

    public void OnBtnBuy()
    {
        var query = PlayerItemUtils.QueryBuyVariable(nVarIdx);
        if (!query.IsValid)
            return;

        if (query.RemainTimes < 1)
        {
            HUDInfo.ShowErrorMsg("已经不能刷新了喔");
            return;
        }
        GameSend.SendEvent2(EVENT_VARIABLE_BUY, nVarIdx, query.nTimes);
        UIWaitBlock.AwaitAnswer("购买中...");
    }

    public void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        if (ev.idx == VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY)
            Refresh(); // a new day, on which nothing has been bought yet
        if (ev.idx != nVarIdx || ev.var.src.Val32 <= _nCurVal)
            return;

        Refresh();
        this.Tell(sEventBuySucc, goEvent, nodeEvent);
    }

    protected override string[] Formats
    {
        get => [sBuyRemainTimeFormat];
        set => sBuyRemainTimeFormat = value[0];
    }
}
