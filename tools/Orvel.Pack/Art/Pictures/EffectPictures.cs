/*
 * Paints the 128 x 128 pictures from formulas and soft shapes. Each entry of All pairs a name with
 * a function, so nothing is painted until that function is called. Most formulas go through Light,
 * which keeps the colour white and puts the picture into alpha, and measure their distance from
 * the middle with Out. The last entry is different: its red and green hold a direction, not a
 * colour.
 */
using static Orvel.Packing.Shapes;

namespace Orvel.Packing;

/// <summary>Small pictures for particles and flashes. Most are white and get their colour from the effect.</summary>
static class EffectPictures
{
    const int Size = 128;
    /// <summary>
    /// Reaches 9 past each side, so that the edge of the box itself never shows in the picture.
    /// </summary>
    static readonly Shape all = Box(-9, -9, Size + 18, Size + 18);

    public static readonly (string Name, Func<Painter> Make)[] All =
    [
        ("soft", () => Light(p => MathF.Pow(Math.Max(0, 1 - Out(p)), 2))),
        (
            "star",
            () =>
                Light(p =>
                {
                    // Distance from the two axes, 0 to 1. The product of both is 0 on an axis,
                    // where the quotient is 1, and grows quickly off it: at (0.5, 0.5) the
                    // quotient is about 0.005. That leaves four thin rays, and the 0.03 prevents a
                    // division by zero.
                    Vector2 q = Vector2.Abs(p - new Vector2(64)) / 64;
                    float rays = 0.03f / (q.X * q.Y * 26 + 0.03f) * Math.Max(0, 1 - Out(p));
                    // Squaring thins the rays; the second term adds a round core that ends at Out
                    // = 0.45, some 28 pixels from the middle.
                    return rays * rays + MathF.Pow(Math.Max(0, 1 - Out(p) * 2.2f), 2);
                })
        ),
        (
            "spark",
            () =>
                Light(p =>
                    MathF.Pow(Math.Max(0, 1 - MathF.Abs(p.X - 64) / (10 + 40 * p.Y / 128 * 0.9f)), 1.4f)
                    * MathF.Sin(Math.Clamp(p.Y / 128, 0, 1) * MathF.PI)
                )
        ),
        (
            "puff",
            () =>
                new Painter(Size, Size).Fill(
                    Circle(52, 70, 30).Or(Circle(80, 62, 30), Circle(62, 48, 27), Circle(70, 82, 26)),
                    Color.White,
                    14
                )
        ),
        (
            "flame",
            () =>
                new Painter(Size, Size)
                    .Fill(Fire(64, 82, 56, 0.12f), Color.White with { A = 0.75f }, 16)
                    .Fill(Fire(64, 90, 34, 0.12f), Color.White, 12)
        ),
        (
            "ring",
            () =>
                Light(p =>
                    MathF.Exp(-MathF.Pow((Out(p) - 0.82f) / 0.07f, 2))
                    + 0.35f * MathF.Exp(-MathF.Pow((Out(p) - 0.62f) / 0.16f, 2))
                )
        ),
        (
            "arc",
            () =>
                Light(p =>
                {
                    // A crescent that opens to the left, thickest in its middle.
                    Vector2 q = (p - new Vector2(50, 64)) / 60;
                    // The angle is scaled so that the tips lie at -1 and 1, about 109 degrees to
                    // either side of the right. The outer edge stays near 1 while the inner one
                    // follows the thickness: the crescent spans about 0.52 to 1 in its middle, and
                    // 0.64 to 1 halfway to a tip.
                    float angle = MathF.Atan2(q.Y, q.X) / 1.9f,
                        thick = Math.Max(0, 1 - angle * angle),
                        far = q.Length();
                    return thick <= 0
                        ? 0
                        : MathF.Pow(
                            Math.Clamp(1 - MathF.Abs(far - 0.98f + 0.22f * thick) / (0.24f * thick + 0.001f), 0, 1),
                            0.8f
                        ) * MathF.Sqrt(thick);
                })
        ),
        // Distorts the picture behind it. What red, green and alpha do is explained in image.glsl, at "_DistortTex".
        (
            "push",
            () =>
                new Painter(Size, Size).Fill(
                    all,
                    p =>
                    {
                        // Points away from the middle, and 0.5 stands for no shift: 62 pixels to
                        // the right gives red 1 and green 0.5. Green is turned round because y
                        // counts downwards here. Alpha limits the effect to a soft ring, strongest
                        // at 0.7.
                        var way = (p - new Vector2(64)) / 62;
                        return new Color(
                            0.5f + way.X / 2,
                            0.5f - way.Y / 2,
                            0.5f,
                            MathF.Exp(-MathF.Pow((Out(p) - 0.7f) / 0.16f, 2))
                        );
                    }
                )
        ),
    ];

    /// <summary>
    /// 0 in the middle and 1 at 62 pixels, but about 1.46 in the corners. Formulas that use 1 -
    /// Out(p) therefore cut it off at 0, as squaring a negative value would light the corners
    /// again.
    /// </summary>
    static float Out(Vector2 p) => Vector2.Distance(p, new(64)) / 62;

    static Painter Light(Func<Vector2, float> alpha) =>
        new Painter(Size, Size).Fill(all, p => Color.White with { A = alpha(p) });
}
