/*
 * Builds two harmless figures, an old woman and a straw dummy on a post, and the dummy's own
 * clips. As with the enemies, a Fighter pairs a body plan with a dress method that hangs shapes on
 * named bones. The keeper is spread over many bones and can be posed limb by limb, while the dummy
 * hangs wholly on "Body" and moves in one piece. So DummyMotions tips and shifts the whole figure,
 * and Gallery lists its clips under the same plan, Post.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>Figures that do not fight: the keeper of the hearth, and the dummy of the practice room.</summary>
static class Villagers
{
    /// <summary>
    /// Declared before Keeper, which would otherwise be given null. Head and Lying are left at
    /// their defaults, 0.04 and 0.17. The legs give a Step of 0.62 / 0.78, about 0.79.
    /// </summary>
    static readonly BodyPlan old = new()
    {
        Hips = 0.7f,
        HipWidth = 0.1f,
        Thigh = 0.32f,
        Shin = 0.3f,
        Spine = 0.12f,
        Chest = 0.2f,
        Neck = 0.15f,
        Shoulder = new(0.19f, 0.07f, 0),
        Arm = 0.25f,
        Fore = 0.23f,
        Girth = 0.2f,
    };
    /// <summary>
    /// A plan of default lengths. The dummy has no limbs to fit to it, but still needs the bones,
    /// and DummyMotions reads Lying from here.
    /// </summary>
    public static readonly BodyPlan Post = new();

    public static readonly Fighter Keeper = new("2810", 1.65f, 0.34f, old, DressKeeper);
    public static readonly Fighter Dummy = new("2910", 1.7f, 0.34f, Post, DressDummy);

    /// <summary>
    /// Made to the measures of the plan above. There is no shape on the Thigh bones, as the skirt
    /// covers them.
    /// </summary>
    static void DressKeeper(Sculptor s)
    {
        // Her colours are darker than in her portrait, as the fire in the hall lights them up.
        Color skin = Color.Lerp(Skin, Clay, 0.45f),
            cheek = Color.Lerp(skin, Vermilion, 0.3f),
            hair = Color.Lerp(Stone, Paper, 0.15f),
            shawl = Color.Lerp(Vermilion, Clay, 0.4f);
        s.On("Head", skin, new(0, 0.14f, 0.005f))
            .Round(22, (0, -0.15f), (0.1f, -0.135f), (0.16f, -0.05f), (0.165f, 0.05f), (0.12f, 0.15f), (0, 0.18f));
        s.On("Head", Color.Lerp(skin, Clay, 0.35f), new(0, 0.11f, 0.17f)).Ball(0.026f, 10);
        s.On("Head", hair, new(0, 0.175f, -0.03f))
            .Round(20, (0, -0.13f), (0.15f, -0.06f), (0.175f, 0.04f), (0.13f, 0.14f), (0, 0.18f));
        s.On("Head", DeepGlaze, new(0, 0.275f, -0.02f), new(-12, 0, 0))
            .Round(22, (0.14f, -0.032f), (0.172f, -0.026f), (0.164f, 0.01f), (0.13f, 0.044f), (0.1f, 0.05f));
        // Shares the tilt of -12 with the cap it runs round; turn both together, or the trim cuts
        // through the cap.
        s.On("Head", Glaze, new(0, 0.257f, -0.018f), new(-12, 0, 0))
            .Lathe(22, (0.15f, -0.011f), (0.177f, -0.009f), (0.175f, 0.007f), (0.15f, 0.011f));
        s.On("Head", hair, new(0, 0.36f, -0.06f)).Ball(0.085f, 14);
        // The pin has the same centre as the bun. It reaches 0.17 each way from there and the
        // bun's radius is 0.085, so half of each arm sticks out.
        s.On("Head", Wood, new(0, 0.36f, -0.06f), new(0, 20, 70))
            .Rod(new(0, -0.17f, 0), new(0, 0.17f, 0), 0.012f, 0.014f, 8);
        s.Both(
            (_, x) =>
            {
                // Eyes that laugh are two bent lines.
                s.On("Head", Ink, new(x * 0.066f, 0.15f, 0.156f))
                    .Unlined()
                    .Strand(6, (-0.028f, -0.008f, 0, 0.008f), (0, 0.01f, 0.004f, 0.009f), (0.028f, -0.008f, 0, 0.008f));
                s.On("Head", cheek, new(x * 0.095f, 0.1f, 0.128f), default, new(1, 0.7f, 0.5f))
                    .Unlined()
                    .Ball(0.026f, 10);
                // Turn and slant are multiplied by x as well as the position, so that the brows
                // mirror each other.
                s.On("Head", hair, new(x * 0.075f, 0.195f, 0.152f), new(0, x * 20, x * -8))
                    .Unlined()
                    .Box(0.07f, 0.016f, 0.02f, 0.006f);
            }
        );
        // The skirt hangs on the Pelvis and does not follow the legs, so a wide step can push a
        // shin through it. Its hem rests at 0.7 - 0.52 = 0.18, and the shins end at 0.1, so a
        // little of them shows.
        s.On("Pelvis", Night).Round(20, (0.3f, -0.52f), (0.29f, -0.5f), (0.21f, -0.2f), (0.16f, 0.06f), (0, 0.1f));
        // The tilt of -15 is the skirt's own slope, which widens from 0.21 to 0.29 over a height
        // of 0.3.
        s.On("Pelvis", Paper, new(0, -0.1f, 0.205f), new(-15, 0, 0))
            .Plate(0.05f, (-0.12f, 0.12f), (0.12f, 0.12f), (0.15f, -0.32f), (-0.15f, -0.32f));
        s.On("Spine", Wood, new(0, 0.02f, 0), default, new(1, 1, 0.85f))
            .Round(20, (0.15f, -0.08f), (0.165f, 0), (0.15f, 0.12f), (0, 0.2f));
        s.On("Chest", shawl, new(0, 0.02f, 0.01f), default, new(1, 1, 0.86f))
            .Round(22, (0.23f, -0.17f), (0.235f, -0.15f), (0.21f, 0), (0.13f, 0.14f), (0.07f, 0.17f));
        // Covers the shawl's lower edge. It has to keep the shawl's z of 0.01 and its flattening
        // of 0.86, or it would stand off at the front and sink in at the sides.
        s.On("Chest", Flame, new(0, -0.15f, 0.01f), default, new(1, 1, 0.86f))
            .Lathe(22, (0.2f, -0.014f), (0.243f, -0.012f), (0.24f, 0.012f), (0.2f, 0.014f));
        // The z comes from the shawl: its radius is about 0.18 at this height, and 0.18 * 0.86 +
        // 0.01 gives 0.165.
        s.On("Chest", Flame, new(0, 0.07f, 0.165f)).Ball(0.028f, 10);
        s.Both(
            (side, x) =>
            {
                s.On("Arm" + side, Wood).Rod(new(0, 0, 0), new(0, -0.25f, 0), 0.07f, 0.064f, 14);
                s.On("Fore" + side, Wood).Round(14, (0.05f, -0.2f), (0.09f, -0.2f), (0.07f, -0.04f), (0.03f, 0.02f));
                s.On("Hand" + side, skin, new(0, -0.02f, 0.005f)).Ball(0.05f, 12);
                s.On("Shin" + side, Ink).Rod(new(0, 0, 0), new(0, -0.28f, 0), 0.055f, 0.05f, 10);
                s.On("Foot" + side, Vermilion, new(0, -0.035f, 0.04f), default, new(1, 0.8f, 1))
                    .Rod(new(0, 0, -0.04f), new(0, 0, 0.08f), 0.055f, 0.05f, 12);
            }
        );
        s.On("HandR", Wood, new(0, -0.03f, 0.02f), new(24, 0, 0))
            .Rod(new(0, -0.12f, 0), new(0, 0.6f, 0), 0.016f, 0.018f, 10);
        // The bowl lies on the line of the shaft, 0.055 past its lower end, which is why both have
        // the tilt of 24. The profile climbs the outside to 0.09 and comes back down the inside to
        // -0.045, leaving it hollow.
        s.On("HandR", Ink, new(0, -0.19f, -0.05f), new(24, 0, 0))
            .Round(16, (0, -0.07f), (0.07f, -0.045f), (0.09f, 0.02f), (0.078f, 0.02f), (0.05f, -0.03f), (0, -0.045f));
    }

    /// <summary>
    /// "Body" rests on the floor at the origin, so the heights here are plain heights above the
    /// floor.
    /// </summary>
    static void DressDummy(Sculptor s)
    {
        Color sack = Color.Lerp(Straw, PaleClay, 0.25f);
        s.On("Body", Stone).Round(16, (0.3f, 0), (0.3f, 0.05f), (0.24f, 0.1f), (0, 0.12f));
        s.On("Body", Wood)
            .Rod(new(0, 0.06f, 0), new(0, 1.5f, 0), 0.07f, 0.06f, 12)
            .Rod(new(-0.56f, 1.17f, 0), new(0.56f, 1.17f, 0), 0.05f, 0.05f, 10);
        s.On("Body", sack, new(0, 1, 0), default, new(1, 1, 0.9f))
            .Round(20, (0.08f, -0.42f), (0.22f, -0.36f), (0.29f, -0.12f), (0.24f, 0.16f), (0.1f, 0.3f));
        // The slant depends on the height, 3.9 degrees for the lower strap and 5.3 for the upper,
        // so the two are not quite parallel.
        foreach (float y in (float[])[0.78f, 1.06f])
            s.On("Body", Vermilion, new(0, y, 0), new(4, 0, y * 5), new(1, 1, 0.9f))
                .Lathe(20, (0.2f, -0.022f), (0.29f, -0.02f), (0.29f, 0.02f), (0.2f, 0.022f));
        // Turned by 90 degrees so that the ring's axis points forwards and it lies flat on the
        // front of the sack.
        s.On("Body", Ember, new(0, 0.92f, 0.25f), new(90, 0, 0))
            .Lathe(18, (0.1f, -0.01f), (0.125f, -0.01f), (0.125f, 0.012f), (0.1f, 0.012f))
            .Ball(0.04f, 10);
        s.On("Body", sack, new(0, 1.5f, 0))
            .Round(18, (0.06f, -0.19f), (0.15f, -0.13f), (0.17f, 0), (0.11f, 0.13f), (0.03f, 0.17f));
        s.On("Body", Wood, new(0, 1.34f, 0))
            .Lathe(14, (0.07f, -0.02f), (0.105f, -0.018f), (0.105f, 0.018f), (0.07f, 0.02f));
        s.Both(
            (_, x) =>
            {
                // Two strokes at -45 and 45 degrees cross into an X for each eye.
                foreach (float turn in (float[])[-45, 45])
                    s.On("Body", Ink, new(x * 0.06f, 1.53f, 0.158f), new(0, x * 18, turn))
                        .Unlined()
                        .Box(0.062f, 0.016f, 0.02f, 0.006f);
                // Runs from x = 0.36 to 0.56, where the crossbar ends, and is thicker than the
                // bar, so the sack looks pulled over it.
                s.On("Body", sack, new(x * 0.5f, 1.17f, 0))
                    .Rod(new(x * -0.14f, 0, 0), new(x * 0.06f, 0, 0), 0.085f, 0.07f, 12);
                s.On("Body", Straw, new(x * 0.6f, 1.17f, 0))
                    .Strand(6, (0, 0, 0, 0.05f), (x * 0.08f, 0.05f, 0.02f, 0.02f), (x * 0.13f, 0.02f, 0.04f, 0.004f));
            }
        );
        s.On("Body", Ink, new(0, 1.45f, 0.165f), new(0, 0, 0)).Unlined().Box(0.09f, 0.014f, 0.02f, 0.005f);
        // The straws start at 1.65, inside the head, which ends at 1.67, and fan out from -28 to
        // 28 degrees.
        for (int i = -2; i <= 2; i++)
            s.On("Body", Straw, new(i * 0.02f, 1.65f, 0), new(0, i * 40, i * 14))
                .Rod(default, new(0, 0.12f, 0), 0.014f, 0.004f, 6);
    }

    /// <summary>
    /// The post sways a little, rocks on its foot when somebody hits it, and hops back onto it after a fall.
    /// </summary>
    public static IEnumerable<Motion> DummyMotions()
    {
        // Angles are in degrees. A negative first one tips the post onto its back, in line with
        // the -88 of the lying pose below.
        static Pose Tipped(float back, float side = 0) => new() { Lean = new(back, 0, side) };
        // While t goes from 0 to 1 the top draws one ellipse, 0.6 degrees by 0.4, and ends where
        // it began, so the clip loops without a jump.
        yield return Motion.Round(
            "291stand",
            60,
            t => Tipped(0.6f * MathF.Sin(t * MathF.Tau), 0.4f * MathF.Cos(t * MathF.Tau))
        );
        // Each swing goes the other way from the last and is smaller: -20, 12, -6, 3, 0. It begins
        // and ends upright, which lets it join the other clips.
        yield return new Motion("291hurt", 20)
            .At(0, Tipped(0))
            .At(2, Tipped(-20, 4), Ease.Snap)
            .At(7, Tipped(12, -3), Ease.Both)
            .At(12, Tipped(-6, 1), Ease.Both)
            .At(16, Tipped(3), Ease.Both)
            .At(20, Tipped(0), Ease.Both);
        Pose lying = new Pose().Afloat(Post, new(-88, 0, 0), Post.Lying);
        // Two equal keys at 0 and 8 hold it still on the floor. At 14 it is in the air, 0.25 up
        // and 0.3 forwards and still leaning back; the later keys leave Body alone, which brings
        // it back to its foot before it rocks to rest.
        yield return new Motion("291up", 30)
            .At(0, lying)
            .At(8, lying)
            .At(14, Tipped(-40) with { Body = new(0, 0.25f, 0.3f) }, Ease.In)
            .At(19, Tipped(12), Ease.Out)
            .At(24, Tipped(-5), Ease.Both)
            .At(30, Tipped(0), Ease.Both);
    }
}
