using System.Globalization;
using System.Text;

namespace Vorn;

/// <summary>Where the glyphs of a text stand: tags taken out, lines broken. It does not depend on a window.</summary>
sealed class TextLayout
{
    internal struct Glyph
    {
        public FontFace? Face;
        public int Index;

        /// <summary>The index of its character in the text.</summary>
        public int At;
        public int Color;
        public float X;
        public float Advance;
        public bool IsWide;
        public bool IsSpace;
    }

    internal struct Line
    {
        public int First;
        public int Count;
        public float Width;
    }

    const string OpenTag = "<color=#";
    const string CloseTag = "</color>";

    static readonly Stack<int> open = new();

    internal readonly List<Glyph> Glyphs = [];
    internal readonly List<Line> Lines = [];

    /// <summary>The colours of the tags. Index 0 stands for the label's own colour.</summary>
    internal readonly List<Color> Colors = [];
    internal Vector2 Size { get; private set; }

    /// <summary>
    /// Lays the text out; lines are broken at the width. If <paramref name="tags"/> is false, colour tags are text like
    /// any other.
    /// </summary>
    internal void Make(string text, Font font, float size, float width, float lineHeight, bool tags)
    {
        Glyphs.Clear();
        Lines.Clear();
        Colors.Clear();
        Colors.Add(default);
        open.Clear();
        Size = default;
        if (text.Length == 0)
            return;

        int first = 0;
        int mayBreak = -1;
        int color = 0;
        float x = 0;
        var before = default(Rune);
        for (int i = 0; i < text.Length; )
        {
            if (tags && text[i] == '<' && ReadTag(text, ref i, ref color))
                continue;

            int at = i;
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int length);
            i += length;
            if (rune.Value == '\n')
            {
                Close(first, Glyphs.Count);
                first = Glyphs.Count;
                mayBreak = -1;
                x = 0;
                before = default;
                continue;
            }
            if (RuneTraits.IsUnseen(rune))
                continue;

            bool isSpace = rune.Value is ' ' or '\t' or 0x3000;
            if (rune.Value == '\t')
                rune = new(' ');
            var letter = font.Find(rune);
            if (Glyphs.Count > first)
            {
                var last = Glyphs[^1];
                if (letter.Face is not null && last.Face == letter.Face && !last.IsWide)
                    x += letter.Face.Kern(last.Index, letter.Glyph) * size;
                if (RuneTraits.MayBreak(before, rune))
                    mayBreak = Glyphs.Count;
            }
            float advance = letter.Advance * size;
            // A space does not cause a line break: it may reach beyond the width.
            while (!isSpace && x + advance > width + 0.01f && Glyphs.Count > first)
            {
                int cut = mayBreak > first ? mayBreak : Glyphs.Count;
                Close(first, cut);
                x = MoveBack(cut, x);
                first = cut;
                mayBreak = -1;
            }
            Glyphs.Add(
                new()
                {
                    Face = letter.Face,
                    Index = letter.Glyph,
                    At = at,
                    Color = color,
                    X = x,
                    Advance = advance,
                    IsWide = RuneTraits.IsWide(rune),
                    IsSpace = isSpace,
                }
            );
            x += advance;
            before = rune;
        }
        Close(first, Glyphs.Count);

        float widest = 0;
        for (int i = 0; i < Lines.Count; i++)
            widest = Math.Max(widest, Lines[i].Width);
        Size = new(widest, Lines.Count * lineHeight);
    }

    /// <summary>
    /// Moves the glyphs after the cut to the start of the next line, and returns the x at which that line goes on.
    /// </summary>
    float MoveBack(int cut, float x)
    {
        if (cut == Glyphs.Count)
            return 0;

        float start = Glyphs[cut].X;
        for (int i = cut; i < Glyphs.Count; i++)
            Glyphs[i] = Glyphs[i] with { X = Glyphs[i].X - start };
        return x - start;
    }

    void Close(int first, int end)
    {
        int last = end - 1;
        while (last >= first && Glyphs[last].IsSpace)
            last--;
        Lines.Add(
            new()
            {
                First = first,
                Count = end - first,
                Width = last < first ? 0 : Glyphs[last].X + Glyphs[last].Advance,
            }
        );
    }

    /// <summary>
    /// Reads the colour tag at an index, and moves the index past it. Returns false if there is no valid tag; the
    /// characters are then plain text.
    /// </summary>
    bool ReadTag(string text, ref int i, ref int color)
    {
        var rest = text.AsSpan(i);
        if (rest.StartsWith(CloseTag))
        {
            open.TryPop(out color);
            i += CloseTag.Length;
            return true;
        }
        if (!rest.StartsWith(OpenTag))
            return false;

        var digits = rest[OpenTag.Length..];
        int end = digits.IndexOf('>');
        if (
            end is not (6 or 8)
            || !uint.TryParse(
                digits[..end],
                NumberStyles.AllowHexSpecifier,
                CultureInfo.InvariantCulture,
                out uint value
            )
        )
            return false;

        if (end == 6)
            value = value << 8 | 255;
        open.Push(color);
        color = Colors.Count;
        Colors.Add(
            new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f)
        );
        i += OpenTag.Length + end + 1;
        return true;
    }
}
