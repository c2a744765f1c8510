using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>The game's name in two signs, 窑 and 火, as a brush would write them. It needs no font.</summary>
static class Title
{
    const int Width = 520;
    const int Height = 236;

    /// <summary>How far the second sign stands to the right of the first.</summary>
    const float Step = 270;

    public static Painter Make()
    {
        Shape signs = Kiln().Or(Fire().Move(Step, 0)).Move(25, 18);
        return new Painter(Width, Height, 2)
            .Fill(signs.Grow(8), Ink)
            .Fill(signs, Painter.Down(Bone, Color.Lerp(Bone, Flame, 0.45f), 60, 220));
    }

    /// <summary>A roof over an opening, and a jar under it.</summary>
    static Shape Kiln() =>
        Stroke(8, 8, (94, 2), (106, 24))
            .Or(
                Stroke(9, 6, (22, 36), (14, 68)),
                Stroke(7, 8, (22, 38), (178, 34)),
                Stroke(9, 3, (178, 35), (162, 64)),
                Stroke(8, 3, (74, 48), (64, 68), (34, 86)),
                Stroke(4, 9, (122, 48), (136, 66), (166, 80)),
                Stroke(8, 3, (74, 84), (64, 102), (44, 116)),
                Stroke(6, 8, (68, 104), (150, 100)),
                Stroke(7, 9, (10, 136), (190, 132)),
                Stroke(8, 8, (101, 104), (101, 184)),
                Stroke(8, 8, (42, 152), (44, 186)),
                Stroke(7, 7, (44, 186), (158, 184)),
                Stroke(8, 9, (158, 148), (158, 194))
            );

    /// <summary>A flame between two sparks.</summary>
    static Shape Fire() =>
        Stroke(5, 10, (40, 58), (34, 80), (22, 104))
            .Or(
                Stroke(10, 3, (164, 50), (152, 74), (130, 98)),
                Stroke(10, 3, (100, 4), (99, 76), (84, 126), (54, 164), (8, 194)),
                Stroke(5, 11, (102, 92), (118, 130), (146, 162), (184, 186))
            );

    /// <summary>
    /// A brush stroke through these points. Its half width changes evenly from the first value to the second.
    /// </summary>
    static Shape Stroke(float from, float to, params (float X, float Y)[] points)
    {
        var lines = new Shape[points.Length - 1];
        for (int i = 0; i < lines.Length; i++)
        {
            var (a, b) = (points[i], points[i + 1]);
            float begins = float.Lerp(from, to, (float)i / lines.Length);
            float ends = float.Lerp(from, to, (float)(i + 1) / lines.Length);
            lines[i] = Line(a.X, a.Y, b.X, b.Y, begins, ends);
        }
        return lines[0].Or(lines[1..]);
    }
}
