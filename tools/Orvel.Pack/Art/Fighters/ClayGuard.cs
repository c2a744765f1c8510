/*
 * Models a clay soldier on a body plan that sets only the shoulders and leaves the other measures
 * at their defaults. Fighter calls Dress for each level of detail, and Dress adds the head, trunk,
 * armour and mirrored limbs to the named bones. Motions is separate from the mesh: it builds the
 * common reactions and lets a single clip through.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>
/// 陶俑, a soldier of grey clay. He has a hero's build, so he and the heroes swing his poker with the same clips.
/// </summary>
static class ClayGuard
{
    public static readonly BodyPlan Body = new() { Shoulder = new(0.27f, 0.1f, 0) };
    /// <summary>
    /// The number starts with 2, so the default rule would not count this as a hero model. The
    /// initialiser overrides that. Body must stay above, as it is read here.
    /// </summary>
    public static readonly Fighter Model = new("2420", 1.85f, 0.38f, Body, Dress) { IsHeroModel = true };

    /// <summary>
    /// Lower-case clay is this figure's own grey mix. Clay with a capital is the palette's colour,
    /// used for the armour, and the two are easy to confuse.
    /// </summary>
    static readonly Color clay = Color.Lerp(Stone, PaleClay, 0.3f);

    /// <summary>
    /// The only clip of his own group: he lies dead, without his poker. All others come from other groups.
    /// </summary>
    public static IEnumerable<Motion> Motions() =>
        new CommonMotions("242", Body, BoxerMotions.Guard).Reactions().Where(motion => motion.Name == "242dead");

    static void Dress(Sculptor s)
    {
        Head(s);
        s.On("Chest", clay).Round(18, (0.17f, -0.3f), (0.22f, -0.1f), (0.25f, 0.06f), (0.18f, 0.16f), (0.07f, 0.2f));
        s.On("Neck", Vermilion).Round(14, (0.15f, -0.03f), (0.16f, 0.02f), (0.09f, 0.07f));
        s.On("Pelvis", Shade(clay, 0.15f)).Round(18, (0.29f, -0.3f), (0.25f, -0.1f), (0.19f, 0.08f));
        s.On("Pelvis", DeepGlaze, new(0, 0.06f, 0))
            .Lathe(18, (0.18f, -0.04f), (0.22f, -0.04f), (0.21f, 0.04f), (0.17f, 0.04f));
        ArmourPlates(s);
        s.Both((side, x) => Limbs(s, side, x));
    }

    static void Head(Sculptor s)
    {
        s.On("Head", clay).Round(18, (0.07f, 0), (0.15f, 0.07f), (0.17f, 0.2f), (0.13f, 0.32f), (0, 0.36f));
        s.On("Head", DeepGlaze, new(0, 0.23f, 0)).Round(18, (0.19f, 0), (0.17f, 0.08f), (0.09f, 0.15f), (0, 0.16f));
        // The topknot's lower end at 0.355 sinks into the helmet, whose top is at 0.39.
        s.On("Head", DeepGlaze, new(0.05f, 0.43f, -0.02f)).Ball(0.075f, 10);
        s.Both(
            (_, x) =>
            {
                // Both boxes of an eye share this turn. The glowing one is smaller but reaches
                // further forward, so the dark one frames it.
                var turn = new Vector3(0, x * 20, x * -12);
                s.On("Head", Ink, new(x * 0.07f, 0.17f, 0.145f), turn).Box(0.11f, 0.07f, 0.04f, 0.012f);
                s.On("Head", Flame with { A = 0 }, new(x * 0.07f, 0.17f, 0.16f), turn).Box(0.08f, 0.04f, 0.035f, 0.01f);
            }
        );
    }

    static void ArmourPlates(Sculptor s)
    {
        for (int row = 0; row < 3; row++)
        {
            // The rings narrow downwards: 0.245, 0.223 and 0.201.
            float radius = 0.245f - row * 0.022f;
            // The middle row starts at 15 degrees and the others at 0, so its plates sit below the
            // gaps, like bricks. Each row gets 12 plates.
            for (int angle = row % 2 * 15; angle < 360; angle += 30)
            {
                var (sin, cos) = MathF.SinCos(angle * Num.DegToRad);
                var at = new Vector3(sin * radius, 0.03f - row * 0.1f, cos * radius);
                // Turning the plate by its own angle makes it face outwards.
                s.On("Chest", Shade(Clay, row * 0.1f), at, new(0, angle, 0)).Box(0.1f, 0.09f, 0.03f, 0.01f);
            }
        }
    }

    static void Limbs(Sculptor s, string side, float x)
    {
        // The shoulder guard is wider than the arm's rod, 0.125 against 0.08, so it covers the
        // joint.
        s.On("Arm" + side, Clay, new(x * 0.02f, -0.06f, 0)).Round(12, (0.125f, -0.04f), (0.11f, 0.07f), (0, 0.14f));
        s.On("Arm" + side, clay).Rod(default, new(0, -0.28f, 0), 0.08f, 0.068f);
        s.On("Fore" + side, clay).Rod(default, new(0, -0.24f, 0), 0.068f, 0.078f);
        s.On("Hand" + side, Shade(clay, 0.12f), new(0, -0.04f, 0)).Ball(0.09f, 12);
        s.On("Thigh" + side, Shade(clay, 0.2f)).Rod(default, new(0, -0.4f, 0), 0.1f, 0.085f);
        s.On("Shin" + side, clay).Rod(default, new(0, -0.34f, 0), 0.09f, 0.07f);
        s.On("Foot" + side, DeepGlaze, new(0, -0.03f, 0.05f)).Box(0.15f, 0.1f, 0.28f, 0.035f);
    }
}
