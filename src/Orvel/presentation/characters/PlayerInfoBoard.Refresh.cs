/*
 * Copies the state of mPlayer into the widgets of the board, at two tempos. RefreshBaseinfo writes
 * what seldom changes and takes the present life and shield as a baseline; RefreshBattleInfo
 * compares with it through _UpdateHPBar and also drives gauges, head text and speech bubble.
 * fLastHP, fLastShield and the countdowns carry state from one call to the next. Each call takes
 * Clock.Delta off the running countdowns, so a second call in the same frame would shorten them.
 */
using System.Globalization;

namespace Orvel;

// What the board shows of its character.
public partial class PlayerInfoBoard
{
    const float AutoShowTime = 5;
    /// <summary>
    /// A difference in life or shield must exceed this to count: 100 to 100.05 does not, 100 to 99
    /// does.
    /// </summary>
    const float Change = 0.1f;
    const int HighestProtection = 3;

    /// <summary>
    /// The shield whose text was written last. NaN equals nothing, so the first _ShowShield writes
    /// its text even for a shield of 0.
    /// </summary>
    float shownShield = float.NaN;

    /// <summary>
    /// Whether the board wrote the name itself. It then removes the name when <see cref="bShowName"/> is false; a
    /// script's text stays.
    /// </summary>
    bool showsOwnName;

    /// <summary>
    /// While this is true, _UpdateHPBar hides the life bar.
    /// </summary>
    bool HasRoundGauge => mPlayer?.mUstateMgr?.mStatus is { fWarningRoundV: > 0 };

    /// <summary>
    /// Shows what seldom changes: name, side, kind of life bar. Runs each time the board is shown or the team changes.
    /// </summary>
    public void RefreshBaseinfo()
    {
        // OnEnabled can come here before CreateInfoBoardForPlayer has set mPlayer and mOwner; that
        // method calls again once they are set.
        if (!mPlayer.IsAlive() || !mOwner.IsAlive() || mPlayer.mOwner.mGameRole == null)
            return;

        _ShowName(mPlayer);
        bool hasHP = nHPMode != (int)eHPMode.none;
        Show(imHPBG, hasHP);
        Show(imHPBar, hasHP);
        Show(goShield, hasHP);
        if (csHPBarType.IsAlive())
            csHPBarType.SetState(mPlayer.GetTeam() == (int)ePlayerTeam.player ? 1 : 0);
        // With this baseline the next _UpdateHPBar sees no change, so in auto mode a refresh alone
        // does not bring up the bar.
        fLastHP = mPlayer.mAttr?.GetHP() ?? 0;
        fLastShield = mPlayer.mUstateMgr?.mUstateAttr.fShield ?? 0;
        Write(ltxtHPNum, _FormatHPStr(fLastHP));
        _ShowShield(fLastShield);
    }

    void _ShowName(PlayerObj player)
    {
        if (bShowName && ltxtName.IsAlive())
            ltxtName.Verbatim = player is PlayerMajorObj; // what a player calls himself is not translated
        if (bShowName || showsOwnName)
            Write(ltxtName, bShowName ? player.GetName() : "");
        showsOwnName = bShowName;
    }

    /// <summary>Shows life, gauges, head text and speech; once a frame while the board is seen.</summary>
    public void RefreshBattleInfo()
    {
        if (!mPlayer.IsAlive())
            return;

        // While the character is hidden, _UpdateHPBar does not run and the bar's countdown stands
        // still. Combo protection and speech below go on.
        bool hidden = mPlayer.mStateMgr is { mStateMgrBattleAttr.noshadow: true };
        Show(goLogic, !hidden);
        if (!hidden)
        {
            if (nHPMode != (int)eHPMode.none)
                _UpdateHPBar(mPlayer);
            if (bShowUstateBar)
                _UpdateUstateBar();
            Write(ltxtInfo1, mPlayer.mUstateMgr?.mUstateAttr.sHeadText ?? "");
        }
        if (bShowComboProtect && csComboProtect.IsAlive())
            csComboProtect.SetState(Math.Clamp(mPlayer.mBehitRec?.GetProtectLevel() ?? 0, 0, HighestProtection));
        if (bShowDlg)
            _RefreshDlg();
    }

