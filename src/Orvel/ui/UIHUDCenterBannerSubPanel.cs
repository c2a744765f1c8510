/*
 * Holds one banner's animator and two labels, with a duration of 2.5 and a fade of 0.3.
 */
namespace Orvel;

public partial class UIHUDCenterBannerSubPanel : Component
{
    public Animator? ant;
    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtMsg;
    public UIWidgetRepositioner? repos;
    public float fMsgDuration = 2.5f;
    public float fMsgFade = 0.3f;
}
