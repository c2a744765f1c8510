using System.Text.RegularExpressions;
using System.Text.Unicode;

namespace Orvel.Packing;

/// <summary>
/// Reports texts that are not UTF-8, such as a spreadsheet's "Unicode text". The other checks may read them all the
/// same, but the game finds nothing in them, or wrong letters. Also reports tables that have lost their Chinese, since
/// they were saved in an encoding without it.
/// </summary>
sealed partial class Encodings(Sources sources, Problems problems)
{
    public void Run()
    {
        foreach (string file in sources.Files("", "*").Where(IsRead))
            if (FirstOther(sources.Bytes(file)) is > 0 and var line)
                problems.Add($"{file}:{line}", "the file is not UTF-8");
        foreach (string file in sources.Files("", "*.tsv"))
            if (FirstLost(sources.Text(file), file.StartsWith("lang/", StringComparison.Ordinal)) is > 0 and var line)
                problems.Add($"{file}:{line}", "the Chinese became question marks: restore it, and save as UTF-8");
    }

    /// <summary>Outside of "text" a ".txt" is a note, such as the licence of a sound.</summary>
    static bool IsRead(string file) =>
        file.StartsWith("text/") || Path.GetExtension(file) is ".tsv" or ".lua" or ".xml" or ".json";

    /// <summary>The first line that is not UTF-8, counted from 1; 0 for none.</summary>
    static int FirstOther(ReadOnlySpan<byte> text)
    {
        int line = 0;
        foreach (Range part in text.Split((byte)'\n'))
        {
            line++;
            if (!Utf8.IsValid(text[part]))
                return line;
        }
        return 0;
    }

    /// <summary>
    /// The first line in which question marks stand for Chinese letters, counted from 1; 0 for none. A table in which
    /// some Chinese is left was saved well. A table with sentences in another language never had Chinese, unless these
    /// are translations.
    /// </summary>
    static int FirstLost(string table, bool hasTranslations)
    {
        if (TranslationTable.HasChinese(table) || (!hasTranslations && Sentence().IsMatch(table)))
            return 0;

        return LostText().Match(table) is { Success: true, Index: var place }
            ? table.AsSpan(0, place).Count('\n') + 1
            : 0;
    }

    /// <summary>
    /// Several question marks that end no question. Three may stand for somebody unknown.
    /// </summary>
    [GeneratedRegex(@"(?<![\w?!.] ?)(\?\?|\?{4,})(?!\?)")]
    private static partial Regex LostText();

    /// <summary>The end of a sentence: three words in a row and a punctuation mark.</summary>
    [GeneratedRegex(@"([\p{L}'’]+,? ){2}[\p{L}'’]{2,}[.!?](?![\w?])")]
    private static partial Regex Sentence();
}
