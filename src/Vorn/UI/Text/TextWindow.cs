namespace Vorn;

/// <summary>Chooses the part of a typed text that its label has room for, so that the caret is in it.</summary>
sealed class TextWindow
{
    readonly TextLayout layout = new();

    /// <summary>The first line that is shown, or the first glyph if the label does not break lines.</summary>
    int first;

    /// <param name="text">All of it, with the caret as one of its characters.</param>
    /// <param name="caret">The caret's index in the text; 0 without a caret, which shows the beginning.</param>
    /// <param name="label">Gives font and room.</param>
    internal Range PartFor(string text, int caret, Label label)
    {
        var room = label.Rect.Rect;
        if (label.FitRect || room.Width <= 0)
            return Range.All;

        float width = label.Wrap ? room.Width : float.PositiveInfinity;
        layout.Make(text, label.Font ?? Font.System, label.Size, width, label.Size * label.LineSpacing, false);
        int glyph = layout.Glyphs.FindIndex(glyph => glyph.At >= caret);
        if (glyph < 0)
            return Range.All;

        return label.Wrap ? Lines(glyph, label, room.Height) : Glyphs(glyph, room.Width);
    }

    Range Lines(int caret, Label label, float height)
    {
        // The room between lines is not needed below the last.
        float line = label.Size * label.LineSpacing;
        int fitting = Math.Max(1, (int)((height + line - label.Size + 1) / line));
        var lines = layout.Lines;
        int current = lines.FindLastIndex(line => line.First <= caret);
        first = Math.Clamp(first, Math.Max(0, current - fitting + 1), current);
        first = Math.Min(first, Math.Max(0, lines.Count - fitting));
        var last = lines[Math.Min(first + fitting, lines.Count) - 1];
        return Part(lines[first].First, last.First + last.Count);
    }

    Range Glyphs(int caret, float width)
    {
        var glyphs = layout.Glyphs;
        float WidthOf(int from, int last) => glyphs[last].X + glyphs[last].Advance - glyphs[from].X;

        // The character before the caret can be seen too, else Backspace would remove it unseen.
        first = Math.Clamp(first, 0, Math.Max(0, caret - 1));
        while (first < caret && WidthOf(first, caret) > width)
            first++;
        while (first > 0 && WidthOf(first - 1, glyphs.Count - 1) <= width)
            first--;
        int end = first + 1;
        while (end < glyphs.Count && WidthOf(first, end) <= width)
            end++;
        return Part(first, end);
    }

    Range Part(int from, int end) =>
        layout.Glyphs[from].At..(end < layout.Glyphs.Count ? layout.Glyphs[end].At : Index.End);
}
