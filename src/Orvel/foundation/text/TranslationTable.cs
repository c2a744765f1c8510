using System.Text.RegularExpressions;
using Vorn.Lua;

namespace Orvel;

/// <summary>The rows of one language, and the search for a text in them.</summary>
[NotForScripts]
public sealed partial class TranslationTable
{
    /// <summary>
    /// How often a text may be divided into values or pieces, which are translated on their own and divided in turn.
    /// </summary>
    const int DeepestSearch = 4;

    /// <summary>The ways to divide a text that has no row. The first one that yields a smaller piece is used.</summary>
    static readonly Regex[] cuts = [BetweenTagsAndLines(), BetweenGaps(), Words(), ChineseRuns()];

    readonly Dictionary<string, string> rows;

    /// <summary>The rows with placeholders. Those with the most text around their placeholders come first.</summary>
    readonly TranslationPattern[] patterns;

    public TranslationTable(Dictionary<string, string> bySource)
    {
        rows = new(bySource);
        // Cells write line breaks as \n or |. Readers may have turned these into real ones before they look a text up.
        foreach (var (source, shown) in bySource)
            rows.TryAdd(WithLineBreaks(source), WithLineBreaks(shown));
        patterns =
        [
            .. rows.Select(row => TranslationPattern.Of(row.Key, row.Value))
                .OfType<TranslationPattern>()
                .OrderByDescending(pattern => pattern.FixedLength),
        ];
    }

    static string WithLineBreaks(string cell) => cell.Replace("\\n", "\n").Replace('|', '\n');

    public static bool HasChinese(string text)
    {
        foreach (char letter in text)
            if (letter is >= '\u3400' and <= '\u9FFF')
                return true;
        return false;
    }

    /// <summary>
    /// The first placeholder, such as {1} or #username#, that is in the translation but not in the source; null if
    /// there is none.
    /// </summary>
    public static string? PlaceWithoutValue(string source, string shown) =>
        TranslationPattern
            .PlacesIn(shown)
            .Except(TranslationPattern.PlacesIn(source))
            .Select(place => place == TranslationPattern.UserMacro ? place : $"{{{place}}}")
            .FirstOrDefault();

    /// <summary>
    /// The text to show. A row with placeholders such as {0} or #username# also matches its source with values filled
    /// in; these values are translated, too. Otherwise the text is translated piece by piece, and pieces without a row
    /// stay as they are.
    /// </summary>
    public string Translate(string text) => rows.Count == 0 ? text : Translate(text, DeepestSearch);

    /// <summary>
    /// Whether the text is one of the fixed pieces of a row with placeholders. Scripts put texts together from such
    /// pieces.
    /// </summary>
    public bool IsPartOfARow(string text) => Array.Exists(patterns, pattern => pattern.HasPart(text));

    string Translate(string text, int depth)
    {
        if (rows.TryGetValue(text, out string? shown))
            return shown;
        if (depth == 0 || !HasChinese(text))
            return text;

        // A player's name may stay Chinese. So if no attempt translates everything, the first one that changes anything
        // is kept.
        string best = text;
        foreach (string attempt in Attempts(text, piece => Translate(piece, depth - 1)))
        {
            if (!HasChinese(attempt))
                return attempt;
            if (best == text)
                best = attempt;
        }
        return best;
    }

    IEnumerable<string> Attempts(string text, Func<string, string> translate)
    {
        foreach (var pattern in patterns)
            if (pattern.Apply(text, translate) is { } filled)
                yield return filled;

        var cut = Array.Find(cuts, cut => cut.Match(text) is { Success: true } first && first.Length < text.Length);
        if (cut != null)
            yield return cut.Replace(text, piece => translate(piece.Value));
    }

    [GeneratedRegex(@"(?<=^|>|\n)[^<>\n]+")]
    private static partial Regex BetweenTagsAndLines();

    [GeneratedRegex(@"[^\s·]+( [^\s·]+)*")]
    private static partial Regex BetweenGaps();

    [GeneratedRegex(@"\S+")]
    private static partial Regex Words();

    [GeneratedRegex(@"[\u3400-\u9FFF]+")]
    private static partial Regex ChineseRuns();
}
