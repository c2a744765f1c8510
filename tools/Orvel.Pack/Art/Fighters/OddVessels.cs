/*
 * Defines two pot-shaped fighters, each from a body plan and a dressing method that draws the pot
 * on the chest bone and hangs limbs around it. The methods run through the fighter's delegate and
 * share the Sculptor's bone, colour and placement calls, with Vessels adding the slits. Symmetric
 * limbs go through Both, while the kettle's unlike hands are drawn one by one. Most ornaments
 * carry radii fitted by hand to the pot's profile, so changing a profile means fitting them again.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>
/// Two pots with their own ways of fighting: a kettle with a lance, and an urn that catches its victim.
/// </summary>
static class OddVessels
{
    static readonly Color cobalt = new(0.16f, 0.3f, 0.68f);

    /// <summary>
    /// Both plans must come before the fighters that use them, since static fields are initialised
    /// in textual order.
    /// </summary>
    public static readonly BodyPlan Kettle = new()
    {
        Hips = 0.62f,
        HipWidth = 0.11f,
        Thigh = 0.29f,
        Shin = 0.27f,
        Spine = 0.08f,
        Chest = 0.24f,
        Neck = 0.24f,
        Head = 0.03f,
        Shoulder = new(0.34f, 0.04f, 0),
        Arm = 0.22f,
        Fore = 0.22f,
        Girth = 0.36f,
        Lying = 0.34f,
    };
    public static readonly BodyPlan Urn = new()
    {
        Hips = 0.48f,
        HipWidth = 0.2f,
        Thigh = 0.22f,
        Shin = 0.2f,
        Spine = 0.1f,
        Chest = 0.6f,
        Neck = 0.42f,
        Head = 0.03f,
        Shoulder = new(0.52f, 0.18f, 0),
        Arm = 0.56f,
        Fore = 0.52f,
        Girth = 0.5f,
        Lying = 0.46f,
    };

    public static readonly Fighter Fencer = new("2710", 1.5f, 0.36f, Kettle, DressFencer);

    /// <summary>
    /// The urn that catches characters. Its victim hangs in front of the belly and moves with the chest.
    /// </summary>
    public static readonly Fighter Hugger = new("2720", 1.95f, 0.5f, Urn, DressHugger)
    {
        Tags = [("Grab", "Chest", new(0, -0.75f, 0.72f))],
    };

    /// <summary>A kettle of blue and white porcelain; its right arm is the long spout.</summary>
    static void DressFencer(Sculptor s)
    {
        s.On("Chest", Paper).Round(24, (0.12f, -0.32f), (0.3f, -0.22f), (0.38f, 0), (0.3f, 0.19f), (0.17f, 0.26f));
        s.On("Chest", cobalt, new(0, -0.2f, 0))
            .Lathe(24, (0.26f, -0.04f), (0.305f, -0.035f), (0.35f, 0.03f), (0.3f, 0.04f));
        s.On("Chest", cobalt, new(0, 0.2f, 0))
            .Lathe(24, (0.28f, -0.02f), (0.315f, -0.015f), (0.24f, 0.04f), (0.2f, 0.04f));
        // Eight places of 45 degrees, starting from 1 so that the front one, at x 0 and z 0.368,
        // stays bare. The 8f keeps the division from being cut to zero. For i = 2 the tile sits at
        // x 0.368, turned by 90 degrees to face outwards, and the 45 roll stands it on its corner.
        for (int i = 1; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 8f * MathF.Tau);
            s.On("Chest", cobalt, new(sin * 0.368f, -0.03f, cos * 0.368f), new(0, i * 45, 45))
                .Box(0.11f, 0.11f, 0.03f, 0.012f);
        }
        Vessels.Slits(s, "Chest", 0.1f, 0.06f, 0.35f, 1.5f, 18);
        s.On("Pelvis", cobalt).Round(16, (0.05f, -0.06f), (0.17f, -0.04f), (0.16f, 0.04f), (0.1f, 0.08f));

        // The lid is its hat, with a red tassel for a plume.
        s.On("Head", Paper).Round(20, (0.22f, -0.01f), (0.21f, 0.03f), (0.12f, 0.1f), (0, 0.13f));
        s.On("Head", cobalt).Lathe(20, (0.2f, -0.02f), (0.245f, -0.015f), (0.24f, 0.02f), (0.2f, 0.03f));
        s.On("Head", cobalt, new(0, 0.17f, 0)).Ball(0.055f, 10);
        s.On("Head", Vermilion).Strand(8, (0, 0.2f, 0, 0.025f), (0, 0.33f, -0.1f, 0.05f), (0, 0.26f, -0.3f, 0.015f));
        // The handle's ends, at z -0.27 and -0.29, lie inside the pot, whose radius there is about
        // 0.3, so no open ends show.
        s.On("Chest", cobalt)
            .Strand(
                8,
                (0, 0.18f, -0.27f, 0.035f),
                (0, 0.2f, -0.54f, 0.035f),
                (0, -0.06f, -0.58f, 0.035f),
                (0, -0.2f, -0.29f, 0.035f)
            );
        s.Both(
            (side, _) =>
            {
                s.On("Arm" + side, Paper).Rod(default, new(0, -0.22f, 0), 0.07f, 0.055f, 12);
                s.On("Fore" + side, Paper).Rod(default, new(0, -0.2f, 0), 0.055f, 0.06f, 12);
                s.On("Thigh" + side, cobalt).Rod(default, new(0, -0.29f, 0), 0.06f, 0.048f, 12);
                s.On("Shin" + side, Paper).Round(14, (0.095f, -0.32f), (0.1f, -0.28f), (0.05f, -0.16f), (0.048f, 0));
            }
        );
        // The hands are outside Both because they differ: the left is a plain ball, the right a
        // collar that carries the spout.
        s.On("HandL", cobalt, new(0, -0.03f, 0)).Ball(0.08f, 12);
        s.On("HandR", cobalt).Round(16, (0.05f, -0.12f), (0.15f, -0.04f), (0.16f, 0.01f), (0.05f, 0.03f));
        s.On("HandR", Paper).Rod(default, new(0, -0.85f, 0), 0.06f, 0.03f, 10);
        // The tip begins at -0.83, before the spout ends at -0.85, and is thicker there, so it
        // fits over the end and brings the lance to -1.
        s.On("HandR", Flame, new(0, -0.83f, 0)).Rod(default, new(0, -0.17f, 0), 0.042f, 0.012f, 10);
    }

    /// <summary>
    /// A tall wine urn in plum glaze, sealed with red cloth; its arms are ropes with hooks for fingers.
    /// </summary>
    static void DressHugger(Sculptor s)
    {
        Color glaze = Color.Lerp(Dusk, new(0.5f, 0.22f, 0.5f), 0.5f);
        s.On("Chest", glaze)
            .Round(26, (0.24f, -0.68f), (0.32f, -0.5f), (0.48f, -0.05f), (0.5f, 0.18f), (0.34f, 0.38f), (0.24f, 0.43f));
        // Each radius matches the urn's own at that height, about 0.348 at -0.42 and 0.38 at
        // -0.33. The rope's inner edge is 0.02 less and so sinks into the wall, while its middle
        // bulges out by 0.04.
        foreach (var (y, radius) in ((float, float)[])[(-0.42f, 0.35f), (-0.33f, 0.385f)])
            s.On("Chest", Straw, new(0, y, 0))
                .Round(22, (radius - 0.02f, -0.045f), (radius + 0.04f, 0), (radius, 0.045f));
        s.On("Chest", Vermilion, new(0, -0.1f, 0.465f), new(14, 0, 45)).Box(0.24f, 0.24f, 0.04f, 0.012f);
        Vessels.Slits(s, "Chest", 0.15f, 0.2f, 0.46f, 1.9f, -14);
        s.On("Pelvis", Shade(glaze, 0.3f)).Round(18, (0.08f, -0.08f), (0.26f, -0.04f), (0.28f, 0.05f), (0.2f, 0.12f));
        s.On("Head", Vermilion).Round(20, (0.36f, -0.06f), (0.25f, 0.04f), (0.3f, 0.16f), (0.2f, 0.28f), (0, 0.31f));
        // Ties the cloth at its narrowest point, 0.25 at height 0.04, and stands out to 0.29.
        s.On("Head", Straw, new(0, 0.05f, 0)).Round(20, (0.24f, -0.035f), (0.29f, 0), (0.25f, 0.035f));
        s.Both(
            (side, x) =>
            {
                s.On("Arm" + side, glaze).Ball(0.16f, 12);
                // Beads of rope 0.105 apart and at least 0.19 thick, so they overlap. They run
                // down to -0.52 on an upper arm of 0.56 and -0.47 on a forearm of 0.52; longer
                // arms need more beads.
                for (int i = 0; i < 5; i++)
                {
                    // The remainder is taken first, so the shade switches between 0 and 0.22 and
                    // gives the rope its twist.
                    Color twist = Shade(Straw, i % 2 * 0.22f);
                    s.On("Arm" + side, twist, new(0, -0.1f - i * 0.105f, 0)).Ball(0.095f, 10);
                    s.On("Fore" + side, twist, new(0, -0.05f - i * 0.105f, 0)).Ball(0.1f + i * 0.005f, 10);
                }
                s.On("Hand" + side, glaze, new(0, -0.07f, 0), default, new(0.6f, 1, 1.15f)).Ball(0.18f, 12);
                for (int finger = -1; finger <= 1; finger++)
                {
                    // Fingers start at z -0.14, 0 and 0.14 and spread by 1.3 to 0.182. The tips' x
                    // * -0.13 bends the hooks back across the hand, mirrored for each side.
                    float z = finger * 0.14f;
                    s.On("Hand" + side, Bone)
                        .Strand(
                            8,
                            (0, -0.14f, z, 0.06f),
                            (x * 0.02f, -0.28f, z * 1.3f, 0.05f),
                            (x * -0.13f, -0.35f, z * 1.3f, 0.018f)
                        );
                }
                s.On("Thigh" + side, Shade(glaze, 0.25f)).Rod(default, new(0, -0.22f, 0), 0.12f, 0.11f, 12);
                s.On("Shin" + side, glaze).Round(16, (0.17f, -0.25f), (0.18f, -0.2f), (0.12f, -0.08f), (0.11f, 0.02f));
            }
        );
    }
}
