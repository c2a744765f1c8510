using System.Buffers;
using System.Runtime.InteropServices;

namespace Vorn;

/// <summary>Pictures of glyphs in the sizes in which they are shown, on pages that all texts share.</summary>
sealed class GlyphCache
{
    internal readonly record struct Picture(Texture Page, Rect Uv, int Left, int Bottom, int Width, int Height);

    /// <summary>A glyph that got its place and is drawn at the end of the update, together with the others.</summary>
    readonly record struct Job(
        FontFace Face,
        int Glyph,
        float Pixels,
        float Shift,
        int Margin,
        float Outline,
        Page Page,
        int X,
        int Y,
        int Width,
        int Height
    );

    sealed class Page
    {
        internal readonly Texture Texture;
        internal readonly List<(int Y, int Height, int Used)> Rows = [];
        internal int Top;

        /// <summary>The first row of pixels that was drawn to in this update.</summary>
        internal int FirstChanged;

        /// <summary>The row after the last one that was drawn to in this update.</summary>
        internal int EndChanged;

        internal Page()
        {
            Texture = new(Size, Size, new byte[Size * Size * 4]) { Name = "glyphs" };
            Clear();
        }

        internal void Clear()
        {
            // White under the empty parts too, else smoothing draws dark edges.
            var pixels = MemoryMarshal.Cast<byte, uint>(Texture.Pixels.AsSpan());
            pixels.Fill(BitConverter.IsLittleEndian ? 0x00FFFFFFu : 0xFFFFFF00u);
            Rows.Clear();
            Top = 0;
            FirstChanged = 0;
            EndChanged = Size;
        }
    }

    const int Size = 1024;
    const int MostPages = 16;
    const int Gap = 1;
    internal const float LargestPixels = 400;

    readonly Dictionary<ulong, Picture> known = [];
    readonly List<Page> pages = [];
    readonly List<Job> jobs = [];

    Page? spare;
    bool isFull;

    /// <summary>All pages were cleared in this update, so every text mesh must be rebuilt.</summary>
    internal bool WasEmptied { get; private set; }
    internal Texture? FirstPage => pages.Count > 0 ? pages[0].Texture : null;

    internal void BeginUpdate()
    {
        WasEmptied = isFull;
        isFull = false;
        if (!WasEmptied)
            return;

        for (int i = MostPages; i < pages.Count; i++)
            Engine.Destroy(pages[i].Texture);
        if (pages.Count > MostPages)
            pages.RemoveRange(MostPages, pages.Count - MostPages);
        foreach (var page in pages)
            page.Clear();
        known.Clear();
    }

    /// <param name="quarter">How many quarters of a pixel the glyph stands to the right of a whole one.</param>
    /// <param name="outline">How many quarters of a pixel it is thicker on each side.</param>
    internal Picture Get(FontFace face, int glyph, float pixels, int quarter, int outline)
    {
        int size = (int)MathF.Round(pixels * 8);
        ulong key =
            (ulong)face.Number << 48
            | (ulong)(ushort)glyph << 32
            | (ulong)(ushort)size << 16
            | (uint)(outline << 2 | quarter) & 0xFFFF;
        if (known.TryGetValue(key, out var picture))
            return picture;

        return known[key] = Make(face, glyph, size / 8f, quarter / 4f, outline / 4f);
    }

    Picture Make(FontFace face, int glyph, float pixels, float shift, float outline)
    {
        var box = face.BoxOf(glyph, pixels, shift);
        if (box.Right <= box.Left || box.Bottom <= box.Top)
            return default;

        int margin = (int)MathF.Ceiling(outline);
        int width = Math.Min(box.Right - box.Left + margin * 2, Size);
        int height = Math.Min(box.Bottom - box.Top + margin * 2, Size);
        var (page, x, y) = Place(width, height);
        jobs.Add(new(face, glyph, pixels, shift, margin, outline, page, x, y, width, height));
        var uv = new Rect((float)x / Size, (float)y / Size, (float)width / Size, (float)height / Size);
        return new(page.Texture, uv, box.Left - margin, -box.Bottom - margin, width, height);
    }

