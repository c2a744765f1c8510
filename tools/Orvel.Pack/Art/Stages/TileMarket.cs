/*
 * Builds the scenery of a street stage when Stage runs the builder below. The builder lays the
 * pavement into Ground, puts shops, alleys, lanterns and the hill into Back, and puts dark clutter
 * into Front. Its helpers draw in local coordinates, and Thing sets each result at its place. One
 * Random goes through nearly all of them, so colours, wares and clutter depend on the order of the
 * calls.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>
/// 瓦市, a street of shops at dusk: awnings, stacks of pots, lanterns over the pavement, alleys that climb the hill.
/// </summary>
static class TileMarket
{
    /// <summary>
    /// Shops and alleys take this z as their local zero. Smaller z is nearer to the player, so
    /// parts with negative z in Shop stand out over the street.
    /// </summary>
    const float Front = 5.2f; // where the shops begin

    /// <summary>
    /// Stage calls this builder with new Parts each time it writes the model, so it must keep
    /// nothing between runs. Light is not set, so AddTo adds no light maps.
    /// </summary>
    public static readonly Stage Stage = new(
        "tilemarket",
        parts =>
        {
            // Parts seeds this with a fixed number, so each run gives the same street. One more
            // draw anywhere shifts the choices of all that is drawn after it.
            var random = parts.Random;
            // The shops throw warm light on the street; towards the player the evening is blue. Orange is left to the
            // enemies, who would be lost on a pavement of clay.
            Color warm = Color.Lerp(Dusk, Paper, 0.5f);
            Color cool = Color.Lerp(Dusk, Glaze, 0.12f);
            // The share of warm light rises from 0 at depth -3.5 to 1 at 4, and a wave along the
            // street scales it by 0.5 to 1. At depth 0.25 it is thus between 0.25 and 0.5. Beyond
            // 4.2, under the gutter and the shop fronts, the paving gets another shade.
            Paving(
                parts.Ground,
                -30,
                30,
                -13.2f,
                5.4f,
                1.05f,
                random,
                p =>
                    Shade(
                        Color.Lerp(
                            cool,
                            warm,
                            Math.Clamp((p.Y + 3.5f) / 7.5f, 0, 1) * (0.75f + 0.25f * MathF.Sin(p.X * 0.95f))
                        ),
                        p.Y > 4.2f ? 0.25f : 0
                    )
            );
            // A gutter of glazed tiles along the shops.
            for (float x = -30; x < 30; x += 0.9f)
                parts.Ground.At(Tint(Glaze, random), new(x + 0.45f, 0.005f, 4.35f)).Box(0.84f, 0.03f, 0.3f, 0.01f);

            (float X, float Wide, int Kind, Color Cloth)[] fronts =
            [
                (-26.5f, 6.6f, 0, Ember),
                (-20.1f, 5.6f, 1, Glaze),
                (-13.4f, 6, 2, Straw),
                (-7.2f, 5.8f, 0, Vermilion),
                (0.3f, 6, 1, Straw),
                (6.6f, 6, 2, Glaze),
                (13.6f, 5.8f, 0, Ember),
                (19.6f, 5.8f, 1, Vermilion),
                (26.2f, 6.8f, 2, Glaze),
            ];
            foreach (var (x, wide, kind, cloth) in fronts)
                parts.Back.Thing(new(x, 0, Front), 0, s => Shop(s, wide, kind, cloth, random));
            // These stand in the gaps that the table of fronts leaves: the shops at -7.2 and 0.3
            // end at -4.3 and begin at -2.7, around the alley at -3.6. Whoever moves or widens a
            // shop must check them.
            foreach (float x in (float[])[-16.9f, -3.6f, 10.1f])
                parts.Back.Thing(new(x, 0, Front), 0, s => Alley(s, 1.5f, random));
            // Five spans of 10.4 run from -26 to 26, each beginning where the last one ends.
            for (int i = 0; i < 5; i++)
                LanternString(
                    parts.Back,
                    new(-26 + i * 10.4f, 3.9f, 4.6f),
                    new(-26 + (i + 1) * 10.4f, 3.9f, 4.6f),
                    6,
                    random
                );
            Hill(parts.Back, random);

            // What stands before the fight is dark, so that the fight is seen first.
            parts.Front.Glazing = color => Shade(color, 0.5f);
            // Groups are 5.6 to 8.6 apart, and none reaches further than 1.44 from its start to
            // its last thing, so they stay separate.
            for (float x = -26; x < 28; x += 5.6f + (float)random.NextDouble() * 3)
            {
                float at = x;
                parts.Front.Thing(
                    new(at, 0, -5.75f),
                    0,
                    s =>
                    {
                        int kind = random.Next(3);
                        if (kind == 0)
                            for (int i = 0; i < 3; i++)
                                s.Thing(
                                    new(i * 0.72f, 0, i % 2 * 0.2f),
                                    0,
                                    p => Pot(p, i == 1 ? DeepGlaze : Clay, i % 2),
                                    0.85f
                                );
                        else if (kind == 1)
                        {
                            s.Thing(default, 0, p => Basket(p, Ember), 1);
                            s.Thing(new(0.85f, 0, 0.1f), 0, p => Basket(p, Moss));
                        }
                        else
                        {
                            s.Thing(default, 12, p => Crate(p, 0.8f));
                            s.Thing(new(0.9f, 0, 0), 0, Barrel);
                        }
                    }
                );
            }
        }
    );

    /// <summary>
    /// The origin is on the ground in the middle of the front. The kind decides wall colour,
    /// height, banner, roof and upper floor.
    /// </summary>
    static void Shop(Sculptor s, float wide, int kind, Color cloth, Random random)
    {
        Color wall = kind switch
        {
            0 => Color.Lerp(Paper, Straw, 0.35f),
            1 => Color.Lerp(Clay, Paper, 0.3f),
            _ => Color.Lerp(Celadon, Stone, 0.35f),
        };
        float half = wide / 2,
            high = 3.5f + kind * 0.25f;
        // The wall fills z from 0.1 to 2.3, so the posts, panels and shelves around z = 0 show in
        // front of it.
        s.At(wall, new(0, high / 2, 1.2f)).Box(wide - 0.1f, high, 2.2f, 0.03f);
        s.At(Shade(Stone, 0.25f), new(0, 0.22f, 0.06f)).Box(wide, 0.44f, 0.3f, 0.03f);
        foreach (float x in (float[])[-half + 0.16f, half - 0.16f])
            s.At(Wood, new(x, high / 2, 0.05f)).Box(0.24f, high, 0.24f, 0.03f);
        s.At(Wood, new(0, high - 0.12f, 0.04f)).Box(wide, 0.24f, 0.22f, 0.03f);

        // The open front with shelves of ware, lit from inside.
        float open = wide - 1.5f;
        // The dark panel is 0.1 larger on each side and its face lies 0.015 behind that of the
        // glowing one, so it shows as a frame.
        s.At(Shade(Wood, 0.45f) with { A = 0.5f }, new(0, 1.5f, 0.08f)).Box(open + 0.2f, 2.2f, 0.1f, 0.01f);
        s.At(Color.Lerp(Ember, Wood, 0.4f) with { A = 0.25f }, new(0, 1.5f, 0.045f)).Box(open, 2, 0.06f, 0.01f);
        for (int shelf = 0; shelf < 2; shelf++)
        {
            float y = 1.18f + shelf * 0.72f;
            s.At(Wood, new(0, y, -0.08f)).Box(open, 0.07f, 0.34f, 0.01f);
            // Pots sink 5 mm into the board, whose top is at y + 0.035, so that none floats. A
            // shop 6 wide has 4.5 open and gets nine on each shelf.
            for (float x = -open / 2 + 0.3f; x < open / 2 - 0.2f; x += 0.48f)
                s.Thing(
                    new(x, y + 0.03f, -0.08f),
                    0,
                    p => Pot(p, Pick(random, Clay, PaleClay, Glaze, DeepGlaze, Paper), random.Next(3)),
                    0.5f
                );
        }
        s.At(Shade(Wood, -0.15f), new(0, 0.45f, -0.35f)).Box(open + 0.3f, 0.9f, 0.6f, 0.04f);
        s.At(cloth, new(0, 0.92f, -0.35f)).Box(open + 0.4f, 0.06f, 0.7f, 0.02f);
        // The cloth's top is at 0.95, where these pots stand. Their last argument is 1 or 2, never
        // 0 as it can be on the shelves.
        for (float x = -open / 2; x < open / 2; x += 0.85f)
            s.Thing(
                new(x + 0.3f, 0.95f, -0.35f),
                0,
                p => Pot(p, Pick(random, Clay, Ember, Glaze, Paper), 2 - random.Next(2)),
                0.55f
            );

        s.Thing(new(0, 2.55f, 0), 0, p => Awning(p, wide - 0.5f, cloth));
        if (kind != 1)
            s.Thing(new(half - 0.5f, 1.6f, -0.5f), 0, p => Banner(p, 1.5f, kind == 0 ? DeepGlaze : Vermilion, Paper));
        s.Thing(new(-half + 0.35f, 2.1f, -0.3f), 0, p => Lantern(p, Flame), 1.1f);

        s.Thing(
            new(0, high, -0.35f),
            0,
            p => TileRoof(p, wide + 0.3f, 1.9f, 1.15f, kind == 2 ? DeepGlaze : Color.Lerp(Clay, Dusk, 0.25f), random)
        );
        // Two of the three kinds have an upper floor with lit windows.
        if (kind == 2)
            return;

        // The upper floor is set back to z = 1.7 and reaches from high + 0.5 to high + 2.7, where
        // its own roof begins.
        s.At(Shade(wall, 0.12f), new(0, high + 1.6f, 2.3f)).Box(wide * 0.7f, 2.2f, 1.2f, 0.03f);
        foreach (float x in (float[])[-wide * 0.19f, wide * 0.19f])
        {
            // Frame, pane and bars each come a little further forward than the last, or the wall
            // and the frame would hide them.
            s.At(Wood, new(x, high + 1.85f, 1.68f)).Box(1, 0.95f, 0.08f, 0.02f);
            s.At(Flame with { A = 0.1f }, new(x, high + 1.85f, 1.64f)).Box(0.82f, 0.78f, 0.05f, 0.01f);
            s.At(Wood, new(x, high + 1.85f, 1.61f))
                .Box(0.05f, 0.8f, 0.04f, 0)
                .At(Wood, new(x, high + 1.85f, 1.61f))
                .Box(0.82f, 0.05f, 0.04f, 0);
        }
        s.Thing(
            new(0, high + 2.7f, 1.3f),
            0,
            p => TileRoof(p, wide * 0.8f, 1.5f, 0.9f, Color.Lerp(Clay, Dusk, 0.35f), random)
        );
    }

    /// <summary>
    /// Makes one draw. It needs at least one colour, since an empty list fails at the index.
    /// </summary>
    static Color Pick(Random random, params ReadOnlySpan<Color> colors) => colors[random.Next(colors.Length)];

    /// <summary>Steps between two shops that lead up the hill.</summary>
    static void Alley(Sculptor s, float wide, Random random)
    {
        // Each step is 0.54 deep but only 0.5 behind the last, so they overlap and leave no slit.
        for (int i = 0; i < 9; i++)
            s.At(Tint(Color.Lerp(Stone, PaleClay, 0.4f), random), new(0, 0.11f + i * 0.22f, 0.35f + i * 0.5f))
                .Box(wide, 0.22f + i * 0.02f, 0.54f, 0.02f);
        // This is the fifth step, whose top is at 1.14.
        s.Thing(new(-wide * 0.28f, 1.1f, 2.3f), 0, p => Pot(p, Glaze, 1), 0.8f);
        // A dark wall with a lit window closes the view behind the last step.
        s.At(Dusk, new(0, 3.2f, 6)).Box(wide + 1, 4, 0.3f, 0.05f);
        s.At(Flame with { A = 0.1f }, new(0, 3.4f, 5.8f)).Box(0.6f, 0.9f, 0.1f, 0.02f);
    }

    /// <summary>Roofs of the upper town, flat and dim, for the gaps.</summary>
    public static void Hill(Sculptor s, Random random)
    {
        // The second row is higher, further back and shifted by 2.4, so that its houses show
        // between those of the first.
        for (int row = 0; row < 2; row++)
        for (float x = -34; x < 36; x += 5.5f)
        {
            Color wall = Color.Lerp(Dusk, row == 0 ? Clay : Night, 0.3f);
            s.Thing(
                new(x + row * 2.4f, 3.4f + row * 2.4f, 11 + row * 5),
                0,
                p =>
                {
                    p.At(wall, new(0, 1.2f, 1.4f)).Box(4.6f, 2.6f, 2, 0.03f);
                    for (int w = 0; w < 2; w++)
                        if (random.Next(3) > 0)
                            p.At(Flame with { A = 0.1f }, new(w * 1.6f - 0.8f, 1.3f, 0.38f))
                                .Box(0.55f, 0.7f, 0.06f, 0.01f);
                    p.Thing(
                        new(0, 2.4f, -0.1f),
                        0,
                        r => TileRoof(r, 5.2f, 2, 1.1f, Color.Lerp(wall, Clay, 0.3f), random)
                    );
                }
            );
        }
    }
}
