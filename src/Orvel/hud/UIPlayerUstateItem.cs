/*
 * Keeps the images, the stack text and the indices of one ustate entry.
 */
namespace Orvel;

public partial class UIPlayerUstateItem
{
    public Image? imIcon;
    public Image? imIconProg;
    public UITextLocalize? ltxtStack;
    public int nUstateIdx;
    public int nTriggerIdx;
    public int nTriggerAttrType;
    public Node? goEvent;
}