    /// <summary>Finds room for a glyph. A page has rows, each for glyphs of about one height.</summary>
    (Page, int X, int Y) Place(int width, int height)
    {
        int wide = width + Gap;
        int high = height + Gap;
        for (int p = pages.Count - 1; p >= 0; p--)
        {
            var page = pages[p];
            for (int i = 0; i < page.Rows.Count; i++)
            {
                var row = page.Rows[i];
                if (high > row.Height || high < row.Height * 0.75f || row.Used + wide > Size)
                    continue;

                page.Rows[i] = row with { Used = row.Used + wide };
                return (page, row.Used, row.Y);
            }
            int room = Math.Min((high + 3) / 4 * 4, Math.Max(high, Size - page.Top));
            if (page.Top + room > Size + Gap)
                continue;

            page.Rows.Add((page.Top, room, wide));
            page.Top += room;
            return (page, 0, page.Top - room);
        }
        // There may be more than MostPages until the next update clears them: the glyphs of this update are still to be
        // drawn.
        isFull = pages.Count >= MostPages;
        pages.Add(spare ?? new());
        spare = null;
        return Place(width, height);
    }

    /// <summary>Makes an empty page in advance, so that the next frame that needs one does not have to wait.</summary>
    internal void KeepSpare() => spare ??= new();

    internal void EndUpdate()
    {
        if (jobs.Count == 0)
            return;

        // A screen full of new Chinese characters is worth using all cores, a changed word is not.
        if (jobs.Count > 32)
            Parallel.For(0, jobs.Count, i => Draw(jobs[i]));
        else
            for (int i = 0; i < jobs.Count; i++)
                Draw(jobs[i]);
        foreach (var job in jobs)
        {
            job.Page.FirstChanged = Math.Min(job.Page.FirstChanged, job.Y);
            job.Page.EndChanged = Math.Max(job.Page.EndChanged, job.Y + job.Height);
        }
        jobs.Clear();
        foreach (var page in pages)
        {
            if (page.EndChanged <= page.FirstChanged)
                continue;

            page.Texture.Upload(page.FirstChanged, page.EndChanged - page.FirstChanged);
            page.FirstChanged = Size;
            page.EndChanged = 0;
        }
    }

    static void Draw(Job job)
    {
        int width = job.Width - job.Margin * 2;
        int height = job.Height - job.Margin * 2;
        byte[] coverage = ArrayPool<byte>.Shared.Rent(width * height);
        var glyph = coverage.AsSpan(0, width * height);
        glyph.Clear();
        job.Face.Draw(job.Glyph, job.Pixels, job.Shift, glyph, width, height);
        if (job.Margin > 0)
            DrawThicker(job, glyph, width, height);
        else
            for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                job.Page.Texture.Pixels![PlaceOf(job, x, y)] = glyph[y * width + x];
        ArrayPool<byte>.Shared.Return(coverage);
    }

    /// <summary>The index in the page's bytes where the coverage of a glyph's pixel is stored.</summary>
    static int PlaceOf(in Job job, int x, int y) => ((job.Y + job.Height - 1 - y) * Size + job.X + x) * 4 + 3;

    /// <summary>
    /// Draws the glyph with its edge moved outward by the outline's width. Each pixel gets the highest value of
    /// coverage + width − distance that a covered pixel near it gives.
    /// </summary>
    static void DrawThicker(in Job job, ReadOnlySpan<byte> glyph, int width, int height)
    {
        int side = job.Margin * 2 + 1;
        int[] brush = new int[side * side];
        for (int i = 0; i < brush.Length; i++)
        {
            int x = i % side - job.Margin;
            int y = i / side - job.Margin;
            brush[i] = (int)((job.Outline - MathF.Sqrt(x * x + y * y)) * byte.MaxValue);
        }

        byte[] pixels = job.Page.Texture.Pixels!;
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            int covered = glyph[y * width + x];
            if (covered == 0)
                continue;

            // A pixel inside the glyph does not spread outward: those nearer to the edge reach further.
            if (IsInside(glyph, width, height, x, y))
            {
                pixels[PlaceOf(job, x + job.Margin, y + job.Margin)] = byte.MaxValue;
                continue;
            }
            for (int j = 0; j < side; j++)
            {
                int at = PlaceOf(job, x, y + j);
                for (int i = 0; i < side; i++, at += 4)
                {
                    int thicker = Math.Min(covered + brush[j * side + i], byte.MaxValue);
                    if (thicker > pixels[at])
                        pixels[at] = (byte)thicker;
                }
            }
        }
    }

    /// <summary>Whether the pixel and the four beside it are fully covered.</summary>
    static bool IsInside(ReadOnlySpan<byte> glyph, int width, int height, int x, int y)
    {
        int at = y * width + x;
        return x > 0
            && y > 0
            && x < width - 1
            && y < height - 1
            && (glyph[at] & glyph[at - 1] & glyph[at + 1] & glyph[at - width] & glyph[at + width]) == byte.MaxValue;
    }
}
