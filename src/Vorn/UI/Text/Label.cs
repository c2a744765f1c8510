using System.Runtime.InteropServices;

namespace Vorn;

/// <summary>
/// Text. Tags such as <c>&lt;color=#FF8000&gt;</c> colour it up to <c>&lt;/color&gt;</c>, and can be nested.
/// </summary>
public class Label : Graphic
{
    /// <summary>The outline's width as a fraction of the font size.</summary>
    const float OutlineWidth = 0.06f;

    /// <summary>From this <see cref="Size"/> on a text is a headline, and has thicker strokes.</summary>
    const int HeadlineSize = 40;

    /// <summary>How far a headline's strokes grow to each side, as a fraction of the font size.</summary>
    const float HeadlineGrowth = 0.015f;

    /// <summary>The smallest size that a text shrinks to, as a fraction of its <see cref="Size"/>.</summary>
    const float SmallestScale = 0.7f;

    static readonly List<(GlyphCache.Picture Picture, Rect At, Color Color)> placed = [];

    readonly TextLayout layout = new();
    string text = "";
    string shownText = "";

    /// <summary>
    /// The text that is laid out. It is longer than <see cref="shownText"/> while <see cref="ShowStart"/> shows only
    /// its start.
    /// </summary>
    string wholeText = "";
    bool verbatim;
    bool hasTags = true;
    int hiddenAt = -1;
    int shownSize;
    string fontName = "";
    Font? font;
    int size = 28;
    Align align = Align.Center;
    bool fitRect;
    bool wrap = true;
    bool isLaidOut;
    float lineSpacing = 1.2f;
    float laidOutWidth;
    Color outlineColor = Color.Clear;
    float sharpness;

