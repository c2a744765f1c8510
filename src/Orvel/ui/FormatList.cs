namespace Orvel;

/// <summary>
/// Joins the format strings of a widget into one text, with semicolons between them, and splits such a text again.
/// </summary>
static class FormatList
{
    internal const char Separator = ';';

    internal static string Join(string[] formats) => string.Join(Separator, formats);

    /// <summary>
    /// Splits a text into its formats. If <paramref name="count"/> is 1, the text stays whole, even if it contains
    /// semicolons.
    /// </summary>
    /// <exception cref="ArgumentException">The text does not have <paramref name="count"/> parts.</exception>
    internal static string[] Split(string text, int count, bool allowEmpty)
    {
        if (count == 1)
            return [text];

        var options = allowEmpty ? StringSplitOptions.None : StringSplitOptions.RemoveEmptyEntries;
        string[] parts = text.Split(Separator, options);
        return parts.Length == count ? parts : throw new ArgumentException("TranslationSetOutput Param Invalid");
    }
}
