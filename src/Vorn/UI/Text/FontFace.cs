using System.Text;
using static StbTrueTypeSharp.StbTrueType;

namespace Vorn;

/// <summary>
/// One face of a font file: the sizes and shapes of its glyphs. Lengths are fractions of the font size, unless they are
/// in pixels.
/// </summary>
sealed unsafe class FontFace
{
    static int count;

    readonly stbtt_fontinfo info;
    readonly float perUnit;

    /// <summary>Tells the faces apart in the keys of the <see cref="GlyphCache"/>.</summary>
    internal readonly int Number = ++count;
    internal float Ascent { get; }
    internal float Descent { get; }

    FontFace(stbtt_fontinfo info)
    {
        this.info = info;
        perUnit = stbtt_ScaleForMappingEmToPixels(info, 1);
        int up;
        int down;
        int gap;
        stbtt_GetFontVMetrics(info, &up, &down, &gap);
        Ascent = up * perUnit;
        Descent = -down * perUnit;
    }

    /// <summary>
    /// Opens a face of a font file, which may hold several. If that fails, logs an error and returns null.
    /// </summary>
    internal static FontFace? Open(byte[] file, int index, string name)
    {
        try
        {
            int at;
            fixed (byte* data = file)
                at = file.Length < 16 + index * 4 ? -1 : stbtt_GetFontOffsetForIndex(data, index);
            if (at >= 0)
                FontTables.Check(file, at);
            if (at >= 0 && CreateFont(file, at) is { } info)
                return new(info);

            Report.Error($"font {name}: not a font file");
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            Report.Error($"font {name}: {e.Message}");
        }
        return null;
    }

    /// <summary>0 for a character that the face lacks.</summary>
    internal int GlyphOf(Rune rune) => stbtt_FindGlyphIndex(info, rune.Value);

    internal float AdvanceOf(int glyph)
    {
        int advance;
        int bearing;
        stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
        return advance * perUnit;
    }

    /// <summary>How much wider apart two neighbours stand than their advances say; negative if closer.</summary>
    internal float Kern(int left, int right) => stbtt_GetGlyphKernAdvance(info, left, right) * perUnit;

    /// <summary>The pixels that a glyph covers, counted from its origin on the baseline. Y runs downwards.</summary>
    internal (int Left, int Top, int Right, int Bottom) BoxOf(int glyph, float pixels, float shift)
    {
        int left;
        int top;
        int right;
        int bottom;
        stbtt_GetGlyphBitmapBoxSubpixel(
            info,
            glyph,
            pixels * perUnit,
            pixels * perUnit,
            shift,
            0,
            &left,
            &top,
            &right,
            &bottom
        );
        return (left, top, right, bottom);
    }

    /// <summary>
    /// Writes how much of each pixel the glyph covers, the top row first; 255 is all of it. May run on several threads.
    /// </summary>
    internal void Draw(int glyph, float pixels, float shift, Span<byte> into, int width, int height)
    {
        fixed (byte* start = into)
            stbtt_MakeGlyphBitmapSubpixel(
                info,
                start,
                width,
                height,
                width,
                pixels * perUnit,
                pixels * perUnit,
                shift,
                0,
                glyph
            );
    }
}
