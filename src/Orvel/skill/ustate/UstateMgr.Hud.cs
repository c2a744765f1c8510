/*
 * Derives display data from the ustate list without changing the list. _RefreshUIDisplay writes to
 * mUstateAttr when ustates are added or removed, while _RefreshPerFrame writes the warning bar to
 * mStatus at the end of Update, because remaining time changes with each step. The order of the
 * list decides which ustate is shown.
 */
namespace Orvel;

// What the HUD shows of a character's ustates.
public sealed partial class UstateMgr
{
    const int MaxHeadTexts = 3;
    const int StackBarMax = 10000;

    /// <summary>Finds the main ustate of the HUD, and joins the first head texts.</summary>
    void _RefreshUIDisplay()
    {
        var sum = mUstateAttr;
        sum.mMainUstateOnUI = null;
        sum.sHeadText = "";
        int texts = 0;
        for (int i = 0; i < lstUstate.Count; i++)
        {
            ref readonly var show = ref lstUstate[i].mConfig.DisplayConf;
            // The last flagged ustate on the list wins. This stands before the text check, so one
            // without a head text can win too.
            if (show.bImportentOnUI)
                sum.mMainUstateOnUI = lstUstate[i];
            if (string.IsNullOrEmpty(show.sHeadText) || texts == MaxHeadTexts)
                continue;

            string text = DirectTranslationMgr.Find(show.sHeadText);
            sum.sHeadText = texts == 0 ? text : $"{sum.sHeadText}\n{text}";
            texts++;
        }
    }

    /// <summary>Fills <see cref="mStatus"/> from the first ustate that has a warning bar.</summary>
    void _RefreshPerFrame()
    {
        // Clears the bar when no ustate claims it any more.
        mStatus.SetZero();
        for (int i = 0; i < lstUstate.Count; i++)
        {
            var us = lstUstate[i];
            ref readonly var show = ref us.mConfig.DisplayConf;
            if (string.IsNullOrEmpty(show.sWarningBarType) || us.IsEnded())
                continue;

            // With 3 of 10 seconds left, the bar shows 3 of 10, or 7 of 10 when inverted. An
            // unknown type still claims the bar, with 0 of 0.
            var (value, max) = show.sWarningBarType switch
            {
                "time" => (us.TimeRemain, us.mStartParam.fDuration),
                "stack" => (us.Overlap, StackBarMax),
                _ => (0f, 0f),
            };
            if (show.bWarningFillInvert)
                value = max - value;
            if (show.sWarningShape == "round")
            {
                mStatus.fWarningRoundV = value;
                mStatus.fWarningRoundVMax = max;
            }
            else
            {
                mStatus.fWarningBarV = value;
                mStatus.fWarningBarVMax = max;
            }
            mStatus.clWarningBarColor = show.clWarningBar;
            return;
        }
    }
}
