namespace Orvel;

/// <summary>A slot for an item on a screen; scripts read its parts.</summary>
public sealed class UIItemSlot : Component
{
    public UIItemButton? btnItem;
    public UIEffectObjSpawn? eff;
    public Image? picTag;
    public Node? goNotify;
    public UITextLocalize? txtName;
    public UIChildrenSwitcher? csState;
    public int field;
}
