namespace Orvel;

/// <summary>Shows gold, premium currency and energy with animated numbers.</summary>
public sealed class UIMoneyPl : Component, ItemPackage.Listener
{
    /// <summary>
    /// The index of the rows in <see cref="VariableConf"/> that give the energy cap for each level of the user.
    /// </summary>
    const int EnergyCapByLevel = 100000001;

    public UITextLocalize? ltxtGold;
    public UITextLocalize? ltxtYB;
    public UITextLocalize? ltxtEnergy;
    public UITextLocalize? ltxtEnergyMinus;

    /// <summary>Plays "Play" when energy is spent.</summary>
    public Animator? antLoseEnergy;
    public int nMaxEnergy = 120;

    [NotData]
    public EaseOutLong snCurDispGold = new();

    [NotData]
    public EaseOutInt snCurDispYB = new();

    [NotData]
    public EaseOutInt snCurDispEnergy = new();

    /// <summary>Plays "Show" when a script animates the gold, and "Stay" when it sets the gold at once.</summary>
    public Animator? mGoldNumChange;

    /// <summary>Plays "Show" when a script animates the energy, and "Stay" when it sets the energy at once.</summary>
    public Animator? mEnergyNumChange;

    protected override void OnEnabled()
    {
        nMaxEnergy = UserFunc.GetVarRefValue(
            EnergyCapByLevel,
            VARIABLE_USER_LEVEL,
            ItemBaseConf.Instance.Find(ITEM_STRENGTH)?.MaxRecover ?? nMaxEnergy
        );
        if (UserFunc.ItemPackage is { } bag)
        {
            bag.AddListener(this);
            snCurDispGold.StartFresh(bag.GetGoldNum());
            snCurDispYB.StartFresh(bag.GetYBNum());
            snCurDispEnergy.StartFresh(bag.GetEnergyNum());
        }
        WriteGold();
        WriteYB();
        WriteEnergy();
    }

    protected override void OnDisabled() => UserFunc.ItemPackage?.RemoveListener(this);

    protected override void OnStep()
    {
        if (snCurDispGold.DoUpdate(Clock.Delta))
            WriteGold();
        if (snCurDispYB.DoUpdate(Clock.Delta))
            WriteYB();
        if (snCurDispEnergy.DoUpdate(Clock.Delta))
            WriteEnergy();
    }

    void WriteGold() => ltxtGold.Write(UIUtils.FormatNumWithKMB(snCurDispGold.nCur));

    void WriteYB() => ltxtYB.Write(snCurDispYB.nCur.ToString());

    void WriteEnergy() => ltxtEnergy.Write($"{snCurDispEnergy.nCur}/{nMaxEnergy}");

    public void OnPackageEvent(ItemPackage.PackageEvent ev)
    {
        _OnValueUpdate();
        if (ev.idx != ITEM_STRENGTH || UserFunc.ItemPackage is not { } bag)
            return;

        // A gain of more than 1 is left to scripts, which call OnPlayEngergyAnimate.
        if (ev.itm.src.Delta <= 1)
            snCurDispEnergy.Start(bag.GetEnergyNum());
        long grown = ev.itm.num - (ev.itm_old?.num ?? 0);
        if (grown >= 0)
            return;

        antLoseEnergy.PlayState("Play");
        ltxtEnergyMinus.Write(grown.ToString());
    }

    public void _OnValueUpdate()
    {
        if (UserFunc.ItemPackage is not { } bag)
            return;

        snCurDispGold.Start(bag.GetGoldNum());
        snCurDispYB.Start(bag.GetYBNum());
    }

    public void GoldStarFresh(long nGold)
    {
        snCurDispGold.StartFresh(nGold);
        mGoldNumChange.PlayState("Stay");
        WriteGold();
    }

    public void OnPlayGoldAnimateAgain(long nFrom, long nTo)
    {
        snCurDispGold.ReStart(nFrom, nTo);
        mGoldNumChange.PlayState("Show");
    }

    public void EnergyStartFresh(int nEnergy)
    {
        snCurDispEnergy.StartFresh(nEnergy);
        mEnergyNumChange.PlayState("Stay");
        ltxtEnergy.Write($"{UIUtils.FormatNumWithKMB(nEnergy)}/{nMaxEnergy}");
    }

    public void OnPlayEngergyAnimate(int nFrom, int nTo)
    {
        snCurDispEnergy.ReStart(nFrom, nTo);
        mEnergyNumChange.PlayState("Show");
    }

    public void OnBtnAddGold() => Lobby.UI?.InvokeUIBuyFast("gold");

    public void OnBtnAddEnergy() => Lobby.UI?.InvokeUIBuyFast("energy");

    public void OnBtnAddYB() => Lobby.UI?.InvokeUICharge();
}
