/*
 * Holds an attribute control's type, display mode, level prefix and owner button.
 */
namespace Orvel;

public partial class UIButtonAttrCtrl
{
    public int nAttrType;
    public eShowAttrMode mMode;
    public string sLevelPrefix = "";
    public float nPicOriWidth;
    public UIItemButton? mOwner;
}
