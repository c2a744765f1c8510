namespace Orvel;

/// <summary>One step of a quest chain.</summary>
public class UIQuestChainNode : TranslatedListItem, IPointerClick
{
    [NotData]
    public UIQuestChain? mOwner;
    public UITextLocalize? ltxtReq;

    /// <summary>1 when the reward can be claimed, 2 when it has been claimed, else 0.</summary>
    public UIChildrenSwitcher? csState;
    public UIItemButtonList? lstItemBtn;

    /// <summary>"#REQ#" stands for the progress that the step requires, "#CUR#" for the progress so far.</summary>
    public string sCurProgFormat = "#REQ#";

    [NotData]
    public int nOrder;

    [NotData]
    public int nNodeReq;

    public UIQuestChainNode() => mTextBeforeTranslation = sCurProgFormat;

    public void ShowReq(UIQuestChain owner, int order, int req)
    {
        mOwner = owner;
        nOrder = order;
        nNodeReq = req;
        RefreshUI();
        RefreshItems();
    }

    public void RefreshUI()
    {
        if (mOwner?.mQuest is not { } quest)
            return;

        csState.Switch((int)mOwner.StateOf(nOrder));
        ltxtReq.Write(
            sCurProgFormat.Replace("#REQ#", nNodeReq.ToString()).Replace("#CUR#", quest.GetServerProgress().ToString())
        );
    }

    public void RefreshItems()
    {
        if (!lstItemBtn.IsAlive() || mOwner?.mQuest is not { } quest)
            return;

        if (ItemGroupConf.Instance.GetGroupConfList(EVENT_QUEST_PROG_C_SET, quest.idx, nNodeReq) is { } rows)
            lstItemBtn.ShowItemList(rows.ConvertAll(static row => new ItemIdxNumPair(row.ItemIdx, row.ItemNumMin)));
    }

    public virtual void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive && mOwner.IsAlive())
            mOwner.OnClickNodeBtn(this);
    }

    protected override string[] Formats
    {
        get => [sCurProgFormat];
        set => sCurProgFormat = value[0];
    }
}
