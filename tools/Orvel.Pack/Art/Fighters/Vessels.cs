/*
 * Builds the walking pots and their king: body plans, the fighters that use them, and the methods
 * that shape each figure from turned profiles, rods and boxes. A Fighter holds its plan and a
 * dress method, which is handed a Sculptor and hangs shapes on bones by name. Positions count from
 * the bone, so the numbers of a dress method fit only the lengths of its own plan. Profile points
 * are radius and height; strand points are x, y, z and radius. Each dress method calls Slits for
 * the eyes, and Gallery lists the fighters and names the same plans for their clips.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>
/// Enemies: fired pots that got up and walked, and their king, a kiln. The fire still burns in the slits of their eyes.
/// </summary>
static class Vessels
{
    /// <summary>
    /// Static fields are set in the order they are written, so the plans must stay above the
    /// fighters, which would otherwise be given null. The ankle is at 0.4 - 0.18 - 0.16 = 0.06, and
    /// Step is 0.34 / 0.78, about 0.44, by which poses for default legs are scaled down.
    /// </summary>
    public static readonly BodyPlan Amphora = new()
    {
        Hips = 0.4f,
        HipWidth = 0.13f,
        Thigh = 0.18f,
        Shin = 0.16f,
        Spine = 0.08f,
        Chest = 0.3f,
        Neck = 0.28f,
        Head = 0.04f,
        Shoulder = new(0.33f, 0.1f, 0),
        Arm = 0.24f,
        Fore = 0.22f,
        Girth = 0.36f,
        Lying = 0.33f,
    };
    /// <summary>
    /// DressThrower repeats Thigh and Arm as the lengths of its rods, 0.23 and 0.28. Change them in
    /// both places, or the limbs end short of the next joint or run past it.
    /// </summary>
    public static readonly BodyPlan Tall = new()
    {
        Hips = 0.5f,
        HipWidth = 0.1f,
        Thigh = 0.23f,
        Shin = 0.21f,
        Spine = 0.08f,
        Chest = 0.34f,
        Neck = 0.26f,
        Head = 0.03f,
        Shoulder = new(0.27f, 0.12f, 0),
        Arm = 0.28f,
        Fore = 0.26f,
        Girth = 0.3f,
        Lying = 0.26f,
    };
    /// <summary>
    /// Neck and Head add up to 0.52, which puts the Head bone at the rim of the vat, whose top is
    /// 0.53 above the Chest bone. Another sum would lift the lid off or sink it.
    /// </summary>
    public static readonly BodyPlan Vat = new()
    {
        Hips = 0.5f,
        HipWidth = 0.26f,
        Thigh = 0.22f,
        Shin = 0.2f,
        Spine = 0.1f,
        Chest = 0.5f,
        Neck = 0.5f,
        Head = 0.02f,
        Shoulder = new(0.66f, 0.16f, 0),
        Arm = 0.46f,
        Fore = 0.46f,
        Girth = 0.62f,
        Lying = 0.6f,
    };
    /// <summary>
    /// The Head bone rests at 0.75 + 0.1 + 0.75 + 0.8 + 0.05 = 2.45. The shoulders are as far out
    /// as 1.02 because the kiln's wall reaches a radius of 1.08; further in, the arms would be
    /// buried in it.
    /// </summary>
    public static readonly BodyPlan Dome = new()
    {
        Hips = 0.75f,
        HipWidth = 0.42f,
        Thigh = 0.34f,
        Shin = 0.3f,
        Spine = 0.1f,
        Chest = 0.75f,
        Neck = 0.8f,
        Head = 0.05f,
        Shoulder = new(1.02f, 0.1f, 0),
        Arm = 0.62f,
        Fore = 0.62f,
        Girth = 1,
        Lying = 0.9f,
    };

    /// <summary>
    /// The lambda binds three colours to DressFootman, so this fighter and Glazed share one plan
    /// and one shape and differ in glaze alone.
    /// </summary>
    public static readonly Fighter Footman = new(
        "2010",
        1.55f,
        0.38f,
        Amphora,
        s => DressFootman(s, Clay, Glaze, PaleClay)
    );
    public static readonly Fighter Glazed = new(
        "2011",
        1.55f,
        0.38f,
        Amphora,
        s => DressFootman(s, DeepGlaze, Flame, Glaze)
    );
    public static readonly Fighter Thrower = new("2020", 1.6f, 0.34f, Tall, DressThrower);
    public static readonly Fighter Brute = new("2030", 2.1f, 0.6f, Vat, DressBrute);
    public static readonly Fighter King = new("2090", 3, 0.9f, Dome, DressKing);

    /// <summary>
    /// Makes a pair of eyes on any bone. The size scales width and height but not depth, and z is
    /// not worked out here: the caller picks it to meet the surface. The footman's neck has a
    /// radius of about 0.138 at y = 0.09, so at x = 0.066 the surface is at z = 0.121, and he
    /// passes 0.12. A negative turn, like the thrower's -6, slants the eyes the other way.
    /// </summary>
    public static void Slits(Sculptor s, string bone, float x, float y, float z, float size, float turn = 12)
    {
        // The sign multiplies x and both angles, so the second eye mirrors the first and each
        // faces outwards by 18 degrees.
        s.Both(
            (_, side) =>
            {
                s.On(bone, Ink, new(side * x, y, z), new(0, side * 18, side * -turn))
                    .Box(0.11f * size, 0.07f * size, 0.04f, 0.012f);
                // The fire is smaller than its dark frame and set 0.014 further forward. Its front
                // ends up about 0.01 before the frame's; at the same z it would be swallowed,
                // being the thinner box.
                s.On(bone, Flame with { A = 0 }, new(side * x, y, z + 0.014f), new(0, side * 18, side * -turn))
                    .Box(0.08f * size, 0.042f * size, 0.035f, 0.01f);
            }
        );
    }

    /// <summary>
    /// Made to the measures of Amphora. The parts overlap at the joints so that turning a bone
    /// opens no gap: the neck starts 0.2 above the Chest bone, while the body reaches up to 0.27.
    /// </summary>
    public static void DressFootman(Sculptor s, Color clay, Color band, Color pale)
    {
        s.On("Chest", clay, new(0, -0.03f, 0))
            .Round(22, (0.13f, -0.4f), (0.25f, -0.3f), (0.36f, -0.05f), (0.33f, 0.14f), (0.17f, 0.26f), (0.15f, 0.3f));
        // The band's first and last radius, 0.33 and 0.34, lie inside the belly of 0.36, so its
        // cut edges are hidden and only the middle stands out. The other bands follow the same
        // pattern.
        s.On("Chest", band, new(0, -0.06f, 0))
            .Lathe(22, (0.33f, -0.06f), (0.374f, -0.05f), (0.378f, 0.05f), (0.34f, 0.07f));
        s.On("Chest", pale, new(0, 0.06f, 0))
            .Lathe(22, (0.34f, -0.012f), (0.366f, -0.012f), (0.356f, 0.014f), (0.33f, 0.016f));
        // A row of fingerprints that the potter left.
        for (int i = -3; i <= 3; i++)
        {
            // The step of 0.34 radians is the 19.5 degrees by which each print is turned, so it
            // faces straight out of the belly. Seven prints run from -58.5 to 58.5 degrees. The
            // tilt of -90 points the flattened axis outwards and leaves them shallow.
            var (sin, cos) = MathF.SinCos(i * 0.34f);
            s.On("Chest", pale, new(sin * 0.372f, -0.06f, cos * 0.372f), new(-90, i * 19.5f, 0), new(1, 0.4f, 1.2f))
                .Ball(0.026f, 8);
        }
        s.On("Pelvis", Shade(clay, 0.25f), new(0, -0.02f, 0))
            .Round(16, (0.06f, -0.07f), (0.17f, -0.04f), (0.19f, 0.04f), (0.12f, 0.1f));

        s.On("Head", clay).Round(20, (0.15f, -0.12f), (0.135f, 0), (0.14f, 0.16f), (0.2f, 0.27f), (0.235f, 0.31f));
        // The lip starts at the radius and height where the neck ends, 0.235 at 0.31, then turns
        // inwards and down to radius 0, which closes the mouth with a sunken floor.
        s.On("Head", Shade(clay, 0.3f), new(0, 0.31f, 0))
            .Round(20, (0.235f, 0), (0.25f, 0.02f), (0.235f, 0.045f), (0.19f, 0.03f), (0.17f, -0.03f), (0, -0.05f));
        s.On("Head", band, new(0, 0.235f, 0))
            .Lathe(20, (0.16f, -0.012f), (0.19f, -0.01f), (0.204f, 0.016f), (0.17f, 0.02f));
        Slits(s, "Head", 0.066f, 0.09f, 0.12f, 1.3f);
        // The amphora's handles are its ears.
        s.Both(
            (_, x) =>
                s.On("Head", Shade(clay, 0.12f))
                    .Strand(
                        8,
                        (x * 0.15f, 0.24f, 0, 0.028f),
                        (x * 0.27f, 0.2f, 0, 0.026f),
                        (x * 0.29f, 0.06f, 0, 0.026f),
                        (x * 0.2f, -0.08f, 0, 0.028f)
                    )
        );
        s.Both(
            (side, x) =>
            {
                // The rod runs from the shoulder to the elbow, so -0.24 is the Arm length of
                // Amphora; the thigh below uses its -0.18 in the same way.
                s.On("Arm" + side, Shade(clay, 0.1f)).Rod(default, new(0, -0.24f, 0), 0.075f, 0.062f, 12);
                s.On("Fore" + side, clay).Rod(default, new(0, -0.2f, 0), 0.064f, 0.085f, 12);
                s.On("Fore" + side, band, new(0, -0.12f, 0))
                    .Lathe(12, (0.05f, -0.014f), (0.084f, -0.012f), (0.088f, 0.012f), (0.05f, 0.016f));
                s.On("Hand" + side, clay, new(0, -0.045f, 0))
                    .Round(
                        14,
                        (0, -0.125f),
                        (0.05f, -0.12f),
                        (0.115f, -0.09f),
                        (0.13f, 0),
                        (0.09f, 0.075f),
                        (0.05f, 0.09f)
                    );
                s.On("Thigh" + side, Shade(clay, 0.2f)).Rod(default, new(0, -0.18f, 0), 0.085f, 0.075f, 12);
                // The shin is also the foot, as nothing hangs on the Foot bones. The Shin bone
                // rests at 0.4 - 0.18 = 0.22 and the profile goes down to -0.21, so the sole
                // stands 0.01 above the floor. A longer profile would go through it.
                s.On("Shin" + side, Shade(clay, 0.1f))
                    .Round(14, (0.12f, -0.21f), (0.125f, -0.17f), (0.08f, -0.08f), (0.07f, 0));
            }
        );
    }

    /// <summary>
    /// Made to the measures of Tall, with the same overlaps at the joints as the footman.
    /// </summary>
    static void DressThrower(Sculptor s)
    {
        Color clay = PaleClay,
            band = Vermilion;
        s.On("Chest", clay, new(0, -0.06f, 0))
            .Round(20, (0.14f, -0.44f), (0.2f, -0.34f), (0.27f, 0.02f), (0.24f, 0.2f), (0.13f, 0.32f), (0.12f, 0.36f));
        // The belly is narrower at the upper band, so i * 0.002 takes a little off its radius:
        // 0.262 at y = -0.24, then 0.26 at y = 0.06.
        for (int i = 0; i < 2; i++)
            s.On("Chest", band, new(0, -0.24f + i * 0.3f, 0))
                .Lathe(20, (0.2f, -0.02f), (0.262f - i * 0.002f, -0.018f), (0.268f, 0.018f), (0.2f, 0.022f));
        s.On("Pelvis", Shade(clay, 0.25f)).Round(14, (0.05f, -0.06f), (0.14f, -0.03f), (0.15f, 0.05f), (0.1f, 0.1f));
        s.On("Head", clay).Round(18, (0.12f, -0.1f), (0.125f, 0.02f), (0.15f, 0.16f), (0.13f, 0.25f), (0, 0.27f));
        Slits(s, "Head", 0.062f, 0.06f, 0.122f, 1.25f, -6);
        // A straw hat, worn low.
        s.On("Head", Straw, new(0, 0.2f, 0), new(-2, 0, 0))
            .Round(20, (0.4f, -0.02f), (0.38f, 0.02f), (0.16f, 0.14f), (0.06f, 0.24f), (0, 0.25f));
        // Closes the hat from below, with the profile running from the centre to the brim. Crown,
        // underside and ribbon share the tilt of -2; change it in all three or they come apart.
        s.On("Head", Shade(Straw, 0.35f), new(0, 0.195f, 0), new(-2, 0, 0)).Lathe(20, (0, 0), (0.39f, -0.02f));
        s.On("Head", band, new(0, 0.295f, 0), new(-2, 0, 0))
            .Lathe(18, (0.16f, -0.022f), (0.222f, -0.02f), (0.17f, 0.024f));
        // Tiles on the back, tied together.
        for (int i = 0; i < 6; i++)
            s.On("Chest", i % 2 == 0 ? Clay : Shade(Clay, 0.18f), new(0, -0.2f + i * 0.085f, -0.36f), new(-8, 0, 0))
                .Box(0.46f, 0.06f, 0.24f, 0.015f);
        // The straps are 0.29 deep against the tiles' 0.24, so they show in front and behind, and
        // 0.6 high, which covers the stack from about -0.23 to 0.255.
        s.Both((_, x) => s.On("Chest", Wood, new(x * 0.14f, 0.02f, -0.36f)).Box(0.035f, 0.6f, 0.29f, 0.01f));
        s.Both(
            (side, x) =>
            {
                s.On("Arm" + side, Shade(clay, 0.1f)).Rod(default, new(0, -0.28f, 0), 0.062f, 0.05f, 12);
                s.On("Fore" + side, clay).Rod(default, new(0, -0.24f, 0), 0.052f, 0.065f, 12);
                s.On("Hand" + side, Shade(clay, 0.1f), new(0, -0.04f, 0))
                    .Round(12, (0, -0.105f), (0.03f, -0.1f), (0.085f, -0.07f), (0.09f, 0.02f), (0.05f, 0.06f));
                s.On("Thigh" + side, Shade(clay, 0.2f)).Rod(default, new(0, -0.23f, 0), 0.07f, 0.06f, 12);
                s.On("Shin" + side, clay).Round(14, (0.1f, -0.26f), (0.105f, -0.22f), (0.065f, -0.1f), (0.06f, 0));
            }
        );
        // This tile belongs to the figure itself and hangs on HandR, so it goes wherever a clip
        // takes that hand.
        s.On("HandR", Clay, new(0, -0.1f, 0.05f), new(0, 0, 90)).Box(0.3f, 0.05f, 0.24f, 0.015f);
    }

    /// <summary>
    /// Made to the measures of Vat. The face is on the Chest, since the Head bone carries nothing
    /// but the lid and its grip; a clip that turns the head moves the lid and leaves the eyes where
    /// they are.
    /// </summary>
    static void DressBrute(Sculptor s)
    {
        Color clay = Color.Lerp(Wood, Clay, 0.45f),
            glaze = Glaze;
        // A water vat whose glaze ran down in tongues.
        s.On("Chest", clay, new(0, -0.08f, 0))
            .Round(28, (0.36f, -0.56f), (0.5f, -0.46f), (0.66f, -0.1f), (0.68f, 0.2f), (0.58f, 0.46f), (0.55f, 0.52f));
        // The glaze is a shell about 0.015 outside the clay and shares its offset of -0.08. With
        // equal radii the two surfaces would flicker through each other.
        s.On("Chest", glaze, new(0, -0.08f, 0))
            .Round(28, (0.69f, 0.14f), (0.695f, 0.22f), (0.595f, 0.46f), (0.56f, 0.535f));
        for (int i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 14f * MathF.Tau);
            // Here i * 5 % 4 runs through 0, 1, 2, 3, so the tongues are 0.08, 0.21, 0.34 and 0.47
            // long in turn. They start at y = 0.08, just above the glaze's lower edge at 0.06, and
            // so seem to flow out of it.
            float down = 0.08f + 0.13f * (i * 5 % 4);
            s.On("Chest", glaze, new(sin * 0.655f, 0.08f, cos * 0.655f), default, new(1, 1, 1))
                .Rod(default, new(sin * -0.012f, -down, cos * -0.012f), 0.075f, 0.06f, 8);
        }
        s.On("Chest", Shade(clay, 0.2f), new(0, 0.45f, 0))
            .Round(28, (0.55f, -0.05f), (0.63f, -0.02f), (0.64f, 0.06f), (0.56f, 0.08f), (0.5f, 0), (0, -0.02f));
        Slits(s, "Chest", 0.19f, 0.24f, 0.61f, 2.2f, 16);
        s.On("Chest", Ink, new(0, -0.02f, 0.655f), new(-8, 0, 0)).Box(0.3f, 0.045f, 0.05f, 0.015f);
        s.On("Pelvis", Shade(clay, 0.3f)).Round(20, (0.1f, -0.1f), (0.32f, -0.05f), (0.36f, 0.06f), (0.2f, 0.14f));
        // The lid rattles: it is his head.
        s.On("Head", Wood, new(0, 0.03f, 0)).Lathe(28, (0, -0.04f), (0.58f, -0.03f), (0.59f, 0.03f), (0, 0.06f));
        // The battens get shorter towards the sides, 1.02, 0.86 and 0.7, to stay on the round lid.
        // At x = 0.42 a lid of radius 0.59 is just 0.83 across.
        for (int i = -2; i < 3; i++)
            s.On("Head", Shade(Wood, 0.35f), new(i * 0.21f, 0.064f, 0))
                .Box(0.016f, 0.02f, 1.02f - MathF.Abs(i) * 0.16f, 0);
        s.On("Head", Shade(Wood, -0.2f), new(0, 0.09f, 0))
            .Box(0.9f, 0.06f, 0.14f, 0.02f)
            .On("Head", Ink, new(0, 0.14f, 0))
            .Strand(
                8,
                (-0.1f, 0, 0, 0.025f),
                (-0.06f, 0.1f, 0, 0.025f),
                (0.06f, 0.1f, 0, 0.025f),
                (0.1f, 0, 0, 0.025f)
            );
        s.Both(
            (side, x) =>
            {
                // Arms of bowls, put into each other.
                for (int i = 0; i < 4; i++)
                {
                    // Each bowl is 0.16 high but the next sits 0.115 lower, so they nest by 0.045.
                    // The fourth ends at -0.485, a little past the elbow at -0.46, and hides the
                    // joint.
                    s.On("Arm" + side, i % 2 == 0 ? PaleClay : glaze, new(0, -0.04f - i * 0.115f, 0))
                        .Round(16, (0.09f, -0.1f), (0.13f, -0.05f), (0.18f, 0.04f), (0.16f, 0.06f));
                    s.On("Fore" + side, i % 2 == 1 ? PaleClay : Clay, new(0, -0.04f - i * 0.115f, 0))
                        .Round(16, (0.1f, -0.1f), (0.15f, -0.05f), (0.2f, 0.04f), (0.17f, 0.06f));
                }
                s.On("Hand" + side, clay, new(0, -0.12f, 0))
                    .Round(
                        18,
                        (0, -0.21f),
                        (0.1f, -0.2f),
                        (0.24f, -0.14f),
                        (0.27f, 0.02f),
                        (0.19f, 0.16f),
                        (0.1f, 0.18f)
                    );
                s.On("Hand" + side, glaze, new(0, -0.1f, 0))
                    .Lathe(18, (0.2f, -0.03f), (0.283f, -0.025f), (0.28f, 0.035f), (0.2f, 0.04f));
                s.On("Thigh" + side, Shade(clay, 0.25f)).Rod(default, new(0, -0.22f, 0), 0.17f, 0.15f, 14);
                s.On("Shin" + side, clay).Round(16, (0.22f, -0.27f), (0.23f, -0.21f), (0.16f, -0.08f), (0.14f, 0.02f));
            }
        );
    }

    /// <summary>
    /// Made to the measures of Dome. Face and furnace are on the Chest; the Head bone carries the
    /// flue and its crown.
    /// </summary>
    static void DressKing(Sculptor s)
    {
        Color soot = new(0.24f, 0.2f, 0.22f),
            brick = Color.Lerp(Clay, soot, 0.28f);
        s.On("Chest", brick, new(0, -0.2f, 0))
            .Round(
                34,
                (0.72f, -0.62f),
                (0.98f, -0.5f),
                (1.08f, -0.1f),
                (1.04f, 0.35f),
                (0.82f, 0.78f),
                (0.42f, 1.08f),
                (0.34f, 1.16f)
            );
        // Bricks that stand out a little, in rings.
        for (int row = 0; row < 6; row++)
        {
            // The radius follows the dome: 0.98 in row 0, widest near rows 1 and 2 at about 1.05,
            // and 0.75 in row 5. It copies the curve of the body above by formula, so a new body
            // profile needs new numbers here, or the bricks sink in or float.
            float y = -0.55f + row * 0.24f,
                r = 1.05f - MathF.Pow(MathF.Abs(row - 1.6f) / 4.4f, 2) * 0.5f;
            for (int i = 0; i < 16; i++)
            {
                // Sixteen steps of 22.5 degrees close the ring, and odd rows shift by 11, about
                // half a brick, as in a laid wall. The largest angle is 348.5, so the test below
                // needs no wrapping round 360.
                float angle = i * 22.5f + row % 2 * 11;
                // Rows 1 to 4 leave the front open for the mouth and the vents. In row 2 the
                // bricks at 0, 22.5 and 337.5 degrees drop out, and those at 45 and 315 stay.
                if (row is > 0 and < 5 && (angle < 42 || angle > 318))
                    continue;

                var (sin, cos) = MathF.SinCos(angle * Num.DegToRad);
                // The shade is one of five steps from -0.12 to 0.16, worked out from i and row
                // rather than drawn at random, so the wall comes out the same each time. Rows 3, 4
                // and 5 lean back by 14, 28 and 42 degrees to lie on the dome.
                s.On(
                        "Chest",
                        Shade(brick, (i * 7 + row * 3) % 5 * 0.07f - 0.12f),
                        new(sin * r, y, cos * r),
                        new(row > 2 ? -(row - 2) * 14 : 0, angle, 0)
                    )
                    .Box(0.36f, 0.19f, 0.08f, 0.02f);
            }
        }
        // The cast is needed because a collection expression has no type of its own to loop over.
        // Each hoop starts at r - 0.1, inside the wall, so no gap shows behind it.
        foreach (var (y, r) in ((float, float)[])[(-0.68f, 1.05f), (0.44f, 0.97f)])
            s.On("Chest", Ink, new(0, y, 0))
                .Lathe(34, (r - 0.1f, -0.05f), (r + 0.04f, -0.045f), (r + 0.02f, 0.05f), (r - 0.12f, 0.06f));

        // The furnace door is his mouth; over it two vents glow.
        s.On("Chest", Ink, new(0, -0.16f, 0.99f), new(-3, 0, 0))
            .Plate(
                0.16f,
                (-0.42f, -0.3f),
                (0.42f, -0.3f),
                (0.44f, 0.06f),
                (0.26f, 0.26f),
                (-0.26f, 0.26f),
                (-0.44f, 0.06f)
            );
        // The mouth is built in layers, each further forward and smaller than the one behind: door
        // at z = 0.99, embers at 1.045, flame at 1.085, bars at 1.12. Keep that order when moving
        // one, or it hides the next.
        s.On("Chest", Ember with { A = 0 }, new(0, -0.17f, 1.045f), new(-3, 0, 0))
            .Plate(
                0.1f,
                (-0.34f, -0.23f),
                (0.34f, -0.23f),
                (0.35f, 0.04f),
                (0.2f, 0.19f),
                (-0.2f, 0.19f),
                (-0.35f, 0.04f)
            );
        s.On("Chest", Flame with { A = 0 }, new(0, -0.24f, 1.085f), new(-3, 0, 0))
            .Plate(0.05f, (-0.26f, -0.15f), (0.26f, -0.15f), (0.2f, 0.08f), (0, 0.16f), (-0.2f, 0.08f));
        for (int i = -2; i < 3; i++)
            s.On("Chest", Ink, new(i * 0.14f, -0.17f, 1.12f), new(-3, 0, 0)).Box(0.045f, 0.42f, 0.04f, 0.012f);
        Slits(s, "Chest", 0.36f, 0.36f, 0.9f, 2.7f, 20);

        // A crown of chimney pots round the flue.
        s.On("Head", Shade(brick, 0.3f), new(0, -0.08f, 0))
            .Round(
                22,
                (0.36f, -0.12f),
                (0.46f, -0.02f),
                (0.42f, 0.08f),
                (0.3f, 0.12f),
                (0.29f, 0.34f),
                (0.36f, 0.4f),
                (0.34f, 0.46f)
            );
        // A disc of embers that stops the open flue, 0.02 below its rim. Its radius of 0.33 fits
        // inside the lip, which is 0.34 at the top.
        s.On("Head", Ember with { A = 0 }, new(0, 0.36f, 0)).Lathe(22, (0.33f, 0), (0, 0.02f));
        for (int i = 0; i < 7; i++)
        {
            // Dividing by 7f keeps the fraction; whole numbers would give 0 for each pot. The tilt
            // (cos * 12, 0, -sin * 12) turns about an axis square to the pot's direction, so each
            // pot leans outwards by about 12 degrees.
            var (sin, cos) = MathF.SinCos(i / 7f * MathF.Tau);
            s.On("Head", Flame, new(sin * 0.43f, 0.06f, cos * 0.43f), new(cos * 12, 0, -sin * 12))
                .Round(10, (0.06f, -0.08f), (0.085f, 0), (0.05f, 0.16f), (0.07f, 0.24f));
            s.On("Head", Vermilion, new(sin * 0.455f, 0.02f, cos * 0.455f)).Ball(0.045f, 8);
        }
        s.On("Pelvis", Shade(brick, 0.35f)).Round(24, (0.2f, -0.18f), (0.62f, -0.1f), (0.72f, 0.08f), (0.4f, 0.24f));
        s.Both(
            (side, x) =>
            {
                s.On("Arm" + side, Ink).Ball(0.26f, 14);
                s.On("Arm" + side, Shade(brick, 0.15f)).Rod(default, new(0, -0.6f, 0), 0.2f, 0.17f, 14);
                // The blocks are 0.18 high and 0.19 apart, which leaves thin joints, and each is
                // twisted 20 degrees further than the one above.
                for (int i = 0; i < 3; i++)
                    s.On(
                            "Fore" + side,
                            i % 2 == 0 ? brick : Shade(brick, 0.2f),
                            new(0, -0.12f - i * 0.19f, 0),
                            new(0, i * 20, 0)
                        )
                        .Box(0.44f, 0.18f, 0.44f, 0.04f);
                // Fists of brick with embers in the joints.
                s.On("Hand" + side, Ember with { A = 0.1f }, new(0, -0.16f, 0)).Box(0.48f, 0.44f, 0.48f, 0.05f);
                // Eight bricks, two each way, picked by whole-number division. For i = 5, x is
                // 0.135, y is -0.04 - 0.25 = -0.29 and z is -0.135. Bricks of 0.255 at a spacing
                // of 0.27 leave joints of 0.015, where the ember block inside shows.
                for (int i = 0; i < 8; i++)
                    s.On(
                            "Hand" + side,
                            Shade(brick, i % 3 * 0.1f),
                            new((i % 2 - 0.5f) * 0.27f, -0.04f - i / 4 * 0.25f, (i / 2 % 2 - 0.5f) * 0.27f)
                        )
                        .Box(0.255f, 0.235f, 0.255f, 0.035f);
                s.On("Thigh" + side, Shade(brick, 0.3f)).Rod(default, new(0, -0.34f, 0), 0.25f, 0.22f, 14);
                s.On("Shin" + side, brick).Round(18, (0.36f, -0.41f), (0.37f, -0.3f), (0.25f, -0.1f), (0.22f, 0.04f));
            }
        );
    }
}
