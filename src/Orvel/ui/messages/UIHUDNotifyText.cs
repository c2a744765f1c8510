namespace Orvel;

/// <summary>The line for notices and errors. A new message replaces the old one at once.</summary>
public sealed class UIHUDNotifyText : Component
{
    /// <summary>A message that waits until <see cref="OnBtnBG"/> shows it. The client itself adds none.</summary>
    public sealed class MsgSrc
    {
        public string msg = "";
        public Color cl = Color.White;
    }

    /// <summary>
    /// The animator on the line's node. The clip of its state "Show" decides how long a line of <see cref="ShowMsg"/>
    /// stays.
    /// </summary>
    public Animator? antPlay;
    public UIAlignChildren? align;
    public Image? picIcon;
    public Image? imIcon;
    public UITextLocalize? ltxtMsg;

    /// <summary>A background button that calls <see cref="OnBtnBG"/>. Only scripts activate it.</summary>
    public Node? goBGBtn;
    public float fEnableClickHideTime = 1;
    public float fMsgDuration = 2.5f;
    public float fMsgFadeOut = 0.2f;
    public readonly List<MsgSrc> lstMsg = [];

    protected override void OnCreated() => Hide();

    // Becoming inactive ends the routine that would hide a line that had waited.
    protected override void OnDisabled() => Hide();

    public void ShowMsg(string sMsg, Color cl)
    {
        StopRoutines(); // the routine of a waiting line would hide this one
        antPlay.Show(false);
        Show(sMsg, cl);
    }

    /// <summary>Shows the next waiting message. If there is none, hides the line.</summary>
    public void OnBtnBG()
    {
        if (lstMsg.Count > 0)
        {
            var next = lstMsg[0];
            lstMsg.RemoveAt(0);
            StopRoutines();
            Run(crShowMsg(next));
            return;
        }
        UIUtils.PlayAnimator(antPlay, "Hide", 0);
        Hide();
    }

    public bool CheckDup(string sMsg)
    {
        if (antPlay.IsAlive() && antPlay.Node.IsLive && ltxtMsg.IsAlive() && ltxtMsg.Text == sMsg)
            return true;

        return lstMsg.Exists(waiting => waiting.msg == sMsg);
    }

    IEnumerator<Wait> crShowMsg(MsgSrc line)
    {
        Show(line.msg, line.cl);
        yield return Wait.Seconds(fMsgDuration - fEnableClickHideTime);
        yield return Wait.Seconds(fMsgFadeOut);
        antPlay.Show(false);
    }

    void Show(string text, Color color)
    {
        antPlay.Show(true);
        if (antPlay.IsAlive())
        {
            // A stage's script may have slowed the last line down, or stopped it for a pause.
            antPlay.Speed = 1;
            antPlay.Active = true;
        }
        UIUtils.PlayAnimator(antPlay, "Show", 0);
        if (ltxtMsg.IsAlive())
        {
            ltxtMsg.Text = text;
            ltxtMsg.Color = color;
        }
        if (align.IsAlive())
            align.Reposition();
    }

    void Hide()
    {
        if (goBGBtn.IsAlive())
            goBGBtn.Active = false;
        antPlay.Show(false);
    }
}
