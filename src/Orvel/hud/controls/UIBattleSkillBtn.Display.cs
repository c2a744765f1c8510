/*
 * Carries the state of the bound skill chain over to the button's widgets. UpdateCtrls passes the
 * chain and the hero to _UpdateCtrls, which first works out whether SP is short, then lets
 * ShowStatus set cool-down, tint and size by chain status, and then updates rings, pips, mute, SP,
 * alpha and drag marks. The two cached tenths decide whether the cool-down and mute labels are
 * written again, so code that sets those labels directly would leave the caches stale.
 */
using Chain = Orvel.PlayerSkillChain.eChainStatus;

namespace Orvel;

// How the button looks from frame to frame. Texts are built only when they change.
public partial class UIBattleSkillBtn
{
    /// <summary>The seconds shown last, in tenths.</summary>
    [NotData]
    public int _nLastSecondx10 = 999999;
    /// <summary>
    /// ShowMute yields -1 or more, so this start value never matches and the first call writes the
    /// label.
    /// </summary>
    int lastMuteTenths = int.MinValue;

    public void UpdateCtrls()
    {
        // Without a chain or a hero the widgets keep what they showed last.
        if (mSkillChain != null && HudParts.Hero is { } hero)
            _UpdateCtrls(mSkillChain, hero);
    }

    protected virtual void _UpdateCtrls(PlayerSkillChain chain, PlayerObj hero)
    {
        // An index below 0 means that no SP is needed. The same index stands in when there is no
        // next skill, so isShort is then false.
        var power = chain.NextSkill?.skdetail?.requiresp ?? new() { index = -1 };
        float held = hero.GetSP(power.index);
        bool isShort = power.index >= 0 && held < power.value;
        ShowStatus(chain, isShort);

        UpdateSkillLasting();
        ShowSkillStage();
        ShowMute(chain.fMuteRemain);
        if (chain.NextSkill?.skdetail != null)
            ShowSP(held, power.value, ClientSettings.fMaxSP);
        UpdateAlphaByPlayerSt(hero);
        UpdatePressStart();
        UpdateDragImage();
    }

    void ShowStatus(PlayerSkillChain chain, bool isShort)
    {
        var skill = chain.CurSkill?.skdetail;
        float timeOut = 0;
        switch (chain.Status)
        {
            case Chain.idle:
                // Only this mode shows the mute on the cool-down widgets while idle; ShowMute
                // feeds its own label in any mode.
                if (eShowCD == eShowCDMode.final_cd_and_mute)
                    ShowCDAndText(chain.fMuteRemain, chain.fLastMuteMax);
                else
                    ShowCDAndText(0, 0);
                Gray(isShort && bShowSP);
                imIconBlueRound.Show(isShort);
                ShowSize(1);
                break;
            case Chain.cd:
                // In hide mode the seconds, the darkening and the blue ring go, but the icon still
                // turns gray and the button is still scaled.
                bool tells = eShowCD != eShowCDMode.hide;
                if (tells)
                    ShowCDAndText(chain.fCoolDownRemain, chain.fCoolDownTotal);
                else
                    ShowCDAndText(0, 0);
                Gray(true);
                imIconBlueRound.Show(tells && chain.fCoolDownRemain > 0);
                ShowSize(fBtnScaleWhileCD);
                break;
            // Without skill details this falls through to default, where the null skill gives a
            // full time-out ring.
            case Chain.lasting when skill != null:
                imCD.Fill(0);
                ShowSeconds(bShowLasting ? skill.lasting_duration - chain.fTimeEllaps : 0);
                // Tints directly instead of through Gray, so the icon returns to normal even if
                // bEnableIconGray is off.
                TintIcon(UIDef.COLOR_FUNCTION_NORMAL);
                imIconBlueRound.Show(false);
                break;
            case Chain.inactive:
                ShowCDAndText(0, 0);
                uilstSP.Rows(0);
                uilstSPCost.Rows(0);
                Gray(true);
                break;
            default:
                if (eShowCD == eShowCDMode.fixdur_remain && skill != null)
                    ShowCDAndText(chain.GetSkillStageFixDurRemain(), skill.fixdur);
                else
                    ShowCDAndText(0, 0);
                Gray(isShort && bShowSP);
                imIconBlueRound.Show(false);
                // Only this branch fills the time-out ring; the others leave timeOut at 0, which
                // empties it.
                timeOut =
                    skill == null ? 1 : HudParts.Part(skill.stage_timeout - chain.fTimeEllaps, skill.stage_timeout);
                break;
        }
        imTimeOut.Fill(timeOut);
    }

    void Gray(bool on)
    {
        if (bEnableIconGray)
            TintIcon(on ? UIDef.COLOR_FUNCTION_GRAY : UIDef.COLOR_FUNCTION_NORMAL);
    }

    void TintIcon(Color color)
    {
        imBtn.Tint(color);
        rimBtn.Tint(color);
    }

