/*
 * Holds a slot's item button, effect, notification node and state switcher, with its item index.
 */
namespace Orvel;

public partial class UIItemSlot : Component
{
    public UIItemButton? btnItem;
    public UIEffectObjSpawn? eff;
    public Node? goNotify;
    public UITextLocalize? txtName;
    public UIChildrenSwitcher? csState;
    public int field;
    public int mItemIndex;
}
