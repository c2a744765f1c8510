namespace Orvel;

// Descriptions of battle items hold placeholders: "#Vt=atk;mul=0.5f#" stands for half the hero's attack.
public static partial class BattleItemUtils
{
    /// <summary>Empty outside a fight: only there the hero's values are known.</summary>
    public static string BattleItemGetDescString(string sInput, float fTimes)
    {
        if (Battle.Cur?.GetSelfPlayer() is not { } self || !self.IsAlive())
            return "";

        while (
            sInput.IndexOf("#V", StringComparison.Ordinal) is >= 0 and var start
            && sInput.IndexOf('#', start + 2) is >= 0 and var end
        )
            sInput =
                $"{sInput.AsSpan(0, start)}{TranslateAttrStr(self, sInput[(start + 2)..end], fTimes)}{sInput.AsSpan(end + 1)}";
        return sInput;
    }

    public static string TranslateAttrStr(PlayerObj pl, string str, float times)
    {
        var fps = new FunctionParamSet(str);
        double value = fps.SafeF("mul", 0) * pl.GetStringValue(fps.GetS("t"), out _) * times;
        return UIUtils.FormatNumWithKMB((long)Math.Round(value));
    }
}