    void ShowSize(float factor)
    {
        // A scale within 0.01 of 1 counts as no scaling, and the rect is then left alone.
        if (!bEnableBtnCDScaleCtrl || MathF.Abs(fBtnScaleWhileCD - 1) <= 0.01f || Node.Get<UiRect>() is not { } rect)
            return;

        // Scales from the size stored in OnCreated, not the current one, so repeated calls don't
        // add up: 300 at a factor of 0.8 stays 240.
        rect.SetSize(0, vOriRectSize.X * factor);
        rect.SetSize(1, vOriRectSize.Y * factor);
    }

    public void ShowCDAndText(float cd, float cdmax)
    {
        ShowSeconds(cd);
        imCD.Fill(HudParts.Part(cd, cdmax));
    }

    /// <summary>Shows whole seconds, rounded up. The last second runs down in tenths.</summary>
    void ShowSeconds(float left)
    {
        // 4.2 gives 50 and shows "5". From 1 up to 1.1 the result is 10, as rounding up would
        // bring back "2" just before the tenths begin. Below 1 it is rounded down, so 0.57 gives
        // 5.
        int tenths = left switch
        {
            <= 0 => 0,
            >= 1.1f => (int)MathF.Ceiling(left) * 10,
            >= 1 => 10,
            _ => (int)MathF.Floor(left * 10),
        };
        // -1 stands for less than a tenth of a second, which still shows "0.1". Only 0 leaves the text empty.
        if (left > 0 && tenths == 0)
            tenths = -1;
        if (tenths == _nLastSecondx10)
            return;

        _nLastSecondx10 = tenths;
        // Below one second the text comes from left itself, because tenths is rounded down or -1:
        // 0.57 is cached as 5 but shows "0.6".
        if (left <= 0)
            ltxtCD.Write("");
        else
            ltxtCD.Write(left >= 1 ? (tenths / 10).ToString() : Tenths(left));
    }

    /// <summary>At least "0.1": "0.0" would look as if no time were left.</summary>
    static string Tenths(float left) => MathF.Max(left, 0.1f).ToString("F1");

    public void UpdateSkillLasting()
    {
        if (!imLasting.IsAlive())
            return;

        imLasting.Active = bShowLasting;
        if (!bShowLasting)
            return;

        float share = 0;
        // A lasting skill is measured against its duration and an active one against its stage
        // time-out. Any other status, or no current skill, empties the ring.
        if (mSkillChain is { CurSkill.skdetail: { } skill } chain)
            share = chain.Status switch
            {
                Chain.lasting => HudParts.Part(skill.lasting_duration - chain.fTimeEllaps, skill.lasting_duration),
                Chain.active => HudParts.Part(skill.stage_timeout - chain.fTimeEllaps, skill.stage_timeout),
                _ => 0,
            };
        imLasting.Amount = share;
    }

    /// <summary>Lights a pip for each stage of the chain that is still to come.</summary>
    public void ShowSkillStage()
    {
        if (!uilstSkRemain.IsAlive() || mSkillChain is not { } chain)
            return;

        // With a chain of 3 and next stage 1, 2 remain, so pips 0 and 1 are lit. Cooling down or
        // inactive lights none.
        int remaining = chain.Status is Chain.cd or Chain.inactive ? 0 : chain.ChainLength - chain.NextSkillStage;
        // Runs over the rows that RefillSkillStateList made, and sets a sprite only where the
        // selection differs.
        for (int i = 0; uilstSkRemain.At(i) is { } pip; i++)
            if (pip.Node.Get<UIFramedImage>() is { } image && image.nCurrentSel != (i < remaining ? 1 : 0))
                image.SetSprite(i < remaining ? 1 : 0);
    }

    public void ShowMute(float mute)
    {
        // -1 means no mute. A mute of 0.04 rounds to 0, which differs from -1 and so still shows
        // "0.1".
        int tenths = mute > 0 ? (int)MathF.Round(mute * 10) : -1;
        if (!ltxtMute.IsAlive() || tenths == lastMuteTenths)
            return;

        lastMuteTenths = tenths;
        ltxtMute.Text = mute > 0 ? Tenths(mute) : "";
    }

    public void ShowSP(float spvalue, float reqsp, float maxsp)
    {
        goSP.Show(bShowSP);
        if (!imSP.IsAlive())
            return;

        // The fill is measured against the maximum, while the colour depends on the cost: the bar
        // is gray as long as the SP held is below reqsp.
        imSP.Amount = bShowSP ? HudParts.Part(spvalue, maxsp) : 0;
        if (bShowSP)
            imSP.Color = spvalue < reqsp ? UIDef.COLOR_FUNCTION_GRAY : UIDef.COLOR_FUNCTION_NORMAL;
    }

    /// <summary>The button of a skill that frees the hero is faint until he is hurt or held.</summary>
    void UpdateAlphaByPlayerSt(PlayerObj hero)
    {
        const int evenWhenGrabbed = 2;
        const float faint = 0.3f;
        // For any other passive mode the alpha is not touched.
        if (cangRoot.IsAlive() && mSkillChain?.FirstSkill?.GetAllowPassiveMode() == evenWhenGrabbed)
            cangRoot.Alpha = PlayerDef.IsPassiveState(hero.GetState()) ? 1 : faint;
    }
}
