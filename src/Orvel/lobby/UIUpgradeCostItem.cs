/*
 * Holds one cost entry: its index and ID, item button, label and switcher.
 */
namespace Orvel;

public partial class UIUpgradeCostItem : UIListItem
{
    public UIItemButton? btnCost;
    public UITextLocalize? ltxtCost;
    public UIChildrenSwitcher? csEnough;
    public int nCostIdx;
    public long lCostId;
    public string sCostTextFormat = "";
    public string mTextBeforeTranslation = "";
}
