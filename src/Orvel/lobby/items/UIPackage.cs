using System.Collections;

namespace Orvel;

/// <summary>Shows items of the bag.</summary>
public sealed class UIPackage : Component
{
    public UIItemButtonList? btnlstItems;

    [NotData]
    public List<Item> lstItem = [];

    [NotData]
    public bool bItemListDirty;

    public void ShowItemList(IList? lst, bool bAppend)
    {
        if (!bAppend)
            lstItem.Clear();
        for (int i = 0; i < lst?.Count; i++)
            if (lst[i] is Item item)
                lstItem.Add(item);
        Show();
    }

    /// <summary>
    /// Shows the user's items of these subclasses, except those in the slots of the user himself. Items in the slots of
    /// his heroes are shown.
    /// </summary>
    public void ShowItemListBySubClass(int nMin, int nMax, bool bAppend) =>
        ShowItemList(UserSelf.Cur?.GetUnEquipItemsBySubClass(nMin, nMax), bAppend);

    /// <summary>Shows the items again with the next step, but only once however often this is called.</summary>
    public void RequestRefresh() => bItemListDirty = true;

    protected override void OnStep()
    {
        if (bItemListDirty)
            Show();
    }

    void Show()
    {
        bItemListDirty = false;
        if (btnlstItems.IsAlive())
            btnlstItems.ShowItemList(lstItem);
    }

    public UIItemButton? GetButtonByItemIdx(int nIdx) => btnlstItems?.FindByIdx(nIdx);
}
