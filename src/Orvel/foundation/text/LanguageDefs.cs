namespace Orvel;

/// <summary>Forms of writing that go with the language.</summary>
public static class LanguageDefs
{
    public static string sCurrencyFormat = "{0}元";
    public static string? sLanguageName;

    /// <summary>A price in hundredths; whole units are written without decimals.</summary>
    public static string FormatCurrency(int price) =>
        string.Format(sCurrencyFormat, price % 100 != 0 ? (price * 0.01f).ToString("F2") : (price / 100).ToString());
}
