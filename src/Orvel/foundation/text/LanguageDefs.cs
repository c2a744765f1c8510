namespace Orvel;

/// <summary>The language to show, and what depends on it.</summary>
public static class LanguageDefs
{
    public static string sCurrencyFormat = "{0}元";

    /// <summary>The language to show, such as "en"; null for that of the content. Set before the first frame.</summary>
    public static string? sLanguageName;

    static LanguageDefs() => StaticState.Register(() => sLanguageName = null);

    /// <summary>The bundle of a language, without its ending.</summary>
    public static string BundleOf(string? language) => language == null ? "conf/conl" : $"conf/conl_{language}";

    /// <summary>A price in hundredths; whole units are written without decimals.</summary>
    public static string FormatCurrency(int price) =>
        string.Format(sCurrencyFormat, price % 100 != 0 ? (price / 100m).ToString("F2") : (price / 100).ToString());
}
