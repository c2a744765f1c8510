/*
 * Builds the "lobbyhall" stage: the delegate given to Stage fills its Ground and Back parts with a
 * floor, a rug, a fire, a curved wall and hanging lights. Thing hands a Sculptor to Rug, Hearth
 * and Bay, which model about their own origin and leave placing and turning to the caller. One
 * Random runs through the floor, the hearth, the bays and the wood pile, so adding, dropping or
 * moving a draw changes what later draws give.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>
/// 火塘, the round hall where heroes rest: a fire in a ring of stones, a rug, and shelves full of pots.
/// </summary>
static class LobbyHall
{
    public static readonly Stage Stage = new(
        "lobbyhall",
        parts =>
        {
            var random = parts.Random;
            var wood = Color.Lerp(Wood, PaleClay, 0.2f);
            // Floor boards, lit by the fire.
            for (int i = -24; i < 24; i++)
            {
                float x = i * 0.42f;
                for (int n = 0; n < 6; n++)
                {
                    // i & 1 is 1 for negative odd i too, where i % 2 would give -1, so odd columns
                    // shift by half a board. Light falls from 1 at (-2.6, 1), near the hearth, to
                    // 0 at 9 away: the board with i = -6 and n = 3 lies at (-2.52, 0.8) and gets
                    // about 0.98.
                    float z = -7 + n * 2.6f + (i & 1) * 1.3f,
                        light = Math.Clamp(1 - new Vector2(x + 2.6f, z - 1).Length() / 9, 0, 1);
                    parts
                        .Ground.At(
                            Tint(Color.Lerp(Shade(wood, 0.45f), Color.Lerp(wood, Ember, 0.3f), light), random),
                            new(x, -0.03f, z)
                        )
                        .Box(0.4f, 0.06f, 2.56f, 0.01f);
                }
            }
            parts.Ground.Thing(new(0.9f, 0.012f, 0), 0, Rug);
            parts.Back.Thing(new(-2.7f, 0, 1.5f), 0, s => Hearth(s, random));
            for (int i = 0; i < 9; i++)
            {
                // The bays run from -72 to 72 degrees on a circle of radius 8.6 about z = -2.6, so
                // bay 4 stands at (0, 0, 6). Their centres are about 2.69 apart and their walls
                // 2.9 wide, which closes the seams. The lambda reads the loop's own i, so it has
                // to run before i moves on.
                float angle = (i - 4) * 18;
                var (sin, cos) = MathF.SinCos(angle * Num.DegToRad);
                parts.Back.Thing(new(sin * 8.6f, 0, cos * 8.6f - 2.6f), angle, s => Bay(s, i, random));
            }
            parts.Back.Thing(
                new(3.6f, 0, 3.2f),
                -16,
                s =>
                {
                    s.Thing(default, 0, p => Pot(p, DeepGlaze, 1), 1.5f);
                    s.Thing(new(0.75f, 0, -0.2f), 0, p => Pot(p, Clay), 1.2f);
                    s.Thing(new(0.2f, 0, -0.65f), 0, p => Pot(p, Straw, 2), 1.1f);
                }
            );
            parts.Back.Thing(new(-5.2f, 0, 3), 20, s => WoodPile(s, 1.6f, 5, random));
            foreach (var (x, z) in ((float, float)[])[(-4.8f, 3.6f), (0.4f, 4.6f), (5.2f, 2.6f)])
            {
                parts.Back.At(Ink).Rod(new(x, 3.4f, z), new(x, 6, z), 0.015f, 0.015f, 4);
                // Comparing floats exactly works here because x is the very literal 0.4f from the
                // list above; change both together.
                parts.Back.Thing(new(x, 3.05f, z), 0, p => Lantern(p, x == 0.4f ? Flame : Ember), 1.5f);
            }
        }
    );

    static void Rug(Sculptor s)
    {
        (float R, Color C)[] rings =
        [
            (1.75f, DeepGlaze),
            (1.6f, Paper),
            (1.5f, Vermilion),
            (1.05f, Straw),
            (0.98f, DeepGlaze),
            (0.45f, Flame),
        ];
        // Each disc rises 0.002 and the next starts 0.004 higher, so the radii must keep falling
        // or a wider disc would cover a narrower one.
        for (int i = 0; i < rings.Length; i++)
            s.At(rings[i].C, new(0, i * 0.004f, 0)).Lathe(40, (rings[i].R, 0), (0, 0.002f));
        for (int i = 0; i < 12; i++)
        {
            // Radius 1.28 is the middle of the vermilion band, which shows between 1.05 and 1.5.
            var (sin, cos) = MathF.SinCos(i / 12f * MathF.Tau);
            s.At(Paper, new(sin * 1.28f, 0.022f, cos * 1.28f), new(0, i * 30, 0), new(0.6f, 1, 1))
                .Lathe(4, (0.14f, 0), (0, 0.002f));
        }
    }

    static void Hearth(Sculptor s, Random random)
    {
        for (int i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 16f * MathF.Tau);
            s.At(Tint(Stone, random, 0.14f), new(sin * 1.15f, 0.16f, cos * 1.15f), new(0, i * 22.5f, 0))
                .Box(0.46f, 0.34f, 0.4f, 0.07f);
        }
        s.At(Ember with { A = 0.1f }, new(0, 0.06f, 0)).Lathe(20, (1, 0), (0, 0.06f));
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.26f);
            s.At(Shade(Wood, 0.3f))
                .Rod(new(sin * 0.75f, 0.12f, cos * 0.75f), new(sin * -0.1f, 0.6f, cos * -0.1f), 0.09f, 0.08f, 7);
        }
        // Smaller flames stand further towards -z, in front of the larger ones that would
        // otherwise hide them. The tallest tongue ends at 0.3 + 1.35 = 1.65, right at the bottom
        // of the pot hung at 1.75.
        foreach (
            var (size, color, z) in ((float, Color, float)[])
                [(1, Ember, 0), (0.7f, Flame, -0.22f), (0.38f, Bone, -0.4f)]
        )
            for (int i = 0; i < 3; i++)
                s.At(color with { A = 0 }, new((i - 1) * 0.32f * size, 0.3f, z), default, new(1, 1, 0.5f))
                    .Strand(
                        9,
                        (0, 0, 0, 0.34f * size),
                        (0.04f, 0.5f * size, 0, 0.26f * size),
                        (i == 1 ? 0.16f : -0.05f, (i == 1 ? 1.35f : 0.9f) * size, 0, 0.02f)
                    );
        s.At(Ink, new(0, 1.75f, 0))
            .Round(14, (0.1f, -0.1f), (0.42f, 0.1f), (0.46f, 0.4f), (0.4f, 0.46f))
            .At(Ink)
            .Rod(new(0, 2.2f, 0), new(0, 6, 0), 0.02f, 0.02f, 4);
    }

    /// <summary>A part of the round wall between two posts, with shelves or a window.</summary>
    static void Bay(Sculptor s, int number, Random random)
    {
        Color plaster = Color.Lerp(Color.Lerp(Clay, Dusk, 0.45f), Paper, 0.18f);
        s.At(plaster, new(0, 2.6f, 0.3f)).Box(2.9f, 5.2f, 0.3f, 0.02f);
        s.At(Shade(plaster, 0.3f), new(0, 0.4f, 0.1f)).Box(2.8f, 0.8f, 0.2f, 0.03f);
        // A bay has a post at its -x edge alone; the next bay's post covers the seam on the other
        // side.
        s.At(Wood, new(-1.38f, 2.6f, 0.05f)).Box(0.3f, 5.2f, 0.34f, 0.04f);
        s.At(Wood, new(0, 4.4f, 0.05f)).Box(2.9f, 0.3f, 0.34f, 0.04f);
        // Bays 2 and 6 stand at -36 and 36 degrees, so the windows mirror each other. They return
        // early and draw nothing from random.
        if (number is 2 or 6)
        {
            s.At(Wood, new(0, 2.5f, 0.08f))
                .Round(28, (0, -0.01f))
                .At(Wood, new(0, 2.5f, 0.1f), new(-90, 0, 0))
                .Lathe(28, (0.98f, -0.06f), (0.98f, 0.06f), (0, 0.07f));
            // Pane, moon and bars each lie a little nearer to -z than the layer before, so none is
            // buried. The pane's radius of 0.84 leaves 0.14 of the wooden disc as a frame.
            s.At(Night with { A = 0.2f }, new(0, 2.5f, 0.02f), new(-90, 0, 0)).Lathe(28, (0.84f, 0), (0, 0.02f));
            s.At(Bone with { A = 0 }, new(0.3f, 2.8f, -0.01f), new(-90, 0, 0)).Lathe(16, (0.2f, 0), (0, 0.01f));
            foreach (float x in (float[])[-0.42f, 0, 0.42f])
                s.At(Wood, new(x, 2.5f, -0.03f)).Box(0.06f, 1.7f, 0.06f, 0.01f);
            return;
        }
        for (int shelf = 0; shelf < 4; shelf++)
        {
            float y = 0.95f + shelf * 0.85f;
            s.At(Shade(Wood, -0.1f), new(0.05f, y, -0.1f)).Box(2.5f, 0.09f, 0.55f, 0.02f);
            // Gives five places, from -0.95 to 1.05; the limit of 1.2 is well clear of both 1.05
            // and 1.55, so rounding can't change the count. One place in six stays empty on
            // average.
            for (float x = -0.95f; x < 1.2f; x += 0.5f)
                if (random.Next(6) > 0)
                {
                    Color c = random.Next(5) switch
                    {
                        0 => Clay,
                        1 => Glaze,
                        2 => PaleClay,
                        3 => DeepGlaze,
                        _ => Paper,
                    };
                    s.Thing(new(x, y + 0.04f, -0.1f), 0, p => Pot(p, c, random.Next(3)), 0.62f);
                }
        }
    }
}
