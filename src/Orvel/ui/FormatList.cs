namespace Orvel;

/// <summary>The formats of a widget as the one text that translators see, with semicolons between them.</summary>
static class FormatList
{
    internal const char Separator = ';';

    internal static string Join(string[] formats) => string.Join(Separator, formats);

    /// <summary>A single format is taken whole, semicolons and all.</summary>
    /// <exception cref="ArgumentException">The text has another number of parts.</exception>
    internal static string[] Split(string text, int count, bool allowEmpty)
    {
        if (count == 1)
            return [text];

        var options = allowEmpty ? StringSplitOptions.None : StringSplitOptions.RemoveEmptyEntries;
        string[] parts = text.Split(Separator, options);
        return parts.Length == count ? parts : throw new ArgumentException("TranslationSetOutput Param Invalid");
    }
}
