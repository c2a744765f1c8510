/*
 * Holds the buttons, parent nodes and layout settings of a battle selection page.
 */
namespace Orvel;

public partial class UISelectBattlePage : Component
{
    public UILuaNode? mOwner;
    public UIList? uilstBtns;
    public Node? trPosParent;
    public Node? trPathParent;
    public Node? trPosPointParent;
    public UIPVEBtn? curBtn;
    public UIPVEBtn? pveHideBtn;
    public bool bAutoFitDragBound = true;
    public float fAutoFitDragRightMargin = 350f;
    public string sPVEBtnPrefab = "";
    public float fAnimateBtnInterval;
    /// <summary>
    /// Without an assignment this is stretch_x, the member with value 0.
    /// </summary>
    public UISelectBattlePage.ePVEPathStyle ePathStype;

    public enum ePVEPathStyle
    {
        stretch_x = 0,
        scale = 1,
        none = 2,
    }
}
