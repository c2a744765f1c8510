/*
 * Holds the cost and stock buttons of a quick purchase, with the cost and the result. nResult
 * starts at 0, which equals RESULT_NONE's default.
 */
namespace Orvel;

public partial class UIItemCostAndFastBuy : Component
{
    public int BUY_MODE_ITEM_BASE = 1;
    public int BUY_MODE_ITEM_MALL = 2;
    public int RESULT_NONE;
    public int RESULT_SUCC = 1;
    public int RESULT_CANCEL = 2;
    public UIItemButton? btnItemCost;
    public UIItemButton? btnItemHave;
    public bool bMessageBoxBeforeBuy = true;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";
    public int nCostIdx;
    public long nCostNum;
    public int nResult;
}
