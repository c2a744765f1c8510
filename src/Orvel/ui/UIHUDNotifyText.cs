/*
 * Holds a notice's animator, label and button node; its click time of 1 lies below its duration of
 * 2.5.
 */
namespace Orvel;

public partial class UIHUDNotifyText : Component
{
    public Animator? antPlay;
    public UIAlignChildren? align;
    public UITextLocalize? ltxtMsg;
    public Node? goBGBtn;
    public float fEnableClickHideTime = 1f;
    public float fMsgDuration = 2.5f;
    public float fMsgFadeOut = 0.2f;
}
