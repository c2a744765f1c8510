using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>窑场, the yard before three great kilns: sooty brick, open fires, stacked wood, chains before the pit.</summary>
static class KilnYard
{
    static readonly Color soot = new(0.23f, 0.2f, 0.22f);
    static readonly Color brick = Color.Lerp(Clay, soot, 0.45f);

    public static readonly Stage Stage = new(
        "kilnyard",
        parts =>
        {
            var random = parts.Random;
            float[] kilns = [-14, 0.5f, 15];
            // Every fire lights the bricks before it.
            Paving(
                parts.Ground,
                -30,
                30,
                -9,
                6.2f,
                0.72f,
                random,
                p =>
                {
                    float fire = 0;
                    foreach (float x in kilns)
                        fire = MathF.Max(fire, 1 - new Vector2((p.X - x) * 0.55f, p.Y - 5.6f).Length() / 6.5f);
                    return Color.Lerp(
                        Color.Lerp(soot, Stone, 0.3f),
                        Color.Lerp(Clay, Ember, 0.45f),
                        Math.Clamp(fire, 0, 1) * 0.85f
                    );
                }
            );
            // Between the kilns the camera sees the ground as far as the shed.
            parts.Ground.At(Shade(soot, 0.35f), new(0, -0.08f, 9.2f)).Box(68, 0.1f, 6.4f, 0);
            foreach (float x in kilns)
                parts.Back.Thing(new(x, 0, 8.6f), 0, s => Kiln(s, random));
            for (int i = -1; i < 3; i++)
            {
                float x = i * 14.6f - 6.9f;
                parts.Back.Thing(new(x, 0, 6.2f), 0, s => Wall(s, 5.4f, random));
                parts.Back.Thing(new(x - 1.1f, 0, 5.2f), 0, s => WoodPile(s, 2.6f, 5, random));
                parts.Back.Thing(new(x + 1.3f, 0, 5.1f), 0, s => Pot(s, Clay), 1.3f);
                parts.Back.Thing(new(x + 2.1f, 0, 5.3f), 0, s => Pot(s, DeepGlaze, 1), 1.35f);
            }
            foreach (float x in (float[])[-21, -7.4f, 8.2f, 22])
                parts.Back.Thing(new(x, 0, 13), 0, Chimney);

            // A low shed closes the yard behind the kilns.
            for (float x = -33; x < 34; x += 5.4f)
                parts.Back.Thing(
                    new(x, 0, 12),
                    0,
                    s =>
                    {
                        s.At(Tint(Color.Lerp(brick, Night, 0.4f), random), new(0, 2.6f, 0.5f))
                            .Box(5.5f, 5.2f, 0.5f, 0.02f);
                        s.At(Ember with { A = 0 }, new(0, 3.1f, 0.22f))
                            .Box(0.8f, 1, 0.06f, 0.02f)
                            .At(Ink, new(0, 3.1f, 0.18f))
                            .Box(0.08f, 1.1f, 0.06f, 0);
                        s.Thing(
                            new(0, 5, -0.6f),
                            0,
                            r => TileRoof(r, 5.6f, 2.4f, 1.4f, Color.Lerp(soot, Dusk, 0.3f), random)
                        );
                    }
                );

            for (float x = -27; x < 28; x += 3.4f)
            {
                parts.Front.At(Shade(Wood, 0.3f), new(x, 0.45f, -5.7f)).Box(0.2f, 0.9f, 0.2f, 0.03f);
                for (int i = 0; i < 8; i++)
                {
                    float t = (i + 0.5f) / 8;
                    parts
                        .Front.At(
                            Stone,
                            new(x + t * 3.4f, 0.78f - MathF.Sin(t * MathF.PI) * 0.3f, -5.7f),
                            new(0, 0, 40 * MathF.Cos(t * MathF.PI)),
                            new(1, 0.6f, i % 2 == 0 ? 0.5f : 1)
                        )
                        .Ball(0.13f, 8);
                }
                if (random.Next(3) == 0)
                    parts.Front.Thing(new(x + 1.7f, 0, -6f), 0, s => Coal(s, random));
            }
        }
    );

