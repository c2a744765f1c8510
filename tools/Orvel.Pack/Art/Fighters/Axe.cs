/*
 * Models one fighter by hanging coloured solids on the bones of a body plan. Body gives the
 * measures and the extra swinging bones, and Model joins it to Dress, which Fighter calls once for
 * each level of detail. Dress therefore has to give the same figure on each call. It hands the
 * work to a helper for each region, and these find bones by name, so a name used here must exist
 * in the plan. Paired parts are written once and mirrored through a side suffix and a sign x.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>老樵, the old woodcutter: a block of a man with a beard like a slab and half a tree as a hammer.</summary>
static class Axe
{
    /// <summary>
    /// The beard and the apron are chains of two bones. Fighter.Swing calls a chain long only if it
    /// has a third bone, so both get the stiff setting of 0.08. A "Beard3" below "Beard2" would
    /// switch the beard to 0.004.
    /// </summary>
    public static readonly BodyPlan Body = new()
    {
        Hips = 0.84f,
        HipWidth = 0.15f,
        Thigh = 0.39f,
        Shin = 0.36f,
        Spine = 0.14f,
        Chest = 0.28f,
        Neck = 0.22f,
        Shoulder = new(0.37f, 0.12f, 0),
        Arm = 0.33f,
        Fore = 0.31f,
        Lying = 0.26f,
        Girth = 0.3f,
        Dangles =
        [
            ("Beard1", "Head", new(0, 0.02f, 0.15f)),
            ("Beard2", "Beard1", new(0, -0.13f, 0.08f)),
            ("Apron1", "Pelvis", new(0, 0.02f, 0.2f)),
            ("Apron2", "Apron1", new(0, -0.22f, 0.03f)),
        ],
        DangleEnd = new(0, -0.2f, 0),
    };

    /// <summary>
    /// Body has to stand above this field, because static fields are set in the order of the text
    /// and Model would otherwise get null. The colours below may come later, since Dress reads them
    /// only when it is called. The leading 1 of the number makes this a hero model.
    /// </summary>
    public static readonly Fighter Model = new("1071", 1.95f, 0.42f, Body, Dress);

    static readonly Color beard = Color.Lerp(Stone, Bone, 0.5f);
    static readonly Color cloth = Color.Lerp(Moss, Ink, 0.25f);

    static void Dress(Sculptor s)
    {
        Head(s);
        Trunk(s);
        // The side completes a bone name, as in "Arm" + side. Multiplying x offsets and sideways
        // turns by x mirrors a part.
        s.Both(
            (side, x) =>
            {
                Arm(s, side, x);
                Leg(s, side, x);
            }
        );
        Hammer(s);
    }

    static void Head(Sculptor s)
    {
        // Profile points are radius and height. A radius of 0 at both ends closes the skull.
        s.On("Head", Skin, new(0, 0.13f, 0.005f))
            .Round(
                22,
                (0, -0.16f),
                (0.1f, -0.15f),
                (0.165f, -0.07f),
                (0.178f, 0.03f),
                (0.16f, 0.12f),
                (0.1f, 0.18f),
                (0, 0.2f)
            );
        // The nose's centre lies close to the skull's front, so about half of the ball stands out.
        s.On("Head", Color.Lerp(Skin, Clay, 0.45f), new(0, 0.1f, 0.185f), default, new(1, 0.85f, 0.9f))
            .Ball(0.042f, 12);
        s.Both(
            (_, x) =>
            {
                s.On("Head", Skin, new(x * 0.18f, 0.12f, -0.01f), default, new(0.5f, 1, 0.8f)).Ball(0.05f, 12);
                // An alpha below 1 makes Fighter.Reglazed keep this colour, so the eyes stay as
                // they are in a recoloured copy. The turn of 18 degrees follows the curve of the
                // face.
                s.On("Head", Ink with { A = 0.2f }, new(x * 0.068f, 0.142f, 0.164f), new(0, x * 18, 0), new(1, 1, 0.4f))
                    .Unlined()
                    .Ball(0.024f, 12);
                // Eyebrows like brushes.
                s.On("Head", beard, new(x * 0.075f, 0.2f, 0.165f))
                    .Strand(
                        10,
                        (-x * 0.035f, -0.012f, 0.01f, 0.024f),
                        (x * 0.03f, 0.016f, 0.004f, 0.03f),
                        (x * 0.1f, 0.004f, -0.03f, 0.008f)
                    );
                // Whiskers run from beside the ear down to the beard. They sit on the head bone,
                // so they stay put while the beard swings.
                s.On("Head", beard, new(x * 0.155f, 0.08f, 0.03f))
                    .Strand(
                        10,
                        (0, 0.08f, 0, 0.035f),
                        (-x * 0.002f, -0.04f, 0.05f, 0.06f),
                        (-x * 0.06f, -0.1f, 0.1f, 0.06f)
                    );
                s.On("Head", Bone, new(x * 0.04f, 0.052f, 0.18f))
                    .Strand(
                        10,
                        (0, 0, 0, 0.036f),
                        (x * 0.07f, -0.035f, 0.005f, 0.03f),
                        (x * 0.12f, -0.005f, -0.02f, 0.008f)
                    );
            }
        );
        // Squeezing z to 0.62 makes a slab out of a round profile.
        s.On("Beard1", beard, new(0, 0, 0), default, new(1, 1, 0.62f))
            .Round(18, (0.05f, -0.2f), (0.13f, -0.17f), (0.17f, -0.04f), (0.13f, 0.05f), (0, 0.08f));
        // This bone hangs 0.13 below "Beard1", so the piece's top at 0.06 lies at -0.07 there,
        // well above the upper piece's end at -0.2. The overlap hides the joint when the beard
        // bends.
        s.On("Beard2", beard, new(0, 0, 0), default, new(1, 1, 0.6f))
            .Round(18, (0, -0.24f), (0.06f, -0.2f), (0.125f, -0.08f), (0.135f, 0.02f), (0.06f, 0.06f));
        // The ring reaches a radius of 0.12 where the beard has narrowed to about 0.1, so it shows
        // all round.
        s.On("Beard2", Ember, new(0, -0.12f, 0), default, new(1, 1, 0.62f))
            .Lathe(16, (0.06f, -0.02f), (0.112f, -0.018f), (0.12f, 0.018f), (0.06f, 0.02f));

        // A hat of straw that has seen many summers, with a leaf in its band.
        s.On("Head", Straw, new(0, 0.25f, -0.01f), new(-7, 0, 3))
            .Round(
                24,
                (0.1f, -0.035f),
                (0.33f, -0.075f),
                (0.335f, -0.055f),
                (0.2f, 0.01f),
                (0.17f, 0.1f),
                (0.11f, 0.15f),
                (0, 0.165f)
            );
        // The band needs the same tilt as the hat, or it would cut through the crown on one side.
        s.On("Head", cloth, new(0, 0.265f, -0.01f), new(-7, 0, 3))
            .Lathe(24, (0.12f, -0.012f), (0.205f, -0.01f), (0.19f, 0.045f), (0.12f, 0.05f));
        s.On("Head", Moss, new(0.17f, 0.33f, 0.03f), new(0, 60, -30), new(1, 1, 0.3f))
            .Strand(10, (0, 0, 0, 0.03f), (0.02f, 0.09f, 0, 0.045f), (0.06f, 0.19f, 0, 0.006f));
    }

    static void Trunk(Sculptor s)
    {
        s.On("Pelvis", Ink, default, default, new(1, 1, 0.88f))
            .Round(20, (0, -0.12f), (0.16f, -0.11f), (0.25f, -0.02f), (0.24f, 0.1f), (0, 0.13f));
        s.On("Spine", cloth, new(0, 0.05f, 0.01f), default, new(1, 1, 0.88f))
            .Round(22, (0.22f, -0.14f), (0.265f, -0.05f), (0.28f, 0.06f), (0, 0.2f));
        // The belt is slightly wider and deeper than the cloth beneath, which keeps it in front.
        s.On("Spine", Wood, new(0, -0.03f, 0.006f), default, new(1, 1, 0.9f))
            .Lathe(22, (0.2f, -0.04f), (0.272f, -0.036f), (0.275f, 0.036f), (0.2f, 0.04f));
        // The belt's front lies at about 0.254 and the buckle's at 0.261, so the buckle stands
        // just clear of it.
        s.On("Spine", Flame, new(0, -0.03f, 0.246f)).Box(0.1f, 0.09f, 0.03f, 0.01f);
        s.On("Chest", cloth, new(0, -0.02f, 0), default, new(1, 1, 0.76f))
            .Round(24, (0, -0.22f), (0.25f, -0.2f), (0.31f, -0.05f), (0.35f, 0.1f), (0.27f, 0.2f), (0, 0.25f));
        // The apron goes over the chest, and its straps over the shoulders.
        s.On("Chest", Wood, new(0, -0.05f, 0.215f), new(5, 0, 0))
            .Plate(0.07f, (-0.17f, -0.2f), (0.17f, -0.2f), (0.15f, 0.13f), (-0.15f, 0.13f));
        // The trim shares the apron's tilt of 5 degrees, so it lies along its upper edge.
        s.On("Chest", Color.Lerp(Wood, Straw, 0.4f), new(0, 0.075f, 0.255f), new(5, 0, 0))
            .Box(0.32f, 0.04f, 0.03f, 0.01f);
        // Each strap starts in front at z 0.24, climbs over the shoulder and ends behind at -0.22.
        s.Both(
            (_, x) =>
                s.On("Chest", Wood, new(x * 0.14f, 0.13f, 0))
                    .Strand(
                        10,
                        (0, -0.06f, 0.24f, 0.03f),
                        (x * 0.02f, 0.07f, 0.14f, 0.03f),
                        (x * 0.02f, 0.09f, -0.02f, 0.03f),
                        (0, -0.02f, -0.22f, 0.03f)
                    )
        );
        s.On("Neck", Skin).Rod(new(0, -0.06f, 0), new(0, 0.05f, 0.01f), 0.12f, 0.11f, 16);
        // The lower apron hangs from the two swinging bones. "Apron2" sits 0.22 below "Apron1" and
        // its plate starts 0.03 higher, so the plates overlap by 0.03 and show no gap when they
        // swing.
        for (int i = 1; i <= 2; i++)
        {
            float wide = i == 1 ? 0.18f : 0.21f;
            s.On("Apron" + i, Wood)
                .Plate(0.04f, (-wide, 0.03f), (wide, 0.03f), (wide + 0.025f, -0.22f), (-wide - 0.025f, -0.22f));
        }
        // The hem is 0.47 wide, twice the lower plate's half width of 0.21 + 0.025. Change them
        // together.
        s.On("Apron2", Color.Lerp(Wood, Straw, 0.4f), new(0, -0.2f, 0)).Box(0.47f, 0.04f, 0.055f, 0.01f);
    }

    /// <summary>Bare arms like roots, with leather at the wrist.</summary>
    static void Arm(Sculptor s, string side, float x)
    {
        s.On("Arm" + side, cloth).Ball(0.145f, 16);
        // The rod ends at -0.33, the length of Arm in Body. A change there needs one here, or the
        // elbow comes apart.
        s.On("Arm" + side, Skin)
            .Rod(new(0, -0.05f, 0), new(0, -0.2f, 0), 0.125f, 0.12f, 16)
            .Rod(new(0, -0.2f, 0), new(0, -0.33f, 0), 0.115f, 0.085f, 14);
        s.On("Fore" + side, Skin)
            .Round(16, (0.05f, -0.31f), (0.075f, -0.28f), (0.108f, -0.1f), (0.09f, 0.01f), (0.03f, 0.05f));
        s.On("Fore" + side, Wood, new(0, -0.215f, 0))
            .Round(16, (0.06f, -0.075f), (0.1f, -0.07f), (0.112f, 0.06f), (0.07f, 0.065f));
        // Both rings lie on the leather, which spans -0.29 to -0.15, and stand 0.002 out from it.
        foreach (float y in (float[])[-0.245f, -0.185f])
            s.On("Fore" + side, Flame, new(0, y, 0))
                .Lathe(16, (0.07f, -0.01f), (0.112f, -0.009f), (0.114f, 0.009f), (0.07f, 0.01f));
        s.On("Hand" + side, Skin, new(0, -0.08f, 0.012f)).Box(0.17f, 0.18f, 0.19f, 0.06f);
        // The fingers sit at -0.06, -0.02, 0.02 and 0.06, symmetric about the middle, so both
        // hands can share them.
        for (int i = 0; i < 4; i++)
            s.On("Hand" + side, Skin, new(-0.06f + 0.04f * i, -0.16f, 0.04f))
                .Rod(new(0, 0, -0.05f), new(0, 0.012f, 0.045f), 0.03f, 0.03f, 8);
    }

    static void Leg(Sculptor s, string side, float x)
    {
        s.On("Thigh" + side, Ink).Rod(new(0, 0.02f, 0), new(0, -0.38f, 0), 0.155f, 0.125f, 16);
        s.On("Shin" + side, Ink).Rod(new(0, 0, 0), new(0, -0.13f, 0), 0.125f, 0.115f, 14);
        // The straw starts at -0.1 and the trouser leg ends at -0.13, so no bare gap shows.
        s.On("Shin" + side, Straw).Round(16, (0.06f, -0.35f), (0.095f, -0.32f), (0.122f, -0.15f), (0.07f, -0.1f));
        // Each lower cord is 0.01 narrower, 0.124, 0.114 and 0.104, to follow the shin as it
        // thins.
        for (int i = 0; i < 3; i++)
            s.On("Shin" + side, Wood, new(0, -0.16f - 0.06f * i, 0), new(8, 0, x * 8))
                .Lathe(
                    14,
                    (0.07f, -0.009f),
                    (0.124f - 0.01f * i, -0.008f),
                    (0.124f - 0.01f * i, 0.008f),
                    (0.07f, 0.009f)
                );
        s.On("Foot" + side, Wood, new(0, -0.03f, 0.05f), default, new(1, 0.85f, 1))
            .Rod(new(0, 0, -0.07f), new(x * 0.012f, 0, 0.13f), 0.085f, 0.082f, 14);
        s.On("Foot" + side, Ink, new(x * 0.006f, -0.074f, 0.078f)).Box(0.17f, 0.03f, 0.37f, 0.012f);
    }

    /// <summary>A shaft that runs across the fist, with a log at its end.</summary>
    static void Hammer(Sculptor s)
    {
        // All parts of the hammer are placed from this point inside the right fist, so moving it
        // moves the whole weapon.
        Vector3 grip = new(0, -0.085f, 0.02f);
        s.On("HandR", Color.Lerp(Wood, Straw, 0.25f), grip)
            .Rod(new(0, 0, -0.32f), new(0, 0, 0.85f), 0.036f, 0.042f, 12);
        // The turn of 90 degrees lays the rings around the shaft, which runs along z. They sit at
        // -0.26, -0.2 and -0.14 from the grip.
        foreach (float z in (float[])[-0.06f, 0, 0.06f])
            s.On("HandR", Vermilion, grip + new Vector3(0, 0, z - 0.2f), new(90, 0, 0))
                .Lathe(12, (0.02f, -0.014f), (0.048f, -0.012f), (0.048f, 0.012f), (0.02f, 0.014f));
        // The log keeps its upright axis and so lies across the shaft. The shaft's end at 0.85 is
        // hidden inside it.
        s.On("HandR", Wood, grip + new Vector3(0, 0, 0.8f))
            .Round(18, (0.13f, -0.3f), (0.185f, -0.285f), (0.19f, 0), (0.185f, 0.285f), (0.13f, 0.3f));
        s.On("HandR", Color.Lerp(Wood, Ink, 0.3f), grip + new Vector3(0, 0, 0.8f))
            .Lathe(18, (0.15f, -0.05f), (0.196f, -0.045f), (0.196f, 0.045f), (0.15f, 0.05f));
        foreach (float end in (float[])[-1, 1])
        {
            // The cut face reaches 0.306 and the log ends at 0.3, so the pale wood covers the end.
            // The ring below reaches 0.311 and lies on top of it.
            s.On("HandR", Straw, grip + new Vector3(0, end * 0.298f, 0.8f))
                .Lathe(18, (0.005f, -0.008f), (0.155f, -0.008f), (0.155f, 0.008f), (0.005f, 0.008f));
            s.On("HandR", Color.Lerp(Straw, Wood, 0.5f), grip + new Vector3(0, end * 0.305f, 0.8f))
                .Lathe(18, (0.07f, -0.006f), (0.1f, -0.006f), (0.1f, 0.006f), (0.07f, 0.006f));
            s.On("HandR", Ember, grip + new Vector3(0, end * 0.215f, 0.8f))
                .Lathe(18, (0.15f, -0.03f), (0.204f, -0.026f), (0.204f, 0.026f), (0.15f, 0.03f));
        }
    }
}
