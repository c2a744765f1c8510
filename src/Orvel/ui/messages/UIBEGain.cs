using System.Globalization;

namespace Orvel;

/// <summary>Shows how the user's combat power has changed.</summary>
public sealed class UIBEGain : Component
{
    public Animator? antUp;
    public Animator? antDown;
    public UITextLocalize? ltxtMsgUp;
    public UITextLocalize? ltxtMsgDown;

    /// <summary>
    /// Seconds in which a loss is counted from 0 to its full amount. Above 50 frames a second it takes longer.
    /// </summary>
    public float fNumAddDuration = 0.6f;

    /// <summary>
    /// Seconds for which a loss is visible. Longer if the counting takes longer than <see cref="fNumAddDuration"/>.
    /// </summary>
    public float fTotalDuration = 2;

    [NotData]
    public int nAddDest;

    protected override void OnFirstStep()
    {
        // Hides the gain and the loss, unless one of them has been shown already.
        if (nAddDest == 0)
            Show(up: false, down: false);
    }

    // Becoming inactive ends the routine that would hide the loss.
    protected override void OnDisabled() => antDown.Show(false);

    public void ShowGain(int nAdd)
    {
        Show(up: false, down: false);
        nAddDest = nAdd;
        Write(ltxtMsgUp, nAdd, "+");
        Show(up: true, down: false);
        UIUtils.PlayAnimator(antUp, "Play", 0);
        GameAudioMgr.Instance.TriggerSimple("selbuf");
    }

    /// <summary>Shows a loss, unless the interface is hidden.</summary>
    public void ShowDown(int nAdd)
    {
        Show(up: false, down: IsLive);
        StopRoutines();
        nAddDest = nAdd;
        Run(crShowDown());
    }

    IEnumerator<Wait> crShowDown()
    {
        Write(ltxtMsgDown, 0);
        UIUtils.PlayAnimator(antDown, "Play", 0);
        for (float spent = Clock.Delta; spent < fNumAddDuration; spent += Clock.Delta)
        {
            Write(ltxtMsgDown, Num.Round(nAddDest / fNumAddDuration * spent));
            yield return Wait.Seconds(0.02f);
        }
        Write(ltxtMsgDown, nAddDest);
        yield return Wait.Seconds(fTotalDuration - fNumAddDuration);
        antDown.Show(false);
    }

    static void Write(UITextLocalize? label, int n, string sign = "")
    {
        label.Write(sign + n.ToString(CultureInfo.InvariantCulture));
    }

    void Show(bool up, bool down)
    {
        antUp.Show(up);
        antDown.Show(down);
    }
}
