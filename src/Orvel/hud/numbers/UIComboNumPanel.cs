namespace Orvel;

/// <summary>Counts the hits of a combo, one by one. Scripts make it a listener of the hero's combo.</summary>
public sealed class UIComboNumPanel : Component, PlayerCombo.Listener
{
    const int Highest = 999;

    public Node? goBG;
    public Node? trNumParent;

    /// <summary>Ones, tens, hundreds; frame n shows the digit n.</summary>
    public UIFramedImage?[] arPics = [];
    public float fStepDuration = 0.01f;
    public int nNumPerStep = 1;
    public Animator? antShake;
    public Animator? antDecres;

    /// <summary>Shows a random frame with each hit.</summary>
    public UIFramedImage? picRandBG;
    public UITextLocalize? ltxtDamage;

    /// <summary>How far the digits are shifted while one of them shows.</summary>
    public float fOffsetXNum1;

    /// <summary>How far the digits are shifted while two of them show.</summary>
    public float fOffsetXNum2;

    /// <summary>How far the digits are shifted while three of them show.</summary>
    public float fOffsetXNum3;

    /// <summary>
    /// A timer in seconds. It paces the digits as they count up, and hides the panel at
    /// <see cref="PlayerCombo.fComboClearTime"/>.
    /// </summary>
    [NotData]
    public float fShowTime;

    [NotData]
    public float fOriNumParentX;

    /// <summary>The number of hits in the combo, 999 at most.</summary>
    [NotData]
    public int nCurCombo;

    /// <summary>The number that the digits show. It counts up to <see cref="nCurCombo"/>.</summary>
    [NotData]
    public int nCurShowCombo;

    [NotData]
    public Animator?[] antNum = [];

    int lastDamage = -1;

    protected override void OnCreated()
    {
        if (trNumParent.IsAlive())
            fOriNumParentX = trNumParent.LocalPosition.X;
    }

    protected override void OnFirstStep()
    {
        FindDigitPlayers();
        // No hit yet: sets the timer to its end, so that OnStep hides the panel.
        if (nCurCombo == 0)
            fShowTime = 999;
    }

    void FindDigitPlayers()
    {
        if (antNum.Length == 0)
            antNum = Array.ConvertAll(arPics, static pic => pic.IsAlive() ? pic.Node.Get<Animator>() : null);
    }

    public void OnComboUpdate(int nNum, int nTotalDam)
    {
        if (nNum < 1)
        {
            nCurCombo = nCurShowCombo = 0;
            _ClearUI();
            return;
        }
        Node.Active = true;
        fShowTime = fStepDuration + 0.001f;
        nNum = Math.Min(nNum, Highest);
        if (nNum < nCurCombo)
            nCurShowCombo = nNum;
        nCurCombo = nNum;
        if (picRandBG.IsAlive())
            picRandBG.SetSprite(Rng.Range(0, picRandBG.Count));
        antDecres.Show(true);
        PlayIfOn(antShake);
        PlayIfOn(antDecres);
        if (nTotalDam == lastDamage)
            return;

        lastDamage = nTotalDam;
        ltxtDamage.Write(nTotalDam.ToString());
    }

    static void PlayIfOn(Animator? animator)
    {
        if (animator is { IsLive: true })
            animator.PlayState("Play");
    }

    protected override void OnStep()
    {
        if (nCurCombo < nCurShowCombo)
            ShowCount(nCurCombo);
        else if (nCurShowCombo < nCurCombo && fShowTime >= fStepDuration)
            ShowCount(Math.Min(nCurShowCombo + Math.Max(nNumPerStep, 1), nCurCombo));
        fShowTime += Clock.Delta;
        if (fShowTime < PlayerCombo.fComboClearTime)
            return;

        nCurCombo = nCurShowCombo = 0;
        _ClearUI();
    }

    void ShowCount(int count)
    {
        nCurShowCombo = count;
        _RefreshComboCtrl(count);
        fShowTime = 0;
    }

    void _RefreshComboCtrl(int count)
    {
        if (arPics.Length < 3)
            return;

        FindDigitPlayers();
        goBG.Show(true);
        int digits = count switch
        {
            < 10 => 1,
            < 100 => 2,
            _ => 3,
        };
        for (int i = 0, rest = count; i < 3; i++, rest /= 10)
        {
            arPics[i].Show(i < digits);
            if (i >= digits || !arPics[i].IsAlive())
                continue;

            arPics[i]!.SetSprite(rest % 10);
            antNum[i].PlayState("Play");
        }
        if (!trNumParent.IsAlive())
            return;

        float offset = digits switch
        {
            1 => fOffsetXNum1,
            2 => fOffsetXNum2,
            _ => fOffsetXNum3,
        };
        trNumParent.LocalPosition = trNumParent.LocalPosition with { X = fOriNumParentX + offset };
    }

    void _ClearUI()
    {
        Node.Active = false;
        for (int i = 0; i < arPics.Length; i++)
            arPics[i].Show(false);
        antDecres.Show(false);
    }
}
