/*
 * Holds the widgets of a guide: mask, tip, arrow, click protection and a speech bubble with four
 * rectangles, one per combination of L or R with Up or Down, plus the last icon and bubble text.
 */
namespace Orvel;

public partial class UIGuideCtrls : Component
{
    public UIGuideMask? mMask;
    public Node? goTipClick;
    public Node? goTipTxt;
    public UITextLocalize? ltxtTip;
    public Node? trBubble;
    public UIChildrenSwitcher? csBubble;
    public Rect rtrBubbleLUp;
    public Rect rtrBubbleLDown;
    public Rect rtrBubbleRUp;
    public Rect rtrBubbleRDown;
    public Node? trArrow;
    public float fArrowPosG2Scale = 0.1f;
    public Node? goClickProtect;
    public UIList? uilstForbidClick;
    public bool bClickMaskFastForwardTypewriter;
    public Node? goFastForwardTypeWriter;
    public string _sLastNPCIcon = "";
    public string _sLastBubbleText = "";
}
