/*
 * Paints the woodcutter once without a face and keeps that picture; each call then copies it and
 * adds the eyes, brows, nose and, if he is angry, an open mouth. Both steps use Part, so every new
 * part covers what is already there.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

// 老樵, the woodcutter, in two moods.
static partial class Portraits
{
    /// <summary>Without his face, which is painted on a copy.</summary>
    static readonly Lazy<Painter> woodcutter = new(WoodcutterBody);

    static Color Beard => Color.Lerp(Stone, Bone, 0.6f);

    public static Painter Woodcutter(bool angry)
    {
        // Fill changes the painter it is called on, so without a copy one mood's face would stay
        // under the next.
        var p = woodcutter.Value.Copy();
        foreach (float side in (float[])[-1, 1])
        {
            float x = 320 + side * 56;
            if (angry)
                p.Fill(Oval(x, 292, 19, 13), Bone).Fill(Circle(x - side * 4, 292, 8), Ink);
            else
                p.Fill(Oval(x, 292, 9, 12), Ink).Fill(Circle(x - 3, 288, 3), Bone);
            // Heights of the brow's ends, by the nose and by the temple. As y grows downwards, 280
            // and 248 slope towards the nose for a frown.
            float inner = angry ? 280 : 256;
            float outer = angry ? 248 : 266;
            p.Part(Line(x - side * 30, inner, x + side * 44, outer, 14, 7), Beard, 5);
        }
        if (angry)
            p.Part(Oval(320, 392, 34, 22), Color.Lerp(Vermilion, Ink, 0.5f), 4).Fill(Box(296, 374, 48, 13, 4), Bone);
        // Follows the mouth to overlap its upper edge; the nose then hides where the two halves
        // meet.
        p.Part(Line(308, 354, 232, 378, 20, 8).Or(Line(332, 354, 408, 378, 20, 8)), Bone, 7);
        return p.Part(Oval(320, 326, 28, 23), Color.Lerp(Skin, Clay, angry ? 0.65f : 0.4f), 8);
    }

    static Painter WoodcutterBody()
    {
        var cloth = Color.Lerp(Moss, Ink, 0.15f);
        var p = new Painter(Wide, High);

        // His hammer is half a tree on a pole.
        p.Part(Box(450, 150, 176, 132, 26), Color.Lerp(Wood, Clay, 0.3f), 20);
        p.Part(Box(578, 144, 20, 144, 6), Stone, 6);

        // The lowest points, at y 780, lie below the picture's 720, so no outline shows along the
        // bottom.
        p.Part(Poly(60, (200, 440), (440, 440), (556, 530), (570, 780), (70, 780), (84, 530)), cloth, 28);
        p.Part(Line(186, 420, 214, 600, 17).Or(Line(454, 420, 426, 600, 17), Box(190, 570, 260, 220, 14)), Wood, 12);
        p.Part(Line(560, 760, 536, 298, 14), Color.Lerp(Wood, Straw, 0.4f), 7);
        p.Part(Oval(566, 590, 46, 52), Skin, 14);
        for (int finger = 0; finger < 4; finger++)
            p.Part(Line(526, 556 + finger * 23, 566, 552 + finger * 23, 11), Skin, 4);

        p.Part(Circle(186, 300, 26).Or(Circle(454, 300, 26)), Skin, 8);
        p.Part(Oval(320, 290, 132, 130), Skin, 20);
        Shape beard = Poly(26, (212, 330), (428, 330), (420, 460), (350, 610), (290, 610), (220, 460));
        p.Part(beard.Without(Oval(320, 280, 112, 68)), Beard, 22);
        p.Fill(
            Line(270, 430, 292, 530, 2.5f).Or(Line(320, 440, 320, 536, 2.5f), Line(370, 430, 348, 530, 2.5f)),
            Stone
        );
        p.Part(Box(250, 548, 140, 26, 10), Ember, 6);

        // The straw hat, with a leaf in its band.
        p.Part(Oval(320, 190, 250, 46).Or(Oval(320, 160, 128, 96).And(Box(0, 0, Wide, 190))), Straw, 14);
        // The arc's centre is far above the picture, so only a gentle curve shows, lowest at y
        // 160.
        p.Part(Arc(320, -190, 350, 160, 200, 13), cloth, 6);
        return p.Part(Oval(424, 110, 15, 40).Turn(424, 110, 28), Moss, 6);
    }
}
