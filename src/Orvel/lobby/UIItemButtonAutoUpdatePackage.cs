/*
 * Holds an update mode and the item button it applies to.
 */
namespace Orvel;

public partial class UIItemButtonAutoUpdatePackage : Component
{
    public eMode mUpdateMode;
    public UIItemButton? btnDest;
}
