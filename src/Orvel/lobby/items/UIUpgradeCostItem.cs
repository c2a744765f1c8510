namespace Orvel;

/// <summary>One line of a cost: the item, how many there are and how many are needed.</summary>
public sealed class UIUpgradeCostItem : TranslatedListItem
{
    public enum eItemButtonNumberType
    {
        eCostNum = 0,
        ePackageNum = 1,
    }

    public UIItemButton? btnCost;
    public UITextLocalize? ltxtCost;
    public Slider? progCost;
    public UIChildrenSwitcher? csEnough;

    /// <summary>Whether the button shows the cost or what is owned.</summary>
    public eItemButtonNumberType mItemNumType;

    [NotData]
    public int nCostIdx;

    /// <summary>The id of the item that <see cref="ShowUnStackableCost"/> shows; else 0.</summary>
    [NotData]
    public long lCostId;
    public string sCostTextFormat = "{0}/{1}";

    static long Owned(int idx) => UserFunc.ItemPackage?.GetItemNum(idx) ?? 0;

    public void ShowCost(int nIdx, long nNum) => ShowCostWithNumber(nIdx, nNum, Owned(nIdx));

    public void ShowCostWithNumber(int nIdx, long nNum, long nHave)
    {
        Show(
            nIdx,
            mItemNumType == eItemButtonNumberType.ePackageNum ? nHave : nNum,
            nHave,
            UIUtils.FormatNumWithKMB(nNum)
        );
        progCost.ShowShare(nHave, nNum);
        csEnough.Switch(nHave >= nNum ? 1 : 0);
    }

    /// <summary>Shows the item without a price, for the highest level.</summary>
    public void ShowMaxCost(int nIdx)
    {
        Show(nIdx, 0, Owned(nIdx), "--");
        progCost.ShowShare(1, 1);
        csEnough.Switch(0);
    }

    public void ShowUnStackableCost(int nIdx, Item? itm)
    {
        ShowCostWithNumber(nIdx, 1, itm != null ? 1 : 0);
        lCostId = itm?.id ?? 0;
    }

    void Show(int idx, long onButton, long owned, string cost)
    {
        nCostIdx = idx;
        lCostId = 0;
        if (btnCost.IsAlive())
            btnCost.ShowItem(Item.CreateTempItem(idx, onButton));
        ltxtCost.Write(sCostTextFormat.With(UIUtils.FormatNumWithKMB(owned), cost));
    }

    protected override string[] Formats
    {
        get => [sCostTextFormat];
        set => sCostTextFormat = value[0];
    }
}
