using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>What is broken or picked up in a stage. The trees in content/player name these as "!Shape/...".</summary>
static class StageThings
{
    public static readonly (string Name, Action<Sculptor> Make)[] Shapes =
    [
        ("crate", s => Crate(s, split: false)),
        ("crate_split", s => Crate(s, split: true)),
        ("hamper", Hamper),
        ("poker", Poker),
    ];

    /// <summary>Paler than the crates of the scenery, and marked with a coin.</summary>
    static void Crate(Sculptor s, bool split)
    {
        Color plank = Color.Lerp(Straw, Wood, 0.25f);
        s.At(Shade(Wood, 0.5f), new(0, 0.42f, 0)).Box(0.78f, 0.8f, 0.78f);
        for (int side = 0; side < 4; side++)
            s.Thing(default, side * 90, wall => CrateSide(wall, plank, split));
        for (int i = -1; i <= 1; i++)
        {
            var lifted = split ? new Vector3(8 * i, 9 * i, 14 - 20 * i * i) : default;
            s.At(Shade(plank, i * 0.06f), new(0, split ? 0.95f : 0.87f, i * 0.29f), lifted).Box(0.88f, 0.06f, 0.27f);
        }
    }

    static void CrateSide(Sculptor s, Color plank, bool split)
    {
        for (int row = 0; row < 3; row++)
        {
            if (split && row == 2)
                s.At(plank, new(0.2f, 0.66f, -0.45f), new(0, 12, -24)).Box(0.45f, 0.22f, 0.05f);
            else
                s.At(Shade(plank, row * 0.06f), new(0, 0.15f + row * 0.28f, -0.41f)).Box(0.84f, 0.26f, 0.05f);
        }
        s.At(Wood, new(0.41f, 0.44f, -0.41f)).Box(0.12f, 0.88f, 0.12f);
        s.At(Flame, new(0, 0.42f, -0.44f), new(-90, 0, 0)).Lathe(14, (0.17f, 0), (0.15f, 0.03f), (0, 0.03f));
        s.At(Ember, new(0, 0.42f, -0.46f)).Box(0.1f, 0.1f, 0.04f, 0.01f);
    }

    /// <summary>A tall wicker basket under a green cloth.</summary>
    static void Hamper(Sculptor s)
    {
        s.At(Straw).Round(16, (0.3f, 0), (0.42f, 0.3f), (0.44f, 0.62f), (0.38f, 0.82f));
        foreach (var (y, radius) in ((float, float)[])[(0.14f, 0.38f), (0.36f, 0.445f), (0.58f, 0.46f)])
            s.At(Wood, new(0, y, 0)).Lathe(16, (radius - 0.05f, -0.03f), (radius, 0), (radius - 0.05f, 0.03f));
        s.At(Glaze, new(0, 0.72f, 0)).Round(16, (0.45f, 0), (0.42f, 0.14f), (0.22f, 0.26f), (0, 0.28f));
        s.At(Celadon, new(0, 1.04f, 0)).Ball(0.09f, 10);
    }

    /// <summary>An iron fire hook, still hot at its end. It is gripped at the origin and points along z.</summary>
    static void Poker(Sculptor s)
    {
        s.At(Wood).Rod(new(0, 0, -0.18f), new(0, 0, 0.16f), 0.045f, 0.045f, 10);
        s.At(Stone, new(0, 0, -0.2f)).Ball(0.06f, 10);
        s.At(Shade(Stone, 0.45f)).Rod(new(0, 0, 0.16f), new(0, 0, 0.9f), 0.034f, 0.04f, 8);
        s.At(Ember with { A = 0 }).Strand(8, (0, 0, 0.9f, 0.046f), (0, 0, 1.1f, 0.055f), (0, 0, 1.32f, 0.015f));
        s.At(Flame with { A = 0 })
            .Strand(8, (0, 0, 1.04f, 0.05f), (0, -0.18f, 1.08f, 0.04f), (0, -0.26f, 0.92f, 0.015f));
    }
}
