using System.Text;

namespace Vorn;

/// <summary>A font from a file. Characters that it lacks are drawn with one of the system's fonts.</summary>
public sealed class Font : Asset
{
    /// <summary>
    /// The glyph of a character, and its advance as a fraction of the font size. The face is null if no font has it.
    /// </summary>
    internal readonly record struct Letter(FontFace? Face, int Glyph, float Advance);

    /// <summary>A font that has this character is taken to have all of Simplified Chinese.</summary>
    internal const char SimplifiedLetter = '这';

    static Font? system;
    readonly FontFace? own;
    readonly Dictionary<int, Letter> letters = [];
    FontFace? first;

    public Font(string name, byte[] file)
    {
        Name = name;
        own = FontFace.Open(file, 0, name);
    }

    Font() => Name = "system";

    /// <summary>For labels that name no font.</summary>
    internal static Font System => system ??= new();

    /// <summary>Looks for the system's fonts now, so that the first label need not wait for that.</summary>
    public static void FindSystemFonts() => _ = System.Main;

    /// <summary>Whether a font of the system can draw Simplified Chinese.</summary>
    public static bool HasChinese => System.Find(new Rune(SimplifiedLetter)).Face is not null;

    internal static void ForgetSystem() => system = null;

    /// <summary>
    /// How far letters reach above the baseline, as a fraction of the font size. <see cref="Descent"/> is how far they
    /// reach below it.
    /// </summary>
    internal float Ascent => Main?.Ascent ?? 0.88f;
    internal float Descent => Main?.Descent ?? 0.12f;

    FontFace? Main => first ??= own ?? Find(new Rune('A')).Face;

    internal Letter Find(Rune rune)
    {
        if (letters.TryGetValue(rune.Value, out var known))
            return known;

        return letters[rune.Value] = Look(rune);
    }

    Letter Look(Rune rune)
    {
        if (own is not null && own.GlyphOf(rune) is > 0 and var glyph)
            return new(own, glyph, own.AdvanceOf(glyph));

        if (FontFinder.Find(rune) is { } face)
        {
            int found = face.GlyphOf(rune);
            return new(face, found, face.AdvanceOf(found));
        }
        return new(null, 0, RuneTraits.IsWide(rune) ? 1f : 0.5f);
    }
}
