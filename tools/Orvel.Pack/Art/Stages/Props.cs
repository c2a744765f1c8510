/*
 * Colour helpers and reusable shapes for the stages. Each shape method draws into the Sculptor it
 * is given, about its own origin, and the caller places, turns and scales it through Thing. At
 * sets the colour and place for the calls that follow it, so several shapes can share one At.
 * Methods that take a Random draw from the caller's sequence; a change in their number of draws
 * alters whatever the caller builds afterwards.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>Things that stand or hang about in a town of potters. They face -z, towards the player.</summary>
static class Props
{
    /// <summary>
    /// Scales the three channels by 1 - by and keeps alpha: 0.25 turns 0.8 into 0.6. A negative
    /// value lightens, which some callers use, and nothing is clamped.
    /// </summary>
    public static Color Shade(Color c, float by) => new(c.R * (1 - by), c.G * (1 - by), c.B * (1 - by), c.A);

    /// <summary>
    /// One draw gives a shade between -by and by, so the default varies brightness from 0.92 to
    /// 1.08 times.
    /// </summary>
    public static Color Tint(Color c, Random random, float by = 0.08f) =>
        Shade(c, (float)random.NextDouble() * by * 2 - by);

    public static void Pot(Sculptor s, Color color, int kind = 0)
    {
        // The band has to stand out from the body: straw on the two glazes, dark glaze on the
        // rest. Only the round jar has one.
        Color band = color == Glaze || color == DeepGlaze ? Straw : DeepGlaze;
        switch (kind)
        {
            case 0: // a round jar with a lid
                s.At(color).Round(12, (0.14f, 0), (0.3f, 0.2f), (0.31f, 0.42f), (0.17f, 0.6f), (0.19f, 0.66f));
                // The band's outer radius of 0.327 just clears the body, and its edges at 0.28 go
                // back inside it, so it needs no caps.
                s.At(band, new(0, 0.3f, 0)).Lathe(12, (0.28f, -0.03f), (0.327f, 0), (0.33f, 0.07f), (0.28f, 0.1f));
                s.At(Shade(color, 0.25f), new(0, 0.66f, 0))
                    .Round(12, (0.21f, -0.02f), (0.2f, 0.03f), (0.05f, 0.08f), (0.05f, 0.13f), (0, 0.14f));
                break;
            case 1: // a tall vase
                s.At(color).Round(12, (0.13f, 0), (0.2f, 0.25f), (0.21f, 0.55f), (0.09f, 0.8f), (0.08f, 0.92f), (0.14f, 1));
                // The vase's profile ends in an open rim; this dark disc just below it stands for
                // the hollow.
                s.At(Shade(color, 0.5f), new(0, 0.985f, 0)).Lathe(12, (0.12f, 0), (0, 0));
                break;
            default: // a wide bowl
                s.At(color).Round(12, (0.12f, 0), (0.14f, 0.05f), (0.32f, 0.26f), (0.34f, 0.3f));
                s.At(Shade(color, 0.4f), new(0, 0.28f, 0)).Lathe(12, (0.32f, 0), (0, -0.08f));
                break;
        }
    }

    /// <summary>
    /// The origin is in the middle of the shade. The cap reaches 0.34 above it and the tassel 0.5
    /// below, which callers need to allow for when they hang it.
    /// </summary>
    public static void Lantern(Sculptor s, Color color)
    {
        s.At(Wood, new(0, 0.27f, 0)).Lathe(10, (0, 0), (0.13f, -0.02f), (0.13f, 0.04f), (0, 0.07f));
        s.At(color with { A = 0.12f }).Round(12, (0.1f, -0.24f), (0.22f, -0.08f), (0.22f, 0.1f), (0.1f, 0.26f));
        s.At(Wood, new(0, -0.26f, 0)).Lathe(10, (0, -0.05f), (0.1f, -0.03f), (0.1f, 0.03f), (0, 0.04f));
        s.At(Vermilion, new(0, -0.3f, 0)).Rod(default, new(0, -0.2f, 0), 0.022f, 0.03f, 6);
    }

    /// <summary>A rope with lanterns that sags between its ends.</summary>
    public static void LanternString(Sculptor s, Vector3 from, Vector3 to, int count, Random random)
    {
        // The sine is 0 at both ends and 1 halfway, so the rope meets from and to exactly and sags
        // 0.6 in its middle, whatever its length.
        Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, MathF.Sin(t * MathF.PI) * 0.6f, 0);
        for (int i = 0; i < 10; i++)
            s.At(Ink).Rod(At(i / 10f), At((i + 1) / 10f), 0.014f, 0.014f, 4);
        // Lanterns sit in the middle of equal shares of the rope: five go at 0.1, 0.3, 0.5, 0.7
        // and 0.9. The 0.32 drop is about the height of a cap, which brings it up to the rope. A
        // count of 0 leaves a bare rope.
        for (int i = 0; i < count; i++)
            s.Thing(
                At((i + 0.5f) / count) - new Vector3(0, 0.32f, 0),
                0,
                x =>
                    Lantern(
                        x,
                        i % 3 == 1 ? Flame
                            : i % 3 == 0 ? Ember
                            : Vermilion
                    ),
                0.9f + (float)random.NextDouble() * 0.25f
            );
    }

    public static void Crate(Sculptor s, float size)
    {
        s.At(Wood, new(0, size / 2, 0)).Box(size, size, size, 0.03f);
        foreach (float y in (float[])[0.12f, 0.88f])
            s.At(Shade(Wood, -0.25f), new(0, size * y, 0)).Box(size * 1.06f, size * 0.14f, size * 1.06f, 0.015f);
    }

    public static void Basket(Sculptor s, Color fruit)
    {
        s.At(Straw).Round(12, (0.24f, 0), (0.33f, 0.16f), (0.36f, 0.34f));
        s.At(Shade(Straw, 0.25f), new(0, 0.33f, 0))
            .Lathe(12, (0.3f, -0.04f), (0.38f, -0.03f), (0.38f, 0.03f), (0.3f, 0.04f));
        // Six fruits form a ring, a sixth of a turn apart; the seventh, i == 6, goes in the middle
        // and higher, on top of them.
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 6f * MathF.Tau);
            float r = i == 6 ? 0 : 0.19f;
            s.At(fruit, new(sin * r, i == 6 ? 0.46f : 0.37f, cos * r)).Ball(0.1f, 8);
        }
    }

    public static void Barrel(Sculptor s)
    {
        s.At(Wood).Round(12, (0.26f, 0), (0.34f, 0.4f), (0.26f, 0.82f));
        s.At(Shade(Wood, 0.3f), new(0, 0.8f, 0)).Lathe(12, (0.25f, 0), (0, 0));
        foreach (float y in (float[])[0.16f, 0.62f])
            s.At(Ink, new(0, y, 0)).Lathe(12, (0.28f, -0.03f), (0.335f, -0.03f), (0.335f, 0.03f), (0.28f, 0.03f));
    }

    /// <summary>A pile of logs, with their cut ends towards the player.</summary>
    public static void WoodPile(Sculptor s, float wide, int rows, Random random)
    {
        const float r = 0.13f;
        // Odd rows hold one log fewer and shift by one radius, so their logs rest in the hollows
        // below. A width of 1.6 gives 6 and 5 logs by turns, 28 in five rows.
        for (int row = 0; row < rows; row++)
        for (int i = 0; i < (int)(wide / (2 * r)) - row % 2; i++)
        {
            // A rise of 1.75 radii is close to the square root of 3, the spacing of stacked round
            // logs.
            float x = -wide / 2 + r + i * 2 * r + row % 2 * r,
                y = r + row * r * 1.75f;
            s.At(Tint(Wood, random, 0.15f), new(x, y, 0))
                .Rod(new(0, 0, -0.42f), new(0, 0, 0.42f), r * 0.95f, r * 0.95f, 7);
            // The disc must clear the log's end: 0.42 plus the radius of 0.1235 is 0.5435, so it
            // lies just beyond, at 0.545.
            s.At(Tint(Straw, random, 0.1f), new(x, y, -0.545f), new(-90, 0, 0)).Lathe(7, (r * 0.72f, 0), (0, 0.008f));
        }
    }

    /// <summary>A roof of rounded tiles that slopes towards the player. Its origin is at the eaves.</summary>
    public static void TileRoof(Sculptor s, float wide, float deep, float rise, Color color, Random random)
    {
        // Rounds to a whole number of tiles, then fits the step to the width: 8 gives 17 tiles of
        // about 0.47. At least two are made.
        int count = Math.Max(2, (int)MathF.Round(wide / 0.46f));
        float step = wide / count;
        var slope = new Vector3(0, rise, deep);
        // A sheet just below the tiles closes the gaps between them, since each rod covers only
        // 0.6 of its step.
        s.At(Shade(color, 0.35f))
            .Face(
                new(-wide / 2, -0.02f, 0),
                new(wide / 2, -0.02f, 0),
                new(wide / 2, rise - 0.02f, deep),
                new(-wide / 2, rise - 0.02f, deep),
                new(0, 1, -0.5f)
            );
        for (int i = 0; i < count; i++)
        {
            float x = -wide / 2 + (i + 0.5f) * step;
            s.At(Tint(color, random)).Rod(new(x, 0, 0), new Vector3(x, 0, 0) + slope, step * 0.3f, step * 0.3f, 8);
            s.At(Shade(color, 0.3f), new(x, 0, -step * 0.28f), new(-90, 0, 0)).Lathe(8, (step * 0.22f, 0), (0, 0.03f));
        }
        s.At(Shade(color, 0.2f), new(0, rise + 0.05f, deep)).Box(wide + 0.2f, 0.24f, 0.3f, 0.06f);
        s.At(Shade(color, 0.5f), new(0, -0.17f, 0.12f)).Box(wide, 0.14f, 0.2f, 0.02f);
    }

    /// <summary>A cloth over a stall, in stripes.</summary>
    public static void Awning(Sculptor s, float wide, Color color)
    {
        // Setting the lowest bit makes the count odd, so both outer stripes have the cloth's
        // colour: 4.4 / 0.55 gives 8, which becomes 9.
        int stripes = Math.Max(3, (int)(wide / 0.55f)) | 1;
        float step = wide / stripes;
        for (int i = 0; i < stripes; i++)
        {
            Color c = i % 2 == 0 ? color : Paper;
            float x = -wide / 2 + i * step;
            s.At(c)
                .Face(
                    new(x, 0, -1.5f),
                    new(x + step, 0, -1.5f),
                    new(x + step, 0.75f, 0),
                    new(x, 0.75f, 0),
                    new(0, 1, -1)
                );
            // The same stripe again, 0.02 lower and facing down, so that the cloth also shows from
            // below. It keeps the colour of the At above.
            s.Face(
                new(x, -0.02f, -1.5f),
                new(x + step, -0.02f, -1.5f),
                new(x + step, 0.73f, 0),
                new(x, 0.73f, 0),
                new(0, -1, 1)
            );
            s.At(Shade(c, 0.08f), new(x + step / 2, -0.1f, -1.5f))
                .Plate(
                    0.03f,
                    (-step / 2, 0.12f),
                    (step / 2, 0.12f),
                    (step / 2, -0.08f),
                    (0, -0.2f),
                    (-step / 2, -0.08f)
                );
        }
    }

    /// <summary>A cloth that hangs from a pole, with a sign on it.</summary>
    public static void Banner(Sculptor s, float high, Color color, Color sign)
    {
        s.At(Wood, new(0, high / 2 + 0.15f, 0)).Box(0.9f, 0.07f, 0.07f);
        s.At(color)
            .Plate(
                0.04f,
                (-0.38f, high / 2),
                (0.38f, high / 2),
                (0.38f, -high / 2 + 0.2f),
                (0, -high / 2),
                (-0.38f, -high / 2 + 0.2f)
            );
        s.At(sign, new(0, high * 0.12f, -0.04f), new(-90, 0, 0)).Lathe(16, (0.24f, 0), (0, 0.01f));
        // A four-sided disc in the cloth's colour, set in front of the round sign, so the sign
        // reads as a ring with a diamond cut out.
        s.At(color, new(0, high * 0.12f, -0.055f), new(-90, 0, 0)).Lathe(4, (0.14f, 0), (0, 0.01f));
    }

    /// <summary>
    /// Flat slabs with joints between them. <paramref name="color"/> gives the colour at each position, with the light
    /// that falls there; at random, slabs are up to a sixth darker.
    /// </summary>
    /// <param name="joint">Null for a darker tone of the colour in the middle.</param>
    public static void Paving(
        Sculptor s,
        float x0,
        float x1,
        float z0,
        float z1,
        float slab,
        Random random,
        Func<Vector2, Color> color,
        Color? joint = null
    )
    {
        // One sheet under all the slabs shows through as the joints, so they have a single colour
        // even where the slabs' light varies.
        s.At(joint ?? Shade(color(new((x0 + x1) / 2, (z0 + z1) / 2)), 0.28f))
            .Face(
                new(x0, -0.012f, z0),
                new(x1, -0.012f, z0),
                new(x1, -0.012f, z1),
                new(x0, -0.012f, z1),
                Vector3.UnitY
            );
        // The tolerance stops rounding from adding an extra row of no depth when the slabs fit
        // exactly, as 0.8 does in 20.
        for (int row = 0; z0 + row * slab < z1 - 0.01f; row++)
        {
            // Slabs are 1.5 times as long as deep, so 0.75 shifts odd rows by half a length. They
            // start left of x0 and are cut to the edge below.
            float z = z0 + row * slab,
                shift = row % 2 * slab * 0.75f;
            for (float x = x0 - shift; x < x1; x += slab * 1.5f)
            {
                float left = Math.Max(x, x0) + 0.03f,
                    right = Math.Min(x + slab * 1.5f, x1) - 0.03f,
                    near = z + 0.03f,
                    far = Math.Min(z + slab, z1) - 0.03f;
                // Drops slivers left by the cut. It comes before the draw, so a dropped slab uses
                // no random value.
                if (right - left < 0.05f)
                    continue;

                // Squaring favours small values, so most slabs stay near the given colour: a draw
                // of 0.5 darkens by 0.04, and the limit is 0.16.
                float mix = (float)random.NextDouble();
                s.At(Shade(color(new((left + right) / 2, (near + far) / 2)), mix * mix * 0.16f))
                    .Face(
                        new(left, 0, near),
                        new(right, 0, near),
                        new(right, 0, far),
                        new(left, 0, far),
                        Vector3.UnitY
                    );
            }
        }
    }
}
