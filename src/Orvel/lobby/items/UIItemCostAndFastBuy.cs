namespace Orvel;

/// <summary>
/// Shows a cost and what the player owns of it, buys what is missing, and sends an event with the result.
/// </summary>
public class UIItemCostAndFastBuy : Component, ItemPackage.Listener
{
    public const int BUY_MODE_ITEM_BASE = 1;
    public const int BUY_MODE_ITEM_MALL = 2;
    public const int RESULT_NONE = 0;
    public const int RESULT_SUCC = 1;
    public const int RESULT_CANCEL = 2;

    const string NotForSale = "无法购买";

    public UIItemButton? btnItemCost;
    public UIItemButton? btnItemHave;
    public bool bMessageBoxBeforeBuy = true;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";

    [NotData]
    public int nCostIdx;

    [NotData]
    public long nCostNum;

    /// <summary>How the last purchase ended, as a RESULT_ value. <see cref="ShowCost"/> resets it.</summary>
    [NotData]
    public int nResult;

    static long Owned(int idx) => UserFunc.ItemPackage?.GetItemNum(idx) ?? 0;

    protected override void OnEnabled() => UserFunc.ItemPackage?.AddListener(this);

    protected override void OnDisabled() => UserFunc.ItemPackage?.RemoveListener(this);

    public void ShowCost(int nIdx, long nNum)
    {
        nCostIdx = nIdx;
        nCostNum = nNum;
        nResult = RESULT_NONE;
        if (btnItemCost.IsAlive())
            btnItemCost.ShowItem(Item.CreateTempItem(nIdx, nNum));
        if (btnItemHave.IsAlive())
            btnItemHave.ShowItem(Item.CreateTempItem(nIdx, Owned(nIdx)));
    }

    public void OnFastUse()
    {
        long missing = nCostNum - Owned(nCostIdx);
        if (missing <= 0)
            End(RESULT_SUCC);
        else if (!_GetBuyItemTotalCost(missing, out int payIdx, out long price))
            Refuse(NotForSale, "cant buy:");
        else if (ItemBaseConf.Instance.Find(payIdx) is not { } pay)
            Refuse(NotForSale + payIdx, "cant buy:");
        else if (Owned(payIdx) < price)
        {
            HUDInfo.ShowErrorMsg($"{pay.Name}不够，无法购买");
            End(RESULT_CANCEL);
        }
        else if (!bMessageBoxBeforeBuy)
            cbOnMessageBoxBuy(UIMessageBox.NewDirectMessage(UIMessageBox.RESULT_OK, null));
        else
            UIMessageBox.ShowMessageCS(
                "购买道具",
                $"是否花费{price}{pay.Name}购买{missing}个{ItemBaseConf.Instance.Find(nCostIdx)?.Name}?",
                cbOnMessageBoxBuy,
                null
            );
    }

    /// <summary>
    /// The price of the missing items in the shop, and the kind of item to pay with. False if the shop does not sell
    /// them.
    /// </summary>
    protected virtual bool _GetBuyItemTotalCost(long nMissing, out int nPayIdx, out long nPrice)
    {
        var offer = FindOffer(nCostIdx);
        nPayIdx = offer?.SrcIdx ?? 0;
        nPrice = long.CreateSaturating((Int128)(offer?.SrcNum ?? 0) * nMissing);
        return offer != null;
    }

    /// <summary>
    /// Finds an offer that sells this item one by one for another kind of item. It must always be available, without a
    /// limit on purchases. Null if there is none.
    /// </summary>
    public static ItemMallRow? FindOffer(int idx) =>
        ShopMgr
            .Instance.mMainShop?.lstShopItem.Select(static item => item.src)
            .FirstOrDefault(row =>
                row.DstIdx == idx && row is { DstNum: 1, SrcIdx: not 0, Cate: 0, Num: not 0, VarNum: 0 }
            );

    public void cbOnMessageBoxBuy(UIMessageBox.Message msg)
    {
        if (msg.result != UIMessageBox.RESULT_OK)
            End(RESULT_CANCEL);
        else if (Owned(nCostIdx) >= nCostNum)
            Refuse("请重试", "fastbuy: data outofdata:");
        else
            Buy();
    }

    /// <summary>
    /// Asks the server for the missing items. <see cref="OnPackageEvent"/> notices when they have come.
    /// </summary>
    void Buy()
    {
        if (FindOffer(nCostIdx) is { } offer)
            GameSend.SendEvent2(EVENT_ITEM_BUY, offer.Id, int.CreateSaturating(nCostNum - Owned(nCostIdx)));
        UIWaitBlock.AwaitAnswer("");
    }

    public void OnPackageEvent(ItemPackage.PackageEvent ev)
    {
        if (ev.idx == nCostIdx && Owned(nCostIdx) >= nCostNum)
            End(RESULT_SUCC);
    }

    void Refuse(string message, string line)
    {
        HUDInfo.ShowErrorMsg(message);
        LogMgr.LogError(LogMgr.LOG_DEVELOPER, line + nCostIdx, true);
        End(RESULT_CANCEL);
    }

    void End(int result)
    {
        nResult = result;
        this.Tell(sEvent, goEvent, nodeEvent);
    }
}
