namespace Orvel;

// Descriptions of battle items hold placeholders: "#Vt=atk;mul=0.5f#" stands for half the hero's attack.
public static partial class BattleItemUtils
{
    /// <summary>
    /// Fills in the placeholders of a description. Empty outside a battle, because the hero's values are known only
    /// there.
    /// </summary>
    public static string BattleItemGetDescString(string sInput, float fTimes)
    {
        if (Battle.Cur?.GetSelfPlayer() is not { } self || !self.IsAlive())
            return "";

        const string opening = "#V";
        while (true)
        {
            int start = sInput.IndexOf(opening, StringComparison.Ordinal);
            int end = start < 0 ? -1 : sInput.IndexOf('#', start + opening.Length);
            if (end < 0)
                break;

            string value = TranslateAttrStr(self, sInput[(start + opening.Length)..end], fTimes);
            sInput = sInput[..start] + value + sInput[(end + 1)..];
        }
        return sInput;
    }

    public static string TranslateAttrStr(PlayerObj pl, string str, float times)
    {
        var fps = new FunctionParamSet(str);
        double value = fps.SafeF("mul", 0) * pl.GetStringValue(fps.GetS("t"), out _) * times;
        return UIUtils.FormatNumWithKMB((long)Math.Round(value));
    }
}
