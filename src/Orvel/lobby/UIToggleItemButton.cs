/*
 * Extends an item button with a toggle flag and node.
 */
namespace Orvel;

public partial class UIToggleItemButton : UIItemButton
{
    public Node? goToggle;
    public bool bToggle;
    public bool bToggleByClick = true;
}
