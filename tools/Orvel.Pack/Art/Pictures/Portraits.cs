/*
 * Paints dialog portraits on a canvas of 640 by 720 units, from the back to the front. Part gives
 * each piece its outline, shading and light in one call, while plain Fill adds flat details such
 * as wrinkles and stitches. All pairs a name with a function that paints the portrait and encodes
 * it as PNG, so nothing is painted until that function is called.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>Portraits for dialogs, lit from the upper left and outlined like the fighters.</summary>
static partial class Portraits
{
    const int Wide = 640;
    const int High = 720;

    public static readonly (string Name, Func<byte[]> Make)[] All = [("stand2810", () => Keeper().ToTexture().ToPng())];

    /// <summary>A solid part: its outline, its colour, a shaded side and a lit edge.</summary>
    static Painter Part(this Painter p, Shape shape, Color color, float depth = 14)
    {
        // The shaded strip is what remains of the shape after a copy moved up and left is taken
        // away: a depth of 20 leaves up to 20 units at the right and 15 below. The lit edge is
        // made the same way with a move down and right. Each call paints its own outline over
        // earlier parts, so the order of calls decides what lies in front.
        var shade = Color.Lerp(Color.Lerp(color, Night, 0.38f), DeepGlaze, 0.1f);
        return p.Fill(shape.Grow(4), Ink)
            .Fill(shape, color)
            .Fill(shape.Without(shape.Move(-depth, -depth * 0.75f)), shade)
            .Fill(shape.Grow(-2).Without(shape.Grow(-2).Move(4, 4)), Theme.Lighter(color, 0.45f));
    }

    /// <summary>
    /// Zero on the edge and negative inside, but a true distance only along the shorter axis; both
    /// radii must be above zero. Growing a long oval therefore widens it unevenly: with radii 250
    /// and 46, Grow(4) adds 4 units at the top but about 22 at each end.
    /// </summary>
    static Shape Oval(float x, float y, float wide, float high) =>
        p => (new Vector2((p.X - x) / wide, (p.Y - y) / high).Length() - 1) * Math.Min(wide, high);

    /// <summary>老姜, who tends the hearth: a scarf round white hair, a patched coat, and her ladle.</summary>
    static Painter Keeper()
    {
        Color skin = Color.Lerp(Skin, Clay, 0.16f),
            hair = Color.Lerp(Paper, Stone, 0.28f),
            line = Color.Lerp(Clay, Wood, 0.5f),
            coat = Color.Lerp(Vermilion, Clay, 0.25f);
        var p = new Painter(Wide, High);

        // Behind her head: the knot of hair with its pin, and the ends of the scarf.
        p.Part(Line(330, 118, 452, 62, 5), Straw, 3)
            .Part(Circle(456, 60, 12), Vermilion, 5)
            .Part(Oval(388, 96, 58, 48), hair);
        p.Fill(Arc(388, 98, 34, -60, 110, 2), Stone).Fill(Arc(388, 102, 18, -40, 120, 2), Stone);
        p.Part(Poly(8, (196, 250), (128, 318), (164, 330), (148, 372), (222, 306)), DeepGlaze, 8);

        // The coat, its sleeves, and the cloths crossed on her chest.
        p.Part(Poly(46, (226, 452), (414, 452), (534, 530), (572, 760), (68, 760), (106, 530)), coat, 26);
        p.Part(Poly(10, (238, 470), (402, 470), (432, 760), (208, 760)), Paper, 16);
        p.Part(Poly(8, (218, 424), (262, 414), (384, 560), (330, 604)), Flame, 9)
            .Part(Poly(8, (422, 424), (378, 414), (212, 604), (258, 652)), Color.Lerp(Flame, Ember, 0.5f), 9);
        p.Part(Poly(6, (200, 640), (440, 634), (444, 676), (196, 684)), DeepGlaze, 8);
        // Five stars, 46 units apart from x 228 to 412, along the middle of the sash.
        for (int i = 0; i < 5; i++)
            p.Fill(Star(228 + i * 46, 659, 11, 5, 4), Flame);
        p.Part(Poly(6, (114, 596), (174, 586), (182, 646), (122, 656)), Straw, 6);
        foreach (var (x, y) in ((float, float)[])[(122, 604), (166, 596), (174, 638), (130, 646)])
            p.Fill(Line(x - 6, y - 5, x + 6, y + 5, 2), Ink);

        // The head, a little bent.
        p.Part(Box(278, 396, 84, 66, 24), Color.Lerp(skin, Clay, 0.25f), 10);
        // The ears and earrings come before the head, which then hides the inner part of each ear.
        p.Part(Circle(176, 306, 24), skin, 8).Part(Circle(464, 306, 24), skin, 8);
        p.Part(Oval(176, 344, 8, 12), Glaze, 4).Part(Oval(464, 344, 8, 12), Glaze, 4);
        p.Part(Oval(320, 286, 146, 138).Or(Oval(320, 336, 118, 100)), skin, 22);
        p.Part(Oval(320, 262, 152, 132).Without(Oval(308, 330, 150, 128)), hair, 10);
        p.Fill(Arc(250, 250, 60, -60, 20, 2), Stone).Fill(Arc(396, 250, 60, -20, 62, 2), Stone);
        // The box keeps the scarf between y 90 and 250, so it ends above the eyes.
        p.Part(Oval(320, 250, 158, 128).Without(Oval(320, 296, 176, 122)).And(Box(0, 90, Wide, 160)), DeepGlaze, 12);
        p.Part(Arc(320, 322, 162, -58, 58, 8).And(Box(0, 100, Wide, 150)), Glaze, 4);

        // Eyes that smile, under heavy brows.
        p.Fill(Circle(236, 356, 34), Vermilion with { A = 0.28f }, 34)
            .Fill(Circle(404, 356, 34), Vermilion with { A = 0.28f }, 34);
        // Side is -1 for the left and 1 for the right; multiplied into the x offsets, it mirrors
        // each detail about x 320.
        foreach (float side in (float[])[-1, 1])
        {
            float x = 320 + side * 66;
            p.Fill(Arc(x, 334, 27, -72, 72, 6.5f), Ink)
                .Fill(Line(x + side * 28, 324, x + side * 42, 316, 3.5f, 1), Ink);
            p.Part(Line(x - side * 30, 268, x + side * 34, 276, 10, 6), hair, 4);
            p.Fill(Line(x + side * 52, 336, x + side * 68, 330, 2, 1), line)
                .Fill(Line(x + side * 50, 348, x + side * 66, 350, 2, 1), line);
            // Arc angles run clockwise from straight up, so a mirrored angle is 360 minus the
            // first: 104 to 128 becomes 232 to 256, with the ends swapped to keep them rising.
            p.Fill(Arc(320, 356, 78, side > 0 ? 104 : 232, side > 0 ? 128 : 256, 2.2f), line);
        }
        p.Part(Oval(320, 348, 17, 14), Color.Lerp(skin, Clay, 0.35f), 6);
        p.Fill(Arc(322, 366, 32, 130, 226, 4.5f), line)
            .Fill(Line(292, 384, 286, 378, 3), line)
            .Fill(Arc(322, 404, 12, 140, 220, 2), line with { A = 0.6f });

        // The ladle in her hand; what is in it still glows.
        p.Part(Line(520, 740, 556, 286, 11, 9), Straw, 5);
        // With a softness of 92 the glow fades over 46 units to each side of the circle's edge,
        // and so ends 82 units from its centre.
        p.Fill(Circle(556, 214, 36), Ember with { A = 0.55f }, 92);
        p.Part(Fire(556, 208, 44), Ember, 5).Fill(Fire(556, 216, 28), Flame).Fill(Fire(556, 222, 14), Bone);
        // The bowl hides the lower part of the flames, and the rim covers its straight cut at y
        // 236.
        p.Part(Circle(560, 232, 52).And(Box(480, 236, 160, 80)), Wood, 12)
            .Part(Box(502, 226, 116, 18, 9), Color.Lerp(Wood, Straw, 0.4f), 4);
        p.Part(Poly(30, (452, 640), (560, 580), (588, 640), (560, 760), (440, 760)), Wood, 16);
        p.Part(Poly(12, (484, 588), (566, 562), (584, 596), (500, 628)), Paper, 7);
        // The hand and fingers follow the ladle's handle so that they close over it.
        p.Part(Oval(532, 548, 36, 38), skin, 10);
        for (int i = 0; i < 4; i++)
            p.Part(Line(508, 526 + i * 17, 548, 522 + i * 17, 8.5f), skin, 3);
        return p;
    }
}
