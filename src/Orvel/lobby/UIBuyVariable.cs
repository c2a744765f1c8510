/*
 * Holds the index and current value of a variable that can be bought, with its cost button,
 * remaining-times text and event names.
 */
namespace Orvel;

public partial class UIBuyVariable : Component
{
    public int nVarIdx;
    public UIItemButton? btnCost;
    public UITextLocalize? ltxtBuyRemainTime;
    public string sBuyRemainTimeFormat = "";
    public UIChildrenSwitcher? csState;
    public string goEvent = "";
    public string nodeEvent = "";
    public string sEventBuySucc = "";
    public int _nCurVal;
}
