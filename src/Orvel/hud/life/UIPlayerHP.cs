namespace Orvel;

/// <summary>The small bar of an ally.</summary>
public sealed class UIPlayerHP : Component
{
    // The template sets these. What it lacks is not shown.
    public Image? imHP;
    public Image? imMP;
    public UIHPDecRectList? m_HPDec;
    public UITextLocalize? ltxtName;
    public Image? imFace;
    public UITextLocalize? ltxtHP;
    public UITextLocalize? ltxtMP;
    public UITextLocalize? ltxtLevel;
    public string sLvlFormat = "Lv.{0}";
    public Node? goSync;
    public UITextLocalize? ltxtSync;
    public Node? goDlg;
    public UITextLocalize? ltxtDlg;

    [NotData]
    public PlayerObj? mPlayer;

    [NotData]
    public float fHPOriWidth = 100;

    LifeText life = new();
    int lastLevel = -1;
    BarWidth width;

    protected override void OnFirstStep()
    {
        Measure();
        HideDialog();
    }

    void Measure() => width.Measure(imHP, ref fHPOriWidth);

    /// <summary>Called at short intervals, so the level and the HP are only written when they change.</summary>
    public void ShowPlayer(PlayerObj? pl)
    {
        if (pl != mPlayer)
            HideDialog(); // the speech was that of the previous character
        mPlayer = pl;
        Node.Active = pl.IsAlive();
        if (!pl.IsAlive())
            return;

        Measure();
        int level = pl.GetRoleLvlForUI();
        if (level != lastLevel)
            ltxtLevel.Write(sLvlFormat.With(level));
        lastLevel = level;
        ShowName(pl.mOwner);
        if (pl.mAttr is not { } attr)
            return;

        imHP.Fill(HudParts.Part(attr.GetHP(), attr.mBattleAttr.hpmax), fHPOriWidth);
        life.Write(ltxtHP, attr.GetHP(), attr.mBattleAttr.hpmax);
    }

    /// <summary>Shows another user's hero with that user's name, and any other character with its own.</summary>
    void ShowName(Player owner)
    {
        bool isOthers = owner.ParentUser is { } user && user != UserSelf.Cur;
        if (ltxtName.IsAlive())
            ltxtName.Verbatim = isOthers;
        ltxtName.Write(isOthers || owner is NPC ? owner.DisplayName : owner.mGameRole?.ClsName);
    }

    public void ShowDialog(string msg)
    {
        goDlg.Show(true);
        ltxtDlg.Write(msg);
    }

    public void HideDialog() => goDlg.Show(false);
}
