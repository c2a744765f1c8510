/*
 * Holds items, their button list and a dirty flag.
 */
namespace Orvel;

public partial class UIPackage : Component
{
    public UIItemButtonList? btnlstItems;
    public List<Item> lstItem = [];
    public bool bItemListDirty;
}
