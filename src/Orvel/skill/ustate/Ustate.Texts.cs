using System.Globalization;

namespace Orvel;

// What the HUD writes about a ustate.
public sealed partial class Ustate
{
    /// <summary>
    /// Puts the values of the logics into the text: "#V0+%#" stands for the value of the first one, as a percentage
    /// with its sign.
    /// </summary>
    public string ConvertFillUstateValueText(string sText, int nOverlap)
    {
        for (int i = 0; i < lstLogic.Count; i++)
        {
            if (lstLogic[i] is not { } logic)
                continue;

            string marker = "#V" + i.ToString(CultureInfo.InvariantCulture);
            int start = sText.IndexOf(marker, StringComparison.Ordinal);
            if (start < 0)
                continue;

            int format = start + marker.Length;
            int end = sText.IndexOf('#', format);
            if (end < 0)
                continue;

            string value = logic.GetValueText(
                sText[format..end],
                _CalcLogicValue(mConfig.arLogic[i], fStrength, nOverlap)
            );
            if (value != "")
                sText = sText[..start] + value + sText[(end + 1)..];
        }
        return sText;
    }

    /// <summary>The text that floats up when the ustate is added.</summary>
    public string GetTextFly() =>
        _Display(
            mConfig.DisplayConf.sTextFly,
            mConfig.DisplayConf.bTextFlyShowIncrement ? mStartParam.nOverlapDelta : Overlap
        );

    public string GetTextFlyIcon() => mConfig.DisplayConf.sTextFlyIcon ?? "";

    public string GetDisplayText() => _Display(mConfig.DisplayConf.sDetailFormat, Overlap);

    string _Display(string? key, int overlap) =>
        string.IsNullOrEmpty(key)
            ? ""
            : ConvertFillUstateValueText(DirectTranslationMgr.Find(key), overlap).Replace('|', '\n');
}
