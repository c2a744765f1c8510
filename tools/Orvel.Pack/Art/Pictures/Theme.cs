/*
 * Draws the sprites of the interface and packs them into one atlas. Make opens the atlas, adds
 * each sprite under its name and turns the whole into bytes at the end. Framed pieces go through
 * Panel to Tile, which fills an Outline and draws a line inside it; the signs for buttons go
 * through Sign, and the rest are painted on the spot. Shapes painted later cover earlier ones,
 * which is how rims, doors and keyholes come about.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>The sprites of the interface, such as panels with one corner broken off like that of a tile.</summary>
static class Theme
{
    /// <summary>
    /// Given to the atlas and to most painters. The coordinates of the shapes do not depend on it:
    /// a panel 96 wide is drawn from 0 to 96.
    /// </summary>
    const int Fine = 2;
    /// <summary>
    /// Keep a cut smaller than the border of its panel, as in the calls below, so that the broken
    /// corner lies wholly within the border: 18 against 28, 12 or 14 against 20.
    /// </summary>
    const float Cut = 18;

    public static byte[] Make()
    {
        var atlas = new AtlasWriter("Theme", Fine);
        void Panel(
            string name,
            int width,
            int height,
            float border,
            Color top,
            Color bottom,
            Color line,
            float cut = Cut
        ) => atlas.Add(name, Tile(width, height, top, bottom, line, cut), border);

        // The same colour at top and bottom gives an even fill, without a gradient.
        Panel("panel", 96, 96, 28, Ink with { A = 0.9f }, Ink with { A = 0.9f }, Paper with { A = 0.5f });
        Panel("panel_light", 96, 96, 28, Paper with { A = 0.96f }, Paper with { A = 0.96f }, Wood with { A = 0.45f });
        Panel(
            "panel_glaze",
            96,
            96,
            28,
            DeepGlaze with
            {
                A = 0.95f,
            },
            DeepGlaze with
            {
                A = 0.95f,
            },
            Celadon with
            {
                A = 0.7f,
            }
        );
        Panel("button", 96, 72, 28, Lighter(Night, 0.12f), Night, Celadon with { A = 0.75f });
        Panel(
            "button_main",
            96,
            72,
            28,
            Lighter(Ember, 0.12f),
            Color.Lerp(Ember, Vermilion, 0.25f),
            Bone with
            {
                A = 0.9f,
            }
        );
        Panel(
            "button_off",
            96,
            72,
            28,
            new Color(0.3f, 0.31f, 0.35f, 0.85f),
            new Color(0.26f, 0.27f, 0.31f, 0.85f),
            Paper with
            {
                A = 0.25f,
            }
        );
        // Only a line, with nothing inside it: the band covers depths from 0.5 to 5.5 within the
        // same outline that the panels have.
        atlas.Add("frame", new Painter(96, 96, Fine).Fill(Outline(96, 96, Cut).Edge(2.5f, 3), Color.White), 28);
        Panel("tab", 72, 56, 20, Ink with { A = 0.75f }, Ink with { A = 0.75f }, Paper with { A = 0.3f }, 12);
        // Shares its size, border and cut with "tab", so one can take the place of the other
        // without a shift.
        Panel("tab_on", 72, 56, 20, Lighter(DeepGlaze, 0.1f), DeepGlaze, Celadon, 12);
        Panel("slot", 112, 112, 20, Color.Lerp(Ink, Night, 0.6f), Ink, Paper with { A = 0.4f }, 14);
        Panel("slot_gold", 112, 112, 20, Color.Lerp(Ink, Wood, 0.7f), Ink, Flame, 14);
        // A cut of 0 makes Outline return the whole box, with four equal corners.
        Panel("keycap", 48, 48, 14, Paper, Color.Lerp(Paper, Stone, 0.4f), Ink with { A = 0.4f }, 0);

        atlas.Add(
            "bar_back",
            new Painter(32, 16, Fine)
                .Fill(Box(0.5f, 0.5f, 31, 15, 3), Ink with { A = 0.85f })
                .Fill(Box(0.5f, 0.5f, 31, 15, 3).Edge(0.7f, 1), Paper with { A = 0.5f }),
            6
        );
        atlas.Add(
            "bar_fill",
            new Painter(32, 16, Fine).Fill(
                Box(0, 0, 32, 16, 1.5f),
                Painter.Down(Color.White, new(0.72f, 0.72f, 0.72f), 2, 14)
            ),
            6
        );
        // The box reaches 2 beyond the picture on all sides, so its smoothed edges fall outside
        // and the sprite is white up to its rim.
        atlas.Add("white", new Painter(16, 16, Fine).Fill(Box(-2, -2, 20, 20), Color.White), 4);
        atlas.Add("soft", new Painter(96, 96, Fine).Fill(Circle(48, 48, 24), Color.White, 46));
        // The sine is 0 at both ends and 1 in the middle. The power below 1 broadens the bright
        // part: at x = 64 the alpha is about 0.76 instead of 0.71. It needs x between 0 and 256,
        // since a negative sine would give no number.
        atlas.Add(
            "fade",
            new Painter(256, 32, 1).Fill(
                Box(-9, -9, 300, 60),
                p => Color.White with { A = MathF.Pow(MathF.Sin(p.X / 256 * MathF.PI), 0.8f) }
            )
        );
        // A background for text, which fades out at both ends.
        atlas.Add(
            "band",
            new Painter(128, 96, 1).Fill(
                Box(-9, -9, 300, 120),
                p => Color.White with { A = MathF.Min(1, MathF.Min(p.X, 128 - p.X) / 40) }
            ),
            40
        );
        // Solid at the left and gone at the right. The name tells where the colour is, while that
        // of "fade_down" tells which way it vanishes.
        atlas.Add(
            "fade_left",
            new Painter(128, 32, 1).Fill(Box(-9, -9, 300, 60), p => Color.White with { A = 1 - p.X / 128 })
        );
        atlas.Add(
            "fade_down",
            new Painter(32, 128, 1).Fill(Box(-9, -9, 60, 300), p => Color.White with { A = 1 - p.Y / 128 })
        );

        atlas.Add("disc", new Painter(64, 64, Fine).Fill(Circle(32, 32, 31), Color.White));
        // Radius and half width together must stay below half the picture: 59 + 3.2 = 62.2 of 64
        // here, and 124 + 2 = 126 of 128 for the thin one.
        atlas.Add("ring", new Painter(128, 128, Fine).Fill(Circle(64, 64, 59).Edge(3.2f), Color.White));
        atlas.Add("ring_thin", new Painter(256, 256, Fine).Fill(Circle(128, 128, 124).Edge(2), Color.White));
        // The smaller disc covers the middle of the larger, which leaves a rim of 3.5.
        atlas.Add(
            "badge",
            new Painter(64, 64, Fine).Fill(Circle(32, 32, 20), Bone).Fill(Circle(32, 32, 16.5f), Vermilion)
        );
        // The centre is at 34, not 32, because a star with five points reaches farther up than
        // down. With rounding and rim it spans about 2.6 to 60. Both star sprites use this one
        // shape, so they match exactly.
        var star = Star(32, 34, 27, 12.5f, 5, 0, 2);
        // The grown shape must come first: the star then covers all of it but a rim of 2.4.
        atlas.Add(
            "star",
            new Painter(64, 64, Fine)
                .Fill(star.Grow(2.4f), Ink)
                .Fill(star, Painter.Down(Lighter(Flame, 0.35f), Ember, 8, 58))
        );
        atlas.Add(
            "star_off",
            new Painter(64, 64, Fine)
                .Fill(star.Grow(2.4f), Ink with { A = 0.8f })
                .Fill(star, new Color(0.32f, 0.34f, 0.4f, 0.9f))
        );
        // The arc is the upper half of a ring with its ends at x = 21 and 43. The two boxes carry
        // on from there with the same width, 2 * 3.4 = 6.8, and reach down to 36, into the body
        // that starts at 32.
        atlas.Add(
            "lock",
            new Painter(64, 64, Fine)
                .Fill(Arc(32, 28, 11, -90, 90, 3.4f).Or(Box(17.6f, 27, 6.8f, 9), Box(39.6f, 27, 6.8f, 9)), Paper)
                .Fill(Box(12, 32, 40, 25, 4), Paper)
                .Fill(Circle(32, 42, 4).Or(Box(30, 42, 4, 9)), Ink)
        );
        // Points to the left, with its tip at x = 20. The two arrow sprites share it.
        Shape arrow = Line(40, 12, 20, 32, 4.5f).Or(Line(20, 32, 40, 52, 4.5f));
        atlas.Add("arrow", new Painter(64, 64, Fine).Fill(arrow, Color.White));
        // Points the way in a fight, where it may lie over flames of its own colour.
        atlas.Add("arrow_way", new Painter(64, 64, Fine).Fill(arrow.Grow(3), Ink).Fill(arrow, Flame));
        atlas.Add(
            "home",
            new Painter(64, 64, Fine)
                .Fill(Poly(2, (32, 10), (56, 32), (8, 32)).Or(Box(15, 30, 34, 24, 2)), Color.White)
                .Fill(Box(27, 38, 10, 18), Ink)
        );
        atlas.Add(
            "pause",
            new Painter(64, 64, Fine).Fill(Box(18, 14, 10, 36, 3).Or(Box(36, 14, 10, 36, 3)), Color.White)
        );
        atlas.Add(
            "close",
            new Painter(64, 64, Fine).Fill(Line(17, 17, 47, 47, 4.5f).Or(Line(47, 17, 17, 47, 4.5f)), Color.White)
        );
        atlas.Add(
            "plus",
            new Painter(64, 64, Fine).Fill(Line(32, 14, 32, 50, 5).Or(Line(14, 32, 50, 32, 5)), Color.White)
        );
        atlas.Add("dot", new Painter(32, 32, Fine).Fill(Circle(16, 16, 10), Color.White));
        // Signs for buttons, such as those of the lobby.
        void Sign(string name, Shape shape, Shape? hole = null)
        {
            // The hole is not cut out but painted over the sign in Ink, so it stays opaque
            // wherever Ink is. Without one, the sign is a single colour.
            var sign = new Painter(64, 64, Fine).Fill(shape, Paper);
            atlas.Add(name, hole is { } cut ? sign.Fill(cut, Ink) : sign);
        }
        Sign(
            "bag",
            Box(12, 24, 40, 32, 9).Or(Arc(32, 24, 11, -90, 90, 3.2f)),
            Box(28, 32, 8, 11, 3).Or(Box(12, 34, 40, 2.6f))
        );
        // Two ticks, each of two strokes, with a line beside them. The second row repeats the
        // first 16 lower.
        Sign(
            "tasks",
            Box(14, 10, 36, 46, 5),
            Line(21, 22, 25, 26, 1.8f)
                .Or(
                    Line(25, 26, 31, 18, 1.8f),
                    Line(35, 23, 44, 23, 1.8f),
                    Line(21, 38, 25, 42, 1.8f),
                    Line(25, 42, 31, 34, 1.8f),
                    Line(35, 39, 44, 39, 1.8f)
                )
        );
        Sign("letter", Box(8, 16, 48, 34, 4), Line(11, 20, 32, 36, 2).Or(Line(53, 20, 32, 36, 2)));
        // The three bars differ in height but all end at y = 56: 14 + 42, 30 + 26 and 38 + 18.
        Sign("ranks", Box(25, 14, 14, 42, 2).Or(Box(8, 30, 14, 26, 2), Box(42, 38, 14, 18, 2)));
        Sign(
            "shop",
            Poly(2, (12, 12), (52, 12), (58, 28), (6, 28)).Or(Box(11, 26, 42, 30, 2)),
            Box(17, 36, 14, 20, 1).Or(Box(36, 35, 12, 11, 1))
        );
        Sign("friends", Circle(23, 23, 9).Or(Circle(43, 25, 8), Box(9, 35, 28, 20, 9), Box(37, 37, 20, 18, 8)));
        Sign(
            "talk",
            Box(7, 12, 50, 32, 9).Or(Poly(1, (18, 40), (32, 40), (17, 56))),
            Circle(20, 28, 3.2f).Or(Circle(32, 28, 3.2f), Circle(44, 28, 3.2f))
        );
        Sign(
            "settings",
            Line(10, 18, 54, 18, 2.4f)
                .Or(
                    Line(10, 32, 54, 32, 2.4f),
                    Line(10, 46, 54, 46, 2.4f),
                    Circle(22, 18, 6),
                    Circle(43, 32, 6),
                    Circle(28, 46, 6)
                )
        );
        atlas.Add("seal", Seal());
        atlas.Add(
            "fire",
            new Painter(64, 64, Fine)
                .Fill(Fire(32, 44, 25), Ember)
                .Fill(Fire(32, 48, 16), Flame)
                .Fill(Fire(32, 50, 8), Bone)
        );
        // Has to stay behind the last Add, as the bytes are made from what the atlas holds by
        // then.
        return atlas.ToBytes();
    }

    /// <summary>
    /// The alpha is set back to that of the given colour, so that a see-through colour gets lighter
    /// but no more solid.
    /// </summary>
    public static Color Lighter(Color c, float by) => Color.Lerp(c, Color.White, by) with { A = c.A };

    static Painter Tile(int width, int height, Color top, Color bottom, Color line, float cut)
    {
        // Fill, bright edge and line all come from this one shape, so all three follow the broken
        // corner.
        var shape = Outline(width, height, cut);
        var picture = new Painter(width, height, Fine).Fill(shape, Painter.Down(top, bottom, 0, height));
        // Light comes from above: the upper edge is a little brighter.
        picture.Fill(shape.And(Box(0, 0, width, 3)), Color.White with { A = 0.1f * top.A });
        return picture.Fill(shape.Edge(0.9f, 5.5f), line);
    }

    /// <summary>A rectangle whose upper right corner is broken off, unless <paramref name="cut"/> is 0.</summary>
    static Shape Outline(float width, float height, float cut)
    {
        // Leaves a margin of 1 around the box, so that its edge can be smooth within the picture.
        var box = Box(1, 1, width - 2, height - 2, 3);
        // Keeps the part below a slanting line. For a width of 96 and a cut of 18 it runs from
        // (77, 1) to (95, 19). The factor is 1 / √2: it makes the value a true distance, so that
        // lines drawn with Edge are as wide along the slant as elsewhere.
        return cut <= 0 ? box : box.And(p => (p.X - (width - 1) + cut - (p.Y - 1)) * 0.7071f);
    }

    /// <summary>A potter's stamp: a flame in a square with worn edges.</summary>
    static Painter Seal()
    {
        // The product of the two sines lies between -1 and 1, so the edge wanders by at most 1.1
        // inwards or outwards. As the line inside is taken from the same shape, it wavers along
        // with it.
        Shape worn = p => Box(8, 8, 112, 112, 14)(p) + 1.1f * MathF.Sin(p.X * 0.13f + 2) * MathF.Sin(p.Y * 0.11f + 1);
        // The large flame has a smaller one taken out of it, so the red shows through, and the
        // last, smallest flame stands in that gap. Their feet lie close together, at 104, 102 and
        // 100.5.
        return new Painter(128, 128, Fine)
            .Fill(worn, Vermilion)
            .Fill(worn.Edge(1.6f, 8), Bone)
            .Fill(Fire(64, 84, 40).Without(Fire(64, 92, 20)), Bone)
            .Fill(Fire(64, 95, 11), Bone);
    }
}