    void _UpdateHPBar(PlayerObj player)
    {
        float hp = player.mAttr?.GetHP() ?? 0;
        float max = player.mAttr?.GetMaxHp() ?? 0;
        var ustates = player.mUstateMgr?.mUstateAttr;
        float shield = ustates?.fShield ?? 0;
        bool changed = MathF.Abs(hp - fLastHP) > Change || MathF.Abs(shield - fLastShield) > Change;
        fLastHP = hp;
        fLastShield = shield;
        if (changed)
        {
            fHPBarRemainTime = AutoShowTime;
            Write(ltxtHPNum, _FormatHPStr(hp));
            _ShowShield(shield);
        }
        else
            fHPBarRemainTime = MathF.Max(fHPBarRemainTime - Clock.Delta, 0);

        // In always mode the bar goes when life reaches 0; in auto mode it stays until the
        // countdown ends, even at 0 life.
        bool due = nHPMode == (int)eHPMode.always ? hp > 0 : fHPBarRemainTime > 0;
        bool carries = player.mGrab?.plGrabbing.IsAlive() == true;
        bool wanted = due && !carries && !HasRoundGauge && ustates is not { bHideHPBar: true };
        Show(imHPBG, wanted);
        if (wanted)
            Fill(imHPBar, hp, max);
        if (wanted && shield > 0)
            _ShowShield(shield);
        // If the bar is wanted while life and shield are both 0, as in auto mode just after a
        // deadly hit, goShield keeps its last state. Otherwise it is shown only with a shield
        // above 0.
        if (!wanted || shield > 0 || hp > 0)
            Show(goShield, wanted && shield > 0);
    }

    /// <summary>
    /// The bar is filled on each call because fShieldMax can change while the shield does not; the
    /// text is rewritten only for a new value.
    /// </summary>
    void _ShowShield(float shield)
    {
        Fill(imShield, shield, mPlayer?.mUstateMgr?.mUstateAttr.fShieldMax ?? 0);
        if (shield == shownShield)
            return;

        shownShield = shield;
        Write(ltxtShieldHPNum, _FormatHPStr(shield));
    }

    void _UpdateUstateBar()
    {
        // Both backgrounds must exist, or neither gauge is updated.
        if (!imUsBarBG.IsAlive() || !imUsRoundBG.IsAlive() || mPlayer?.mUstateMgr?.mStatus is not { } status)
            return;

        Gauge(imUsBarBG, imUsBar, status.fWarningBarV, status.fWarningBarVMax, status.clWarningBarColor);
        bool round = Gauge(
            imUsRoundBG,
            imUsRound,
            status.fWarningRoundV,
            status.fWarningRoundVMax,
            status.clWarningBarColor
        );
        // The round gauge takes the place of the name and the head text; both return when it ends.
        Show(ltxtInfo1, !round);
        Show(ltxtName, !round);
    }

    /// <summary>
    /// Returns whether the gauge is on, even if it has no fill image. A value of 30 with a max of
    /// 120 fills a quarter; a max of 0 turns it off.
    /// </summary>
    static bool Gauge(Image back, Image? fill, float value, float max, Color color)
    {
        bool on = value > 0 && max > 0;
        Show(back, on);
        if (!on || !fill.IsAlive())
            return on;

        Fill(fill, value, max);
        fill.Color = color;
        return on;
    }

    void _RefreshDlg()
    {
        // Shown before the time is taken off, so even a very short speech is seen for one frame.
        Show(goDlg, fDlgCountDown > 0);
        if (fDlgCountDown > 0)
            fDlgCountDown -= Clock.Delta;
    }

    /// <summary>Life as a short text, like "12.3K"; any life above 0 reads as at least 1.</summary>
    public static string _FormatHPStr(float hp) =>
        hp switch
        {
            <= 0 => "0",
            < 1 => "1",
            < 1e4f => ((int)hp).ToString(CultureInfo.InvariantCulture),
            < 1e7f => string.Create(CultureInfo.InvariantCulture, $"{GameUtils.Digits(hp) / 1_000:f1}K"),
            < 1e9f => string.Create(CultureInfo.InvariantCulture, $"{GameUtils.Digits(hp) / 1_000_000:f1}M"),
            _ => string.Create(CultureInfo.InvariantCulture, $"{GameUtils.Digits(hp) / 1_000_000_000:f1}B"),
        };
}
