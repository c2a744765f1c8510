/*
 * Holds a list of items with its display limits, 60 buttons at most by default, and the item
 * indexes to exclude.
 */
namespace Orvel;

public partial class UIItemButtonList : Component
{
    public UIList? uilst;
    public float fItemButtonPopInterval;
    public string sItemPopSound = "";
    public List<int> lstExcludeItemIdx = [];
    public int nMaxItemButtons = 60;
    public int nMinItemBtn;
    public bool bAutoScrollOnShow;
    public bool bReAnimateOnEnable = true;
    public List<Item> lstItems = [];
}
