/*
 * Paints the stage pictures and returns them as PNG bytes. An entry of All pairs a name with a
 * delegate, so nothing is painted until that delegate is called. It then gives Make two sky
 * colours, a seed, a horizon and a callback that paints the stage's own lights. Make works from
 * back to front on one painter: sky, two rows of roofs, the lights, a last row of roofs, then
 * darkness at the bottom. Whatever is painted later covers what is there, so the order of the
 * calls is part of the picture.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>Pictures of the stages, such as for the loading screen: cut-outs in a few layers of haze.</summary>
static class Posters
{
    /// <summary>
    /// The callbacks in All use plain coordinates within 960 by 540, so a change of size here would
    /// not move their lights.
    /// </summary>
    const int Wide = 960;
    const int High = 540;

    public static readonly (string Name, Func<byte[]> Make)[] All =
    [
        (
            "stage_tilemarket",
            () =>
                Make(
                    Dusk,
                    Color.Lerp(Ember, Flame, 0.35f),
                    1,
                    0.62f,
                    p =>
                    {
                        // Lamp i hangs at x = 40 + 88i, which makes the phase i * 0.7 radians. The
                        // cord stays between y 72 and 124.
                        static float Cord(float x) => 98 + MathF.Sin((x - 40) / 88 * 0.7f) * 26;
                        p.Fill(at => MathF.Abs(at.Y - Cord(at.X)) - 1.5f, Ink);
                        for (int i = 0; i < 11; i++)
                        {
                            float x = 40 + i * 88,
                                y = Cord(x) + 22;
                            p.Fill(Circle(x, y, 60), Flame with { A = 0.35f }, 90)
                                .Fill(
                                    Circle(x, y, 17).Or(Box(x - 8, y - 22, 16, 44, 3)),
                                    i % 3 == 0 ? Vermilion : Flame
                                );
                        }
                    }
                )
        ),
        (
            "stage_kilnyard",
            () =>
                Make(
                    new(0.22f, 0.1f, 0.14f),
                    Ember,
                    2,
                    0.66f,
                    p =>
                    {
                        foreach (float x in (float[])[200, 500, 800])
                            p.Fill(Circle(x, 420, 200), Ember with { A = 0.5f }, 260)
                                .Fill(
                                    Circle(x, 430, 118).And(Box(0, 0, Wide, 470)).Or(Box(x - 24, 250, 48, 80, 6)),
                                    new Color(0.2f, 0.1f, 0.12f)
                                );
                        // Roofs hide the mouths of the other two.
                        p.Fill(Fire(500, 420, 34), Ember)
                            .Fill(Fire(500, 426, 21), Flame)
                            .Fill(Fire(500, 431, 10), Bone);
                    }
                )
        ),
        (
            "stage_beaconroof",
            () =>
                Make(
                    new(0.07f, 0.13f, 0.24f),
                    DeepGlaze,
                    3,
                    0.74f,
                    p =>
                        p.Fill(Circle(660, 190, 260), Ember with { A = 0.45f }, 330)
                            .Fill(Poly(2, (600, 300), (720, 300), (750, 540), (570, 540)), Ink)
                            .Fill(Fire(660, 250, 78), Ember)
                            .Fill(Fire(660, 268, 50), Flame)
                            .Fill(Fire(660, 280, 26), Bone)
                            .Fill(Circle(190, 110, 40), Bone with { A = 0.9f })
                )
        ),
        (
            "stage_lobbyhall",
            () =>
                Make(
                    Night,
                    Color.Lerp(Clay, Ember, 0.4f),
                    4,
                    0.68f,
                    // The fire is high enough to be seen whole above the texts of a story.
                    p =>
                        p.Fill(Circle(480, 318, 220), Ember with { A = 0.5f }, 300)
                            .Fill(Fire(480, 328, 88), Ember)
                            .Fill(Fire(480, 348, 56), Flame)
                            .Fill(Fire(480, 362, 28), Bone)
                )
        ),
    ];

    /// <summary>
    /// The horizon is a fraction of the height, at which the ground of the farthest row lies.
    /// </summary>
    static byte[] Make(Color high, Color low, int seed, float horizon, Action<Painter> lights)
    {
        // The fixed seed repeats the same roofs on each run. One more or one fewer draw in the
        // loops below would change every roof after it.
        var random = new Random(seed);
        var picture = new Painter(Wide, High).Fill(
            Box(-9, -9, Wide + 18, High + 18),
            Painter.Down(high, low, 0, High * 0.95f)
        );
        for (int layer = 0; layer < 3; layer++)
        {
            // Roofs: a low curve with ends that turn up, one beside the other.
            Color color = Color.Lerp(Color.Lerp(low, high, 0.55f), Ink, 0.25f + layer * 0.3f);
            // With a horizon of 0.62 the rows stand at about 335, 383 and 432, each nearer one
            // lower and darker.
            float ground = High * (horizon + layer * 0.09f);
            for (float x = -80; x < Wide + 60; )
            {
                float wide = 120 + (float)random.NextDouble() * 110,
                    top = ground - 20 - (float)random.NextDouble() * 60,
                    middle = x + wide / 2;
                // MathF.Max keeps only what lies within all three limits: the sides, the upper
                // curve and the flat underside. The roof is 34 thick in the middle and about 3 at
                // its ends. It juts out by 6% of its width on both sides, at least 7.2, which
                // closes the gap of 8 to the next house.
                Shape roof = p =>
                    MathF.Max(
                        MathF.Abs(p.X - middle) - wide * 0.56f,
                        MathF.Max(top + MathF.Pow(MathF.Abs(p.X - middle) / wide * 2, 1.6f) * 26 - p.Y, p.Y - top - 34)
                    );
                picture.Fill(roof.Or(Box(x + 12, top + 20, wide - 24, High, 0)), color);
                for (int w = 0; w < 3; w++)
                    if (random.Next(3) == 0)
                        picture.Fill(Box(x + 26 + w * wide * 0.25f, top + 46, 12, 17, 1), Flame with { A = 0.85f });
                x += wide + 8;
            }
            // Between the second and the third row, so that the nearest roofs can cover the feet
            // of the lights.
            if (layer == 1)
                lights(picture);
        }
        return picture
            .Fill(
                Box(-9, High * 0.72f, Wide + 18, High),
                p => Ink with { A = Math.Clamp((p.Y - High * 0.72f) / (High * 0.28f), 0, 1) * 0.85f }
            )
            .ToTexture()
            .ToPng();
    }
}
