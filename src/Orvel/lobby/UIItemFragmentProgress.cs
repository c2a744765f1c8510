/*
 * Holds an item, the number needed, and separate nodes for enough and not enough.
 */
namespace Orvel;

public partial class UIItemFragmentProgress : Component
{
    public Item? mItem;
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtNum;
    public Node? goEnough;
    public Node? goNotEnough;
    public int nNeeded;
    public float nFillPicOriW;
}
