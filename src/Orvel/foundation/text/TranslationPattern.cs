using System.Text.RegularExpressions;

namespace Orvel;

/// <summary>
/// A row of a <see cref="TranslationTable"/> whose source has placeholders like {0} or {1:D2}, or
/// <see cref="UserMacro"/>.
/// </summary>
sealed partial class TranslationPattern
{
    /// <summary>Stands for the player's name in the texts of stories.</summary>
    public const string UserMacro = "#username#";

    /// <summary>The pieces of the source around its placeholders: one more than there are placeholders.</summary>
    readonly string[] parts;

    /// <summary>
    /// The numbers of the placeholders, in the order of the source. The player's name has <see cref="UserMacro"/>
    /// instead of a number.
    /// </summary>
    readonly string[] places;
    readonly string shown;

    TranslationPattern(string[] pieces, string shown)
    {
        parts = [.. pieces.Where((_, i) => i % 2 == 0)];
        places = [.. pieces.Where((_, i) => i % 2 == 1)];
        this.shown = shown;
    }

    /// <summary>
    /// The numbers of the placeholders in a text, and <see cref="UserMacro"/> where it stands for the player's name.
    /// </summary>
    public static IEnumerable<string> PlacesIn(string text) =>
        Place().Matches(text).Select(place => place.Groups[1].Value);

    public int FixedLength => parts.Sum(part => part.Length);

    /// <summary>Null if the source has no placeholders, or consists of nothing else.</summary>
    public static TranslationPattern? Of(string source, string shown)
    {
        var pattern = new TranslationPattern(Place().Split(source), shown);
        return pattern.places.Length > 0 && pattern.FixedLength > 0 ? pattern : null;
    }

    public bool HasPart(string text) => parts.Contains(text);

    /// <summary>
    /// The row's translation, filled in with the values from the text. Null if the text does not match the source.
    /// </summary>
    public string? Apply(string text, Func<string, string> translate)
    {
        if (ValuesIn(text) is not { } values)
            return null;

        return Place()
            .Replace(
                shown,
                place => Array.IndexOf(places, place.Groups[1].Value) is >= 0 and var i ? translate(values[i]) : ""
            );
    }

    /// <summary>
    /// The values in the text, or null if it does not match. Each value is as short as possible, but not empty; the
    /// last takes the rest.
    /// </summary>
    string[]? ValuesIn(string text)
    {
        int at = parts[0].Length;
        int end = text.Length - parts[^1].Length;
        if (!text.StartsWith(parts[0], StringComparison.Ordinal) || !text.EndsWith(parts[^1], StringComparison.Ordinal))
            return null;

        string[] values = new string[places.Length];
        for (int i = 0; i < values.Length; i++)
        {
            if (at >= end)
                return null;

            bool isLast = i == values.Length - 1;
            int next = isLast ? end : text.IndexOf(parts[i + 1], at + 1, end - at - 1, StringComparison.Ordinal);
            if (next < 0)
                return null;

            values[i] = text[at..next];
            at = next + parts[i + 1].Length;
        }
        return values;
    }

    [GeneratedRegex(@"\{(?<place>\d+)(?:[:,][^{}]*)?\}|(?<place>" + UserMacro + ")")]
    private static partial Regex Place();
}
