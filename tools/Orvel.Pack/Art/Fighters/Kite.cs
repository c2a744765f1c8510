/*
 * Describes a dancer's proportions and loose joints, and draws her on a Sculptor when the dressing
 * method runs. Head and trunk come first, then an arm with its fan, a leg and a coat tail for each
 * side. The plan's hair and coat joints are chains that the drawing code finds by names put
 * together from a prefix, a side and a number, so plan and loops must change together. Shapes
 * called straight on the sculptor reuse the placement of the last On. The fan is laid out in polar
 * coordinates through a small helper.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>小鸢, the dancer: a split coat, wide sleeves, two fans and a ponytail down to her hips.</summary>
static class Kite
{
    /// <summary>
    /// Three chains hang here: five hair joints from the head and three coat joints on each side of
    /// the pelvis. An offset is measured from the parent joint, so the lengths drawn in Head and
    /// Tail have to reach it, or gaps open between the pieces.
    /// </summary>
    public static readonly BodyPlan Body = new()
    {
        Hips = 0.87f,
        HipWidth = 0.095f,
        Thigh = 0.41f,
        Shin = 0.39f,
        Spine = 0.11f,
        Chest = 0.19f,
        Neck = 0.14f,
        Shoulder = new(0.17f, 0.08f, 0),
        Arm = 0.25f,
        Fore = 0.24f,
        Girth = 0.15f,
        Dangles =
        [
            ("Hair1", "Head", new(0, 0.36f, -0.16f)),
            ("Hair2", "Hair1", new(0, -0.13f, -0.09f)),
            ("Hair3", "Hair2", new(0, -0.18f, 0)),
            ("Hair4", "Hair3", new(0, -0.18f, 0)),
            ("Hair5", "Hair4", new(0, -0.16f, 0)),
            ("CoatL1", "Pelvis", new(-0.09f, 0.04f, -0.1f)),
            ("CoatL2", "CoatL1", new(-0.02f, -0.22f, -0.02f)),
            ("CoatL3", "CoatL2", new(0, -0.2f, 0)),
            ("CoatR1", "Pelvis", new(0.09f, 0.04f, -0.1f)),
            ("CoatR2", "CoatR1", new(0.02f, -0.22f, -0.02f)),
            ("CoatR3", "CoatR2", new(0, -0.2f, 0)),
        ],
        DangleEnd = new(0, -0.18f, 0),
    };

    /// <summary>
    /// Needs Body above it, as static fields are initialised in textual order. The three colours
    /// below are not set yet at this point; that works only as long as Dress is run later and not
    /// while this object is being built.
    /// </summary>
    public static readonly Fighter Model = new("1061", 1.7f, 0.32f, Body, Dress);

    static readonly Color sleeve = Paper;
    static readonly Color coat = Celadon;
    static readonly Color lining = Glaze;

    static void Dress(Sculptor s)
    {
        Head(s);
        Trunk(s);
        s.Both(
            (side, x) =>
            {
                Arm(s, side, x);
                Leg(s, side, x);
                Tail(s, side, x);
            }
        );
    }

    static void Head(Sculptor s)
    {
        s.On("Head", Skin, new(0, 0.15f, 0.005f), default, new(0.96f, 1, 0.95f))
            .Round(
                24,
                (0, -0.16f),
                (0.07f, -0.148f),
                (0.135f, -0.08f),
                (0.17f, 0.03f),
                (0.162f, 0.13f),
                (0.1f, 0.19f),
                (0, 0.21f)
            );
        s.On("Head", Color.Lerp(Skin, Clay, 0.25f), new(0, 0.12f, 0.165f)).Ball(0.012f, 8);
        s.On("Head", Vermilion, new(0, 0.066f, 0.146f)).Unlined().Box(0.036f, 0.014f, 0.02f, 0.006f);
        // Runs once for each side, with x turning the sideways offsets and the matching turns
        // around. Parts that must not be mirrored leave x out.
        s.Both(
            (_, x) =>
            {
                s.On("Head", Skin, new(x * 0.162f, 0.14f, -0.01f), default, new(0.5f, 1, 0.8f)).Ball(0.036f, 12);
                // The earring's top, at 0.092 + 0.016 = 0.108, reaches just into the ear, which
                // ends at 0.14 - 0.036 = 0.104.
                s.On("Head", Flame, new(x * 0.172f, 0.092f, -0.005f)).Ball(0.016f, 8);
                s.On(
                        "Head",
                        Ink with
                        {
                            A = 0.2f,
                        },
                        new(x * 0.066f, 0.155f, 0.145f),
                        new(0, x * 20, 0),
                        new(0.85f, 1.5f, 0.35f)
                    )
                    .Unlined()
                    .Ball(0.035f, 14);
                // The glint's -0.008 has no x, so it falls on the same side of both eyes: 0.058
                // and -0.074.
                s.On("Head", Bone with { A = 0 }, new(x * 0.066f - 0.008f, 0.18f, 0.16f)).Unlined().Ball(0.0095f, 8);
                // A stroke of red at the corner of the eye.
                s.On("Head", Vermilion, new(x * 0.107f, 0.178f, 0.128f), new(0, x * 36, x * 34))
                    .Unlined()
                    .Box(0.05f, 0.013f, 0.02f, 0.005f);
                s.On("Head", Ink, new(x * 0.07f, 0.222f, 0.146f), new(-8, x * 20, x * 9))
                    .Unlined()
                    .Box(0.075f, 0.017f, 0.022f, 0.007f);
                // Long strands before the ears.
                s.On("Head", Ink, new(x * 0.145f, 0.235f, 0.085f))
                    .Strand(
                        10,
                        (0, 0, 0, 0.042f),
                        (x * 0.025f, -0.1f, 0.022f, 0.036f),
                        (x * 0.02f, -0.22f, 0.012f, 0.024f),
                        (x * 0.004f, -0.3f, 0.024f, 0.004f)
                    );
            }
        );

        // Centred 0.035 behind the head, so the hair shell covers the back while its front, at z
        // 0.155, stays behind the face at about 0.166.
        s.On("Head", Ink, new(0, 0.175f, -0.03f))
            .Round(
                22,
                (0, -0.15f),
                (0.09f, -0.13f),
                (0.165f, -0.03f),
                (0.185f, 0.06f),
                (0.168f, 0.14f),
                (0.1f, 0.195f),
                (0, 0.215f)
            );
        // A second cap, tipped by 16 degrees and set further forward, brings the hair over the
        // forehead, which the shell above leaves bare.
        s.On("Head", Ink, new(0, 0.275f, 0.03f), new(16, 0, 0))
            .Round(22, (0.1f, -0.03f), (0.168f, -0.012f), (0.158f, 0.05f), (0.1f, 0.1f), (0, 0.12f));
        // The fringe is swept to one side.
        s.On("Head", Ink, new(0.02f, 0.285f, 0.12f))
            .Strand(
                12,
                (0.05f, 0.03f, 0, 0.05f),
                (-0.04f, 0.022f, 0.032f, 0.05f),
                (-0.1f, -0.03f, 0.02f, 0.034f),
                (-0.135f, -0.09f, -0.01f, 0.008f)
            );
        // Uses the fringe's placement and starts from the same first point as the long sweep, so
        // the two locks part there without a gap.
        s.Strand(12, (0.05f, 0.03f, 0, 0.05f), (0.09f, -0.012f, 0, 0.034f), (0.105f, -0.06f, -0.01f, 0.008f));

        // The ponytail starts high, in a hair band with two pins.
        s.On("Head", Vermilion, new(0, 0.365f, -0.14f), new(-52, 0, 0))
            .Lathe(16, (0.03f, -0.035f), (0.066f, -0.032f), (0.07f, 0.03f), (0.03f, 0.04f));
        // The roll of x * 62 throws each pin across to the other side, so the two cross in the
        // hair band.
        s.Both(
            (_, x) =>
                s.On("Head", Flame, new(x * 0.01f, 0.385f, -0.145f), new(0, 0, x * 62))
                    .Rod(new(0, -0.02f, 0), new(0, 0.17f, 0), 0.011f, 0.008f, 8)
                    .Ball(0.002f, 4)
        );
        // These beads are placed by hand at the pin tips. A pin of 0.17 turned by 62 degrees ends
        // 0.15 to the side and 0.08 up, so near x -0.14 and y 0.465 for x = 1. Move them whenever
        // the pin's length, angle or root changes.
        s.Both((_, x) => s.On("Head", Vermilion, new(x * -0.142f, 0.463f, -0.145f)).Ball(0.023f, 10));
        // One radius for each hair joint; the loop reads sizes[i - 1], so the array must be as
        // long as the chain.
        float[] sizes = [0.07f, 0.082f, 0.076f, 0.064f, 0.046f];
        for (int i = 1; i <= 5; i++)
        {
            // A piece ends with the next one's starting radius, which keeps the ponytail smooth;
            // the fifth has no successor and runs out to 0.006.
            float a = sizes[i - 1],
                b = i < 5 ? sizes[i] : 0.006f;
            // The first piece slants back to (0, -0.13, -0.09), exactly the offset of Hair2 in the
            // plan. The others hang straight down, and the last is longer to make the tip.
            s.On("Hair" + i, Ink, default, default, new(1, 1, 0.8f))
                .Rod(new(0, 0, 0), i == 1 ? new(0, -0.13f, -0.09f) : new(0, i == 5 ? -0.2f : -0.17f, 0), a, b, 14);
        }
        s.On("Hair5", DeepGlaze, new(0, -0.02f, 0), default, new(1, 1, 0.8f))
            .Lathe(14, (0.02f, -0.02f), (0.05f, -0.018f), (0.052f, 0.016f), (0.02f, 0.02f));
    }

    /// <summary>
    /// The front collar strips get z 0.118 - x * 0.003, so for x = -1 and 1 they lie at 0.121 and
    /// 0.115. That lets one cross over the other instead of sharing a plane.
    /// </summary>
    static void Trunk(Sculptor s)
    {
        s.On("Pelvis", Night, default, default, new(1, 1, 0.86f))
            .Round(20, (0, -0.1f), (0.1f, -0.09f), (0.15f, -0.015f), (0.13f, 0.08f), (0, 0.1f));
        s.On("Spine", coat, new(0, 0.02f, 0), default, new(1, 1, 0.8f))
            .Round(22, (0.15f, -0.09f), (0.128f, 0), (0.14f, 0.1f), (0, 0.15f));
        // A broad sash, tied at the side.
        s.On("Spine", Vermilion, new(0, -0.005f, 0), default, new(1, 1, 0.83f))
            .Round(22, (0.1f, -0.06f), (0.145f, -0.05f), (0.137f, 0.045f), (0.1f, 0.055f));
        // Has the sash's offset and flattening, so its radius of 0.148 stands out evenly by 0.003
        // from the sash's 0.145.
        s.On("Spine", Flame, new(0, -0.005f, 0), default, new(1, 1, 0.83f))
            .Lathe(22, (0.1f, -0.012f), (0.148f, -0.011f), (0.147f, 0.011f), (0.1f, 0.012f));
        // The knot gives the two hanging ends below their bone, colour and origin.
        s.On("Pelvis", Vermilion, new(0.12f, 0.08f, 0.07f)).Ball(0.036f, 10);
        s.Strand(8, (0, 0, 0, 0.024f), (0.03f, -0.12f, 0.02f, 0.024f), (0.035f, -0.27f, 0.02f, 0.006f));
        s.Strand(8, (0, 0, 0, 0.024f), (-0.01f, -0.1f, 0.035f, 0.022f), (0, -0.21f, 0.04f, 0.006f));

        s.On("Chest", coat, new(0, 0, -0.004f), default, new(1, 1, 0.76f))
            .Round(24, (0, -0.12f), (0.135f, -0.11f), (0.165f, -0.01f), (0.178f, 0.07f), (0.12f, 0.13f), (0, 0.15f));
        // Collar and crossed front.
        s.Both(
            (_, x) =>
                s.On(
                        "Chest",
                        x < 0 ? lining : Paper,
                        new(x * 0.042f, 0.03f, 0.118f - x * 0.003f),
                        new(10, x * 14, x * -27)
                    )
                    .Box(0.036f, 0.22f, 0.03f, 0.01f)
        );
        // A triangle with its point down fills the neckline with skin; the 22 degree tilt leans it
        // along the chest.
        s.On("Chest", Skin, new(0, 0.095f, 0.09f), new(22, 0, 0))
            .Plate(0.03f, (0, -0.05f), (0.05f, 0.04f), (-0.05f, 0.04f));
        s.On("Neck", Skin).Rod(new(0, -0.03f, 0), new(0, 0.05f, 0.005f), 0.052f, 0.05f, 14);
        // The collar's inner radius of 0.06 clears the neck's 0.052, so the collar stands free
        // around it.
        s.On("Neck", lining, new(0, -0.035f, -0.01f), new(12, 0, 0))
            .Lathe(20, (0.06f, -0.02f), (0.086f, -0.014f), (0.075f, 0.03f), (0.06f, 0.03f));
    }

    /// <summary>Sleeves that open like bells, and a fan in each hand.</summary>
    static void Arm(Sculptor s, string side, float x)
    {
        s.On("Arm" + side, sleeve).Rod(new(0, 0, 0), new(0, -0.25f, 0), 0.07f, 0.064f, 16);
        s.On("Arm" + side, coat, new(x * -0.01f, 0.008f, 0))
            .Round(16, (0.05f, -0.1f), (0.088f, -0.09f), (0.086f, 0.02f), (0.04f, 0.075f));
        s.On("Fore" + side, sleeve)
            .Round(18, (0.06f, -0.235f), (0.128f, -0.24f), (0.115f, -0.17f), (0.075f, -0.05f), (0.03f, 0.03f));
        // Slightly wider than the bell's mouth, 0.131 against 0.128, and 0.01 lower, so the lining
        // shows as a border round the hem.
        s.On("Fore" + side, lining).Lathe(18, (0.07f, -0.246f), (0.131f, -0.25f), (0.131f, -0.225f), (0.07f, -0.22f));
        s.On("Hand" + side, Skin, new(0, -0.045f, 0.005f))
            .Rod(new(0, 0.04f, 0), new(0, -0.03f, 0.01f), 0.038f, 0.042f, 12);

        // Ten folds, each with a rib, between two guards; the paper has a yellow rim.
        const float open = 128;
        s.On("Hand" + side, Wood, new(0, -0.055f, 0.02f)).Ball(0.024f, 10);
        for (int i = 0; i < 10; i++)
        {
            // Each fold takes 128 / 10 = 12.8 degrees, plus 0.5 that runs under its neighbour so
            // no slit shows. The first goes from -64 to -50.7 and the second starts at -51.2. The
            // last ends at 64.5, which the guard covers.
            float a = -open / 2 + open / 10 * i,
                b = a + open / 10 + 0.5f,
                fold = i % 2 == 0 ? 3 : -3;
            // Even and odd folds are pitched 0.6 degrees either way, at -33.4 and -34.6, and
            // differ in colour, which makes the paper look pleated. Turn all the fan's parts
            // together, since each repeats the same pivot and angles.
            s.On(
                    "Hand" + side,
                    i % 2 == 0 ? Vermilion : Color.Lerp(Vermilion, Ember, 0.35f),
                    new(0, -0.055f, 0.02f),
                    new(-34 + fold * 0.2f, 90, 0)
                )
                .Plate(0.012f, Rib(a, 0.13f), Rib(b, 0.13f), Rib(b, 0.36f), Rib(a, 0.36f));
            s.On("Hand" + side, Flame, new(0, -0.055f, 0.02f), new(-34, 90, 0))
                .Plate(0.014f, Rib(a, 0.36f), Rib(b, 0.36f), Rib(b, 0.4f), Rib(a, 0.4f));
            // The rib covers a + 5 to a + 8, about the middle of the fold, and reaches 0.14, a
            // little past the paper's inner edge at 0.13. Its plate is thicker than the paper, so
            // it stands out on both faces.
            s.On("Hand" + side, Wood, new(0, -0.055f, 0.02f), new(-34, 90, 0))
                .Plate(0.016f, Rib(a + 5, 0.02f), Rib(a + 8, 0.02f), Rib(a + 8, 0.14f), Rib(a + 5, 0.14f));
        }
        // The guards are 4 degrees wide, centred on -64 and 64, and reach 0.42, past the rim at
        // 0.4.
        foreach (float end in (float[])[-open / 2, open / 2])
            s.On("Hand" + side, Wood, new(0, -0.055f, 0.02f), new(-34, 90, 0))
                .Plate(0.026f, Rib(end - 2, 0.02f), Rib(end + 2, 0.02f), Rib(end + 2, 0.42f), Rib(end - 2, 0.42f));
    }

    /// <summary>
    /// Gives the point at a distance from the fan's pivot, with 0 degrees straight down and
    /// positive angles towards +x. Rib(-64, 0.36) is about (-0.324, -0.158). Plates take their
    /// corners from it in order round the outline: inner a, inner b, outer b, outer a.
    /// </summary>
    static (float, float) Rib(float degrees, float far)
    {
        var (sin, cos) = MathF.SinCos(degrees * Num.DegToRad);
        return (sin * far, -cos * far);
    }

    /// <summary>Long legs in dark cloth, high boots with a cuff.</summary>
    static void Leg(Sculptor s, string side, float x)
    {
        s.On("Thigh" + side, Night).Rod(new(0, 0.01f, 0), new(0, -0.4f, 0), 0.096f, 0.066f, 16);
        // Starts with the thigh's end radius, 0.066, and goes down to -0.14, inside the boot that
        // begins at -0.1.
        s.On("Shin" + side, Night).Rod(new(0, 0, 0), new(0, -0.14f, 0), 0.066f, 0.062f, 14);
        s.On("Shin" + side, Paper)
            .Round(16, (0.04f, -0.39f), (0.052f, -0.36f), (0.07f, -0.2f), (0.066f, -0.11f), (0.04f, -0.1f));
        // Spans about -0.149 to -0.101 and is wider than the boot, so it hides the boot's upper
        // edge.
        s.On("Shin" + side, Vermilion, new(0, -0.125f, 0))
            .Lathe(16, (0.04f, -0.024f), (0.076f, -0.02f), (0.082f, 0.022f), (0.04f, 0.024f));
        s.On("Foot" + side, Paper, new(0, -0.03f, 0.035f), default, new(1, 0.85f, 1))
            .Rod(new(0, 0, -0.045f), new(x * 0.008f, -0.004f, 0.1f), 0.05f, 0.042f, 14);
        s.On("Foot" + side, Vermilion, new(x * 0.004f, -0.06f, 0.05f)).Box(0.094f, 0.024f, 0.24f, 0.01f);
        s.On("Foot" + side, Flame, new(x * 0.008f, -0.015f, 0.15f)).Ball(0.022f, 8);
    }

    /// <summary>One half of the coat's tail.</summary>
    static void Tail(Sculptor s, string side, float x)
    {
        (float Wide, float Long)[] parts = [(0.075f, 0.23f), (0.088f, 0.21f), (0.1f, 0.2f)];
        for (int i = 0; i < 3; i++)
        {
            // The first two pieces are 0.01 longer than the drop to the next joint (0.23 against
            // 0.22), so they overlap when the coat swings. Each ends about as wide as the next
            // begins: 0.075 + 0.013 = 0.088.
            var (wide, length) = parts[i];
            s.On($"Coat{side}{i + 1}", coat, default, default, new(1, 1, 0.24f))
                .Rod(new(0, 0.01f, 0), new(x * 0.01f, -length, 0), wide, wide + 0.013f, 16);
        }
        // Starts where the third piece ends, at -0.2, a touch wider (0.114 against 0.113) and less
        // flattened, so the coloured tip wraps that end.
        s.On($"Coat{side}3", lining, new(x * 0.01f, -0.2f, 0), default, new(1, 1, 0.26f))
            .Strand(14, (0, 0, 0, 0.114f), (x * 0.05f, -0.17f, 0, 0.03f), (x * 0.06f, -0.24f, 0, 0.004f));
    }
}
