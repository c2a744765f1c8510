namespace Orvel;

/// <summary>
/// Floats above a character's head: name, life, shield, gauges of ustates and what the character says.
/// </summary>
public sealed partial class PlayerInfoBoard : Component
{
    const int FirstBubble = 1;
    const int SecondBubble = 2;

    public enum eHPMode
    {
        none = 0,

        /// <summary>Shows the bar for five seconds after each change of HP or shield.</summary>
        auto = 1,
        always = 2,
    }

    // Parts of the template; those that are missing are skipped.
    /// <summary>The parent of everything except the speech bubble and <see cref="csComboProtect"/>.</summary>
    public Node? goLogic;
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtInfo1;
    public UITextLocalize? ltxtInfo2;
    public UITextLocalize? ltxtHPNum;
    public UITextLocalize? ltxtShieldHPNum;
    public Image? imHPBG;
    public Image? imHPBar;
    public Image? imUsBarBG;
    public Image? imUsBar;
    public Image? imUsRoundBG;
    public Image? imUsRound;
    public Image? imShield;
    public Animator? antUsBarEnd;
    public Animator? antUsRoundEnd;
    public Node? goShield;
    public Node? goDlg;

    /// <summary>The text of the speech bubble in its first style.</summary>
    public UITextLocalize? ltxtDlg;

    /// <summary>The text of the speech bubble in its second style.</summary>
    public UITextLocalize? ltxtDlg2;
    public Image? imDlgBG;
    public Image? imDlgBG2;
    public UIChildrenSwitcher? csComboProtect;

    /// <summary>Its state is 1 for characters of the player's team, else 0.</summary>
    public UIChildrenSwitcher? csHPBarType;

    /// <summary>One of <see cref="eHPMode"/>.</summary>
    public int nHPMode;
    public bool bShowName;
    public bool bShowComboProtect;
    public bool bShowDefenceBar;
    public bool bShowUstateBar;
    public bool bShowDlg = true;

    [NotData]
    public PlayerInfoBoardContainer? mOwner;

    [NotData]
    public PlayerObj? mPlayer;

    [NotData]
    public Camera? mCam;

    [NotData]
    public float fHPBarRemainTime;

    [NotData]
    public float fLastHP;

    [NotData]
    public float fLastShield;

    [NotData]
    public float fDlgCountDown;

    /// <summary>Never read by the client; scripts may use it.</summary>
    [NotData]
    public bool bFrameUsBarFull;

    [NotData]
    public float fUsBarFullEffTimeRemain;

    protected override void OnCreated()
    {
        foreach (var text in (UITextLocalize?[])[ltxtName, ltxtHPNum, ltxtShieldHPNum, ltxtInfo1])
            Write(text, "");
        foreach (var part in (Component?[])[imHPBG, imUsBarBG, imUsRoundBG, antUsBarEnd])
            Show(part, false);
        Show(goDlg, false);
        Show(goShield, false);
        if (csComboProtect.IsAlive())
            csComboProtect.SetState(0);
    }

    protected override void OnEnabled() => RefreshBaseinfo();

    protected override void OnStep()
    {
        if (!mPlayer.IsAlive() || !mPlayer.IsLive)
            Node.Active = false;
    }

    public void SetPlayer(PlayerObj? pl) => mPlayer = pl;

    public void SetModesForSelfPlayer() => SetModes(eHPMode.always, bCombo: true, bDefence: true);

    public void SetModesForFriendPlayer() => SetModes(eHPMode.auto, bCombo: true);

    public void SetModesForNPC() => SetModes(eHPMode.auto);

    /// <summary>Shows no life bar: a boss has one of its own on the screen.</summary>
    public void SetModesForNPCBoss() => SetModes(eHPMode.none);

    public void SetModesForNPCObject() => SetModes(eHPMode.none, bUstate: false, bDlg: false);

    void SetModes(eHPMode hp, bool bCombo = false, bool bDefence = false, bool bUstate = true, bool bDlg = true)
    {
        nHPMode = (int)hp;
        bShowName = false;
        bShowComboProtect = bCombo;
        bShowDefenceBar = bDefence;
        bShowUstateBar = bUstate;
        bShowDlg = bDlg;
    }

    public void SetHPMode(int mode) => SetOne(ref nHPMode, mode);

    public void SetShowName(bool b) => SetOne(ref bShowName, b);

    public void SetShowComboProtect(bool b) => SetOne(ref bShowComboProtect, b);

    public void SetShowDefenceBar(bool b) => SetOne(ref bShowDefenceBar, b);

    public void SetShowUstateBar(bool b) => SetOne(ref bShowUstateBar, b);

    void SetOne<T>(ref T mode, T value)
    {
        mode = value;
        RefreshBaseinfo();
    }

    public void SetPosition(Vector3 vPos)
    {
        if (!mCam.IsAlive())
            mCam = UIUtils.GetUIRoot()?.Find("Camera")?.Get<Camera>();
        if (mCam.IsAlive() && Camera.Main != null)
            Node.LocalPosition = UIUtils.WorldToUI(vPos, mCam);
    }

    /// <summary>
    /// Shows a speech bubble for some seconds, in style 1 or 2. Any other style shows the last bubble again, with its
    /// old text.
    /// </summary>
    public void ShowDlg(string text, float tm, int tp)
    {
        fDlgCountDown = tm;
        if (tp is not (FirstBubble or SecondBubble))
            return;

        Show(imDlgBG, tp == FirstBubble);
        Show(imDlgBG2, tp == SecondBubble);
        var said = tp == FirstBubble ? ltxtDlg : ltxtDlg2;
        if (said.IsAlive())
            said.Active = true;
        Write(said, text);
    }

    public void NotifyPlayerDie() => Node.Active = false;

    static void Show(Component? part, bool on) => Show(part.IsAlive() ? part.Node : null, on);

    static void Show(Node? part, bool on)
    {
        if (part.IsAlive())
            part.Active = on;
    }

    static void Write(UITextLocalize? text, string s)
    {
        if (text.IsAlive())
            text.Text = s;
    }

    static void Fill(Image? bar, float value, float max)
    {
        if (bar.IsAlive())
            bar.Amount = max > 0 ? Math.Clamp(value / max, 0, 1) : 0;
    }
}
