/*
 * Builds the digits and the letters K, M and B from thick lines and arcs, and paints them with a
 * dark outline and a vertical fade. Figure gives the shape in a cell of its own, and Draw moves it
 * into place and paints it. Sheet puts all 13 figures on one grid as a PNG, while Combo gives each
 * digit its own picture and leaves the packing to AtlasWriter.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>Fat slanted digits for damage and combos, drawn as strokes so that they need no font.</summary>
static class Digits
{
    const int Cell = 64;
    const float Half = 5.4f;

    /// <summary>0 to 9, then K, M and B, in a cell of 64.</summary>
    static Shape Figure(int n)
    {
        // These are the middles of the strokes, which reach h to either side: the 0 runs from 6.6
        // to 57.4 in height. That leaves room in the cell for the 4.2 that Draw adds as an
        // outline.
        const float l = 19,
            r = 44,
            t = 12,
            b = 52,
            m = 31,
            h = Half;
        Shape S(float x1, float y1, float x2, float y2) => Line(x1, y1, x2, y2, h);
        Shape figure = n switch
        {
            0 => Box(l - h, t - h, r - l + 2 * h, b - t + 2 * h, 15)
                .Without(Box(l + h, t + h, r - l - 2 * h, b - t - 2 * h, 5)),
            1 => S(34, t, 34, b).Or(S(24, 20, 34, t)),
            2 => Arc(31.5f, 23.5f, 11.5f, -75, 125, h).Or(S(39, 31, l + 1, b), S(l + 1, b, r, b)),
            3 => Arc(31, 22, 10, -75, 180, h).Or(Arc(31, 41.5f, 10.8f, 0, 255, h)),
            4 => S(37, t, l - 1, 40).Or(S(l - 1, 40, r + 1, 40), S(37, 26, 37, b)),
            5 => S(r - 1, t, l + 2, t).Or(S(l + 2, t, l + 1, 29), Arc(31, 39.5f, 12.5f, -50, 235, h)),
            6 => Arc(31.5f, 39.5f, 12.2f, 0, 360, h).Or(S(36, t, 22, 32)),
            7 => S(l, t, r, t).Or(S(r, t, 28, b)),
            8 => Arc(31.5f, 22, 9.6f, 0, 360, h).Or(Arc(31.5f, 41.4f, 11, 0, 360, h)),
            9 => Arc(31.5f, 24.5f, 12.2f, 0, 360, h).Or(S(41, 32, 27, b)),
            10 => S(l, t, l, b).Or(S(r, t, l, 34), S(28, 29, r, b)),
            11 => S(l - 3, b, l - 3, t).Or(S(l - 3, t, m, 36), S(m, 36, r + 3, t), S(r + 3, t, r + 3, b)),
            _ => S(l, t, l, b)
                .Or(
                    Arc(30, 22, 9.5f, -10, 190, h),
                    Arc(31, 41.5f, 10.5f, -10, 190, h),
                    S(l, t, 30, t),
                    S(l, m, 30, m),
                    S(l, b, 30, b)
                ),
        };
        // Slants the figure by shifting where it is looked up. At y = 12 it reads 3.2 to the left,
        // so the top appears 3.2 further right; at y = 52 the foot appears 3.2 further left, and y
        // = 32 stays put.
        return p => figure(new(p.X + (p.Y - 32) * 0.16f, p.Y));
    }

    static void Draw(Painter picture, int n, float x, float y, Color top, Color bottom, Color line)
    {
        // Moved only after Figure has slanted it, because the slant counts y within the cell. The
        // grown shape is filled first, so that just its rim shows round the figure, and the fade
        // moves with y to look alike in each row.
        var shape = Figure(n).Move(x, y);
        picture.Fill(shape.Grow(4.2f), line).Fill(shape, Painter.Down(top, bottom, y + 8, y + 56));
    }

    /// <summary>A sheet of 4 × 4 cells.</summary>
    public static byte[] Sheet(Color top, Color bottom, Color line)
    {
        var picture = new Painter(Cell * 4, Cell * 4, 2);
        // Fills the cells row by row and leaves the last three empty. K, number 10, lands in
        // column 2 of row 2, at (128, 128).
        for (int n = 0; n < 13; n++)
            Draw(picture, n, n % 4 * Cell, n / 4 * Cell, top, bottom, line);
        return picture.ToTexture().ToPng();
    }

    public static readonly (string Name, Color Top, Color Bottom, Color Line)[] Sheets =
    [
        ("num_hit", Bone, Flame, Ink),
        ("num_crit", Flame, Vermilion, Ink),
        ("num_self", Theme.Lighter(Vermilion, 0.3f), Vermilion, Ink),
        ("num_heal", Celadon, Moss, Ink),
    ];

    /// <summary>A bundle with each digit as a sprite, for the combo.</summary>
    public static byte[] Combo()
    {
        // The 2 must match the fineness of the painters below, since the atlas states it as its
        // pixels per unit.
        var atlas = new AtlasWriter("Digits", 2);
        for (int n = 0; n < 10; n++)
        {
            var picture = new Painter(Cell, Cell, 2);
            Draw(picture, n, 0, 0, Bone, Flame, Ink);
            atlas.Add("n" + n, picture);
        }
        return atlas.ToBytes();
    }
}