    [Data]
    public virtual string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value && wholeText.Length == shownText.Length)
                return;

            text = value;
            ShowText();
        }
    }

    /// <summary>What stands on the screen: <see cref="Text"/>, or its translation.</summary>
    public string ShownText => shownText;

    /// <summary>Whether the text is shown without translation, such as one that a player has written.</summary>
    [Data]
    public bool Verbatim
    {
        get => verbatim;
        set
        {
            if (verbatim == value)
                return;

            verbatim = value;
            ShowText();
        }
    }

    /// <summary>
    /// Whether the text, even where it shrinks, reaches beyond the rectangle. The height of a single line is ignored.
    /// </summary>
    public bool Overflows
    {
        get
        {
            LayOut();
            return IsTooLarge(Rect.Rect.Width);
        }
    }

    /// <summary>Resolved through <see cref="UiResources"/> when the component is created or the name is set.</summary>
    [Data]
    public string FontName
    {
        get => fontName;
        set
        {
            fontName = value ?? "";
            if (IsReady)
                ResolveFont();
            else
                Font = null;
        }
    }

    /// <summary>If null, the system's fonts are used.</summary>
    [Data]
    public Font? Font
    {
        get => font;
        set
        {
            if (font == value)
                return;

            font = value;
            Changed();
        }
    }

    [Data]
    public int Size
    {
        get => size;
        set
        {
            if (size == value)
                return;

            size = value;
            Changed();
        }
    }

    [Data]
    public Align Align
    {
        get => align;
        set
        {
            if (align == value)
                return;

            align = value;
            SetDirty();
        }
    }

    /// <summary>
    /// Makes the rectangle as large as the text. If the anchors set its width or height, that stays; if they do not set
    /// the width, lines are not broken.
    /// </summary>
    [Data]
    public bool FitRect
    {
        get => fitRect;
        set
        {
            if (fitRect == value)
                return;

            fitRect = value;
            Changed();
        }
    }

    /// <summary>The distance from line to line, as a multiple of the font size.</summary>
    [Data]
    public float LineSpacing
    {
        get => lineSpacing;
        set
        {
            if (lineSpacing == value)
                return;

            lineSpacing = value;
            Changed();
        }
    }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    [Data]
    public bool Wrap
    {
        get => wrap;
        set
        {
            if (wrap == value)
                return;

            wrap = value;
            Changed();
        }
    }

    [Data]
    public Color OutlineColor
    {
        get => outlineColor;
        set
        {
            if (outlineColor == value)
                return;

            outlineColor = value;
            SetDirty();
        }
    }

    /// <summary>The room that the laid out text takes.</summary>
    public Vector2 TextSize
    {
        get
        {
            LayOut();
            return layout.Size;
        }
    }

    internal TextLayout Layout
    {
        get
        {
            LayOut();
            return layout;
        }
    }

    public override Texture? MainTexture => Engine.Current?.Canvases.Glyphs.FirstPage;

    /// <summary>
    /// Makes room for new glyphs in advance, so that the next frame that needs it does not have to wait.
    /// </summary>
    public static void KeepRoom() => Engine.Current?.Canvases.Glyphs.KeepSpare();

    internal override float? Sharpness
    {
        get => sharpness;
        set
        {
            sharpness = value ?? 0;
            SetDirty();
        }
    }

    bool HasGivenWidth => Rect.AnchorMin.X != Rect.AnchorMax.X;

    /// <summary>Returns what to show for a text that was set. Not called for <see cref="Verbatim"/> texts.</summary>
    protected virtual string Translate(string text) => text;

    /// <summary>Whether the text would overflow if the rectangle had only this fraction of its width.</summary>
    public bool OverflowsAt(float part)
    {
        float width = Rect.Rect.Width * part;
        LayOutIn(width);
        isLaidOut = false;
        return IsTooLarge(width);
    }

    /// <summary>Shows the first characters of a text, each where it stands once all of them are shown.</summary>
    /// <param name="whole">The text; it is not translated.</param>
    /// <param name="length">How many of its characters are shown.</param>
    public void ShowStart(string whole, int length)
    {
        text = shownText = whole[..length];
        SetDirty();
        if (wholeText == whole)
            return;

        wholeText = whole;
        Changed();
    }

    /// <summary>Shows a text that the player types. Colour tags in it are shown like any other text.</summary>
    /// <param name="typed">The text.</param>
    /// <param name="hidden">The index of a character that is not drawn but keeps its room; -1 for none.</param>
    internal void ShowTyped(string typed, int hidden)
    {
        if (hasTags)
        {
            hasTags = false;
            Changed();
        }
        if (hiddenAt != hidden)
        {
            hiddenAt = hidden;
            SetDirty();
        }
        Verbatim = true;
        Text = typed;
    }

    void ShowText()
    {
        wholeText = shownText = verbatim ? text : Translate(text);
        Changed();
    }

    /// <summary>Whether a text that is too large for the rectangle gets a smaller font.</summary>
    protected virtual bool MayShrink => false;

    bool IsTooLarge(float width)
    {
        if (fitRect || width <= 0)
            return false;

        // The spacing above the first line and below the last may reach beyond the rectangle.
        float height = layout.Size.Y - shownSize * (lineSpacing - 1);
        return layout.Size.X > width + 1 || (layout.Lines.Count > 1 && height > Rect.Rect.Height + 1);
    }

    void Changed()
    {
        isLaidOut = false;
        SetDirty();
        if (fitRect && IsReady)
            Fit();
    }

    internal override void Resized()
    {
        SetDirty();
        if (MayShrink || (wrap && laidOutWidth != Rect.Rect.Width))
            isLaidOut = false;
    }

    void LayOut()
    {
        if (isLaidOut)
            return;

        isLaidOut = true;
        LayOutIn(Rect.Rect.Width);
    }

    void LayOutIn(float width)
    {
        laidOutWidth = width;
        LayOutAt(size);
        while (MayShrink && IsTooLarge(width) && shownSize - 1 >= size * SmallestScale)
            LayOutAt(shownSize - 1);
    }

    void LayOutAt(int fontSize)
    {
        shownSize = fontSize;
        bool breaks = wrap && (!fitRect || HasGivenWidth);
        float width = breaks ? laidOutWidth : float.PositiveInfinity;
        layout.Make(wholeText, font ?? Font.System, fontSize, width, fontSize * lineSpacing, hasTags);
    }

    void Fit()
    {
        LayOut();
        if (!HasGivenWidth)
            Rect.SetSize(0, layout.Size.X);
        if (Rect.AnchorMin.Y == Rect.AnchorMax.Y)
            Rect.SetSize(1, layout.Size.Y);
    }

    internal override void GetReady()
    {
        base.GetReady();
        if (font is null)
            ResolveFont();
        if (fitRect)
            Fit();
    }

    void ResolveFont() => Font = fontName == "" ? null : UiResources.Current?.InstanceGetFont(fontName);

    protected internal override void Fill(UiMesh mesh)
    {
        LayOut();
        if (layout.Lines.Count == 0 || Engine.Current is not { } engine)
            return;

        if (outlineColor.A > 0)
        {
            Place(engine.Canvases.Glyphs, outlineColor * new Color(1, 1, 1, Color.A), true);
            Emit(mesh);
        }
        Place(engine.Canvases.Glyphs, Color, false);
        Emit(mesh);
    }

    /// <summary>Gets the glyphs' pictures from the cache, and places them on whole pixels.</summary>
    void Place(GlyphCache cache, Color color, bool isOutline)
    {
        float perUnit = sharpness > 0 ? sharpness : 1;
        float pixels = shownSize * perUnit;
        // Glyphs are not drawn larger than this. In larger text they are stretched.
        if (pixels > GlyphCache.LargestPixels)
        {
            perUnit = perUnit * GlyphCache.LargestPixels / pixels;
            pixels = GlyphCache.LargestPixels;
        }
        float growth = size < HeadlineSize ? 0 : pixels * HeadlineGrowth;
        if (isOutline)
            growth += MathF.Max(pixels * OutlineWidth, 1) - 0.5f;
        int thicker = (int)MathF.Round(growth * 4);

        placed.Clear();
        var used = font ?? Font.System;
        var rect = Rect.Rect;
        float lineHeight = shownSize * lineSpacing;
        float high = layout.Lines.Count * lineHeight;
        float top = ((int)align / 3) switch
        {
            0 => rect.Top,
            1 => rect.Center.Y + high * 0.5f,
            _ => rect.Y + high,
        };
        float baseline = top - (lineHeight + (used.Ascent - used.Descent) * shownSize) * 0.5f;
        var glyphs = CollectionsMarshal.AsSpan(layout.Glyphs);
        foreach (ref readonly var line in CollectionsMarshal.AsSpan(layout.Lines))
        {
            float left = rect.X + (rect.Width - line.Width) * ((int)align % 3) * 0.5f;
            int y = (int)MathF.Round(baseline * perUnit);
            foreach (ref readonly var glyph in glyphs.Slice(line.First, line.Count))
            {
                if (glyph.Face is null || glyph.IsSpace || glyph.At == hiddenAt || glyph.At >= shownText.Length)
                    continue;

                // Latin letters look evenly spaced only in finer steps than a pixel. Chinese ones do on whole pixels.
                float exact = (left + glyph.X) * perUnit;
                int quarters = (int)MathF.Round(glyph.IsWide ? MathF.Round(exact) * 4 : exact * 4);
                var picture = cache.Get(glyph.Face, glyph.Index, pixels, quarters & 3, thicker);
                if (picture.Width == 0)
                    continue;

                var at = new Rect(
                    ((quarters >> 2) + picture.Left) / perUnit,
                    (y + picture.Bottom) / perUnit,
                    picture.Width / perUnit,
                    picture.Height / perUnit
                );
                placed.Add(
                    (
                        picture,
                        at,
                        isOutline || glyph.Color == 0 ? color : layout.Colors[glyph.Color] * new Color(1, 1, 1, color.A)
                    )
                );
            }
            baseline -= lineHeight;
        }
    }

    /// <summary>Adds the placed glyphs to the mesh, page after page, so that each page is one part of it.</summary>
    static void Emit(UiMesh mesh)
    {
        while (placed.Count > 0)
        {
            var page = placed[0].Picture.Page;
            mesh.Begin(page);
            int left = 0;
            for (int i = 0; i < placed.Count; i++)
            {
                var p = placed[i];
                if (p.Picture.Page == page)
                    mesh.Quad(p.At, p.Picture.Uv, p.Color);
                else
                    placed[left++] = p;
            }
            placed.RemoveRange(left, placed.Count - left);
        }
    }
}
