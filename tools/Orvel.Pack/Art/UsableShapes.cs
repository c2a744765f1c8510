/*
 * Models small items around the origin, with y up from the ground for those that lie in a stage.
 * Each method adds its solids to the Sculptor it is given and keeps no state, so the shapes can be
 * made in any order through the table.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>
/// The usable items as they lie in a stage, about half a metre high, and the star that dizzy characters see.
/// </summary>
static class UsableShapes
{
    public static readonly (string Name, Action<Sculptor> Make)[] All =
    [
        ("gourd", Gourd),
        ("glaze", GlazePot),
        ("feather", Feather),
        ("gong", Gong),
        ("bun", Bun),
        ("wine", Wine),
        ("star", Star),
    ];

    static void Gourd(Sculptor s)
    {
        s.At(Vermilion, new(0, 0.15f, 0)).Ball(0.16f);
        s.At(Vermilion, new(0, 0.35f, 0)).Ball(0.11f);
        // The balls meet in a neck about 0.088 wide in radius, near y = 0.28. This band of radius
        // 0.1 covers the seam.
        s.At(Flame).Rod(new(0, 0.26f, 0), new(0, 0.3f, 0), 0.1f, 0.1f);
        s.At(Wood).Rod(new(0, 0.44f, 0), new(0.02f, 0.53f, 0), 0.03f, 0.02f);
    }

    static void GlazePot(Sculptor s)
    {
        s.At(Glaze).Round(20, (0.001f, 0), (0.11f, 0), (0.19f, 0.16f), (0.14f, 0.3f), (0.08f, 0.34f));
        s.At(Paper).Rod(new(0, 0.33f, 0), new(0, 0.39f, 0), 0.11f, 0.1f);
    }

    static void Feather(Sculptor s)
    {
        s.At(Bone, default, new(0, 0, -20))
            .Plate(0.04f, (0, 0.1f), (0.11f, 0.26f), (0.09f, 0.46f), (0, 0.6f), (-0.09f, 0.46f), (-0.11f, 0.26f));
        // The quill needs the same turn as the vane to stay on its middle line. It begins 0.1
        // below it.
        s.At(Glaze, default, new(0, 0, -20)).Rod(default, new(0, 0.5f, 0), 0.03f, 0.024f);
    }

    static void Gong(Sculptor s)
    {
        // Turned by 90 degrees, the lathe's axis points along z, so the disc stands upright.
        s.At(Flame, new(0, 0.26f, 0), new(90, 0, 0))
            .Lathe(20, (0, -0.03f), (0.22f, -0.03f), (0.24f, 0), (0.22f, 0.03f), (0, 0.03f));
        s.At(Ember, new(0, 0.26f, 0)).Ball(0.07f);
        s.At(Vermilion).Rod(new(0, 0.48f, 0), new(0, 0.58f, 0), 0.02f, 0.02f);
    }

    static void Bun(Sculptor s)
    {
        s.At(Bone).Round(20, (0.001f, 0), (0.17f, 0), (0.22f, 0.1f), (0.15f, 0.23f), (0.02f, 0.3f));
        s.At(Vermilion, new(0, 0.3f, 0)).Ball(0.04f);
    }

    static void Wine(Sculptor s)
    {
        s.At(Wood).Round(20, (0.001f, 0), (0.1f, 0), (0.17f, 0.22f), (0.07f, 0.34f), (0.06f, 0.42f));
        s.At(Vermilion, new(0, 0.44f, 0)).Ball(0.08f);
        // The label is a square on its tip. Its depth of 0.35 exceeds the jar's width there, so it
        // shows on both sides.
        s.At(Ember, new(0, 0.2f, 0), new(0, 0, 45)).Box(0.14f, 0.14f, 0.35f, 0.01f);
    }

    static void Star(Sculptor s)
    {
        // Two triangles, half a turn apart, make six points. Each corner is 0.15 from the origin,
        // so the points are equally long.
        foreach (float turn in (float[])[0, 180])
            s.At(Flame, default, new(0, 0, turn)).Plate(0.06f, (-0.13f, -0.075f), (0.13f, -0.075f), (0, 0.15f));
    }
}
