/*
 * Builds the night stage "beaconroof" out of coloured solids. The builder passed to Stage lays the
 * paving and puts the parapet, beacon, braziers, flags and town into the back and the falling
 * tiles into the front. Less z is nearer to the player. The helpers work round their own origin,
 * and Thing sets them in place. They share one Random, so an added or dropped draw changes what is
 * drawn after it. Fire and windows have alpha 0, which BakedLight reads as glowing.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>烽台, the highest roof of the town at night: a parapet, the beacon fire, and lit windows far below.</summary>
static class BeaconRoof
{
    /// <summary>Where the paving ends, and the tiles begin to fall towards the player.</summary>
    const float Edge = -5.1f;

    /// <summary>How far the tiles reach towards the player. The camera never sees their end.</summary>
    const float Slope = 6;

    /// <summary>How much lower the tiles end than they begin.</summary>
    const float Fall = 2.4f;

    /// <summary>
    /// Static fields are set in the order they are written: floor mixes slate and stone, so it has
    /// to stay below them.
    /// </summary>
    static readonly Color slate = Color.Lerp(DeepGlaze, Night, 0.5f);
    static readonly Color stone = Color.Lerp(Stone, Night, 0.35f);
    static readonly Color floor = Color.Lerp(slate, stone, 0.45f);

    /// <summary>
    /// The builder reads the colours above, so they should stay ahead of this field.
    /// </summary>
    public static readonly Stage Stage = new(
        "beaconroof",
        parts =>
        {
            var random = parts.Random;
            Paving(
                parts.Ground,
                -30,
                30,
                Edge,
                5.2f,
                0.95f,
                random,
                p =>
                {
                    // Firelight on the paving, 1 at (2, 6) and 0 from 8 metres away. Halving x
                    // stretches it to 16 metres sideways: at (10, 6) the distance counts as 4,
                    // which gives 0.5. The centre shares its x with the beacon, so move both
                    // together.
                    float fire = Math.Clamp(1 - new Vector2((p.X - 2) * 0.5f, p.Y - 6).Length() / 8, 0, 1);
                    return Color.Lerp(floor, Color.Lerp(stone, Ember, 0.6f), fire);
                },
                Shade(floor, 0.28f) // the joints; by default they match the middle, which the fire lights
            );
            // Stones 1.46 wide at steps of 1.5 leave joints of 4 cm.
            for (float x = -30; x < 30; x += 1.5f)
            {
                parts.Back.At(Tint(stone, random, 0.12f), new(x + 0.75f, 0.3f, 5.3f)).Box(1.46f, 0.6f, 0.6f, 0.05f);
                // Every second stone carries a merlon: x = -30 is number -20 and gets one, -28.5
                // is number -19 and does not. Comparing with 0 also works left of the middle,
                // where the remainder of an odd number is -1.
                if ((int)MathF.Round(x / 1.5f) % 2 == 0)
                    parts
                        .Back.At(Tint(stone, random, 0.12f), new(x + 0.75f, 0.78f, 5.3f))
                        .Box(1.3f, 0.42f, 0.56f, 0.05f);
            }
            // Stands behind the parapet, whose stones are centred on z 5.3.
            parts.Back.Thing(new(2, 0, 7.4f), 0, s => Beacon(s, random));
            foreach (float x in (float[])[-22, -11, 13, 23])
                parts.Back.Thing(new(x, 0, 5.3f), 0, s => Brazier(s));
            parts.Back.Thing(new(-17, 0, 6.4f), 0, s => FlagPole(s, Vermilion));
            parts.Back.Thing(new(18, 0, 6.4f), 0, s => FlagPole(s, DeepGlaze));
            City(parts.Back, random);

            // Set lower by Fall and nearer by Slope, so that the roof's upper end meets the paving
            // at Edge.
            parts.Front.Thing(new(0, -Fall, Edge - Slope), 0, s => TileRoof(s, 60, Slope, Fall, slate, random));
        }
    );

    static void Beacon(Sculptor s, Random random)
    {
        // Two courses of seven blocks. The upper one is shifted by 0.2 and set back by 0.08, so
        // the joints do not line up.
        for (int row = 0; row < 2; row++)
        for (int i = 0; i < 7; i++)
            s.At(
                    Tint(stone, random, 0.14f),
                    new(-2.7f + i * 0.9f + row % 2 * 0.2f - 0.1f, 0.35f + row * 0.7f, -0.6f + row * 0.08f)
                )
                .Box(0.88f, 0.68f, 1.2f, 0.06f);
        s.At(Shade(stone, 0.2f), new(0, 1.5f, 0)).Box(6.6f, 0.3f, 2.4f, 0.08f);
        // The pairs are radius and height. The bowl starts inside the slab and its rim ends at
        // 2.45, above the foot of the flames at 2.25, which hides where they begin.
        s.At(Ink, new(0, 1.6f, -0.2f)).Round(18, (0.8f, 0), (1.1f, 0.3f), (1.9f, 0.7f), (2, 0.85f), (1.8f, 0.85f));
        // Tongues of fire. The larger ones are deeper in colour.
        foreach (var (size, color) in ((float, Color)[])[(1, Ember), (0.72f, Flame), (0.42f, Bone)])
            for (int i = 0; i < 5; i++)
            {
                // The middle tongue is the highest: at size 1 it reaches 2.6, its neighbours 2.05
                // and the outer ones 1.5.
                float x = (i - 2) * 0.62f * size,
                    high = (2.6f - MathF.Abs(i - 2) * 0.55f) * size;
                // Smaller tongues stand nearer to the player, at z -0.2, -0.48 and -0.78, or the
                // large ones would cover them. BakedLight weighs a lamp by its glowing area, so
                // larger flames also light the stage more.
                s.At(color with { A = 0 }, new(x, 2.25f, -0.2f - (1 - size)), default, new(1, 1, 0.4f))
                    .Strand(
                        9,
                        (0, 0, 0, 0.62f * size),
                        (0.1f, high * 0.5f, 0, 0.45f * size),
                        (i % 2 == 0 ? 0.35f : -0.2f, high, 0, 0.03f)
                    );
            }
    }

    static void Brazier(Sculptor s)
    {
        // The two legs lean together and meet just inside the bottom of the bowl.
        for (int i = -1; i < 2; i += 2)
            s.At(Ink).Rod(new(i * 0.28f, 0.9f, 0), new(0, 1.9f, 0), 0.04f, 0.04f, 6);
        s.At(Ink, new(0, 1.85f, 0)).Round(12, (0.1f, 0), (0.4f, 0.25f), (0.42f, 0.34f));
        s.At(Ember with { A = 0 }, new(0, 2.2f, 0), default, new(1, 1, 0.6f))
            .Strand(8, (0, 0, 0, 0.26f), (0.05f, 0.35f, 0, 0.18f), (0.18f, 0.75f, 0, 0.02f));
        // The smaller, second flame stands 0.14 in front of the first so that it stays visible.
        s.At(Flame with { A = 0 }, new(0, 2.16f, -0.14f), default, new(1, 1, 0.6f))
            .Strand(8, (0, 0, 0, 0.17f), (0.02f, 0.2f, 0, 0.12f), (0.1f, 0.45f, 0, 0.02f));
    }

    static void FlagPole(Sculptor s, Color color)
    {
        s.At(Wood).Rod(default, new(0, 5.6f, 0), 0.09f, 0.06f, 8);
        for (int i = 0; i < 5; i++)
        {
            // The far edge of a strip uses the same sine as the near edge of the next, and the
            // heights match too, so the cloth has no gaps. It narrows from 1.5 at the pole to 0.8
            // at its end.
            float wave = MathF.Sin(i * 1.1f) * 0.14f,
                next = MathF.Sin((i + 1) * 1.1f) * 0.14f,
                x = 0.05f + i * 0.42f,
                low = 0.1f * i;
            s.At(Shade(color, i % 2 * 0.12f))
                .Face(
                    new(x, 5.3f - low * 0.4f, wave),
                    new(x + 0.42f, 5.26f - low * 0.4f, next),
                    new(x + 0.42f, 3.9f + low, next),
                    new(x, 3.8f + low, wave),
                    -Vector3.UnitZ
                );
        }
    }

    /// <summary>The town lies deep below: roofs in the haze, each with a few lit windows.</summary>
    static void City(Sculptor s, Random random)
    {
        // Farther rows are longer by 3 metres on either side, to fill the wider view there.
        for (int row = 0; row < 5; row++)
        for (float x = -42 - row * 3; x < 44 + row * 3; x += 6.4f)
        {
            // With distance the walls go from Night towards DeepGlaze, from 0.15 in the first row
            // to 0.71 in the last, which makes the haze.
            Color wall = Color.Lerp(Night, DeepGlaze, 0.15f + row * 0.14f);
            float deep = 14 + row * 7,
                high = -9.5f + row * 0.8f + (float)random.NextDouble() * 1.6f;
            s.Thing(
                new(x + (float)random.NextDouble() * 1.5f, high, deep),
                (float)random.NextDouble() * 16 - 8,
                p =>
                {
                    p.At(wall, new(0, 1.2f, 1.6f)).Box(4.8f, 3, 2.6f, 0.03f);
                    // Next(5) gives 0 to 4, so a window is lit three times out of five. It lies
                    // just in front of the wall, whose face is at z 0.3.
                    for (int w = 0; w < 3; w++)
                        if (random.Next(5) > 1)
                            p.At(Flame with { A = 0 }, new(w * 1.4f - 1.4f, 1.3f, 0.26f)).Box(0.5f, 0.7f, 0.06f, 0.01f);
                    // Two out of three of these small lights under the eaves are lit.
                    for (int w = 0; w < 4; w++)
                        if (random.Next(3) > 0)
                            p.At((w % 2 == 0 ? Flame : Ember) with { A = 0 }, new(w * 1.5f - 2.2f, 2.3f, -0.45f))
                                .Ball(0.16f, 6);
                    p.Thing(
                        new(0, 2.6f, -0.2f),
                        0,
                        r => TileRoof(r, 5.6f, 2.4f, 1.3f, Color.Lerp(wall, slate, 0.5f), random)
                    );
                }
            );
        }
    }
}
