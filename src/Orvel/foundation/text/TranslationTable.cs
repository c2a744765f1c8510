using System.Text.RegularExpressions;
using Vorn.Lua;

namespace Orvel;

/// <summary>The rows of one language, and the search for a text in them.</summary>
[NotForScripts]
public sealed partial class TranslationTable
{
    /// <summary>How deep filled-in values and pieces are searched in turn.</summary>
    const int DeepestSearch = 4;

    /// <summary>What a text that has no row is cut into, the largest pieces first.</summary>
    static readonly Regex[] cuts = [BetweenTagsAndLines(), BetweenGaps(), Words(), ChineseRuns()];

    readonly Dictionary<string, string> rows;

    /// <summary>The rows with placeholders, those with the most text of their own first.</summary>
    readonly TranslationPattern[] patterns;

    public TranslationTable(Dictionary<string, string> bySource)
    {
        rows = new(bySource);
        // A cell holds no line break: it is written as \n or |, which its reader may have replaced by now.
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

    /// <summary>The first placeholder like {1} that a translation has and its source has not; null for none.</summary>
    public static string? PlaceWithoutValue(string source, string shown) =>
        TranslationPattern
            .PlacesIn(shown)
            .Except(TranslationPattern.PlacesIn(source))
            .Select(number => $"{{{number}}}")
            .FirstOrDefault();

    /// <summary>
    /// The text to show. A row with {0}, {1} … also matches its source filled in, and the values are translated in
    /// turn. A text that was put together is translated piece by piece; what has no row stays as it is.
    /// </summary>
    public string Translate(string text) => rows.Count == 0 ? text : Translate(text, DeepestSearch);

    /// <summary>
    /// Whether the text stands between the placeholders of a row, as the pieces that a script joins do.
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
