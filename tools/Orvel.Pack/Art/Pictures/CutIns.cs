using static Orvel.Packing.Palette;
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>Backdrops for the close-ups of the ultimates: rays in the hero's colours round an emblem.</summary>
static class CutIns
{
    const int Size = 768;
    const float Middle = Size / 2f;

    static readonly Shape all = Box(-9, -9, Size + 18, Size + 18);

    public static readonly (string Name, Func<Painter> Make)[] All =
    [
        // Flint: a sun of fire.
        ("cut_in105", () => Rays(Vermilion, Ember, Flame, rays: 22, Sun)),
        // Kite: a blossom of fans.
        ("cut_in106", () => Rays(DeepGlaze, Glaze, Celadon, rays: 30, Blossom)),
        // Axe: the rings of a felled tree.
        ("cut_in107", () => Rays(Color.Lerp(Moss, Ink, 0.45f), Moss, Straw, rays: 14, YearRings)),
    ];

    static Painter Rays(Color dark, Color light, Color sign, int rays, Func<float, float, float> signAt) =>
        new Painter(Size, Size).Fill(
            all,
            at =>
            {
                Vector2 way = at - new Vector2(Middle);
                float radius = way.Length();
                float angle = MathF.Atan2(way.Y, way.X);
                float uneven = MathF.Sin(angle * rays) + 0.6f * MathF.Sin(angle * (rays / 2 + 2));
                var color = Color.Lerp(dark, light, Inside(-uneven * radius / rays));
                color = Color.Lerp(color, Ink, (radius / Middle - 0.35f) * 1.1f);
                color = Color.Lerp(color, sign, Inside(signAt(radius, angle)));
                return Color.Lerp(color, Bone, 0.75f - radius / 130);
            }
        );

    /// <summary>How much of a pixel lies inside an outline that is this far away.</summary>
    static float Inside(float distance) => Math.Clamp(0.5f - distance, 0, 1);

    static float Sun(float radius, float angle)
    {
        float tongue = MathF.Abs(MathF.Sin(angle * 7 + radius * 0.016f));
        return radius - 175 + 62 * tongue;
    }

    static float Blossom(float radius, float angle)
    {
        float petal = radius - 105 - 60 * MathF.Sqrt(MathF.Abs(MathF.Sin(angle * 4)));
        return MathF.Max(petal, 1.2f - MathF.Abs(petal + 14));
    }

    static float YearRings(float radius, float angle)
    {
        float grown = radius + 3 * MathF.Sin(angle * 5) + 2 * MathF.Sin(angle * 3);
        return MathF.Max(grown - 160, 1.5f - MathF.Abs(grown % 24 - 4));
    }
}
