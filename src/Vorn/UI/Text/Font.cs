using System.Text;

namespace Vorn;

/// <summary>A chain of font files: the own one, then the first of the system that has the missing glyph.</summary>
public sealed class Font : Asset
{
    /// <summary>How a character looks and how far it leads; no face where no font knows it.</summary>
    internal readonly record struct Letter(FontFace? Face, int Glyph, float Advance);

    /// <summary>In mainland China's writing only: fonts made for others lack it.</summary>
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

    /// <summary>Does ahead of the first label what that would have to wait for.</summary>
    public static void FindSystemFonts() => _ = System.Main;

    /// <summary>Whether a font of the system can draw Simplified Chinese.</summary>
    public static bool HasChinese => System.Find(new Rune(SimplifiedLetter)).Face is not null;

    internal static void ForgetSystem() => system = null;

    /// <summary>Parts of the font size above and below the line on which letters stand.</summary>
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
