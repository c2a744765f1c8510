using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Gathers what a reader would stumble over: texts too large for their box, and Chinese in a translated game.
/// </summary>
sealed class LabelWatch
{
    /// <summary>
    /// The part of a box's width that a text may take: all of it, unless TEXT_ROOM in the environment gives another
    /// percentage. What is left over is a reserve for systems with another font, whose letters may be wider.
    /// </summary>
    public static readonly float Room = int.TryParse(Environment.GetEnvironmentVariable("TEXT_ROOM"), out int percent)
        ? percent / 100f
        : 1;

    readonly List<Label> labels = [];
    readonly SortedSet<string> faults = new(StringComparer.Ordinal);

    /// <summary>One line for each fault, with the place of its label.</summary>
    public IReadOnlyCollection<string> Faults => faults;

    public void Look()
    {
        Scenes.All(labels);
        foreach (var label in labels)
        {
            // Players' own texts are verbatim.
            if (!label.IsLive || label.Verbatim)
                continue;

            if (LanguageDefs.sLanguageName != null && TranslationTable.HasChinese(label.ShownText))
                faults.Add($"not translated: \"{label.Text}\" in {PlaceOf(label)}");
            else if (label.OverflowsAt(Room))
                faults.Add($"too large: \"{label.ShownText}\" in {PlaceOf(label)}");
        }
    }

    static string PlaceOf(Label label) =>
        string.Join('/', GameUtils.GetComponentPathFromRoot(label).Split('/').TakeLast(4));
}