    public static void Kiln(Sculptor s, Random random)
    {
        s.At(brick).Round(26, (3.5f, 0), (3.55f, 1.2f), (3.2f, 2.7f), (2.2f, 4), (0.9f, 4.8f), (0.8f, 5));
        for (int row = 0; row < 6; row++)
        {
            float y = 0.35f + row * 0.56f,
                r = 3.56f - MathF.Pow(row / 6f, 3) * 1.1f;
            for (int i = 0; i < 11; i++)
            {
                float angle = 180 + (i - 5) * 13 + row % 2 * 6.5f;
                var (sin, cos) = MathF.SinCos(angle * Num.DegToRad);
                if (MathF.Abs(angle - 180) < 24 && row < 4)
                    continue;

                s.At(Tint(brick, random, 0.22f), new(sin * r, y, cos * r), new(-row * row * 0.9f, angle, 0))
                    .Box(0.7f, 0.44f, 0.12f, 0.03f);
            }
        }
        foreach (var (y, r) in ((float, float)[])[(1.9f, 3.5f), (3.3f, 2.85f)])
            s.At(Ink, new(0, y, 0))
                .Lathe(26, (r - 0.1f, -0.08f), (r + 0.06f, -0.07f), (r + 0.02f, 0.07f), (r - 0.12f, 0.08f));
        s.At(Shade(brick, 0.4f), new(0, 5, 0))
            .Round(16, (1, -0.1f), (1.05f, 0.2f), (0.75f, 0.3f), (0.72f, 2.4f), (0.85f, 2.5f));

        // The mouth: a stone arch round the fire, whose tongues are the brighter the deeper they burn.
        s.At(Color.Lerp(Vermilion, Ember, 0.5f) with { A = 0 }, new(0, 1.15f, -3.6f)).Plate(0.1f, Arch(0.95f, 1.75f));
        foreach (
            var (size, color, z) in ((float, Color, float)[])
                [(1, Ember, -3.63f), (0.74f, Flame, -3.68f), (0.45f, Bone, -3.73f)]
        )
            for (int i = -2; i < 3; i++)
                s.At(color with { A = 0 }, new(i * 0.36f * size, 0.2f, z), default, new(1, 1, 0.1f))
                    .Strand(
                        9,
                        (0, 0, 0, 0.3f * size),
                        (0.03f, 0.55f * size, 0, 0.22f * size),
                        (i % 2 == 0 ? 0.14f : -0.06f, (1.6f - MathF.Abs(i) * 0.3f) * size, 0, 0.02f)
                    );
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 4) * 22.5f * Num.DegToRad);
            s.At(Tint(Stone, random, 0.12f), new(sin * 1.16f, 1.3f + cos * 1.16f, -3.72f), new(0, 0, (4 - i) * 22.5f))
                .Box(0.44f, 0.4f, 0.42f, 0.05f);
        }
        s.Both(
            (_, x) =>
            {
                for (int i = 0; i < 3; i++)
                    s.At(Tint(Stone, random, 0.12f), new(x * 1.17f, 0.22f + i * 0.42f, -3.72f))
                        .Box(0.42f, 0.4f, 0.42f, 0.05f);
            }
        );
        for (int i = 0; i < 5; i++)
            s.At(i % 2 == 0 ? Ember with { A = 0.1f } : Ink, new(-0.7f + i * 0.35f, 0.14f, -3.84f)).Ball(0.2f, 8);
    }

    static (float, float)[] Arch(float half, float high)
    {
        var points = new List<(float, float)> { (-half, -1.15f), (half, -1.15f) };
        for (int i = 0; i <= 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 8f * MathF.PI);
            points.Add((cos * half, high - 1.15f - half + sin * half));
        }
        return [.. points];
    }

    public static void Wall(Sculptor s, float wide, Random random)
    {
        for (int row = 0; row < 7; row++)
        for (float x = -wide / 2 + row % 2 * 0.4f; x < wide / 2 - 0.3f; x += 0.8f)
            s.At(Tint(brick, random, 0.2f), new(x + 0.4f, 0.26f + row * 0.5f, 0.5f)).Box(0.76f, 0.46f, 0.5f, 0.04f);
        s.At(Shade(brick, 0.3f), new(0, 3.7f, 0.5f)).Box(wide + 0.3f, 0.24f, 0.9f, 0.06f);
        s.Thing(new(0, 2.75f, 0.1f), 0, p => Lantern(p, Ember), 1.4f);
    }

    static void Chimney(Sculptor s)
    {
        s.At(Shade(brick, 0.25f)).Round(14, (1.1f, 0), (0.95f, 4), (0.75f, 9), (0.95f, 9.3f), (0.9f, 9.8f));
        foreach (float y in (float[])[3, 6])
            s.At(Ink, new(0, y, 0)).Lathe(14, (0.8f, -0.1f), (1.04f, -0.1f), (1.0f, 0.1f), (0.8f, 0.1f));
    }

    static void Coal(Sculptor s, Random random)
    {
        for (int i = 0; i < 12; i++)
            s.At(
                    i % 5 == 0 ? Ember with { A = 0.2f } : Tint(Ink, random, 0.3f),
                    new(
                        (float)random.NextDouble() * 1.6f - 0.8f,
                        0.1f + (float)random.NextDouble() * 0.35f,
                        (float)random.NextDouble() * 0.6f
                    ),
                    new(i * 37, i * 61, 0)
                )
                .Box(0.34f, 0.28f, 0.3f, 0.07f);
    }
}
