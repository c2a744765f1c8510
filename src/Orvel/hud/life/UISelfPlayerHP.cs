/*
 * Polls the hero's state and passes it on to the parts of the bar. SetPlayer binds a hero and
 * resets the display; after that each DoUpdate compares the current HP with fLastHP, which lets
 * ShowHP detect a loss without any event from the battle. Without a living hero that has
 * attributes DoUpdate returns early, so the bar keeps its last state and an open speech stops
 * ageing.
 */
namespace Orvel;

/// <summary>The hero's bar: HP, SP, ustates, and the battle level of the run.</summary>
public sealed class UISelfPlayerHP : Component
{
    public const float DLG_TIME = 3;

    // The template sets these. What it lacks is not shown.
    public Image? imHP;
    public UIHPDecRectList? m_HPDec;
    public UIRoleBtn? btnRole;
    public UIUserBtn? btnUser;
    public UITextLocalize? ltxtHP;
    public Image? imSP;
    public Node? goSPMax;
    public Node? goDlg;
    public UITextLocalize? ltxtDlg;
    public UIPlayerUstate? mUstate;

    /// <summary>Shown while the hero has less than the fraction <see cref="fDangerHPThreashold"/> of his HP.</summary>
    public Node? goDanger;
    public float fDangerHPThreashold = 0.3f;
    public Node? goBattleExp;
    public Image? imBattleExp;
    public UITextLocalize? ltxtBattleExpLvl;
    public string sBattleExpLvlFormat = "LV.{0}";

    [NotData]
    public PlayerObj? mPlayer;

    [NotData]
    public bool bShowBattleExpBar;

    [NotData]
    public float fLastHP;

    [NotData]
    public float fHPOriWidth = 100;

    [NotData]
    public float fDlgEllapse;

    [NotData]
    public int _oldBattleLvl = -1;

    [NotData]
    public int _oldBattleExp = -1;

    LifeText life = new();
    float lastMax;
    BarWidth width;

    protected override void OnFirstStep()
    {
        width.Measure(imHP, ref fHPOriWidth);
        goDlg.Show(false);
        goDanger.Show(false);
    }

    public void SetPlayer(PlayerObj? pl)
    {
        mPlayer = pl;
        if (pl.IsAlive())
            fLastHP = pl.GetHP();
        if (btnRole.IsAlive())
            btnRole.ShowRole(pl?.GetRole());
        if (btnUser.IsAlive())
            btnUser.ShowUser(pl?.mOwner.ParentUser);
        if (m_HPDec.IsAlive())
            m_HPDec.Clear();
        // An old HP of 0 makes the text be written for any HP above 0.001, and since this counts
        // as a gain, no loss strip appears.
        ShowHP(fLastHP, 0);
        ShowSP(pl?.GetSP(0) ?? 0);
        if (mUstate.IsAlive())
            mUstate.SetPlayer(pl);
    }

    public void ShowHP(float fCurHP, float fOldHP)
    {
        float max = mPlayer?.mAttr?.mBattleAttr.hpmax ?? 0;
        width.Measure(imHP, ref fHPOriWidth);
        imHP.Fill(HudParts.Part(fCurHP, max), fHPOriWidth);
        // The maximum is compared too, because the text must change with it even while the HP stay
        // the same.
        if (MathF.Abs(fCurHP - fOldHP) > 0.001f || max != lastMax)
            life.Write(ltxtHP, fCurHP, max);
        lastMax = max;
        // With a maximum of 1000, a fall from 800 to 650 pushes the strip 0.65 to 0.8. The check
        // on max also prevents a division by zero.
        if (max > 0 && fOldHP - fCurHP > 0.01f && m_HPDec.IsAlive())
            m_HPDec.PushHPDecRect(fCurHP / max, fOldHP / max);
    }

    /// <summary>Shows the SP, from 0 to 100.</summary>
    public void ShowSP(float cur) => imSP.Fill(cur * 0.01f);

    public void DoUpdate()
    {
        if (!mPlayer.IsAlive() || mPlayer.mAttr == null)
            return;

        float hp = mPlayer.GetHP();
        ShowHP(hp, fLastHP);
        // Stored only after ShowHP has compared the two values, so each loss is pushed once.
        fLastHP = hp;
        ShowSP(mPlayer.GetSP(0));
        if (mUstate.IsAlive())
            mUstate.UpdateUstateList();
        if (goDlg is { Active: true })
        {
            fDlgEllapse += Clock.Delta;
            goDlg.Active = fDlgEllapse <= DLG_TIME;
        }
        goDanger.Show(mPlayer.GetHPR() < fDangerHPThreashold);
        ShowBattleExp();
    }

    public void ShowBattleExp()
    {
        goBattleExp.Show(bShowBattleExpBar);
        if (GameContext.mClient?.mChapterRun is not { } run)
            return;

        // Stays false without a save, so _oldBattleLvl remains -1 and the first save with a level
        // from 0 up counts as a change.
        bool levelChanged = run.mBattleSave != null && run.mBattleSave.NBattleLvl != _oldBattleLvl;
        if (run.nBattleExpCur != _oldBattleExp || levelChanged)
        {
            _oldBattleExp = run.nBattleExpCur;
            imBattleExp.Fill(run.mBattleSave != null ? HudParts.Part(run.nBattleExpCur, run.nBattleExpMaxCached) : 0);
        }
        if (!levelChanged || run.mBattleSave is not { } save)
            return;

        _oldBattleLvl = save.NBattleLvl;
        ltxtBattleExpLvl.Write(sBattleExpLvlFormat.With(save.NBattleLvl));
    }

    public void ShowDlg(string txt)
    {
        goDlg.Show(true);
        ltxtDlg.Write(txt);
        // A new speech gets the full DLG_TIME, even if it replaces one that is still showing.
        fDlgEllapse = 0;
    }
}
