/*
 * Builds one boxer's body plan and two looks for it, drawn bone by bone on a Sculptor. Both
 * fighters share the plan and pass a dressing method as a delegate; the second lays flames on the
 * shins, then runs the first one's dressing with exchanged colours. Dressing goes through head,
 * trunk, both sides' limbs and last the scarf. On selects a bone, colour and placement, and a
 * shape or Paint call made directly on the sculptor carries on from that selection, so such
 * statements can't be moved freely. Bone names are plain strings and must agree with the plan.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>阿燧, the boxer: wide shoulders, big wrapped fists, a short jacket and a long scarf.</summary>
static class Flint
{
    /// <summary>
    /// Has to stay above the two fighters, because static fields are initialised in textual order
    /// and both read it. Each dangle names its parent, so the four scarf joints form one chain from
    /// the neck, and Dress finds them again by the names "Tail1" to "Tail4".
    /// </summary>
    public static readonly BodyPlan Body = new()
    {
        Shoulder = new(0.25f, 0.1f, 0),
        Dangles =
        [
            ("Tail1", "Neck", new(-0.07f, -0.01f, -0.14f)),
            ("Tail2", "Tail1", new(0, -0.22f, 0)),
            ("Tail3", "Tail2", new(0, -0.22f, 0)),
            ("Tail4", "Tail3", new(0, -0.2f, 0)),
        ],
        DangleEnd = new(0, -0.2f, 0),
    };

    public static readonly Fighter Model = new("1051", 1.8f, 0.35f, Body, Dress);

    /// <summary>In the flame dress: soot black and red, with tongues of fire up the legs.</summary>
    public static readonly Fighter Flamed = new("1052", 1.8f, 0.35f, Body, FlameDress);

    static void FlameDress(Sculptor s)
    {
        // The plate sits at z 0.122, close to the trouser leg's radius of 0.12 to 0.128, so it
        // shows on the front of the shin. It is drawn on s before the Dye calls below.
        s.Both(
            (side, _) =>
                s.On("Shin" + side, Flame, new(0, -0.09f, 0.122f))
                    .Plate(0.03f, (-0.06f, -0.08f), (0.06f, -0.08f), (0.05f, 0.02f), (0, 0.14f), (-0.05f, 0.02f))
        );
        // Vermilion is both a replacement (for Night and DeepGlaze) and a colour that is itself
        // replaced (by Flame), so check how Dye treats chained pairs before reordering these
        // calls.
        Dress(
            s.Dye(Ember, Ink).Dye(Night, Vermilion).Dye(Vermilion, Flame).Dye(DeepGlaze, Vermilion).Dye(Glaze, Flame)
        );
    }

    static void Dress(Sculptor s)
    {
        Head(s);
        Trunk(s);
        s.Both(
            (side, x) =>
            {
                Arm(s, side, x);
                Leg(s, side, x);
            }
        );
        for (int i = 1; i <= 4; i++)
        {
            // Each piece ends 0.011 wider than it starts, which is just where the next begins:
            // piece 1 runs from 0.069 to 0.08, piece 2 from 0.08 to 0.091. Change both 0.011 steps
            // together or the scarf gets ledges.
            float wide = 0.058f + 0.011f * i;
            s.On("Tail" + i, i % 2 == 0 ? Flame : Color.Lerp(Flame, Ember, 0.2f), default, default, new(1, 1, 0.22f))
                .Rod(new(0, 0, 0), new(0, -0.2f, 0), wide, wide + 0.011f, 12);
        }
        // The scarf's end overlaps the last rod: its top edge is at -0.235 + 0.05 = -0.185, above
        // the rod's end at -0.2. The middle point at -0.03 between two at -0.08 cuts a swallowtail
        // notch.
        s.On("Tail4", Ember, new(0, -0.235f, 0))
            .Plate(0.03f, (-0.095f, 0.05f), (0.095f, 0.05f), (0.07f, -0.08f), (0, -0.03f), (-0.07f, -0.08f));
    }

    static void Head(Sculptor s)
    {
        // The profile pairs are radius and height, from bottom to top. With the 0.16 offset the
        // head spans -0.01 to 0.38 above its joint, and the other head pieces are placed against
        // that.
        s.On("Head", Skin, new(0, 0.16f, 0.005f), default, new(1, 1, 0.97f))
            .Round(
                24,
                (0, -0.17f),
                (0.085f, -0.155f),
                (0.15f, -0.08f),
                (0.18f, 0.03f),
                (0.17f, 0.13f),
                (0.1f, 0.2f),
                (0, 0.22f)
            );
        s.On("Head", Color.Lerp(Skin, Clay, 0.3f), new(0, 0.13f, 0.178f)).Ball(0.017f, 8);
        s.Both(
            (_, x) =>
            {
                s.On("Head", Skin, new(x * 0.178f, 0.15f, -0.01f), default, new(0.5f, 1, 0.8f)).Ball(0.045f, 12);
                s.On(
                        "Head",
                        Ink with
                        {
                            A = 0.2f,
                        },
                        new(x * 0.067f, 0.168f, 0.158f),
                        new(0, x * 20, 0),
                        new(0.8f, 1.35f, 0.35f)
                    )
                    .Unlined()
                    .Ball(0.036f, 14);
                // The -0.008 isn't multiplied by x, so both glints shift the same way, as under
                // one light: x is 0.059 on one side and -0.075 on the other. Z 0.172 keeps them in
                // front of the flattened eyes at 0.158.
                s.On("Head", Bone with { A = 0 }, new(x * 0.067f - 0.008f, 0.19f, 0.172f)).Unlined().Ball(0.0095f, 8);
                s.On("Head", Ink, new(x * 0.078f, 0.236f, 0.16f), new(-8, x * 20, x * 20))
                    .Unlined()
                    .Box(0.105f, 0.034f, 0.03f, 0.012f);
            }
        );
        // Set off centre and tilted by 8 degrees, outside Both, so that the mouth is lopsided.
        s.On("Head", Clay, new(0.018f, 0.072f, 0.15f), new(0, 0, 8)).Unlined().Box(0.06f, 0.013f, 0.02f, 0.005f);
        // Soot on the cheek: he tends the kilns.
        s.On("Head", Color.Lerp(Skin, Ink, 0.6f), new(0.122f, 0.112f, 0.122f), new(0, 44, 14))
            .Unlined()
            .Box(0.04f, 0.01f, 0.012f, 0.003f);
        s.On("Head", Color.Lerp(Skin, Ink, 0.6f), new(0.117f, 0.092f, 0.12f), new(0, 44, 14))
            .Unlined()
            .Box(0.026f, 0.009f, 0.012f, 0.003f);

        // A workman's cloth round the head, knotted behind.
        s.On("Head", DeepGlaze, new(0, 0.292f, -0.006f), new(-10, 0, 0))
            .Round(24, (0.14f, -0.035f), (0.182f, -0.026f), (0.186f, 0.006f), (0.165f, 0.05f), (0.12f, 0.065f));
        // The band's edge radius of 0.19 just passes the cloth's widest 0.186, so it shows as a
        // rim; the ends of its profile at 0.16 are buried in the cloth.
        s.On("Head", Glaze, new(0, 0.272f, -0.004f), new(-10, 0, 0))
            .Lathe(24, (0.16f, -0.013f), (0.19f, -0.011f), (0.19f, 0.009f), (0.16f, 0.013f));
        // The knot also sets the placement for the two loose ends below, whose points are measured
        // from its centre. Another On in between would move them.
        s.On("Head", DeepGlaze, new(0.02f, 0.245f, -0.2f)).Ball(0.036f, 10);
        s.Strand(8, (0, 0, 0, 0.024f), (0.07f, -0.07f, -0.05f, 0.024f), (0.09f, -0.17f, -0.05f, 0.006f));
        s.Strand(8, (0, 0, 0, 0.024f), (-0.05f, -0.08f, -0.04f, 0.024f), (-0.05f, -0.19f, -0.04f, 0.006f));
        // The hair shell is centred 0.037 further back than the head, so it comes out behind while
        // its front, at about z 0.139, stays inside the face.
        s.On("Head", Ink, new(0, 0.15f, -0.032f), default, new(1, 1, 0.97f))
            .Round(20, (0, -0.12f), (0.1f, -0.1f), (0.165f, -0.01f), (0.176f, 0.07f), (0.172f, 0.13f), (0, 0.15f));

        // The hair stands in one crest out of the cloth, like a fire that the wind leans back; its tips glow.
        (float X, float Y, float Z, float Lean, float Size)[] tongues =
        [
            (0, 0, 0.1f, 0.06f, 0.72f),
            (0.012f, 0.02f, 0.035f, 0.1f, 1.05f),
            (-0.012f, 0.01f, -0.04f, 0.15f, 1.15f),
            (0.006f, -0.02f, -0.11f, 0.2f, 0.85f),
        ];
        foreach (var (x, y, z, lean, size) in tongues)
        {
            // Size scales the heights and lean pushes the upper points back, more at each step.
            // For the third tongue the tip is 0.3 * 1.15 = 0.345 up and 0.15 * 1.25 = 0.1875 back
            // from its root.
            s.On("Head", Ink, new(x, 0.315f + y, z), default, new(0.75f, 1, 1))
                .Strand(
                    12,
                    (0, 0, 0, 0.1f),
                    (0, 0.09f * size, -lean * 0.25f, 0.095f * size),
                    (0, 0.17f * size, -lean * 0.7f, 0.055f * size)
                );
            // Paint changes only the colour, so the points still count from the tongue's root.
            // Each coloured section starts at the last point of the one before, 0.001 thicker, and
            // so covers its end.
            s.Paint(Vermilion)
                .Strand(
                    12,
                    (0, 0.17f * size, -lean * 0.7f, 0.056f * size),
                    (0, 0.225f * size, -lean * 1.1f, 0.032f * size)
                );
            s.Paint(Ember with { A = 0.3f })
                .Strand(12, (0, 0.225f * size, -lean * 1.1f, 0.033f * size), (0, 0.3f * size, -lean * 1.25f, 0.004f));
        }
    }

    static void Trunk(Sculptor s)
    {
        s.On("Pelvis", Night, default, default, new(1, 1, 0.86f))
            .Round(22, (0, -0.11f), (0.12f, -0.1f), (0.175f, -0.02f), (0.165f, 0.08f), (0, 0.1f));
        s.On("Spine", Vermilion, new(0, -0.035f, 0), default, new(1, 1, 0.88f))
            .Round(22, (0.14f, -0.05f), (0.175f, -0.04f), (0.178f, 0.03f), (0.14f, 0.045f));
        // This knot is the origin for the two sash ends that follow.
        s.On("Pelvis", Vermilion, new(-0.09f, 0.075f, 0.14f)).Ball(0.045f, 10);
        s.Strand(8, (0, 0, 0.02f, 0.03f), (-0.03f, -0.1f, 0.05f, 0.026f), (-0.02f, -0.24f, 0.055f, 0.01f));
        s.Strand(8, (0, 0, 0.02f, 0.03f), (0.03f, -0.09f, 0.05f, 0.026f), (0.05f, -0.18f, 0.045f, 0.01f));
        s.On("Spine", Skin, new(0, 0, 0), default, new(1, 1, 0.8f))
            .Round(20, (0.14f, 0), (0.15f, 0.08f), (0.18f, 0.2f), (0, 0.22f));

        // A short jacket, open over the chest.
        s.On("Chest", Skin, new(0, 0.02f, 0.01f), default, new(1, 1, 0.78f))
            .Round(22, (0, -0.1f), (0.18f, -0.08f), (0.215f, 0.05f), (0.15f, 0.14f), (0, 0.17f));
        s.On("Chest", Ember, new(0, 0, -0.01f), default, new(1, 1, 0.76f))
            .Round(
                24,
                (0.17f, -0.16f),
                (0.205f, -0.15f),
                (0.225f, -0.04f),
                (0.255f, 0.08f),
                (0.2f, 0.16f),
                (0.08f, 0.19f)
            );
        // The jacket is a full ring and has no real opening: this skin-coloured plate in front of
        // it makes the bare chest, 0.07 wide at the bottom and 0.17 at the top.
        s.On("Chest", Skin, new(0, -0.02f, 0.155f), new(6, 0, 0))
            .Plate(0.07f, (-0.035f, -0.13f), (0.035f, -0.13f), (0.085f, 0.14f), (-0.085f, 0.14f));
        // The borders hide the plate's slanting edges. Those go out by 0.05 over a height of 0.27,
        // about 10.5 degrees, which the 11 degree roll follows; a new plate shape needs a new
        // roll.
        s.Both(
            (_, x) =>
                s.On("Chest", Flame, new(x * 0.068f, 0, 0.192f), new(5, x * 12, x * -11))
                    .Box(0.042f, 0.3f, 0.035f, 0.012f)
        );
        // The hem hangs on the spine, not on the chest like the jacket, so it follows a different
        // joint when the body bends.
        s.On("Spine", Flame, new(0, 0.075f, -0.008f), default, new(1, 1, 0.78f))
            .Lathe(24, (0.17f, -0.02f), (0.21f, -0.018f), (0.212f, 0.02f), (0.17f, 0.024f));

        s.On("Neck", Flame, new(0, 0, 0), new(8, 0, 0), new(1, 1, 0.92f))
            .Round(22, (0.1f, -0.075f), (0.165f, -0.06f), (0.19f, -0.01f), (0.165f, 0.045f), (0.09f, 0.06f));
        s.On("Neck", Color.Lerp(Flame, Ember, 0.25f), new(0, 0.035f, 0.005f), new(-6, 0, 5), new(1, 1, 0.92f))
            .Round(22, (0.1f, -0.03f), (0.15f, -0.028f), (0.165f, 0.01f), (0.1f, 0.04f));
    }

    /// <summary>Bare shoulders, forearms and fists in cloth.</summary>
    static void Arm(Sculptor s, string side, float x)
    {
        s.On("Arm" + side, Skin).Rod(new(0, 0, 0), new(x * 0.006f, -0.11f, 0.004f), 0.094f, 0.08f, 16);
        // Continues on the arm bone and in the skin colour chosen above. It starts at -0.1, before
        // the first rod ends at -0.11, which closes the joint.
        s.Rod(new(x * 0.004f, -0.1f, 0.004f), new(0, -0.28f, 0), 0.077f, 0.06f, 14);
        // Forearm and fist are wrapped in cloth.
        s.On("Fore" + side, Paper)
            .Round(16, (0.05f, -0.3f), (0.095f, -0.27f), (0.1f, -0.2f), (0.075f, -0.08f), (0.05f, -0.03f));
        // The bands sit at -0.09, -0.145 and -0.2 and grow from 0.084 to 0.098 in radius, as the
        // forearm below them widens towards the fist.
        for (int i = 0; i < 3; i++)
            s.On("Fore" + side, Color.Lerp(Paper, Clay, 0.22f), new(0, -0.09f - 0.055f * i, 0), new(9, 0, x * 9))
                .Lathe(
                    16,
                    (0.06f, -0.012f),
                    (0.084f + 0.007f * i, -0.01f),
                    (0.084f + 0.007f * i, 0.008f),
                    (0.06f, 0.012f)
                );
        s.On("Hand" + side, Vermilion, new(0, 0.01f, 0))
            .Round(16, (0.07f, -0.03f), (0.108f, -0.024f), (0.108f, 0.02f), (0.07f, 0.03f));
        s.On("Hand" + side, Paper, new(0, -0.075f, 0.012f)).Box(0.19f, 0.18f, 0.2f, 0.055f);
        // Fingers stand at x -0.066, -0.022, 0.022 and 0.066, symmetric about the hand, so no
        // mirroring is needed. The 0.044 spacing is less than their 0.056 thickness, so they
        // touch.
        for (int i = 0; i < 4; i++)
            s.On("Hand" + side, Paper, new(-0.066f + 0.044f * i, -0.155f, 0.045f))
                .Rod(new(0, 0, -0.05f), new(0, 0.008f, 0.045f), 0.028f, 0.028f, 8);
        // The minus sign puts the thumb on the opposite side from x, which mirrors it between the
        // two hands.
        s.On("Hand" + side, Paper, new(-x * 0.085f, -0.09f, 0.085f))
            .Rod(new(0, 0.04f, -0.02f), new(x * 0.055f, -0.02f, 0.03f), 0.034f, 0.03f, 10);
    }

    static void Leg(Sculptor s, string side, float x)
    {
        s.On("Thigh" + side, Night).Rod(new(0, 0.01f, 0), new(0, -0.38f, 0), 0.115f, 0.115f, 16);
        // Wide trousers that are tied below the knee.
        s.On("Shin" + side, Night)
            .Round(18, (0.05f, -0.23f), (0.09f, -0.21f), (0.128f, -0.12f), (0.12f, 0.02f), (0.06f, 0.09f));
        // The tie covers the place where the trousers close, at -0.23, and the leg wrapping
        // starts, at -0.2.
        s.On("Shin" + side, Vermilion, new(0, -0.212f, 0))
            .Lathe(16, (0.05f, -0.018f), (0.086f, -0.016f), (0.088f, 0.014f), (0.05f, 0.02f));
        s.On("Shin" + side, Paper).Rod(new(0, -0.2f, 0), new(0, -0.36f, 0), 0.07f, 0.056f, 14);
        s.On("Foot" + side, Wood, new(0, -0.032f, 0.045f), default, new(1, 0.85f, 1))
            .Rod(new(0, 0, -0.055f), new(x * 0.012f, -0.004f, 0.115f), 0.062f, 0.058f, 14);
        s.On("Foot" + side, Ink, new(x * 0.006f, -0.066f, 0.072f)).Box(0.125f, 0.028f, 0.3f, 0.012f);
    }
}
