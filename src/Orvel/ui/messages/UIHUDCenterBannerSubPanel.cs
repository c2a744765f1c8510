/*
 * Each message runs as one routine that fills in the texts, waits, plays the exit animation and
 * deactivates the node.
 */
namespace Orvel;

/// <summary>One style of the centre banner.</summary>
public sealed class UIHUDCenterBannerSubPanel : Component
{
    public Animator? ant;
    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtMsg;
    public UIWidgetRepositioner? repos;
    public float fMsgDuration = 2.5f;
    public float fMsgFade = 0.3f;

    public void Show(string sTitle, string sMsg)
    {
        // Otherwise the routine of an earlier message would hide this one too early.
        StopRoutines();
        Run(crShow(sTitle, sMsg));
    }

    IEnumerator<Wait> crShow(string sTitle, string sMsg)
    {
        UIUtils.PlayAnimator(ant, "Show", 0);
        ltxtTitle.Write(sTitle);
        ltxtMsg.Write(sMsg);
        // Follows the texts, as a layout may depend on their size.
        if (repos.IsAlive())
            repos.Reposition();
        yield return Wait.Seconds(fMsgDuration);
        UIUtils.PlayAnimator(ant, "Hide", 0);
        // Keeps the node active during "Hide"; by default it goes after 2.5 + 0.3 = 2.8 seconds.
        yield return Wait.Seconds(fMsgFade);
        Node.Active = false;
    }
}
